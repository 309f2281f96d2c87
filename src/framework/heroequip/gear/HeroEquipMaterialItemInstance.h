/*
 * Adds type and rarity to the generic item stack by asking the definition on each call, so a stack
 * holds no copy of either that could go out of step.
 */
#pragma once
// A stack of one material. Its rarity and its type are those of its definition.

#include "framework/heroequip/gear/HeroEquipMaterialDefinition.h"
#include "framework/inventory/items/AItemStackInstance.h"

namespace Qorv {

class IHeroEquipMaterialItemInstance : public virtual IItemInstanceWithType,
                                       public virtual IItemWithStack,
                                       public virtual IItemWithRarity {};

class HeroEquipMaterialItemInstance : public AItemStackInstance<HeroEquipMaterialDefinition>,
                                      public virtual IHeroEquipMaterialItemInstance {
public:
    static void Describe(TypeBuilder<HeroEquipMaterialItemInstance>& type);

    // Leaves the stack without a definition; until it has one, Type and Rarity give null.
    HeroEquipMaterialItemInstance() = default;
    // Raises the count to at least 1, so 0 and -3 both make a stack of one unit.
    explicit HeroEquipMaterialItemInstance(const Ref<HeroEquipMaterialDefinition>& definition, int count = 1)
        : AItemStackInstance(definition, std::max(count, 1)) {}

    Ref<IItemInstance> GetCopy() const override;
    bool IsValid() const override;
    // A stack that runs out is to be removed, not kept with zero units.
    bool DeleteOnZeroStack() const override { return true; }

    Ref<IItemTypeDefinition> Type() const override { return Definition() ? Definition()->Type() : nullptr; }
    Ref<IRarityDefinition> Rarity() const override { return Definition() ? Definition()->Rarity() : nullptr; }
    // Always refuses, with a warning.
    bool TrySetRarity(const Ref<IRarityDefinition>& newRarity) override;
};

} // namespace Qorv
