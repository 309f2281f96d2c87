/*
 * Gives tests an inventory of two modules, one for single items and one for stacks, over a small
 * catalogue that is defined in memory. The constructor loads GlobalData, writes the saved entries,
 * defines the catalogue with its persistent variables, and only then starts the manager and the
 * modules. The modules find their IDs and variables by asset path, so the paths in Start() and in
 * DefineCatalogue() must agree. The lookup functions at the end load from the same catalogue and
 * need it to be defined.
 */
#include "testing/TestItems.h"

#include "framework/data/logic/ARequirement.h"
#include "framework/inventory/items/InventoryStackItemsData.h"
#include "framework/inventory/items/ItemDefinitionsTranslator.h"
#include "framework/inventory/rarities/ItemTypeDefinitionsTranslator.h"
#include "framework/inventory/rarities/RarityDefinitionsTranslator.h"
#include "testing/TestSaves.h"

namespace Qorv {
namespace {

// Plain classes over the template instances, so that each can be registered under a name of its
// own.
class TestItemsData : public InventoryItemsData<TestItem> {};
class TestStacksData : public InventoryStackItemsData<TestStack> {};
class TestItemsVariable : public InventoryModuleSaveDataVariable<TestItemsSaveData, TestItem> {};
class TestStacksVariable : public InventoryModuleSaveDataVariable<TestStacksSaveData, TestStack> {};

// Writes the asset as JSON and loads it back. For the item "stick" the asset is
// "test/items/stick", and its fields follow the UniqueID after a comma; with empty `fields`, as
// for "ore", the comma goes too. T has to be registered, because its name becomes the "$type".
template <class T>
Ref<T> DefineInCatalogue(std::string_view folder, std::string_view id, std::string_view fields = "") {
    const std::string assetID = Format("test/{0}/{1}", folder, id);
    Assets::Define(assetID, Format(R"({{"$type": "{0}", "UniqueID": "{1}"{2}{3}}})", TypeOf<T>().Name(), id,
                                   fields.empty() ? "" : ", ", fields));
    return Assets::Load<T>(assetID);
}

// Types are defined before items, whose "Type" field names them by path.
void DefineCatalogue() {
    int rank = 0;
    for (const char* id : {"tin", "silver", "gold"}) {
        const auto rarity = DefineInCatalogue<BaseRarityDefinition>("rarities", id);
        // Counted up before use: tin is 1, silver 2 and gold 3.
        rarity->SortIndex(++rank);
        RarityDefinitionsTranslator::Instance()->AddDefinition(rarity);
    }
    for (const char* id : {"hand", "head"})
        ItemTypeDefinitionsTranslator::Instance()->AddDefinition(
            DefineInCatalogue<BaseItemTypeDefinition>("types", id));

    // "ore", "wood" and "token" name no type. Only "token" sets DeleteOnZeroStack, to false.
    const std::pair<const char*, const char*> items[] = {{"stick", R"("Type": "test/types/hand")"},
                                                         {"axe", R"("Type": "test/types/hand")"},
                                                         {"cap", R"("Type": "test/types/head")"},
                                                         {"ore", ""},
                                                         {"wood", ""},
                                                         {"token", R"("DeleteOnZeroStack": false)"}};
    for (const auto& [id, fields] : items) {
        const auto definition = DefineInCatalogue<TestItemDefinition>("items", id, fields);
        definition->AnalyticsID(AnalyticsID(id));
        ItemDefinitionsTranslator::Instance()->AddDefinition(definition);
    }

    // The results aren't needed: Start() names these IDs by path, as "test/modules/items" and
    // "test/modules/stacks".
    DefineInCatalogue<InventoryModuleID>("modules", "items");
    DefineInCatalogue<InventoryModuleID>("modules", "stacks");
    CreatePersistent<TestItemsVariable>("testItems");
    CreatePersistent<TestStacksVariable>("testStacks");
}

} // namespace

REGISTER_TYPE(TestItemDefinition);
REGISTER_TYPE_AS("TestItem", TestItem);
REGISTER_TYPE_AS("TestStack", TestStack);
REGISTER_TYPE_AS("TestItemsData", TestItemsData);
REGISTER_TYPE_AS("TestStacksData", TestStacksData);
REGISTER_TYPE(TestItemsSaveData);
REGISTER_TYPE(TestStacksSaveData);
REGISTER_TYPE(TestItemsVariable);
REGISTER_TYPE(TestStacksVariable);
// Start() names this class and the next in its "$type" fields, so renaming them means changing
// that JSON as well.
REGISTER_TYPE(TestItemsModule);
REGISTER_TYPE(TestStacksModule);

void TestItemDefinition::Describe(TypeBuilder<TestItemDefinition>& type) {
    type.Base<BaseItemDefinition>();
    // The JSON key is "Type" although the member is ItemType; the catalogue's item fields rely on
    // it.
    type.Field("Type", &TestItemDefinition::ItemType);
    type.Field("DeleteOnZeroStack", &TestItemDefinition::DeleteOnZeroStack);
}

void TestItem::Describe(TypeBuilder<TestItem>& type) {
    type.Base<AItemInstance>();
    // "Rrt" and "Lvl" are the keys in the saved form. Saved entries that a test writes by hand
    // depend on them.
    type.Field("Rarity", &TestItem::Rarity_).Saved("Rrt");
    type.Field("Level", &TestItem::Level_).Saved("Lvl");
}

// A rarity of another kind is refused, and then neither the item nor its dirty state changes.
bool TestItem::TrySetRarity(const Ref<IRarityDefinition>& newRarity) {
    if (!newRarity.Is<BaseRarityDefinition>()) return false;
    Rarity_ = newRarity.As<BaseRarityDefinition>();
    UpdateState(/*setDirty=*/true);
    return true;
}

// Takes 1 to MaxLevel(), both included. Setting the level that the item already has succeeds too,
// and still marks it dirty.
bool TestItem::TrySetLevel(int level) {
    if (level < 1 || level > MaxLevel()) return false;
    Level_ = level;
    UpdateState(/*setDirty=*/true);
    return true;
}

// Decides which concrete list class holds the items. The return type stands at the end because
// List is a name from within the class, known only after the class has been named.
auto TestItemsSaveData::CreateInventoryItemsData() const -> Ref<List> {
    return New<TestItemsData>();
}

auto TestStacksSaveData::CreateInventoryItemsData() const -> Ref<List> {
    return New<TestStacksData>();
}

// The entries must be written before the variables are created and the modules load, or the
// modules would start without the saved items.
TestInventory::TestInventory(const std::map<std::string, std::string>& savedEntries) {
    LoadGlobalData(*this);
    for (const auto& [saveID, text] : savedEntries)
        WriteEntry(saveID, text);
    DefineCatalogue();
    Start();
}

// Writes no entries and defines no catalogue: the assets are still those of the constructor, and
// the modules load what the game itself has saved since.
void TestInventory::Reboot() {
    TestGame::Reboot();
    LoadGlobalData(*this);
    Start();
}

// LoadService() returns only when the load is done, so the manager is ready before the first
// module starts.
void TestInventory::Start() {
    LoadManager();
    LoadService(R"({"$type": "TestItemsModule", "ModuleID": "test/modules/items",
                    "InventorySaveDataVariable": "test/testItems"})");
    LoadService(R"({"$type": "TestStacksModule", "ModuleID": "test/modules/stacks",
                    "InventorySaveDataVariable": "test/testStacks"})");
}

// This variable isn't under "test/", and the catalogue doesn't create it: it is the game's own
// asset.
void TestInventory::LoadManager() {
    LoadService(R"({"$type": "AInventoryManager", "UniqueIDProviderVariable": "inventory/last-item-id"})");
}

// Wraps one component's JSON in an object description. The doubled braces are Format's escapes;
// the component's text is an argument and keeps single ones. The component must be an ILoadable.
// Finish() runs frames until the load is done, and throws a TimeoutException if it never is.
Ref<SceneObject> TestInventory::LoadService(std::string_view componentJson) {
    const auto object = Build(Format(R"({{"components": [{0}]}})", componentJson));
    Finish(object->GetComponent<ILoadable>()->Load({}));
    return object;
}

// Returns the same object that it handed to the module, so that a test can go on using it.
Ref<TestItem> TestInventory::Give(std::string_view id, std::string_view rarity, int level) {
    const auto item = MakeItem(id, rarity, level);
    Items()->AddItem(item);
    return item;
}

Ref<TestItemDefinition> TestDefinition(std::string_view id) {
    return Assets::Load<TestItemDefinition>(Format("test/items/{0}", id));
}

Ref<BaseRarityDefinition> TestRarity(std::string_view id) {
    return Assets::Load<BaseRarityDefinition>(Format("test/rarities/{0}", id));
}

Ref<BaseItemTypeDefinition> TestItemType(std::string_view id) {
    return Assets::Load<BaseItemTypeDefinition>(Format("test/types/{0}", id));
}

// Only makes the item; unlike Give(), it adds it to no module.
Ref<TestItem> MakeItem(std::string_view id, std::string_view rarity, int level) {
    return New<TestItem>(TestDefinition(id), TestRarity(rarity), level);
}

Ref<TestStack> MakeStack(std::string_view id, int count) {
    return New<TestStack>(TestDefinition(id), count);
}

// Leaves out what is ordinary: a tin axe of level 1 is "axe", at level 3 it is "axe:3", and a
// golden one of level 3 is "axe:gold:3". A stack's count stands in front, even if it is 1, so five
// ore begin with "5ore". No item gives "none".
std::string PrintItem(const Ref<IItemInstance>& item) {
    if (!item) return "none";
    std::string text = item->BaseDefinition()->UniqueID();
    if (const auto stack = item.As<IItemWithStack>()) text = std::to_string(stack->StackCount()) + text;
    if (const auto rare = item.As<IItemWithRarity>(); rare && rare->Rarity() && rare->Rarity()->UniqueID() != "tin")
        text += ":" + rare->Rarity()->UniqueID();
    if (const auto levelled = item.As<IItemWithLevel>(); levelled && levelled->Level() != 1)
        text += ":" + std::to_string(levelled->Level());
    return text;
}

} // namespace Qorv
