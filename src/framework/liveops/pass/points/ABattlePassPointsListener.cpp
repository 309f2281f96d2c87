/*
 * Counts the passes that use a source, so that passes sharing it start and stop its watching just
 * once.
 */
#include "framework/liveops/pass/points/ABattlePassPointsListener.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ABattlePassPointsListener);

void ABattlePassPointsListener::RegisterSignals(PointSignals& signals) {
    // With two passes the count runs 1, 2, 1, 0: watching starts at the first step and stops at
    // the last.
    if (passCount_++ == 0) StartWatching();
    signals.push_back(&pointSignal_);
}

void ABattlePassPointsListener::UnregisterSignals() {
    if (passCount_ > 0 && --passCount_ == 0) StopWatching();
}

} // namespace Qorv
