/*
 * Makes the engine's time scale out of one bit for each pausing party, the end of a freeze and the
 * battle's speed. Pauses and freezes change their state first and then call Refresh, which arrives
 * at 0 while either holds. The state is shared by the whole file and is cleared on reboot.
 */
#include "game/battle/world/TimeScale.h"

#include "engine/reflection/RebootSteps.h"
#include "framework/core/game/AGame.h"
#include "framework/utils/logging/Debug.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"
#include "game/battle/world/LevelWorld.h"

#include <bitset>

namespace Entities {
namespace {

float lastTimeScale = 1;
// Indexed by Party, so a seventh party needs a wider set.
std::bitset<6> pausingParties;
double freezeUntil = 0;
bool isUnfreezeRunning = false;
Signal<bool> onPauseStateChanged;

bool IsFrozen() {
    return Time::UnscaledNow() < freezeUntil;
}

float CalculateTimeScale() {
    if (IsFrozen() || TimeScale::IsPaused()) return 0;
    const auto speedup = AGame::Service<SpeedupManager>();
    return speedup && LevelWorld::IsGameInProgress().Value() ? speedup->CurrentSpeedupValue() : 1;
}

void Write(float scale) {
    lastTimeScale = scale;
    Time::Scale(scale);
}

Routine Unfreeze() {
    // The condition reads freezeUntil anew, so one routine also serves a freeze that is prolonged
    // while it waits.
    co_await Wait::While(IsFrozen);
    isUnfreezeRunning = false;
    TimeScale::Refresh();
}

void Forget() {
    TimeScale::Reset();
    // Reset clears only the pauses. A running flag left set would keep the next freeze from
    // starting its routine.
    freezeUntil = 0;
    isUnfreezeRunning = false;
    onPauseStateChanged.RemoveAllListeners();
}

} // namespace

EXECUTE_ON_REBOOT(0, Forget);

bool TimeScale::IsPaused() {
    return pausingParties.any();
}

Signal<bool>& TimeScale::SignalPauseStateChanged() {
    return onPauseStateChanged;
}

bool TimeScale::IsPausedBy(Party party) {
    return pausingParties[std::size_t(party)];
}

void TimeScale::IsPausedBy(Party party, bool paused) {
    const bool wasPaused = IsPaused();
    pausingParties[std::size_t(party)] = paused;
    Refresh();
    // Only the change between no party and some is announced: a second party that joins or leaves
    // dispatches nothing. Listeners already see the new scale.
    if (IsPaused() != wasPaused) onPauseStateChanged.Dispatch(IsPaused());
}

void TimeScale::Refresh(std::optional<float> scale) {
    if (!Math::Approximately(Time::Scale(), lastTimeScale))
        Debug::LogError("The engine's time scale has been written to outside of the TimeScale class.");
    // Tests for presence, not for the value, so a given 0 is written too.
    Write(scale ? *scale : CalculateTimeScale());
}

void TimeScale::Reset() {
    pausingParties.reset();
    Write(1);
}

void TimeScale::FreezeForSeconds(float seconds) {
    const double end = Time::UnscaledNow() + seconds;
    if (end < freezeUntil) return;
    freezeUntil = end;
    Refresh();
    if (!std::exchange(isUnfreezeRunning, true)) AGame::Instance()->StartRoutine(Unfreeze());
}

} // namespace Entities
