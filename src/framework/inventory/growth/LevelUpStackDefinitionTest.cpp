/*
 * Checks the copies asked for at levels 1 to 4 under each rounding mode listed, and for no item at
 * all.
 */
#include "framework/inventory/growth/LevelUpStackDefinition.h"

#include "testing/TestItems.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(LevelUpStackDefinition, AsksForMoreCopiesWithEachLevelRoundedAsItSays) {
    TestInventory game;
    // Before rounding the numbers are 2, 3.5, 5 and 6.5. Nearest takes a half to the even
    // neighbour, so 3.5 becomes 4 but 6.5 becomes 6. None still has to give an int, and drops the
    // fraction.
    const std::pair<std::string, std::vector<int>> cases[] = {
        {"Floor", {2, 3, 5, 6}}, {"Nearest", {2, 4, 5, 6}}, {"Ceil", {2, 4, 5, 7}}, {"None", {2, 3, 5, 6}}};
    for (const auto& [mode, copies] : cases) {
        Assets::Define(mode, Format(R"({{"$type": "LevelUpStackDefinition", "BaseValue": 2, "IncrementValue": 1.5,
                                         "RoundingMode": "{0}"}})",
                                    mode));
        const auto stack = Assets::Load<LevelUpStackDefinition>(mode);
        for (int level = 1; level <= 4; ++level)
            EXPECT_EQ(stack->GetStackRequirement(MakeItem("axe", "tin", level)), copies[level - 1]) << mode;
        EXPECT_EQ(stack->GetStackRequirement(nullptr), 2) << mode;
    }
}

} // namespace
} // namespace Qorv
