/*
 * Turns an item's level into a number of copies by a linear formula in floats, rounded as the
 * definition says.
 */
#include "framework/inventory/growth/LevelUpStackDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(LevelUpStackDefinition);

void LevelUpStackDefinition::Describe(TypeBuilder<LevelUpStackDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Field("BaseValue", &LevelUpStackDefinition::BaseValue_);
    type.Field("IncrementValue", &LevelUpStackDefinition::IncrementValue_);
    type.Field("RoundingMode", &LevelUpStackDefinition::RoundingMode_);
}

int LevelUpStackDefinition::GetStackRequirement(const Ref<IItemWithLevel>& item) const {
    // A missing item is priced like one at level 1, which has gained no levels yet.
    return GetValue(item ? item->Level() - 1 : 0);
}

int LevelUpStackDefinition::GetValue(int levelsGained) const {
    // With 2 and 1.5, one gained level gives 3.5.
    return MathHelper::RoundToInt(BaseValue_ + IncrementValue_ * static_cast<float>(levelsGained), RoundingMode_);
}

} // namespace Qorv
