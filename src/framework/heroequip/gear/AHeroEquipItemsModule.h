#pragma once
// The base of the module that owns the hero equipment, for any class of items and of their save.

#include "framework/heroequip/gear/ABaseHeroEquipItemDefinition.h"
#include "framework/heroequip/gear/IHeroEquipItemsModule.h"
#include "framework/inventory/items/AInventoryItemsModule.h"
#include "framework/inventory/slots/IInventoryEquipmentSetsModule.h"
#include "framework/modifiers/ModifierManager.h"

namespace Qorv {

template <class TSaveData, class TItemInstance>
class AHeroEquipItemsModule : public AInventoryItemsModule<TSaveData, TItemInstance, IHeroEquipItemsModule>,
                              public virtual IHeroEquipItemsModuleOf<TItemInstance>,
                              public virtual IItemDefinitionsProviderOf<ABaseHeroEquipItemDefinition> {
    using Base = AInventoryItemsModule<TSaveData, TItemInstance, IHeroEquipItemsModule>;

public:
    static void Describe(TypeBuilder<AHeroEquipItemsModule>& type) {
        type.template Base<Base>();
        type.template Implements<IHeroEquipItemsModule>();
    }

    virtual std::vector<Ref<IEquipmentSetDefinition>> EquipmentSetDefinitions() const = 0;

    // Those of all its items, worn or not. What the hero gets comes from an InventoryEquipmentModifiersProvider.
    ModifierList GetCurrentModifiers() const {
        ModifierList modifiers;
        for (const Ref<TItemInstance>& item : Base::GetAllItems())
            std::ranges::move(item->GetCurrentModifiers(), std::back_inserter(modifiers));
        return modifiers;
    }

protected:
    void PopulateDependencies(TypeSet& dependencies) const override {
        Base::PopulateDependencies(dependencies);
        dependencies.Add<ModifierManager, IInventoryManager, IInventoryEquipmentSetsModule>();
    }

    void Initialize() override {
        inventoryEquipmentSetsModule_ = AGame::Service<IInventoryEquipmentSetsModule>();
        if (!inventoryEquipmentSetsModule_) throw Exception("Unable to find IInventoryEquipmentSetsModule service");
    }

    Ref<IInventoryEquipmentSetsModule> inventoryEquipmentSetsModule_;
};

} // namespace Qorv
