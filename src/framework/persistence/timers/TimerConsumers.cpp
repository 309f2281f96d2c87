/*
 * Hands expired timers that nobody has consumed to OnConsume, by two routes: a look-up at the
 * start for those already expired, and the manager's refresh signal for later ones. Both routes
 * apply the same test, and the order of looking up and subscribing keeps one expiry from arriving
 * by both.
 */
#include "framework/persistence/timers/TimerConsumers.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"

namespace Qorv {
namespace {

// Null counts as nothing to consume, so refresh events without a timer drop out here.
bool IsToBeConsumed(const Ref<ITimerInfo>& timer) {
    return timer && timer->IsExpired() && !timer->IsConsumed();
}

} // namespace

REGISTER_TYPE(AConsumeTimersListener);
REGISTER_TYPE(AConsumeSpecificTimerListener);

void AConsumeTimersListener::OnStart() {
    const auto timers = AGame::Service<ITimerManager>();
    if (!timers) return;
    // Before listening, or a timer that is overdue now would be handed over twice.
    timers->RefreshAll();
    timers->OnRefreshSignal().AddListener(Bind<&AConsumeTimersListener::OnRefresh>(this));
    timers->GetUnconsumedExpiredTimers(Bind<&AConsumeTimersListener::OnConsume>(this));
}

void AConsumeTimersListener::OnDestroy() {
    if (const auto timers = AGame::Service<ITimerManager>())
        timers->OnRefreshSignal().RemoveListener(Bind<&AConsumeTimersListener::OnRefresh>(this));
}

void AConsumeTimersListener::OnRefresh(TimerRefreshEvent event, Ref<ITimerInfo> timer) {
    if (IsToBeConsumed(timer)) OnConsume(timer);
}

void AConsumeSpecificTimerListener::Describe(TypeBuilder<AConsumeSpecificTimerListener>& type) {
    type.Base<Component>();
    type.Field("TimerID", &AConsumeSpecificTimerListener::TimerID_);
}

void AConsumeSpecificTimerListener::OnStart() {
    timerManager_ = AGame::Service<ITimerManager>();
    SetTimerID(TimerID_);
}

// If this runs before OnStart there is no manager yet and Listen does nothing; SetTimerID in
// OnStart then makes up for it.
void AConsumeSpecificTimerListener::OnEnable() {
    if (!TimerID_.empty()) Listen();
}

void AConsumeSpecificTimerListener::OnDisable() {
    StopListening();
}

void AConsumeSpecificTimerListener::SetTimerID(std::string timerID) {
    TimerID_ = std::move(timerID);
    // The look-up expires an overdue timer, which must not be heard as well as seen.
    StopListening();
    if (TimerID_.empty() || !timerManager_) return;
    const Ref<ITimerInfo> timer = timerManager_->GetTimerInfo(TimerID_);
    // Subscribes before OnConsume, so that a SetTimerID called from inside OnConsume has the last
    // word. The other way round, an ID cleared there would be followed by a new subscription.
    Listen();
    if (IsToBeConsumed(timer)) OnConsume(timer);
}

void AConsumeSpecificTimerListener::Listen() {
    if (timerManager_)
        timerManager_->OnRefreshSignal().AddListener(Bind<&AConsumeSpecificTimerListener::OnRefresh>(this));
}

void AConsumeSpecificTimerListener::StopListening() {
    if (timerManager_)
        timerManager_->OnRefreshSignal().RemoveListener(Bind<&AConsumeSpecificTimerListener::OnRefresh>(this));
}

void AConsumeSpecificTimerListener::OnRefresh(TimerRefreshEvent event, Ref<ITimerInfo> timer) {
    if (IsToBeConsumed(timer) && timer->ID() == TimerID_) OnConsume(timer);
}

} // namespace Qorv
