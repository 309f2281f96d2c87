// What the pass adds to a kill and to the menu at rest, and what scrolling its list takes.

#include "bench/Bench.h"
#include "engine/widgets/RecyclingList.h"
#include "framework/core/game/AGame.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/BattleEvents.h"
#include "testing/BootedGame.h"

namespace Entities {

BENCH(Pass) {
    BootedGame game;
    CurrentCampaign().CurrentPlayerAgeIndex(3);
    game.RunSeconds(3);
    Bench::ReportAllocations("idle frame of the menu with the pass's strip", [&] { game.RunFrames(); });

    game.TapAndWait("PassStrip", 1.1);
    const auto list = game.ComponentOf<RecyclingList>("Tiers");
    Bench::ReportTime("a frame of the pass's list at 2,400 pixels a second", [&] {
        list->ScrollPosition(std::fmod(list->ScrollPosition() + 40, list->ScrollSize()));
        game.RunFrames();
    });

    game.TapAndWait("PassWindow/Close");
    game.TapAndWait("Play");
    Bench::ReportTime("a kill that the pass counts",
                      [] { AGame::GlobalEventAggregator()->Trigger(UnitKilledEvent{}); });
}

} // namespace Entities
