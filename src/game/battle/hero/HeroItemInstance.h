#pragma once
// A hero whom the player owns. She is saved among her equipment, and fights while she is in the hero's slot.

#include "framework/heroequip/gear/HeroEquipItemInstance.h"

namespace Entities {

class HeroItemDefinition;
class HeroUnitDefinition;

class HeroItemInstance : public HeroEquipItemInstance {
public:
    static void Describe(TypeBuilder<HeroItemInstance>& type);

    using HeroEquipItemInstance::HeroEquipItemInstance;

    Ref<IItemInstance> GetCopy() const override;

    // Both are none if the item's definition is of another kind.
    Ref<Entities::HeroItemDefinition> HeroItemDefinition() const;
    Ref<HeroUnitDefinition> UnitDefinition() const;
};

} // namespace Entities
