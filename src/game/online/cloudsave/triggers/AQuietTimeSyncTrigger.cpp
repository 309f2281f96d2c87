/*
 * Starts the wait anew at each change, so that a burst ends in one sync.
 */
#include "game/online/cloudsave/triggers/AQuietTimeSyncTrigger.h"

#include "engine/base/Clock.h"
#include "engine/reflection/Describe.h"

#include <cmath>

namespace Entities {

REGISTER_TYPE(AQuietTimeSyncTrigger);

void AQuietTimeSyncTrigger::Describe(TypeBuilder<AQuietTimeSyncTrigger>& type) {
    type.Base<ASyncTrigger>();
    type.Field("SaveDelay", &AQuietTimeSyncTrigger::SaveDelay_).Saved("saveDelay");
}

void AQuietTimeSyncTrigger::RestartQuietTime() {
    TryCancelWaitingRoutine();
    lastChange_ = Clock::UtcNow();
    // The fraction is cut off, not rounded: a delay of 2.9 seconds waits 2.
    TriggerSyncAfter(Wait::RealSeconds(std::trunc(SaveDelay_.Value().TotalSeconds())));
}

} // namespace Entities
