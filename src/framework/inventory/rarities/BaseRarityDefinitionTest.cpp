/*
 * Checks how rarities compare, including none and definitions of another kind.
 */
#include "framework/inventory/rarities/BaseRarityDefinition.h"

#include "testing/TestItems.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(BaseRarityDefinition, ComparesByRankWithNoneBelowAll) {
    TestInventory game;
    const Ref<IRarityDefinition> none, tin = TestRarity("tin");
    const auto gold = TestRarity("gold"), alsoGold = TestRarity("silver");
    // Gives two different rarities one rank.
    alsoGold->SortIndex(gold->SortIndex());

    EXPECT_TRUE(none < tin && tin < gold && gold > tin && none >= none);
    // Equal rank satisfies <= and >=, but == still compares identity.
    EXPECT_TRUE(gold <= alsoGold && gold >= alsoGold && gold != alsoGold);
    EXPECT_EQ(tin->CompareTo(gold), -1);
    EXPECT_EQ(gold->CompareTo(alsoGold), 0);
    // What isn't a rarity ranks below every rarity, as none does.
    EXPECT_EQ(tin->CompareTo(TestItemType("hand")), 1);
}

} // namespace
} // namespace Qorv
