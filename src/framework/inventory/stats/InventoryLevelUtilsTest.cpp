/*
 * Checks the entries as printed text, with the value now and at the next level side by side, and
 * that a reading leaves no bonus behind in the shared stats.
 */
#include "framework/inventory/stats/InventoryLevelUtils.h"

#include "testing/TestStats.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

std::string PrintValues(const Ref<AModifiedValueDefinitions>& stats, const Ref<IItemInstance>& item) {
    std::string text;
    for (const ModifierValueEntry& entry : InventoryLevelUtils::GetModifierValuesForItem(stats, item))
        text += Format("{0} {1}%>{2}% {3}>{4}; ", entry.ModifierDefinition()->UniqueID(), entry.CurrentPercentageValue,
                       entry.LevelUpPercentageValue, entry.CurrentFlatValue, entry.LevelUpFlatValue);
    return text;
}

TEST(InventoryLevelUtils, ReadsEachFloatStatAtTwoLevelsAndLeavesNothingForTheNextItem) {
    TestInventory game;
    const auto stats = DefineScratchStats();
    const auto first = MakeCharm(
        {TestBonus("TestSpeedBonus", "Flat", 50, 5), TestBonus("TestPowerBonus", "AdditivePercentage", 10, 2)});
    // At level 2 the fraction is 0 + 0.25, which prints as 25%, and at level 3 it is 0.5.
    const auto second = MakeCharm(
        {TestBonus("TestPowerBonus", "Multiplier", 2, 1), TestBonus("TestSpeedBonus", "AdditiveFraction", 0, 0.25)}, 2);

    // Power comes first although the charm lists speed first: the order is that of the stats.
    EXPECT_EQ(PrintValues(stats, first), "power 10%>12% 0>0; speed 0%>0% 50>55; ");
    EXPECT_EQ(PrintValues(stats, second), "power 0%>0% 0>0; speed 25%>50% 0>0; ");
    EXPECT_EQ(PrintValues(stats, MakeItem("axe")), "");
    EXPECT_EQ(PrintValues(stats, nullptr), "");

    first->TryLevelUp();
    // If the charm's provider were still in the resolver, this would be 55.
    EXPECT_EQ(stats->Speed.CurrentValue(), 0);
}

} // namespace
} // namespace Qorv
