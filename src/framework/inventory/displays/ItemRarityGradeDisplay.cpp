/*
 * Turns the grade of an item's rarity into a row of lit stars. An item change passes through
 * SetRarityWithGrade to SetGrade, and each of the two can also be called directly to enter the
 * chain later.
 */
#include "framework/inventory/displays/ItemRarityGradeDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/rarities/InventoryUtils.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(ItemRarityGradeDisplay);

void ItemRarityGradeDisplay::Describe(TypeBuilder<ItemRarityGradeDisplay>& type) {
    type.Base<AItemInstanceDisplay<>>();
    type.Field("Stars", &ItemRarityGradeDisplay::Stars_);
    type.Field("AvailableToggle", &ItemRarityGradeDisplay::AvailableToggle_);
}

void ItemRarityGradeDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    SetRarityWithGrade(InventoryUtils::GetRarity(item).As<IRarityWithGrade>());
}

void ItemRarityGradeDisplay::SetRarityWithGrade(const Ref<IRarityWithGrade>& rarity) {
    SetGrade(rarity ? rarity->Grade() : 0);
}

void ItemRarityGradeDisplay::SetGrade(int grade) {
    if (AvailableToggle_) AvailableToggle_->State(grade > 0);
    const int starCount = static_cast<int>(Stars_.size());
    // Only logged: the loop below still runs and lights every star there is.
    if (grade > starCount)
        Debug::LogErrorFormat(this, "Attempted to display item grade {0} but display supports maximum grade {1}", grade,
                              starCount);
    // Sets each star both ways, so a lower grade puts out those of a higher one. With two stars,
    // grade 1 lights index 0 and clears index 1; 0 or less clears both.
    for (int index = 0; index < starCount; ++index)
        Stars_[index]->SetActive(index < grade);
}

} // namespace Qorv
