#pragma once
// Shows a record that gives a wrapper: the wrapper's look, and how many of it.

#include "framework/rewards/display/generators/RewardPresetDisplays.h"
#include "framework/ui/visuals/VisualSwitcherBundle.h"
#include "framework/utils/collections/ToggleableField.h"
#include "game/shop/rewards/RewardWrapperDefinition.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {
class ABaseNumberFormatterDefinition;
}

namespace Entities {

class RewardWrapperRewardPresetDisplay : public ARewardPresetDisplay<RewardWrapperRewardPreset> {
public:
    static void Describe(TypeBuilder<RewardWrapperRewardPresetDisplay>& type);

protected:
    void DisplayRewardInternal(RewardWrapperRewardPreset& preset) override;

private:
    VisualSwitcherBundle VisualSwitcher_;
    ToggleableField<Ref<TextBlock>> AmountText_;
    Ref<ABaseNumberFormatterDefinition> NumberFormatter_;
};

} // namespace Entities
