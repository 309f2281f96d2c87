/*
 * Sets the coins and the campaign's progress by hand and checks which upgrade dots are on. The
 * first test reads the holders themselves. The second looks for the dots on the screen, where a
 * locked tab and what the player has already looked at count too.
 */
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "game/battle/campaign/ProgressManager.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

bool IsOn(const std::string& dot) {
    return Assets::Load<GlobalNotificationHolder>("badges/upgrades/" + dot)->OwnNotificationEnabled();
}

TEST(Dots, ComeWithTheCoinThatCoversAPriceAndStayAwayFromWhatIsOwned) {
    BootedGame game;
    GameplayPreset& campaign = CurrentCampaign();
    int evolution = 0;
    ASSERT_TRUE(campaign.TryGetEvolutionPrice(evolution));
    const std::pair<std::string, int> prices[] = {{"unit-2", campaign.CurrentUnitUnlockCosts().Unit2Cost},
                                                  {"unit-3", campaign.CurrentUnitUnlockCosts().Unit3Cost},
                                                  {"production", campaign.CurrentProductionUpgradePrice()},
                                                  {"base", campaign.CurrentBaseUpgradePrice()},
                                                  {"evolution", evolution}};
    for (const auto& [dot, price] : prices) {
        // Both sides of the limit are tried: at a price of 50, 49 coins leave the dot off and 50
        // turn it on.
        SetCoins(price - 1);
        EXPECT_FALSE(IsOn(dot)) << dot;
        SetCoins(price);
        EXPECT_TRUE(IsOn(dot)) << dot;
    }

    // The unlock comes before the new coins, since it is the change of the coins that makes the
    // dots look again.
    campaign.IsUnit2Unlocked(true);
    SetCoins(1'000'000);
    EXPECT_FALSE(IsOn("unit-2"));
    EXPECT_TRUE(IsOn("unit-3"));

    const int ageCount = campaign.CurrentTimeline()->AgeCount();
    // The player is in the last age and the enemy is no further, so no amount of coins buys an
    // evolution.
    campaign.CurrentPlayerAgeIndex(ageCount - 1);
    campaign.CurrentUnlockedEnemyAgeIndex(ageCount - 1);
    SetCoins(2'000'000'000);
    EXPECT_FALSE(IsOn("evolution"));
    // With 6 ages the indices run from 0 to 5, and an enemy index of 6 opens the travel, which
    // lights the dot without a coin.
    campaign.CurrentUnlockedEnemyAgeIndex(ageCount);
    SetCoins(0);
    EXPECT_TRUE(IsOn("evolution"));
}

TEST(Dots, LeadFromTheBarToWhatCanBeBought) {
    BootedGame game;
    game.RunSeconds(0.6);
    EXPECT_FALSE(game.Find("UpgradesTab/Dot"));
    SetCoins(CurrentCampaign().CurrentProductionUpgradePrice());
    EXPECT_FALSE(game.Find("UpgradesTab/Dot")) << "The tab is still locked.";
    UnlockUpgrades();
    EXPECT_TRUE(game.Find("UpgradesTab/Dot"));

    game.TapAndWait("UpgradesTab");
    // Opening the tab answers its own dot, although the food inside can still be bought.
    EXPECT_FALSE(game.Find("UpgradesTab/Dot"));
    EXPECT_TRUE(game.Find("Food/Dot"));
    EXPECT_FALSE(game.Find("Unit2/Dot"));
    game.TapAndWait("Food/Buy");
    EXPECT_FALSE(game.Find("Food/Dot"));

    game.TapAndWait("BattleTab");
    SetCoins(1'000'000);
    game.TapAndWait("UpgradesTab");
    EXPECT_TRUE(game.Find("Unit2/Dot"));
    game.TapAndWait("Unit2/Unlock");
    EXPECT_FALSE(game.Find("Unit2/Dot"));
    EXPECT_TRUE(game.Find("UpgradesTab/Dot")) << "The evolution hasn't been looked at.";
    game.TapAndWait("Banner/Open");
    EXPECT_FALSE(game.Find("UpgradesTab/Dot"));
}

} // namespace
} // namespace Entities
