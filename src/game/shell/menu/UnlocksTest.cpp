/*
 * Moves the player through the campaign in a booted game and checks what opens on the way. The
 * first test evaluates the shared requirements directly, the other two look at the menu that
 * depends on them.
 */
#include "framework/data/logic/SharedRequirement.h"
#include "game/battle/campaign/ProgressManager.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

bool IsOpen(const std::string& name) {
    return Assets::Load<SharedRequirementDefinition>("requirements/" + name)->Requirement()->Evaluate();
}

TEST(UnlocksTest, EachAgeOpensItsFeaturesAndATravelClosesNone) {
    BootedGame game;
    const std::vector<std::string> byAge = {"first-start", "bronze-age", "castle-age",
                                            "powder-age",  "steam-age",  "star-age"};
    // The index in the list doubles as the index of the age, so the loops below make sense only if
    // both have the same length.
    ASSERT_EQ(std::ssize(byAge), CurrentCampaign().CurrentTimeline()->AgeCount());
    for (const int timeline : {0, 1}) {
        CurrentCampaign().CurrentTimelineIndex(timeline);
        for (int age = 0; age < std::ssize(byAge); ++age) {
            CurrentCampaign().CurrentPlayerAgeIndex(age);
            // In timeline 0 and age 2, rows 0 to 2 are open and 3 to 5 closed. In timeline 1 all
            // six are open, even in age 0.
            for (int row = 0; row < std::ssize(byAge); ++row)
                EXPECT_EQ(IsOpen(byAge[row]), timeline > 0 || row <= age) << byAge[row] << " in age " << age;
            EXPECT_EQ(IsOpen("second-timeline"), timeline > 0);
        }
    }
}

TEST(UnlocksTest, APlaceOfTheMenuShowsWhatItHoldsAsSoonAsThatOpens) {
    BootedGame game;
    game.RunSeconds(0.5);
    EXPECT_FALSE(game.Find("PassPlace/Held"));
    // No game time is run before the next check, so the place has to be filled by the change
    // itself.
    CurrentCampaign().CurrentPlayerAgeIndex(3);
    EXPECT_TRUE(game.Find("PassPlace/Held"));
    EXPECT_FALSE(game.Find("RanksPlace/Held"));
}

TEST(UnlocksTest, TheFirstBattleOpensTheUpgradesThoughTheMenuWasHiddenMeanwhile) {
    BootedGame game;
    game.RunSeconds(0.5);
    game.TapAndWait("Play");
    game.TapAndWait("Hud/Pause");
    // A battle that is given up counts as the first one too.
    game.TapAndWait("GiveUp", 1);
    EXPECT_TRUE(game.Find("QuestPlace/Held"));
    game.TapAndWait("UpgradesTab");
    EXPECT_TRUE(game.Find("UpgradesScreen"));
}

} // namespace
} // namespace Entities
