/*
 * Checks the log names with items that lack a type, the type interface, a definition, or are none
 * at all.
 */
#include "framework/inventory/rarities/InventoryUtils.h"

#include "testing/TestItems.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(InventoryUtils, NameAnItemAndItsTypeOrWhatIsMissing) {
    TestInventory game;
    // Each case holds an item, its ID and its type ID. The single "ore" can have a type but has
    // none, while the stack lacks the interface.
    const std::tuple<Ref<IItemInstance>, const char*, const char*> cases[] = {
        {MakeItem("axe"), "axe", "hand"},
        {MakeItem("ore"), "ore", "null item type"},
        {MakeStack("ore"), "ore", "item does not have Type"},
        {New<TestItem>(), "item with null definition", "item with null definition"},
        {nullptr, "null item", "null item"}};
    for (const auto& [item, id, typeID] : cases) {
        EXPECT_EQ(InventoryUtils::GetItemID(item), id);
        EXPECT_EQ(InventoryUtils::GetItemTypeID(item), typeID);
    }
}

} // namespace
} // namespace Qorv
