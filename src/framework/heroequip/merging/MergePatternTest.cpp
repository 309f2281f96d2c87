/*
 * Checks the choice of items against a small pattern set defined in the test, then the rules of
 * the game's own gear asset, and last what each component refunds. Items are compared as printed
 * text of name, rarity and level, with a count in front for materials.
 */
#include "framework/heroequip/merging/MergePatternSetDefinition.h"
#include "testing/TestGear.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// The returned flag can be dropped, because a rarity without a pattern gives none.
Ref<IMergePattern> PatternOf(const char* set, const char* rarity) {
    Ref<IMergePattern> pattern;
    Assets::Load<MergePatternSetDefinition>(set)->TryGetPattern(GearRarity(rarity), pattern);
    return pattern;
}

TEST(MergePattern, SameItemComponentsChooseFirstAndEachTakesTheEarliestThatFits) {
    TestGear game;
    // The same-type component is listed first here, so taking components as written would put the
    // ingot ahead of the lances.
    Assets::Define("test/patterns", R"({"$type": "MergePatternSetDefinition", "Patterns": [
        {"CurrentRarity": "inventory/rarities/epic-plus", "Components": [{"$type": "SameTypeMergeComponent"},
         {"$type": "SameItemMergeComponent"}, {"$type": "SameItemMergeComponent"}]}]})");
    const auto pattern = PatternOf("test/patterns", "epic-plus");
    const auto target = MakeGear("star-lance", "epic-plus");
    // Only the level 2 lance meets the same-item rule: the club is another item, the target is
    // passed over, and the last lance is only epic. For the same-type rule the cloak ingot has the
    // wrong type, and the weapon ingot stands before the epic lance.
    ItemList pool{MakeMaterial("cloak-ingot"),
                  MakeGear("mammoth-club", "epic-plus"),
                  target,
                  MakeGear("star-lance", "epic-plus", 2),
                  MakeMaterial("weapon-ingot", 3),
                  MakeGear("star-lance", "epic")};

    ItemList selected;
    EXPECT_FALSE(pattern->TrySelectMergeItems(target, pool, selected));
    // The second same-item component found nothing, and the first one's choice stays in the list.
    EXPECT_EQ(PrintItems(selected), "star-lance:epic-plus:2");

    pool.push_back(MakeGear("star-lance", "epic-plus", 3));
    EXPECT_TRUE(pattern->TrySelectMergeItems(target, pool, selected));
    // The new lance is chosen before the ingot although it stands behind it, and the stack of
    // three ingots fills one component.
    EXPECT_EQ(PrintItems(selected), "star-lance:epic-plus:2 star-lance:epic-plus:3 3weapon-ingot:epic");
    EXPECT_FALSE(pattern->CanFulfillWith(nullptr, pool));
    EXPECT_FALSE(PatternOf("test/patterns", "epic"));
}

TEST(MergePattern, TheGameMergesThreeAlikeButAnEpicWithAnyOfItsSlot) {
    TestGear game;
    for (const char* rarity : {"common", "fine", "rare", "epic", "epic-plus"}) {
        SCOPED_TRACE(rarity);
        const auto pattern = PatternOf("inventory/merging/gear", rarity);
        // Each call makes a new piece, so the target is never one of the pool.
        const auto lance = [&] { return MakeGear("star-lance", rarity); };
        EXPECT_EQ(pattern->ResultBaseRarity(), game.Gear()->GetNextRarity(GearRarity(rarity)));
        EXPECT_TRUE(pattern->CanFulfillWith(lance(), {lance(), lance()}));
        // The club shares the lance's type but not its definition, so this passes only where a
        // component asks for no more than the type.
        EXPECT_EQ(pattern->CanFulfillWith(lance(), {MakeGear("mammoth-club", rarity), lance()}),
                  std::string(rarity) == "epic");
        // Three alike are refused here because their rarity is not the one from which the pattern
        // starts.
        const auto legend = [] { return MakeGear("star-lance", "legendary"); };
        EXPECT_FALSE(pattern->CanFulfillWith(legend(), {legend(), legend()}));
    }
}

TEST(MergeComponent, RefundsACopyOrTheMaterialOfTheBaseGrade) {
    TestGear game;
    const auto pelt = MakeGear("wolf-pelt", "epic-plus", 4);
    EXPECT_EQ(PrintGearReward(SameItemMergeComponent().GetRefundInstance(pelt)), "wolf-pelt:epic-plus:4");
    // The pelt's type selects the cloak ingot, and epic is the base grade of epic-plus.
    EXPECT_EQ(PrintGearReward(SameTypeMergeComponent().GetRefundInstance(pelt)), "1cloak-ingot:epic");
    EXPECT_EQ(PrintGearReward(SameTypeMergeComponent().GetRefundInstance(MakeGear("wolf-pelt", "rare"))), "none");
}

} // namespace
} // namespace Qorv
