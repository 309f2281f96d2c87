#pragma once
// A TestInventory with the sets module and one equipment set, "test/sets/body", which is saved as "testSlots".
//
//   slots   left, right (type "hand"); top (type "head")
//
//   TestEquipment game;
//   game.Equip("left", game.Give("axe"));
//   game.Reboot();
//   EXPECT_EQ(PrintEquipped(game.Controller()), "left=axe");

#include "framework/inventory/slots/BaseEquipmentSetDefinition.h"
#include "framework/inventory/slots/EquipmentSlotsSaveData.h"
#include "framework/inventory/slots/IInventoryEquipmentSetsModule.h"
#include "testing/TestItems.h"

namespace Qorv {

using TestSlotsNode = EquipSlotsSaveDataNode<BaseTypeEquipmentSlotDefinition, TestItem>;

class TestEquipment : public TestInventory {
public:
    explicit TestEquipment(const std::map<std::string, std::string>& savedEntries = {});

    void Reboot() override;

    Ref<IInventoryEquipmentSetsModule> Sets() const { return AGame::Service<IInventoryEquipmentSetsModule>(); }
    Ref<TestSlotsNode> Controller() const;

    bool Equip(std::string_view slot, const Ref<IItemInstance>& item);
    bool Clear(std::string_view slot);
    // Builds another sets module, which registers as the service.
    void AddSetsModule();

private:
    void StartSets();
};

// These need a TestEquipment. The slots' assets are "test/slots/ID".
Ref<BaseEquipmentSetDefinition> TestSet();
Ref<BaseTypeEquipmentSlotDefinition> TestSlot(std::string_view id);
// A second controller: empty, ready for use, and saved nowhere.
Ref<TestSlotsNode> MakeController();

// As "left=axe top=cap:gold".
std::string PrintEquipped(const Ref<IEquipController>& controller);

} // namespace Qorv
