#pragma once
// A rarity of hero equipment: it caps the level of its items, and may be an enhanced grade of the tier before it.

#include "framework/inventory/rarities/BaseRarityDefinition.h"

namespace Qorv {

class BaseHeroEquipRarityDefinition : public BaseRarityDefinition,
                                      public virtual IRarityWithMaxItemLevel,
                                      public virtual IRarityWithGrade {
public:
    static void Describe(TypeBuilder<BaseHeroEquipRarityDefinition>& type);

    int MaxItemLevel() const override { return MaxItemLevel_; }
    int Grade() const override { return Grade_; }

private:
    int Grade_ = 0;
    int MaxItemLevel_ = 0;
};

} // namespace Qorv
