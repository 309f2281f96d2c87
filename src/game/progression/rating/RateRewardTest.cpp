/*
 * Plays the rating window in a booted game, from its opening to the tap that sends the rating, and
 * checks what is promised, what is paid and how often the player counts as asked. The reward is a
 * scripted one, whose text the first test changes so that one claim is refused and the next
 * succeeds.
 */
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/progression/rating/RateAppShown.h"
#include "game/progression/rating/RateAppWithRewardManager.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/Gestures.h"
#include "testing/ScriptedReward.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

class Critic : public BootedGame {
public:
    Critic() : BootedGame(Until::BeforeTheBootScene) {
        // Defined before Start, so that the scripted reward is in place when the game loads.
        Assets::Define("quests/rewards/gems-50", R"({"$type": "ScriptedReward"})");
        Start();
        FinishLoading();
    }

    // Whether a reward was promised.
    bool Rate(const std::string& star) {
        AGame::Service<WindowManager>()->OpenWindowOnRoot(RateAppWithRewardManager::Find()->RateAppWindow());
        WaitFor("RatingWindow");
        RunSeconds(0.5);
        // Read before the taps, since the window is gone after them.
        const bool isPromised = Find("RatingWindow/Earning") != nullptr;
        TapAndWait("RatingWindow/" + star);
        TapAndWait("RatingWindow/Rate");
        EXPECT_FALSE(Find("RatingWindow"));
        return isPromised;
    }
};

TEST(RateReward, TheFirstRatingEarnsItOnceHoweverBadItIs) {
    Critic game;
    const auto wasAsked = New<RateAppShown>();
    EXPECT_FALSE(wasAsked->Evaluate());

    // A reward with this text can't be claimed. The rating still goes through and counts as asked,
    // but leaves an error behind.
    ScriptedReward::Text = "item";
    EXPECT_TRUE(game.Rate("Star1"));
    EXPECT_FALSE(game.TakeErrors().empty());
    EXPECT_TRUE(wasAsked->Evaluate());

    ScriptedReward::Text = "5g";
    EXPECT_TRUE(game.Rate("Star1")) << "What was refused is still owed.";
    EXPECT_FALSE(game.Rate("Star2"));
    // Of the three ratings so far, only the second has paid.
    EXPECT_EQ(Gems(), 5);

    RateAppWithRewardManager::Find()->ResetState();
    EXPECT_FALSE(wasAsked->Evaluate());
    EXPECT_TRUE(game.Rate("Star3"));
    // The 5 gems from before the reset, and 5 more for the first rating after it.
    EXPECT_EQ(Gems(), 10);
}

TEST(RateReward, AWindowThatAnotherHasCoveredDoesNotCountAsAskingTwice) {
    Critic game;
    const auto rating = RateAppWithRewardManager::Find();
    for (const Ref<WindowDefinition>& window :
         {rating->RateAppWindow(), Assets::Load<WindowDefinition>("windows/settings")}) {
        AGame::Service<WindowManager>()->OpenWindowOnRoot(window);
        game.RunSeconds(1);
    }
    // Closes the settings, so that the rating window shows a second time without being opened
    // again.
    PressBackKey(game);
    game.RunSeconds(1);
    EXPECT_EQ(rating->NumTimesRateAppShown(), 1);
}

} // namespace
} // namespace Entities
