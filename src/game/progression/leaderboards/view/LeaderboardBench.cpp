// How long a player waits for the ranks: from the tap to the window, and to the rows of a board.

#include "bench/Bench.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/view/windows/WindowManager.h"
#include "game/progression/leaderboards/OnlineLeaderboardsManager.h"
#include "testing/BootedGame.h"

namespace Entities {

BENCH(Ranks) {
    BootedGame game;
    OnlineLeaderboardsManager::Find()->PromptedForNameChange(true);
    const auto windows = AGame::Service<WindowManager>();
    const auto definition = Assets::Load<WindowDefinition>("windows/ranks");
    // The component is looked up again at each check, because it belongs to the window, and that
    // is closed and opened anew between the rounds.
    const auto isReady = [&] {
        return game.ComponentOf<AMultiStateBehaviour>("RanksWindow/Entries")->CurrentState() == "Ready";
    };

    // Two rounds, as the first opening can include loading that the second finds already done.
    for (const std::string_view time : {"first", "second"}) {
        Bench::ReportSeconds(Format("opening the ranks for the {0} time", time), Bench::SecondsOf([&] {
                                 windows->OpenWindowOnRoot(definition);
                                 game.WaitFor("RanksWindow");
                             }));
        // A new measurement starts once the window is there, so this time doesn't include the
        // opening.
        Bench::ReportSeconds("from there to the rows of the board", Bench::SecondsOf([&] { game.RunUntil(isReady); }));
        // The pauses around the closing lie outside both measurements.
        game.RunSeconds(1);
        windows->CloseAllWindowsImmediately();
        game.RunSeconds(1);
    }
}

} // namespace Entities
