/*
 * Registers the saved types of the material inventory and fills it with random units on request.
 */
#include "framework/heroequip/gear/HeroEquipMaterialModule.h"

#include "framework/utils/random/RandomHelper.h"

namespace Qorv {

// This name is written into the save as $type, so changing it changes the saved format.
REGISTER_TYPE_AS("HEqpMatStkItD", HeroEquipMaterialStackItemsData);
REGISTER_TYPE(HeroEquipMaterialSaveData);
REGISTER_TYPE(HeroEquipMaterialInventorySaveVariable);
REGISTER_TYPE(HeroEquipMaterialModule);

auto HeroEquipMaterialSaveData::CreateInventoryItemsData() const -> Ref<List> {
    return New<HeroEquipMaterialStackItemsData>();
}

void HeroEquipMaterialModule::Describe(TypeBuilder<HeroEquipMaterialModule>& type) {
    type.Base<AInventoryItemsModule>();
    type.Field("MaterialDefinitions", &HeroEquipMaterialModule::MaterialDefinitions_);
}

void HeroEquipMaterialModule::GenerateRandomMaterials(int count) {
    // A draw that yields no definition still uses up its turn. A count of zero or less adds
    // nothing.
    for (int drawn = 0; drawn < count; ++drawn)
        if (const auto definition = RandomHelper::RandomItem(MaterialDefinitions_))
            AddItem(New<HeroEquipMaterialItemInstance>(definition));
}

} // namespace Qorv
