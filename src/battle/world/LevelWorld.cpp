/*
 * Keeps one flag for the whole process, created on first use and disposed on reboot.
 */
#include "battle/world/LevelWorld.h"

#include "engine/reflection/RebootSteps.h"

namespace Entities {

EXECUTE_ON_REBOOT(0, [] { LevelWorld::IsGameInProgress().Dispose(); });

Observable<bool>& LevelWorld::IsGameInProgress() {
    static Observable<bool> isGameInProgress;
    return isGameInProgress;
}

} // namespace Entities
