#pragma once
// Shows a kind of chest by its name and its look, alone or as a reward.

#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"
#include "framework/ui/visuals/VisualSwitcherBundle.h"

namespace Engine {
class TextBlock;
}

namespace Entities {

class ChestDefinition;

class ChestDisplay : public Component {
public:
    static void Describe(TypeBuilder<ChestDisplay>& type);

    void SetChest(const ChestDefinition& chest);

private:
    Ref<TextBlock> NameText_;
    VisualSwitcherBundle VisualSwitcher_;
};

class ChestRewardInstanceDisplay : public ABaseRewardInstanceDisplay {
public:
    static void Describe(TypeBuilder<ChestRewardInstanceDisplay>& type);

    bool CanDisplay(const Ref<IRewardInstance>& reward) const override;

protected:
    void DisplayRewardInstance(const Ref<IRewardInstance>& reward) override;

private:
    Ref<ChestDisplay> ChestDisplay_;
};

} // namespace Entities
