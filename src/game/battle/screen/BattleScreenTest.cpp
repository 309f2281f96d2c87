// Battles of the real game under windows that the player didn't ask for.

#include "engine/app/Application.h"
#include "engine/app/DebugCommands.h"
#include "engine/audio/AudioSource.h"
#include "engine/widgets/Button.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/world/LevelWorld.h"
#include "standins/StandIns.h"
#include "testing/ShopVisit.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

// Game time, which food, waves and fighters follow.
double SecondsPlayedIn(BootedGame& game, double seconds) {
    const double start = Time::Now();
    game.RunSeconds(seconds);
    return Time::Now() - start;
}

bool AreDrumsHeard() {
    return std::ranges::any_of(Scene::FindAllComponents<AudioSource>(), [](const Ref<AudioSource>& source) {
        return source->IsPlaying() && source->Clip()->Name() == "battle-drums";
    });
}

void ExpectToPlayOnlyOnceClosed(BootedGame& game, std::string_view window) {
    const auto windows = AGame::Service<WindowManager>();
    game.WaitFor(window);
    EXPECT_EQ(SecondsPlayedIn(game, 1), 0) << window;
    EXPECT_FALSE(AreDrumsHeard()) << window;
    windows->CloseAllWindows();
    game.RunUntil([&] { return windows->OpenedWindows().empty(); });
    EXPECT_GT(SecondsPlayedIn(game, 1), 0.9) << window;
    EXPECT_TRUE(game.ComponentOf<LevelWorld>("LevelWorld")->IsPlaying() && AreDrumsHeard()) << window;
}

TEST(BattleScreen, ABattleStandsStillUnderWhateverOpensByItself) {
    ShopVisit game(ShopVisit::CastleAge);
    game.Enter();
    DebugCommands::Parse("store:defer")();
    game.BuyFromStore("StarterPack/PackButton");
    game.Leave();
    game.TapAndWait("Play");
    DebugCommands::Parse("store:approve")();
    ExpectToPlayOnlyOnceClosed(game, "ClaimWindow");

    StandIns::Set("network=fail");
    Application::NotifyPause(true);
    Application::NotifyPause(false);
    game.WaitFor("NoConnectionWindow");
    StandIns::Set("network=ok");
    ExpectToPlayOnlyOnceClosed(game, "NoConnectionWindow");
}

TEST(BattleScreen, ABattleThatStartsTogetherWithAWindowWaitsForIt) {
    for (const auto& [first, second] : {std::pair("Settings", "Play"), {"Play", "Settings"}}) {
        BootedGame game;
        const auto earlier = game.ComponentOf<Button>(first), later = game.ComponentOf<Button>(second);
        earlier->OnClick().Invoke();
        later->OnClick().Invoke();
        ExpectToPlayOnlyOnceClosed(game, "SettingsWindow");
    }
}

} // namespace
} // namespace Entities
