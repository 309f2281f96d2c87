/*
 * Shows an item's progress to its next level, as copies owned against copies required and as a
 * ready sign. Both displays find out what the item can do by casting it, and both write a result
 * for every item, none included, so nothing of the last one remains.
 */
#include "framework/inventory/displays/ItemLevelUpDisplays.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/inventory/growth/IItemWithLevel.h"
#include "framework/inventory/items/IItemWithStack.h"
#include "framework/ui/progress/AProgressBarController.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(ItemLevelUpStackDisplay);
REGISTER_TYPE(ItemLevelUpStateDisplay);

void ItemLevelUpStackDisplay::Describe(TypeBuilder<ItemLevelUpStackDisplay>& type) {
    type.Base<AItemInstanceDisplay<>>();
    type.Field("ValueText", &ItemLevelUpStackDisplay::ValueText_);
    type.Field("ProgressBarController", &ItemLevelUpStackDisplay::ProgressBarController_);
    type.Field("AvailableToggle", &ItemLevelUpStackDisplay::AvailableToggle_);
}

void ItemLevelUpStackDisplay::SetInstance(const Ref<IItemInstance>& item) {
    const auto stack = item.As<IItemWithStack>();
    const auto itemWithLevel = item.As<IItemWithLevel>();
    const auto requirements = item.As<ILevelUpStackRequirements>();
    // All three are needed: the count, the requirement, and the level for which the requirement is
    // asked.
    const bool levelsUpWithCopies = stack && itemWithLevel && requirements;
    if (AvailableToggle_) AvailableToggle_->State(levelsUpWithCopies);
    // Overwrites the text and empties the bar, which matters where no toggle is set to hide them.
    if (!levelsUpWithCopies) return Show("N/A", 0);

    const int owned = stack->StackCount();
    const int required = requirements->GetStackRequirement(itemWithLevel);
    // 3 of 5 gives 0.6, and 7 of 5 gives 1.4, which is passed on without a limit. A requirement of
    // 0 or less counts as fulfilled, which also avoids dividing by zero.
    const float progress = required > 0 ? static_cast<float>(owned) / static_cast<float>(required) : 1;
    Show(Format("{0}/{1}", owned, required), progress);
}

void ItemLevelUpStackDisplay::Show(const std::string& text, float progress) {
    if (ValueText_) ValueText_->Content(text);
    if (ProgressBarController_) ProgressBarController_->Progress(progress);
}

void ItemLevelUpStateDisplay::Describe(TypeBuilder<ItemLevelUpStateDisplay>& type) {
    type.Base<AItemInstanceDisplay<>>();
    type.Field("LevelUpReadyToggle", &ItemLevelUpStateDisplay::LevelUpReadyToggle_);
    type.Field("AvailableToggle", &ItemLevelUpStateDisplay::AvailableToggle_);
}

void ItemLevelUpStateDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    const auto itemWithLevelUp = item.As<IItemWithLevelUp>();
    if (AvailableToggle_) AvailableToggle_->State(itemWithLevelUp != nullptr);
    // CanLevelUp is asked only if the cast succeeded, so none and other kinds turn the sign off.
    if (LevelUpReadyToggle_) LevelUpReadyToggle_->State(itemWithLevelUp && itemWithLevelUp->CanLevelUp());
}

} // namespace Qorv
