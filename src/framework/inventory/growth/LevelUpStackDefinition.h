#pragma once
// How many copies of a card a level-up consumes: a base number at level 1, and more with every level.

#include "framework/data/definitions/SavedDefinition.h"
#include "framework/inventory/growth/IItemWithLevel.h"
#include "framework/utils/numbers/MathHelper.h"

namespace Qorv {

class LevelUpStackDefinition : public SavedDefinition, public virtual ILevelUpStackRequirements {
public:
    static void Describe(TypeBuilder<LevelUpStackDefinition>& type);

    int GetStackRequirement(const Ref<IItemWithLevel>& item) const override;
    // The requirement of an item that has been levelled up so many times.
    int GetValue(int levelsGained) const;

private:
    float BaseValue_ = 0;
    float IncrementValue_ = 0;
    MathHelper::RoundingMode RoundingMode_ = MathHelper::RoundingMode::Floor;
};

} // namespace Qorv
