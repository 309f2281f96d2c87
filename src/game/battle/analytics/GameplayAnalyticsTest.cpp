/*
 * Checks the exact text that the analytics module logs for battles, upgrades and campaign changes.
 * Each test raises real events on the global aggregator and reads the lines that the test
 * analytics collected. Logged() isolates the lines of one event, while the test of the user
 * properties reads the collected lines directly. Order matters throughout, because the lines and
 * their parameters are compared in sequence.
 */
#include "game/battle/analytics/GameplayAnalyticsModule.h"

#include "framework/currency/amounts/CurrencyAmount.h"
#include "framework/currency/definitions/CurrencyDefinition.h"
#include "game/battle/world/BattleEvents.h"
#include "game/battle/world/PurchaseEvents.h"
#include "testing/TestAnalytics.h"
#include "testing/TestBattle.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

struct GameplayAnalytics : testing::Test {
    std::vector<std::string> Logged(auto event) {
        // Drops lines that came before, such as the user properties sent when the module starts,
        // so only those of this event remain.
        analytics.Take();
        AGame::GlobalEventAggregator()->Trigger(event);
        std::vector<std::string> lines = analytics.Take();
        // Cuts the playing time and what follows it, which would differ between runs. A line
        // without it is kept whole, because find then gives npos.
        for (std::string& line : lines)
            line = line.substr(0, line.find(" time_in_game"));
        return lines;
    }

    // The order of these members counts: the analytics and the module are built on the game, and
    // the analytics must already be collecting when the module sends its first properties.
    TestBattle game;
    TestAnalytics analytics{game};
    Ref<GameplayAnalyticsModule> module = game.Add<GameplayAnalyticsModule>();
};

TEST_F(GameplayAnalytics, ABattleNamesEitherItsEnemyOrItsDungeon) {
    EXPECT_THAT(Logged(EventBattleStarted{.BattleId = "b", .EnemyAge = 0, .Unit02Unlocked = true, .DungeonId = ""}),
                ElementsAre("battle_started battle_id=b units_available=1_1_0 enemy_evolution_age=0"));
    // No enemy age is given here and none is expected, so the event's default must be negative.
    EXPECT_THAT(Logged(EventBattleStarted{
                    .BattleId = "d", .DungeonId = "cave", .DungeonLevel = 4, .DungeonEntryVideoWatched = true}),
                ElementsAre("battle_started battle_id=d units_available=1_0_0 dungeon_id=cave dungeon_level=4 "
                            "dungeon_entry_for_ad=1"));

    const std::string figures = "battle_ended battle_id=b units=1:1_2:2_3:3_h:4 result=1 player_base_hp=5 "
                                "enemy_base_hp=6 enemy_waves_killed=8 food_cooldown=0.5 food_for_ad_amount=9 "
                                "coins_gained=10 ";
    // Each figure has its own number, so a swapped pair would show. The 7 enemies killed are
    // missing from the expected text because only waves are logged.
    EventBattleEnded ended{.BattleId = "b",
                           .EnemyAge = 2,
                           .Unit01CreatedCount = 1,
                           .Unit02CreatedCount = 2,
                           .Unit03CreatedCount = 3,
                           .HeroCreatedCount = 4,
                           .Won = true,
                           .PlayerBaseHP = 5,
                           .EnemyBaseHP = 6,
                           .FoodCooldown = 0.5f,
                           .EnemiesKilled = 7,
                           .EnemyWavesKilled = 8,
                           .FoodForAdAmount = 9,
                           .CoinsGained = 10};
    EXPECT_THAT(Logged(ended), ElementsAre(figures + "enemy_evolution_age=2"));
    // The same event becomes one of a dungeon: the negative age removes its parameter, and level 0
    // must still appear.
    ended.EnemyAge = -1;
    ended.DungeonId = "cave";
    ended.DungeonLevel = 0;
    EXPECT_THAT(Logged(ended), ElementsAre(figures + "dungeon_id=cave dungeon_level=0"));
}

TEST_F(GameplayAnalytics, TheFirstUpgradeAndEveryEvolutionAreConversions) {
    // This also sends user properties, which the first Take in Logged() discards.
    CurrentCampaign().CurrentPlayerAgeIndex(2);
    const auto price = CurrentCampaign().CurrentBaseUpgradeCurrency();
    const auto bought = StartsWith("upgrade_bought");
    // Exactly one line is expected, so unlocking a unit is no conversion and does not use up the
    // first upgrade.
    EXPECT_THAT(Logged(EventUpgradeBought::GetUnitUnlock(UnitType::Unit2, price)),
                ElementsAre(Format("upgrade_bought type=Unit currency={0} price={1} value=1 player_evolution_age=2 "
                                   "player_timeline=0",
                                   price->CurrencyDefinition()->UniqueID(), price->Value())));
    EXPECT_THAT(Logged(EventUpgradeBought::GetBaseUpgrade(1, 1, price)),
                ElementsAre(bought, StartsWith("first_time_upgrade_bought")));
    // Food would count as a first upgrade too, but the base upgrade before it has already set the
    // mark.
    EXPECT_THAT(Logged(EventUpgradeBought::GetProductionUpgrade(1, 1, price)), ElementsAre(bought));
    // Two rounds show that evolution, unlike the first upgrade, is a conversion each time.
    for (const int age : {1, 2})
        EXPECT_THAT(Logged(EventUpgradeBought::GetEvolutionUpgrade(age, 0, price)),
                    ElementsAre(bought, StartsWith("evolution_upgrade_bought")));
}

TEST_F(GameplayAnalytics, TheUserPropertiesFollowTheCampaignUntilTheModuleIsGone) {
    const auto place = [](int timeline, int age) {
        return ElementsAre(Format("property player_timeline={0}", timeline),
                           Format("property player_evolution_age={0}", age));
    };
    // Nothing has changed yet; these are the values that the module sends when it begins to follow
    // the campaign.
    EXPECT_THAT(analytics.Take(), place(0, 0));
    CurrentCampaign().CurrentPlayerAgeIndex(3);
    EXPECT_THAT(analytics.Take(), place(0, 3));
    CurrentCampaign().CurrentTimelineIndex(1);
    EXPECT_THAT(analytics.Take(), place(1, 3));

    // Destroying the module must end both the campaign signals and the event handlers, which the
    // two checks below test separately.
    DestroyNow(module);
    CurrentCampaign().CurrentTimelineIndex(2);
    EXPECT_THAT(analytics.Take(), IsEmpty());
    EXPECT_THAT(Logged(EventBattleStarted{}), IsEmpty());
}

} // namespace
} // namespace Entities
