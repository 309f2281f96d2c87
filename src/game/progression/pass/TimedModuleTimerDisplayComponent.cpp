/*
 * Each refresh gives the timer the module's unique ID and starts it with the time left from now,
 * in UTC, to the end that the module resolves for the season. Without a module the ID becomes
 * empty and the timer is not started.
 */
#include "game/progression/pass/TimedModuleTimerDisplayComponent.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/timers/TimerUtils.h"
#include "framework/ui/timers/TimerViews.h"

namespace Entities {

REGISTER_TYPE(TimedModuleTimerDisplayComponent);

void TimedModuleTimerDisplayComponent::Describe(TypeBuilder<TimedModuleTimerDisplayComponent>& type) {
    type.Base<ASeasonModuleComponent>();
    type.Field("TimerView", &TimedModuleTimerDisplayComponent::TimerView_).Required();
}

void TimedModuleTimerDisplayComponent::Refresh() {
    ASeasonModuleComponent::Refresh();
    BaseTimerController& timer = *TimerView_->BaseTimerController();
    timer.TimerID(Module() ? Module()->UniqueID() : "");
    if (!Module()) return;
    DateTime start, end;
    Module()->ResolveTimeFrame(*Season(), start, end);
    timer.StartTimer(end - TimerUtils::UtcNow());
}

} // namespace Entities
