/*
 * A run passes two gates before the inherited popup: no timer of this ID may be running, and
 * CheckConditions must say yes.
 */
#include "framework/taskqueue/TimeGatedWindowPopupTask.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/persistence/timers/ITimerManager.h"

namespace Qorv {

REGISTER_TYPE(TimeGatedWindowPopupTask);

void TimeGatedWindowPopupTask::Describe(TypeBuilder<TimeGatedWindowPopupTask>& type) {
    type.Base<WindowPopupTask>();
    type.Field("GateTimeSpan", &TimeGatedWindowPopupTask::GateTimeSpan_);
    type.Field("TimerId", &TimeGatedWindowPopupTask::TimerId_);
}

Task<> TimeGatedWindowPopupTask::Execute(CancellationToken token) {
    const auto timers = AGame::Service<ITimerManager>();
    if (timers->IsTimerRunning(TimerId_)) co_return;
    const bool isWanted = co_await CheckConditions();
    if (!isWanted) co_return;
    // Started before the window opens, so the period counts from the opening, and a window that
    // fails to open uses it up as well.
    timers->CreateTimer(TimerId_, GateTimeSpan_.Value());
    co_await WindowPopupTask::Execute(token);
}

} // namespace Qorv
