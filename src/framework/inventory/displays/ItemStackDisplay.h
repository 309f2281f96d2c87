#pragma once
// Shows how many units a stack has. Its toggle is off for any other item.

#include "framework/inventory/displays/AItemInstanceDisplay.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {

class ABaseNumberFormatterDefinition;
class AToggleableBehaviour;

class ItemStackDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<ItemStackDisplay>& type);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override;

private:
    void ShowCount(int count);

    Ref<TextBlock> ValueText_;
    std::string Prefix_, Suffix_;
    Ref<ABaseNumberFormatterDefinition> NumberFormatter_;
    bool HideWhenZero_ = true;
    Ref<AToggleableBehaviour> AvailableToggle_;
};

} // namespace Qorv
