// What the quests add to a battle, and to the menu at rest.

#include "bench/Bench.h"
#include "framework/core/game/AGame.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/BattleEvents.h"
#include "testing/BootedGame.h"

namespace Entities {

BENCH(Quests) {
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    // The target is far out of reach, so no quest completes while kills are timed; it still fits a
    // 32-bit int, whose limit is 2,147,483,647.
    Assets::Define("test/endless", R"({"$base": "quests/daily/enemies", "AmountToKill": 2000000000})");
    // Lists the one quest three times, so that a single event is counted three times.
    Assets::Define("quests/categories/weekly", R"({"$base": "quests/categories/daily", "UniqueID": "weekly",
        "ExpirationTimer": {"TimerID": "weeklyQuests"}, "Quests": ["test/endless", "test/endless", "test/endless"],
        "GenerateStrategy": {"$type": "AllQuestGenerateStrategy"}})");
    game.Start();
    game.FinishLoading();
    CurrentCampaign().GamesPlayedCount(3);
    game.RunSeconds(3);
    Bench::ReportAllocations("idle frame of the menu with its quest", [&] { game.RunFrames(); });

    game.TapAndWait("Play");
    // Triggers the event by itself, so the time is that of the listeners, without the battle's own
    // work for a kill.
    Bench::ReportTime("a kill that three quests count",
                      [] { AGame::GlobalEventAggregator()->Trigger(UnitKilledEvent{}); });
}

} // namespace Entities
