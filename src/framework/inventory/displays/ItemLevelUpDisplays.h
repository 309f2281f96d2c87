#pragma once
// The displays of how near an item is to its next level.

#include "framework/inventory/displays/AItemInstanceDisplay.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {

class AProgressBarController;
class AToggleableBehaviour;

// Shows the copies that an item has against those that its next level takes, as "3/5" and as a bar.
class ItemLevelUpStackDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<ItemLevelUpStackDisplay>& type);

    void SetInstance(const Ref<IItemInstance>& item);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override { SetInstance(item); }

private:
    void Show(const std::string& text, float progress);

    Ref<TextBlock> ValueText_;
    Ref<AProgressBarController> ProgressBarController_;
    Ref<AToggleableBehaviour> AvailableToggle_;
};

// Shows whether an item is of a kind that levels up, and whether it can do so now.
class ItemLevelUpStateDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<ItemLevelUpStateDisplay>& type);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override;

private:
    Ref<AToggleableBehaviour> LevelUpReadyToggle_;
    Ref<AToggleableBehaviour> AvailableToggle_;
};

} // namespace Qorv
