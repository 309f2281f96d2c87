#pragma once
// The service that owns and saves the player's materials, one stack of each.

#include "framework/heroequip/gear/HeroEquipMaterialItemInstance.h"
#include "framework/inventory/items/AInventoryItemsModule.h"
#include "framework/inventory/items/InventoryStackItemsData.h"

namespace Qorv {

class HeroEquipMaterialStackItemsData : public InventoryStackItemsData<HeroEquipMaterialItemInstance> {};

class HeroEquipMaterialSaveData : public AInventorySaveData<HeroEquipMaterialItemInstance> {
    Ref<List> CreateInventoryItemsData() const override;
};

class HeroEquipMaterialInventorySaveVariable
    : public InventoryModuleSaveDataVariable<HeroEquipMaterialSaveData, HeroEquipMaterialItemInstance> {};

class HeroEquipMaterialModule
    : public AInventoryItemsModule<HeroEquipMaterialSaveData, HeroEquipMaterialItemInstance, HeroEquipMaterialModule>,
      public virtual IItemDefinitionsProviderOf<HeroEquipMaterialDefinition> {
public:
    static void Describe(TypeBuilder<HeroEquipMaterialModule>& type);

    const std::vector<Ref<HeroEquipMaterialDefinition>>& MaterialDefinitions() const { return MaterialDefinitions_; }
    std::vector<Ref<HeroEquipMaterialDefinition>> AllItemDefinitions() const override { return MaterialDefinitions_; }

    // Adds so many single units, each of a material drawn at random.
    void GenerateRandomMaterials(int count);

private:
    std::vector<Ref<HeroEquipMaterialDefinition>> MaterialDefinitions_;
};

} // namespace Qorv
