#pragma once
// Restarts the game inside the running process: covers the screen, runs the steps that classes have declared with
// EXECUTE_ON_REBOOT and CLEAR_ON_REBOOT in ascending order, and loads the boot scene again.

#include "engine/Engine.h"
#include "engine/reflection/RebootSteps.h"

namespace Qorv {

// The orders of the core steps. Static caches are cleared at 0, and data assets restart at 1000.
enum class RebootPhase {
    ScreensUnload = -1000,
    GameInstanceDestroy = -200,
    ManagersUnload = -100,
    SaveDataClear = -50
};

namespace GameRebootUtility {

// A request during a reboot, such as a second tap, joins that one.
void Reboot();
Task<> RebootAsync();
// From the request until the boot scene is there again.
bool IsRebooting();

// The steps alone, one after another. One that fails is logged, and the next one runs.
Task<> InvokeRebootSteps();

} // namespace GameRebootUtility
} // namespace Qorv
