/*
 * Plays the star rating window in a booted game, once to a confirmed rating and once to a decline.
 * The first test reaches the window by winning a battle, and the second asks the manager for it
 * directly. Both then tap the buttons by name and check what the game recorded or returned.
 */
#include "engine/app/Application.h"
#include "framework/rating/IRateAppManager.h"
#include "framework/rating/view/WindowRateAppStarsController.h"
#include "framework/view/windows/WindowDetail.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/LevelWorld.h"
#include "standins/Journal.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/OpenedLinks.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

constexpr int SteamAge = 4;

TEST(RatingInTheGame, AWinAsksForStarsOnceTheTimeHasCome) {
    using namespace Entities;
    BootedGame game;
    OpenedLinks opened;
    // The window is not due in a fresh game; the two settings that follow and the win below bring
    // it up.
    EXPECT_FALSE(AGame::Service<IRateAppManager>()->IsReadyToShow());
    CurrentCampaign().CurrentPlayerAgeIndex(SteamAge);
    Assets::Load<PersistentBoolVariable>("menu/upgrades-tutorial-seen")->SetValue(true);

    game.TapAndWait("Play");
    Defeat(*game.ComponentOf<LevelWorld>("MainScreen"), Teams::Enemy);
    game.TapAndWait("NoThanks");
    game.WaitFor("RatingWindow");
    game.RunSeconds(0.5);
    game.TapAndWait("RatingWindow/Rate");
    EXPECT_TRUE(game.Find("RatingWindow")) << "Without a star there is nothing to send.";
    game.TapAndWait("RatingWindow/Star2");
    // The later tap replaces the earlier one, so the analytics line must carry 5 and not 2.
    game.TapAndWait("RatingWindow/Star5");
    game.TapAndWait("RatingWindow/Rate");

    EXPECT_FALSE(game.Find("RatingWindow"));
    EXPECT_THAT(opened.Take(), ElementsAre("market://details?id=" + Application::Identifier()));
    EXPECT_TRUE(Saved<bool>("rating/has-rated"));
    const auto lines = StandIns::Journal("analytics");
    // Counts the matching lines, so a result that was reported twice fails as well.
    EXPECT_EQ(std::ranges::count_if(lines,
                                    [](const JsonValue& line) {
                                        return line["arguments"]["name"].AsString() == "rate_app_result" &&
                                               line["arguments"]["parameters"]["rating_result"].AsInt() == 5;
                                    }),
              1);
}

TEST(RatingInTheGame, ADeclineClosesTheWindowWithTheStarsThatItShowed) {
    BootedGame game;
    Entities::CurrentCampaign().CurrentPlayerAgeIndex(SteamAge);
    const auto manager = AGame::Service<IRateAppManager>();
    Ref<WindowDetail> window;
    ASSERT_TRUE(manager->TryShowRateAppWindow(window));
    // Taken before any tap, so that the task is already there when the decline closes the window.
    const Task<Ref<WindowReturnData>> closed = window->WaitForClosed();
    game.WaitFor("RatingWindow");
    game.RunSeconds(0.5);
    game.TapAndWait("RatingWindow/Star3");
    game.Tap("RatingWindow/Later");
    // The result holds the stars shown at the decline, yet the manager must not take them for a
    // rating.
    EXPECT_EQ(game.Finish(closed)->Result().Get<RateAppWindowResult>().Rating, 3);
    EXPECT_FALSE(manager->UserRatedApp());
    // The variable still holds the first window, so this passes only if the call returns false and
    // also empties it.
    EXPECT_FALSE(manager->TryShowRateAppWindow(window) || window);
    EXPECT_FALSE(game.Finish(manager->TryShowRateAppWindowAsync()));
}

} // namespace
} // namespace Qorv
