#pragma once
// The asset of a material. In a merge, it stands in for any piece of equipment of its type and rarity.

#include "framework/inventory/items/BaseItemDefinition.h"
#include "framework/inventory/rarities/BaseItemTypeDefinition.h"
#include "framework/inventory/rarities/BaseRarityDefinition.h"

namespace Qorv {

class HeroEquipMaterialDefinition : public BaseItemDefinition {
public:
    static void Describe(TypeBuilder<HeroEquipMaterialDefinition>& type);

    const Ref<BaseRarityDefinition>& Rarity() const { return Rarity_; }
    const Ref<BaseItemTypeDefinition>& Type() const { return Type_; }

private:
    Ref<BaseRarityDefinition> Rarity_;
    Ref<BaseItemTypeDefinition> Type_;
};

} // namespace Qorv
