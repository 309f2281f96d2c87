// The real game from its start to the menu, drawn as in a window. Run it alone to see a start with cold caches.

#include "bench/Bench.h"
#include "engine/app/Window.h"
#include "engine/graphics/GraphicsDevice.h"
#include "engine/rendering/Rendering.h"
#include "testing/BootedGame.h"

namespace Entities {

BENCH(Boot) {
    const Window window(Window::Kind::Offscreen, Vector2Int(720, 1280), Notch::Without);
    const GraphicsDevice device;
    Rendering::ShowsScreen(true);
    const Finally stopDrawing([] { Rendering::ShowsScreen(false); });

    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    Bench::ReportSeconds("start to the first frame, drawn", Bench::SecondsOf([&] { game.Start(); }));

    // Without a graphics card, drawing would be all that the rest measures.
    Rendering::ShowsScreen(false);
    Bench::ReportSeconds("from there to the menu, not drawn", Bench::SecondsOf([&] { game.FinishLoading(); }));
    game.RunSeconds(3);
    Bench::ReportTime("idle frame of the menu, not drawn", [&] { game.RunFrames(); });

    Rendering::ShowsScreen(true);
    Bench::ReportAllocations("idle frame of the menu, drawn", [&] { game.RunFrames(); });
}

} // namespace Entities
