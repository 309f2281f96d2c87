/*
 * Adds three equipment slots and one equipment set to the test inventory, and keeps what is worn
 * in a persistent variable. The base constructor runs first, since the slots point at the item
 * types that it defines. Equip() and Clear() both go through Controller(), which fetches the save
 * data node out of that variable, so they change the same state that the sets module was given.
 * After a reboot only the module and its registration are made again.
 */
#include "testing/TestEquipment.h"

#include "framework/inventory/slots/EquipmentSlotDefinitionsTranslator.h"
#include "testing/TestSaves.h"

namespace Qorv {
namespace {

class TestSlotsVariable : public EquipDataVariable<BaseTypeEquipmentSlotDefinition, TestItem> {};

// DefineSlot("left", "hand") defines the asset "test/slots/left" with the item type
// "test/types/hand". The asset has to be defined before TestSlot() can load it for the translator.
void DefineSlot(std::string_view id, std::string_view itemType) {
    Assets::Define(
        Format("test/slots/{0}", id),
        Format(R"({{"$type": "BaseTypeEquipmentSlotDefinition", "UniqueID": "{0}", "ItemType": "test/types/{1}"}})", id,
               itemType));
    EquipmentSlotDefinitionsTranslator::Instance()->AddDefinition(TestSlot(id));
}

} // namespace

REGISTER_TYPE(TestSlotsNode);
REGISTER_TYPE(EquipmentSlotsSaveData<BaseTypeEquipmentSlotDefinition, TestItem>);
REGISTER_TYPE(TestSlotsVariable);

TestEquipment::TestEquipment(const std::map<std::string, std::string>& savedEntries) : TestInventory(savedEntries) {
    DefineSlot("left", "hand");
    DefineSlot("right", "hand");
    DefineSlot("top", "head");
    Assets::Define("test/sets/body", R"({"$type": "BaseEquipmentSetDefinition", "UniqueID": "body"})");
    // Created here as "testSlots", but loaded by Controller() as "test/testSlots". The two must
    // change together.
    CreatePersistent<TestSlotsVariable>("testSlots");
    StartSets();
}

void TestEquipment::Reboot() {
    TestInventory::Reboot();
    StartSets();
}

// The module comes first, because Sets() asks for the service that it registers.
void TestEquipment::StartSets() {
    AddSetsModule();
    Sets()->RegisterSetController(TestSet(), Controller());
}

void TestEquipment::AddSetsModule() {
    Build(R"({"template": "services/equipment-sets"})");
}

Ref<TestSlotsNode> TestEquipment::Controller() const {
    return Assets::Load<TestSlotsVariable>("test/testSlots")->GetValue()->SlotsSaveDataNode();
}

bool TestEquipment::Equip(std::string_view slot, const Ref<IItemInstance>& item) {
    return Controller()->TrySetEquippedItem(TestSlot(slot), item, DirtyFlag::OnEndOfFrame);
}

bool TestEquipment::Clear(std::string_view slot) {
    return Controller()->TryUnEquipSlot(TestSlot(slot), DirtyFlag::OnEndOfFrame);
}

Ref<BaseEquipmentSetDefinition> TestSet() {
    return Assets::Load<BaseEquipmentSetDefinition>("test/sets/body");
}

Ref<BaseTypeEquipmentSlotDefinition> TestSlot(std::string_view id) {
    return Assets::Load<BaseTypeEquipmentSlotDefinition>(Format("test/slots/{0}", id));
}

// No variable stands behind this node, so it is initialized by hand.
Ref<TestSlotsNode> MakeController() {
    const auto controller = New<TestSlotsNode>();
    controller->Initialize();
    return controller;
}

// Pairs come in the order of GetAllEquipped(), and nothing worn gives an empty text. PrintItem()
// leaves out "tin" and level 1, so a plain axe reads "left=axe".
std::string PrintEquipped(const Ref<IEquipController>& controller) {
    std::string text;
    for (const EquipSlotItemPair<>& pair : controller->GetAllEquipped())
        text += (text.empty() ? "" : " ") + pair.Slot.As<IUniqueDefinition>()->UniqueID() + "=" + PrintItem(pair.Item);
    return text;
}

} // namespace Qorv
