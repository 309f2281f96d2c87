// Short ways to a state of the pass, for looking at it from the command line.

#include "engine/app/DebugCommands.h"
#include "framework/liveops/pass/BattlePassSeasonModule.h"
#include "framework/liveops/seasons/SeasonalityManager.h"

namespace Entities {
namespace {

Ref<BattlePassSeasonModule> RunningPass() {
    Ref<BattlePassSeasonModule> pass;
    if (!AGame::Service<SeasonalityManager>()->TryGetActiveModule(pass))
        throw InvalidOperationException("No running season has a pass.");
    return pass;
}

} // namespace

DEBUG_COMMAND("pass-points:N", "add points to the season's pass",
              [](const std::string& points) { RunningPass()->AddProgressPoints(std::stoi(points)); });
DEBUG_COMMAND("pass-track:ID", "open a track of the pass, such as pass/tracks/golden", [](const std::string& id) {
    RunningPass()->TryUnlockTrack(Assets::Load<BattlePassTrackDefinition>(id));
});

} // namespace Entities
