#pragma once
// A hero as a kind of item, which names the unit that she is on the lane.

#include "framework/heroequip/gear/HeroEquipItemDefinition.h"

namespace Entities {

class HeroUnitDefinition;

class HeroItemDefinition : public HeroEquipItemDefinition {
public:
    static void Describe(TypeBuilder<HeroItemDefinition>& type);

    const Ref<HeroUnitDefinition>& UnitDefinition() const { return UnitDefinition_; }
    HeroEquipItemRef GenerateItemInstance(const Ref<BaseHeroEquipRarityDefinition>& rarity, int level) override;

private:
    Ref<HeroUnitDefinition> UnitDefinition_;
};

} // namespace Entities
