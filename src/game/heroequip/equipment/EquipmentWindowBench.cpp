// What the equipment window costs with a large inventory. The frames are laid out, but not drawn.

#include "bench/Bench.h"
#include "bench/RandomGear.h"
#include "engine/widgets/RecyclingList.h"
#include "framework/view/windows/WindowManager.h"
#include "testing/BootedGame.h"

namespace Entities {
namespace {

// It counts from the call to the end of the first frame that has the window.
double SecondsToOpen(BootedGame& game) {
    const auto windows = AGame::Service<WindowManager>();
    const auto definition = Assets::Load<WindowDefinition>("windows/equipment");
    windows->CloseAllWindowsImmediately();
    game.RunFrames(2);
    const double seconds = Bench::SecondsOf([&] {
        windows->OpenWindowOnRoot(definition);
        do
            game.RunFrames();
        while (!windows->IsWindowOpened(definition));
    });
    game.RunSeconds(0.5);
    return seconds;
}

// The list flies from end to end and back, by a row in every third frame.
double SecondsPerScrolledFrame(BootedGame& game) {
    const auto list = game.ComponentOf<RecyclingList>("EquipmentWindow/ItemList");
    float travelled = 0;
    const auto scroll = [&] {
        travelled = std::fmod(travelled + 45, 2 * list->ScrollSize());
        list->ScrollPosition(list->ScrollSize() - std::abs(list->ScrollSize() - travelled));
        game.RunFrames();
    };
    const auto cellCount = [&] { return list->GetTransform().Find("Content")->ChildCount(); };

    // The rows meet the edges of the list in every possible way first, since that decides how many can be seen.
    Bench::SecondsOf(scroll, 200);
    const int cells = cellCount();
    const double seconds = Bench::SecondsPerCall(scroll);
    if (cellCount() > cells) throw std::logic_error("Scrolling makes new cells.");
    return seconds;
}

} // namespace

BENCH(InventoryWindow) {
    BootedGame game;
    const auto gear = AGame::Service<IHeroEquipItemsModule>().As<HeroEquipItemsModule>();
    std::vector<double> openings;
    for (const int count : {1'000, 10'000}) {
        AGame::Service<WindowManager>()->CloseAllWindowsImmediately();
        FillWithRandomGear(*gear, count);
        if (openings.empty()) Bench::ReportSeconds("opening the equipment for the first time", SecondsToOpen(game));

        double opening = SecondsToOpen(game);
        for (int run = 0; run < 4; ++run)
            opening = std::min(opening, SecondsToOpen(game));
        openings.push_back(opening);
        Bench::ReportSeconds(Format("opening the equipment with {0} pieces", count), opening);
        Bench::ReportSeconds(Format("a frame of scrolling through {0} pieces", count), SecondsPerScrolledFrame(game));
    }
    Bench::Report("opening it with ten times the pieces", openings[1] / openings[0], "times as long");
}

} // namespace Entities
