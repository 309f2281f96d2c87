/*
 * Checks the three sorters on one mixed list, then that equal items keep their order and that a
 * missing item goes to the end.
 */
#include "framework/inventory/rarities/ItemInstanceSorters.h"

#include "testing/TestItems.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(ItemInstanceSorters, SortByTheirKeysInTurn) {
    TestInventory game;
    const ItemList items = {MakeStack("wood"),
                            MakeItem("cap"),
                            MakeItem("stick"),
                            MakeItem("axe"),
                            MakeItem("cap", "tin", 10),
                            MakeItem("axe", "gold", 9),
                            MakeItem("cap", "gold"),
                            MakeItem("stick", "tin", 9),
                            MakeStack("ore")};
    // The printout leaves out the rarity tin and a level that wasn't given, so the tin cap of
    // level 10 reads "cap:10". The stacks have no type and so come first by type, but last by
    // rarity and level. By level, the gold axe precedes the tin stick, since both are at 9 and
    // rarity decides next.
    const std::pair<const AItemInstanceSorter&, const char*> cases[] = {
        {ItemInstanceSorters::TypeSorter(), "1ore 1wood axe:gold:9 stick:9 axe stick cap:gold cap:10 cap"},
        {ItemInstanceSorters::RaritySorter(), "axe:gold:9 cap:gold cap:10 stick:9 axe stick cap 1ore 1wood"},
        {ItemInstanceSorters::LevelSorter(), "cap:10 axe:gold:9 stick:9 cap:gold axe stick cap 1ore 1wood"}};
    for (const auto& [sorter, expected] : cases)
        EXPECT_EQ(PrintItems(ItemInstanceSorters::OrderWith(items, sorter)), expected) << sorter.UniqueId();
}

TEST(ItemInstanceSorters, KeepTheOrderOfEqualItemsAndCopeWithNone) {
    TestInventory game;
    // A short list would come out stable from any sort.
    std::vector<Ref<TestItem>> sticks;
    for (int count = 0; count < 40; ++count)
        sticks.push_back(MakeItem("stick"));
    auto withNone = sticks;
    withNone.insert(withNone.begin() + 7, nullptr);
    sticks.push_back(nullptr);

    // References are equal only for the same object, so two sticks that changed places would fail
    // this although they look alike.
    EXPECT_TRUE(ItemInstanceSorters::RaritySorter().Reorder(withNone) == sticks);
}

} // namespace
} // namespace Qorv
