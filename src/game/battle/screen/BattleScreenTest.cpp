// Battles of the real game: under windows that the player didn't ask for, and what a tap on a unit sounds like.

#include "engine/app/Application.h"
#include "engine/app/DebugCommands.h"
#include "engine/audio/AudioSource.h"
#include "engine/widgets/Button.h"
#include "framework/data/variables/Variables.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/LevelWorld.h"
#include "standins/StandIns.h"
#include "testing/GameState.h"
#include "testing/ShopVisit.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

// Game time, which food, waves and fighters follow.
double SecondsPlayedIn(BootedGame& game, double seconds) {
    // Measures how far game time moves while the game runs for the given seconds. A battle that is
    // held gives 0, however long it runs.
    const double start = Time::Now();
    game.RunSeconds(seconds);
    return Time::Now() - start;
}

bool IsHeard(std::string_view clip) {
    // The clip is read only from a source that is playing, because the first test cuts off the
    // second.
    return std::ranges::any_of(Scene::FindAllComponents<AudioSource>(), [clip](const Ref<AudioSource>& source) {
        return source->IsPlaying() && source->Clip()->Name() == clip;
    });
}

// Checks both halves of the hold: no game time and no drums while the window is open, then both
// once no window is left. The world must also report that it plays, as moving time alone wouldn't
// show that the battle began.
void ExpectToPlayOnlyOnceClosed(BootedGame& game, std::string_view window) {
    const auto windows = AGame::Service<WindowManager>();
    game.WaitFor(window);
    EXPECT_EQ(SecondsPlayedIn(game, 1), 0) << window;
    EXPECT_FALSE(IsHeard("battle-drums")) << window;
    windows->CloseAllWindows();
    game.RunUntil([&] { return windows->OpenedWindows().empty(); });
    // Slightly under the full second, which leaves room for a start that takes a few frames.
    EXPECT_GT(SecondsPlayedIn(game, 1), 0.9) << window;
    EXPECT_TRUE(game.ComponentOf<LevelWorld>("LevelWorld")->IsPlaying() && IsHeard("battle-drums")) << window;
}

TEST(BattleScreen, ABattleStandsStillUnderWhateverOpensByItself) {
    ShopVisit game(ShopVisit::CastleAge);
    game.Enter();
    // The purchase is deferred before it is made and approved only once the battle has begun, so
    // its reward window opens during play.
    DebugCommands::Parse("store:defer")();
    game.BuyFromStore("StarterPack/PackButton");
    game.Leave();
    game.TapAndWait("Play");
    DebugCommands::Parse("store:approve")();
    ExpectToPlayOnlyOnceClosed(game, "ClaimWindow");

    // The network fails before the application comes back. It is restored only after the window
    // has been seen, so the window can't be missed.
    StandIns::Set("network=fail");
    Application::NotifyPause(true);
    Application::NotifyPause(false);
    game.WaitFor("NoConnectionWindow");
    StandIns::Set("network=ok");
    ExpectToPlayOnlyOnceClosed(game, "NoConnectionWindow");
}

TEST(BattleScreen, ABattleThatStartsTogetherWithAWindowWaitsForIt) {
    // Both orders are tried, with no frame between the two clicks. The buttons are looked up
    // before either is clicked, so what the first click does to the screen can't hide the second.
    for (const auto& [first, second] : {std::pair("Settings", "Play"), {"Play", "Settings"}}) {
        BootedGame game;
        const auto earlier = game.ComponentOf<Button>(first), later = game.ComponentOf<Button>(second);
        earlier->OnClick().Invoke();
        later->OnClick().Invoke();
        ExpectToPlayOnlyOnceClosed(game, "SettingsWindow");
    }
}

TEST(BattleScreen, ABattleThatIsPausedAsItsGateFallsCountsOnce) {
    BootedGame game;
    game.TapAndWait("Play");
    // The gate falls right after the tap on pause, so the pause and the end of the battle meet.
    // Giving up afterwards must not add a second game to the count.
    game.Tap("Hud/Pause");
    Defeat(*game.ComponentOf<LevelWorld>("LevelWorld"), Teams::Player);
    Application::NotifyPause(true);
    Application::NotifyPause(false);
    game.RunSeconds(0.5);
    EXPECT_EQ(Time::Scale(), 1);
    game.TapAndWait("GiveUp");
    EXPECT_EQ(CurrentCampaign().GamesPlayedCount(), 1);
}

TEST(BattleScreen, AUnitThatIsSentSoundsUnlikeOneThatCostsTooMuch) {
    BootedGame game;
    game.TapAndWait("Play", 1);
    const Ref<FloatVariable> food = Assets::Load<FloatVariable>("battle/variables/food");
    // With 50 food the unit is sent and only the spawn sound is heard; with 0 only the click is.
    // The second of waiting below lets one sound fade before the next row listens.
    for (const auto& [amount, sound, silent] : {std::tuple(50, "spawn", "click"), {0, "click", "spawn"}}) {
        food->SetValue(static_cast<float>(amount));
        game.RunFrames();
        game.Tap("Units/Unit1");
        EXPECT_TRUE(IsHeard(sound) && !IsHeard(silent)) << amount;
        game.RunSeconds(1);
    }
}

} // namespace
} // namespace Entities
