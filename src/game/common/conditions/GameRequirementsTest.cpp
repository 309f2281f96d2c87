/*
 * Reads requirements from JSON, counts how often they signal a change and compares their answers
 * with the state of the booted game. Each test also checks one edge: a service that comes late, a
 * currency that does not matter, or a switch set by code.
 */
#include "game/common/conditions/GameRequirements.h"

#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "game/battle/campaign/ProgressGates.h"
#include "game/battle/campaign/ProgressManager.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

struct GameRequirements : testing::Test {
    // As remote data has it.
    template <class T> Ref<T> Watch(const std::string& json) {
        // Listening starts before the counter is attached, so a signal sent from within
        // RegisterListeners would not be counted.
        const auto requirement = JsonNetDataStorageUtils::Deserialize<Ref<T>>(json);
        requirement->RegisterListeners();
        requirement->StateChangedSignal()->AddListener([this] { ++changes; });
        return requirement;
    }

    int changes = 0;
    BootedGame game;
};

TEST_F(GameRequirements, BattlesAreCountedFromTheMomentThatTheCampaignIsThere) {
    // The service is taken away first, so that the requirement has to wait for it.
    const auto progress = AGame::UnregisterService<ProgressManager>();
    const auto requirement = Watch<GamesPlayedRequirement>(R"({"gamesPlayed": 2})");
    const auto condition = JsonNetDataStorageUtils::Deserialize<Ref<ICondition>>(
        R"({"$type": "GamesPlayedCondition", "activationRule": 4, "activationVal": 2})");
    EXPECT_FALSE(condition->Evaluate());
    // Without the manager the condition answers false and logs exactly this error.
    EXPECT_THAT(game.TakeErrors(), testing::ElementsAre("[GamesPlayedCondition] Progress manager not found"));

    AGame::RegisterService<ProgressManager>(progress);
    for (const int played : {1, 2}) {
        // Reset in each round, so every new count must be told exactly once.
        changes = 0;
        CurrentCampaign().GamesPlayedCount(played);
        EXPECT_EQ(changes, 1);
        EXPECT_EQ(requirement->Evaluate(), played == 2);
        EXPECT_EQ(condition->Evaluate(), played < 2);
    }
    requirement->UnregisterListeners();
    CurrentCampaign().GamesPlayedCount(3);
    // Still the 1 from the last round; the third battle is not told after unregistering.
    EXPECT_EQ(changes, 1);
}

TEST_F(GameRequirements, CurrencyTellsOnlyOfChangesThatLeaveEnoughOfIt) {
    const auto requirement = Watch<HasEnoughCurrencyRequirement>(
        R"({"CurrencyAmount": )" +
        JsonNetDataStorageUtils::Serialize(New<CurrencyAmountInt>(CoinPocket().Definition(), 100)) + "}");
    // Coins to set, whether that is enough, and the signals counted so far. The drop to 99 changes
    // the answer but leaves the count at 1.
    const std::tuple<int, bool, int> steps[] = {{90, false, 0}, {100, true, 1}, {99, false, 1}};
    for (const auto& [coins, isMet, changesSoFar] : steps) {
        SetCoins(coins);
        // Gems change in every step and must never add to the count.
        GemPocket().Add(500);
        EXPECT_EQ(requirement->Evaluate(), isMet);
        EXPECT_EQ(changes, changesSoFar);
    }
    requirement->UnregisterListeners();
    // 200 would be enough to be told, so an unchanged count shows that the listener is gone.
    SetCoins(200);
    EXPECT_EQ(changes, 1);
}

TEST_F(GameRequirements, AManualSwitchTellsWhenItIsSet) {
    const auto requirement = Watch<ManualToggleRequirement>(R"({"enabledVal": true})");
    EXPECT_TRUE(requirement->Evaluate());
    requirement->EnabledValue(false);
    EXPECT_FALSE(requirement->Evaluate());
    EXPECT_EQ(changes, 1);
}

} // namespace
} // namespace Entities
