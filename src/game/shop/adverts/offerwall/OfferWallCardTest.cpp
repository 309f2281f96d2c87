#include "engine/app/DebugCommands.h"
#include "framework/ads/IAds.h"
#include "framework/ads/offerwall/AOfferWallManager.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "game/battle/world/TimeScale.h"
#include "standins/StandIns.h"
#include "testing/Gestures.h"
#include "testing/ShopVisit.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(OfferWallCard, LeadsToTheWallWhoseCreditsAreShownOnceAndFlyHoweverTheirWindowCloses) {
    ShopVisit game(ShopVisit::BronzeAge);
    game.Enter();
    const int before = game.Balance("gems");
    game.TapCard("OfferWallCard", 0.7);
    game.Tap("Survey/Do");
    game.TapAndWait("OfferWallWindow/Close", 1);
    ASSERT_TRUE(game.Find("OfferWallPaidWindow"));
    // The balance has risen while the window is still open, as only the visuals are owed by then.
    EXPECT_EQ(game.Balance("gems"), before + 10);
    EXPECT_EQ(game.TextOf("OfferWallPaidWindow/Prize"), "10");

    // Leaves without the claim button, so the currency bar can only catch up through the closing
    // of the window.
    PressBackKey(game);
    game.RunSeconds(2);
    EXPECT_FALSE(game.Find("OfferWallPaidWindow"));
    EXPECT_EQ(game.TextOf("CurrencyBar/Upper/Entry"), std::to_string(before + 10));
}

TEST(OfferWallCard, SaysWhenThereIsNoWall) {
    // Set before the visit begins, so that the card is shown for the first time without a wall.
    StandIns::Set("offer-wall=silent");
    ShopVisit game(ShopVisit::BronzeAge);
    game.Enter();
    const auto state = game.ComponentOf<AMultiStateBehaviour>("OfferWallCard");
    EXPECT_EQ(state->CurrentState(), "Unavailable");
    StandIns::Set("offer-wall=ok");
    game.RunSeconds(0.2);
    EXPECT_EQ(state->CurrentState(), "Ready");
    DebugCommands::Parse("offer-wall")();
    game.RunSeconds(0.5);
    EXPECT_EQ(state->CurrentState(), "Opened");
}

TEST(OfferWallManager, AsksForCreditsOnlyBetweenBattles) {
    ShopVisit game(ShopVisit::BronzeAge);
    const auto manager = AGame::Service<IOfferWallManager>().As<AOfferWallManager>();
    EXPECT_TRUE(manager->AllowAsyncCreditUpdates());
    game.TapAndWait("Play");
    EXPECT_FALSE(manager->AllowAsyncCreditUpdates());
}

TEST(Posters, ABattleWaitsWhileTheirNetworkAsksForAPause) {
    ShopVisit game(ShopVisit::BronzeAge);
    game.TapAndWait("Play");
    // The second pass proves that the battle goes on again, which a pause alone wouldn't show.
    for (const bool isPaused : {true, false}) {
        DebugCommands::Parse(isPaused ? "poster:pause" : "poster:resume")();
        game.RunFrames(2);
        EXPECT_EQ(TimeScale::IsPaused(), isPaused);
    }
}

} // namespace
} // namespace Entities
