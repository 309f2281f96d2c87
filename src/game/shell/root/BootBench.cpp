// The real game from its start on, drawn as in a window. Run each alone to see it with cold caches.

#include "bench/Bench.h"
#include "engine/app/HeadStart.h"
#include "engine/app/Window.h"
#include "engine/device/Screen.h"
#include "engine/graphics/GraphicsDevice.h"
#include "engine/rendering/Rendering.h"
#include "framework/data/variables/Variables.h"
#include "game/battle/units/IAttackTarget.h"
#include "game/battle/world/LevelWorld.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

namespace Entities {
namespace {

// Stands in for a fast graphics card: the pictures are painted as for a phone, but there are hardly any pixels to fill.
class TinyScreen {
public:
    TinyScreen() {
        ShowPhoneOfSize(Size, Notch::Without);
        Rendering::ShowsScreen(true);
    }
    ~TinyScreen() {
        Rendering::ShowsScreen(false);
        Screen::Metrics(usual_);
    }

private:
    static constexpr Vector2Int Size{45, 80};

    ScreenMetrics usual_ = Screen::Metrics();
    Window window_{Window::Kind::Offscreen, Size, Notch::Without};
    GraphicsDevice device_;
};

Task<> KeepLongestFrame(double* seconds) {
    while (true) {
        co_await Wait::For(FramePoint::FrameStart);
        const auto start = std::chrono::steady_clock::now();
        co_await Wait::For(FramePoint::EndOfFrame);
        *seconds = std::max(*seconds, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
}

} // namespace

BENCH(Boot) {
    std::optional<Window> window;
    const auto open = [&] {
        const HeadStart headStart;
        window.emplace(Window::Kind::Offscreen, Vector2Int(720, 1280), Notch::Without);
    };
    Bench::ReportSeconds("opening the window", Bench::SecondsOf(open));
    const GraphicsDevice device;
    Rendering::ShowsScreen(true);
    const Finally stopDrawing([] { Rendering::ShowsScreen(false); });

    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    Bench::ReportSeconds("from there to the first frame, drawn", Bench::SecondsOf([&] { game.Start(); }));

    // Without a graphics card, drawing would be all that the rest measures.
    Rendering::ShowsScreen(false);
    const auto load = [&] { game.RunUntil([] { return AGame::IsLoaded(); }); };
    Bench::ReportSeconds("from there to the menu, not drawn", Bench::SecondsOf(load));
    game.FinishLoading();
    game.RunSeconds(3);
    Bench::ReportTime("idle frame of the menu, not drawn", [&] { game.RunFrames(); });

    Rendering::ShowsScreen(true);
    Bench::ReportAllocations("idle frame of the menu, drawn", [&] { game.RunFrames(); });
}

// Whatever is seen for the first time has to be read, built and painted.
BENCH(Hitches) {
    const TinyScreen screen;
    double longestFrame = 0;
    BootedGame game;
    KeepLongestFrame(&longestFrame).Forget();
    const auto watch = [&](std::string_view what, double seconds) {
        game.RunSeconds(seconds);
        Bench::ReportSeconds(Format("longest frame, {0}", what), std::exchange(longestFrame, 0));
    };

    watch("the menu appears", 1);
    watch("the menu at rest", 1);
    game.Tap("TopPanel/Settings");
    watch("first window", 1);
    game.Tap("SettingsWindow/Close");
    watch("it closes", 1);
    UnlockUpgrades();
    game.Tap("UpgradesTab");
    game.WaitFor("Food/Buy");
    watch("first upgrades screen", 1);
    game.Tap("BattleTab");
    watch("back from there", 1);
    game.Tap("Play");
    watch("first battle begins", 1);
    Assets::Load<FloatVariable>("battle/variables/food")->SetValue(200);
    game.Tap("Units/Unit1");
    watch("first unit", 1);
    for (int units = 0; units < 3; ++units)
        game.Tap("Units/Unit1");
    watch("first hits and coins", 15);
    for (const Ref<IAttackTarget>& target : std::vector(game.ComponentOf<LevelWorld>("MainScreen")->AttackTargets()))
        if (target->Team() == Teams::Enemy) target->DealDamage(target->HitPoints());
    watch("the gate falls", 1);
    game.WaitFor("NoThanks");
    watch("the result", 2);
    game.Tap("NoThanks");
    watch("back to the menu, in a new age", 3);
}

} // namespace Entities
