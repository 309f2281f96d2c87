/*
 * Runs the real speed-up service on a moved clock and checks levels, timer, saves and buttons.
 * Each test builds a SpeedupGame, which defines assets, loads global data, adds the timers and
 * creates the service, in that order. Saved entries have to be written before that, because the
 * service reads and corrects them as it is created.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/Instantiate.h"
#include "engine/base/Clock.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/ads/view/VideoButton.h"
#include "framework/data/json/SaveSerializer.h"
#include "framework/data/logic/IRequirement.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"
#include "game/battle/world/LevelWorld.h"
#include "game/battle/world/TimeScale.h"
#include "testing/TestSaves.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

// A video is worth ten minutes, and the player owns no level yet.
struct SpeedupGame : TestGame {
    explicit SpeedupGame(std::string_view config = {}) {
        // Must come before the global data is loaded; an empty string keeps the config from the
        // game's own assets.
        if (!config.empty()) Assets::Define("campaign/speedup/config", config);
        Assets::Define("campaign/speedup/levels",
                       R"({"$type": "SpeedupVariable", "SaveID": "speedup", "DataContainerDefinition": "saves/game"})");
        LoadGlobalData(*this);
        // The speed-up service depends on a timer manager, so this one is added before it is
        // instantiated.
        Add<LocalTimerManager>();
        speedup = Instantiate(Assets::Load<SceneObject>("services/speedup"))->GetComponent<SpeedupManager>();
    }
    void PassMinutes(double minutes) {
        Clock::Advance(TimeSpan::FromMinutes(minutes));
        // Frames have to run after the jump, so that the timers notice the new time.
        RunSeconds(1.1);
    }

    Ref<SpeedupManager> speedup;
};

TEST(SpeedupTest, TheToggleRunsUpToWhatIsAvailableAndBack) {
    // One entry without condition or multiplier: it holds, with the default of 2, and doubles
    // every speed below.
    SpeedupGame game(R"({"$type": "SpeedupConfig", "ConditionalSpeedMultipliers": [{}]})");
    std::vector<float> speeds;
    game.speedup->OnSpeedupChanged().Add([&](float speed) { speeds.push_back(speed); });
    // Owning Times2 does not choose it, so the taps start from None and no speed is recorded here.
    game.speedup->UnlockPermSpeedup(SpeedupType::Times2);
    for (int tap = 0; tap < 3; ++tap)
        game.speedup->CurrentSpeedupType(game.speedup->NextAvailableSpeedup());
    // Capped to Times2, which is recorded as 4.
    game.speedup->CurrentSpeedupType(SpeedupType::Times4);
    game.speedup->UnlockTempSpeedup();
    game.speedup->UnlockPermSpeedup(SpeedupType::Times4);
    game.speedup->UnlockTempSpeedup();
    // The taps give 1.5, 2 and 1 times the base of 2, then the capped choice gives 4. The first
    // video lends x2.5, for 5. Times4 is then bought without a change of speed, and the second
    // video chooses it, for 8.
    EXPECT_EQ(speeds, (std::vector<float>{3, 4, 2, 4, 5, 8}));
}

TEST(SpeedupTest, AVideoIsSpentOnlyOnBattleThatRunsFaster) {
    SpeedupGame game;
    game.speedup->UnlockTempSpeedup();
    // No battle is running, so this hour costs nothing.
    game.PassMinutes(60);

    LevelWorld::IsGameInProgress().Value(true);
    // Uses nine of the ten minutes. All the longer waits that follow must be free, or the level
    // would be gone before the end.
    game.PassMinutes(9);
    TimeScale::IsPausedByPauseWindow(true);
    game.PassMinutes(60);
    TimeScale::IsPausedByPauseWindow(false);
    EXPECT_EQ(Time::Scale(), 1.5f);

    game.speedup->ForcePauseTimer();
    game.PassMinutes(60);
    // At normal speed the timer stays paused, though the battle runs.
    game.speedup->CurrentSpeedupType(SpeedupType::None);
    game.PassMinutes(60);
    // The level is still available, so the choice is not capped, and the last minute starts to
    // run.
    game.speedup->CurrentSpeedupType(SpeedupType::Times1Point5);
    EXPECT_EQ(game.speedup->CurrentSpeedupValue(), 1.5f);

    // Starts as true, so that only the event can make it false.
    bool isRunning = true;
    game.speedup->OnTempSpeedupChanged().Add([&](bool runs) { isRunning = runs; });
    // Brings the total to 10.1 minutes, just past the end.
    game.PassMinutes(1.1);
    EXPECT_FALSE(isRunning);
    EXPECT_EQ(game.speedup->CurrentSpeedupValue(), 1);
}

TEST(SpeedupTest, OnlyWhatIsOwnedForGoodMeetsARequirement) {
    SpeedupGame game;
    const auto requirement = SaveSerializer::GlobalJsonSerializer().Deserialize<Ref<IRequirement>>(
        R"({"$type": "speedupUnlReq", "actRule": 0, "speedupTime": 2})");
    std::vector<bool> heard;
    Watch(requirement, [&] { heard.push_back(requirement->Evaluate()); });
    // Lends Times1Point5 but leaves nothing owned.
    game.speedup->UnlockTempSpeedup();
    game.speedup->UnlockPermSpeedup(SpeedupType::Times1Point5);
    game.speedup->UnlockPermSpeedup(SpeedupType::Times2);
    // The requirement asks for level 2, so owning Times1Point5 is not enough; it turns true with
    // Times2.
    EXPECT_EQ(heard, (std::vector{false, true}));
}

TEST(SpeedupTest, ASavedChoiceIsLoweredToWhatIsOwned) {
    // Without a timer, the highest available level is the owned one, 1, so the choice of 2 drops
    // to it.
    WriteEntry("speedup", R"({"PurchasedType": 1, "CurrentType": 2})");
    SpeedupGame game;
    EXPECT_EQ(game.speedup->CurrentSpeedupType(), SpeedupType::Times1Point5);
}

TEST(SpeedupTest, ALevelOfALaterVersionCountsAsTheHighestAndIsKeptForThatVersion) {
    // One above Times4, which is level 6.
    WriteEntry("speedup", R"({"PurchasedType": 7, "CurrentType": 7})");
    SpeedupGame game;
    // Both the available level and the choice are capped to Times4 here, while the stored owned
    // level remains 7.
    EXPECT_EQ(game.speedup->CurrentSpeedupValue(), 4);
    game.speedup->CurrentSpeedupType(game.speedup->NextAvailableSpeedup());
    // The save is written at the end of a frame, so one has to pass before the entry is read.
    game.RunFrames();
    EXPECT_EQ(ReadEntry("speedup"), R"({"PurchasedType":7,"CurrentType":0})");
}

TEST(SpeedupTest, TheOfferGivesWayToTheToggleAndComesBackWhenTheVideoIsSpent) {
    // Enough games for the video to be offered.
    WriteEntry("gamesPlayed", "2");
    SpeedupGame game;
    // "Either" shows the toggle if some level is available, and the offer otherwise. Enabling the
    // offer makes the purchase button work out its state anew.
    const Ref<SceneObject> view = game.Build(R"({"rect": {}, "components": [
        {"$type": "SpeedupToggleButton", "ChangeSpeedButton": "#Toggle", "TimerView": "#Timer",
         "HasAnySpeedupToggle": "#Either", "TempSpeedupActiveToggle": "#Timer", "Label": {"MultiplierText": "#Toggle/Content/Label"}}],
      "children": [
        {"name": "Either", "components": [{"$type": "ToggleStagel", "OnStagel": "#Toggle", "OffStagel": "#Offer"}]},
        {"name": "Timer", "components": [{"$type": "SimpleTimerView"}, {"$type": "ToggleActiveObjects"}]},
        {"template": "ui/kit/button", "name": "Toggle"},
        {"name": "Offer", "children": [{"template": "ui/kit/video-button"}], "components": [
          {"$type": "ToggleStagel", "OnStagel": "#Video"},
          {"$type": "SpeedupPurchaseButton", "VideoButton": "#Video", "AvailabilityToggle": "#Offer",
           "Label": {"MultiplierText": "#Video/Content/Label"}}]}]})");
    const auto shown = [&] {
        // Takes the first button found, which works because the toggles leave just one of the two
        // active.
        const Ref<Button> button = view->GetComponentInChildren<Button>();
        return button->GetObject().Name() + " " + button->GetObject().GetComponentInChildren<Text>()->Content();
    };
    EXPECT_EQ(shown(), "Video x1.5");
    view->GetComponentInChildren<VideoButton>()->OnVideoWatched();
    EXPECT_EQ(shown(), "Toggle x1.5");
    view->GetComponentInChildren<Button>()->OnClick().Invoke();
    // x1.5 was the highest, so the tap leads back to None. The toggle stays, since the level is
    // still available.
    EXPECT_EQ(shown(), "Toggle x1");
    // Back to x1.5, because at x1 the battle below would not use up the time.
    view->GetComponentInChildren<Button>()->OnClick().Invoke();

    LevelWorld::IsGameInProgress().Value(true);
    game.PassMinutes(11);
    // The end of the timer refreshes the toggle button, which switches "Either" back to the offer.
    EXPECT_EQ(shown(), "Video x1.5");
}

} // namespace
} // namespace Entities
