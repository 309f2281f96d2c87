/*
 * Binds the window's untyped base class to concrete modules and item types. FindInventory fetches
 * both modules and keeps them in members, which the two row methods read, so it must run first.
 * Each row method takes all items of its module, has Listed filter and sort them, and passes them
 * to its section with the shared rowsData_.
 */
#pragma once
// The equipment window for one class of pieces and one of materials, each with its module.

#include "framework/heroequip/gear/IHeroEquipItemsModule.h"
#include "framework/inventory/displays/lists/InventoryItemsSection.h"
#include "framework/inventory/rarities/AItemInstanceSorter.h"
#include "framework/inventory/slots/IInventoryEquipmentSetsModule.h"
#include "game/heroequip/equipment/AEquipmentWindowController.h"

namespace Entities {

template <class TItemInventoryModule, class TMaterialInventoryModule, class TItemInstance, class TMaterialItemInstance>
class EquipmentWindowController : public AEquipmentWindowController {
public:
    static void Describe(TypeBuilder<EquipmentWindowController>& type) {
        // The builder's type depends on the template parameters, so the compiler needs the word
        // template to read Base as one.
        type.template Base<AEquipmentWindowController>();
        type.Field("EquipmentItemsItemsSection", &EquipmentWindowController::EquipmentItemsItemsSection_);
        type.Field("MaterialsItemsSection", &EquipmentWindowController::MaterialsItemsSection_);
    }

protected:
    Inventory FindInventory(const Ref<IEquipmentSetDefinition>& set) override {
        itemInventoryManager_ = AGame::Service<IHeroEquipItemsModule>().As<TItemInventoryModule>();
        materialInventoryManager_ = AGame::Service<TMaterialInventoryModule>();
        Ref<IEquipControllerOf<TItemInstance>> controller;
        // The result is not checked: the controller starts as null, and stays so in the returned
        // Inventory unless this call sets it.
        AGame::Service<IInventoryEquipmentSetsModule>()->TryGetTypedEquipmentSetController(set, controller);
        return {itemInventoryManager_, materialInventoryManager_, controller};
    }

    void AddItemRows(const TileInitializer& initialize) override {
        EquipmentItemsItemsSection_.PopulateRows(Listed(itemInventoryManager_->GetAllItems()), rowsData_, initialize);
    }

    void AddMaterialRows(const TileInitializer& initialize) override {
        MaterialsItemsSection_.PopulateRows(Listed(materialInventoryManager_->GetAllItems()), rowsData_, initialize);
    }

private:
    template <class T> std::vector<Ref<T>> Listed(std::vector<Ref<T>> items) const {
        // The vector is the method's own, so erasing from it leaves the module's items alone.
        // Filtering comes first, so that only listed items are sorted.
        std::erase_if(items, [&](const Ref<T>& item) { return !IsListed(*item); });
        return CurrentSortingComparer().Reorder(items);
    }

    InventoryItemsSection<Ref<TItemInstance>> EquipmentItemsItemsSection_;
    InventoryItemsSection<Ref<TMaterialItemInstance>> MaterialsItemsSection_;
    Ref<TItemInventoryModule> itemInventoryManager_;
    Ref<TMaterialInventoryModule> materialInventoryManager_;
};

} // namespace Entities
