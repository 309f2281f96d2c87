#pragma once
// The usual piece of hero equipment. In an asset:
//   {"$type": "HeroEquipItemInstance", "Definition": "inventory/items/…", "Rarity": "inventory/rarities/…", "Level": 3}

#include "framework/heroequip/gear/ABaseHeroEquipItemInstance.h"
#include "framework/heroequip/gear/HeroEquipItemDefinition.h"

namespace Qorv {

class HeroEquipItemInstance : public ABaseHeroEquipItemInstance<HeroEquipItemDefinition> {
public:
    HeroEquipItemInstance() = default;
    HeroEquipItemInstance(const Ref<Qorv::HeroEquipItemDefinition>& definition,
                          const Ref<BaseHeroEquipRarityDefinition>& rarity, int level)
        : ABaseHeroEquipItemInstance(definition, rarity, level) {}

    Ref<IItemInstance> GetCopy() const override;
};

} // namespace Qorv
