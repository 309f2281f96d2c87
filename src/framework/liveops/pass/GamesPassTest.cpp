/*
 * Plays the pass through the booted game with a stopped clock: one test buys the golden track
 * through the store, the other claims everything in two seasons running. Moving the clock and then
 * rebooting or running frames is what carries the game into another day.
 */
#include "engine/base/Clock.h"
#include "framework/liveops/pass/BattlePassSeasonModule.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/offers/handlers/AOfferHandler.h"
#include "framework/offers/providers/ABaseOfferDefinitionProvider.h"
#include "game/battle/campaign/GameplayPreset.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/shop/offers/manager/LocalOfferManager.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

// The real game, on a day that is counted from the start of a Harvest Moon.
struct GamesPass : testing::Test {
    // The clock has to stand still before the game starts, so that the pass it loads is the one
    // for that day.
    void Start(double day) {
        SetClock(day);
        game.Start();
        game.FinishLoading();
        game.RunSeconds(0.6);
    }
    static void SetClock(double day) {
        // The base is a Monday and 800 * 28 is a whole number of weeks, so day 0 is a Monday too,
        // and days 12 and 40 are Saturdays.
        Clock::StopAt(DateTime(1969, 12, 29, 0, 0, 0, DateTimeKind::Utc).AddDays(800 * 28 + day));
    }
    // Looked up anew on each call, so that a test doesn't go on with the module from before a
    // reboot.
    static Ref<BattlePassSeasonModule> Pass() {
        Ref<BattlePassSeasonModule> pass;
        AGame::Service<SeasonalityManager>()->TryGetActiveModule(pass);
        return pass;
    }
    static PassTrackRef Golden() { return Assets::Load<BattlePassTrackDefinition>("pass/tracks/golden"); }

    // Held before the boot scene, which leaves Start room to set the clock first.
    BootedGame game{BootedGame::Until::BeforeTheBootScene};
};

TEST_F(GamesPass, TheGoldenTrackIsSoldOnceInEachSeason) {
    // Day 27 is the last of a 28-day season, so one step of the clock reaches the next.
    Start(27);
    const OfferProviderRef provider = Golden()->Offer();
    EXPECT_FALSE(provider->IsAvailable());
    // On the same day, the offer opens up through this index alone.
    CurrentCampaign().CurrentPlayerAgeIndex(3);
    ASSERT_TRUE(provider->IsAvailable());

    Ref<AOfferHandler<>> handler;
    ASSERT_TRUE(LocalOfferManager::Find()->TryGetPurchaseHandler(provider->GetCurrentBaseOffer(), handler));
    handler->TryPurchaseOffer(provider->GetCurrentBaseOffer(), New<PurchaseContext>("pass"),
                              [](Ref<PurchaseContext>) {});
    // The purchase waits for the player, so the sheet has to be up before Accept can be tapped.
    game.WaitFor("StoreSheet");
    game.RunSeconds(0.6);
    game.TapAndWait("StoreSheet/Accept");
    EXPECT_EQ(game.TextOf("TrackTile/Value"), "Golden");
    EXPECT_FALSE(provider->IsAvailable());

    // The unlock has to come back from the save, and the offer has to stay closed with it.
    game.Reboot();
    EXPECT_TRUE(Pass()->IsTrackUnlocked(Golden()));
    EXPECT_FALSE(provider->IsAvailable());
    SetClock(28);
    // No reboot here: the running game has to notice the new season by itself and put the track on
    // sale again.
    game.RunFrames(12);
    EXPECT_TRUE(provider->IsAvailable());
}

TEST_F(GamesPass, BothThemesPayOnEveryTierAndDoubleTheirSecondWeekend) {
    Start(1);
    // Day 40 is 28 + 12, the same Saturday one season later.
    for (const double saturday : {12, 40}) {
        // Checked on day 1 in the first round and on day 14 in the second, which is the Monday
        // after the doubled weekend.
        EXPECT_EQ(Pass()->PointsMultiplierVariable().CurrentValue(), 1);
        SetClock(saturday);
        game.Reboot();
        const auto pass = Pass();
        EXPECT_EQ(pass->PointsMultiplierVariable().CurrentValue(), 2);

        ASSERT_EQ(pass->MaxTrackTier(), 30);
        // Points and the unlock come before the claim, since All takes only what is reached on
        // open tracks.
        pass->AddProgressPoints(pass->Template()->TotalRequiredPoints());
        pass->TryUnlockTrack(Golden());
        EXPECT_TRUE(pass->TryClaimReward(BattlePassClaimMode::All, -1, nullptr));
        for (const auto& record : pass->Tracks())
            for (int tier = 0; tier < 30; ++tier) {
                // GetTierReward makes a new reward whatever the claim state, so it can still be
                // checked after the claim.
                EXPECT_FALSE(record->GetTierReward(tier).Is<IEmptyRewardInstance>()) << tier;
                EXPECT_EQ(pass->GetRewardState(tier, record->TrackDefinition()), BattlePassTierState::Claimed) << tier;
            }
        EXPECT_TRUE(pass->TryClaimBonusBankReward());
        SetClock(saturday + 2);
        game.Reboot();
    }
}

} // namespace
} // namespace Entities
