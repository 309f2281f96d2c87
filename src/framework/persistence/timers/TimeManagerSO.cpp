/*
 * Registers the two saved types with reflection and gives their fields the names under which they
 * are stored. Those strings are part of the save format: with another name, a value in an existing
 * file would no longer find its field.
 */
#include "framework/persistence/timers/TimeManagerSO.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(TimerInfoSO);
REGISTER_TYPE(TimeManagerSO);

void TimerInfoSO::Describe(TypeBuilder<TimerInfoSO>& type) {
    type.Saved("ID", &TimerInfoSO::id_);
    type.Saved("Param", &TimerInfoSO::param_);
    type.Saved("Duration", &TimerInfoSO::duration_);
    type.Saved("ExpireTicks", &TimerInfoSO::expireTicks_);
    type.Saved("PauseTicks", &TimerInfoSO::pauseTicks_);
    type.Saved("IsExpired", &TimerInfoSO::isExpired_);
    type.Saved("IsConsumed", &TimerInfoSO::isConsumed_);
}

void TimeManagerSO::Describe(TypeBuilder<TimeManagerSO>& type) {
    type.Base<AJsonNetSaveObjectDirty>();
    type.Saved("ExpiredTimers", &TimeManagerSO::expiredTimers);
    type.Saved("RunningTimers", &TimeManagerSO::runningTimers);
    type.Saved("PausedTimers", &TimeManagerSO::pausedTimers);
}

// Empties the lists quietly: no refresh event goes out from here.
void TimeManagerSO::WriteDefaults() {
    expiredTimers.clear();
    runningTimers.clear();
    pausedTimers.clear();
}

} // namespace Qorv
