/*
 * Queues events, completes them in one flush per frame and passes them to the backend. LogEvent
 * takes an event from the pool, or makes one, and starts ProcessQueue unless a flush is already
 * pending or running. The flush waits for its point in the frame, so the caller has time to add
 * parameters, then sends the events in the order of logging and returns them to the pool. User
 * properties, user IDs and screens skip the queue. Without a backend the service never registers
 * itself.
 */
#include "framework/analytics/BaseAnalyticsManager.h"

#include "engine/base/Logger.h"
#include "engine/reflection/Describe.h"
#include "framework/analytics/AnalyticsExtensions.h"
#include "framework/analytics/backends/AAnalyticsImplementation.h"
#include "framework/analytics/sessions/SessionsCounterHandler.h"

namespace Qorv {
namespace {

constexpr const char* ConversionValue = "value";

// The queue must not be empty; both callers check that first.
Ref<AnalyticsEvent> TakeOldest(std::deque<Ref<AnalyticsEvent>>& events) {
    Ref<AnalyticsEvent> oldest = std::move(events.front());
    events.pop_front();
    return oldest;
}

} // namespace

REGISTER_TYPE(BaseAnalyticsManager);

void BaseAnalyticsManager::Describe(TypeBuilder<BaseAnalyticsManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Implements<IAnalytics>();
    type.Requires<SessionsCounterHandler>();
    type.Field("Implementation", &BaseAnalyticsManager::Implementation_);
}

Task<> BaseAnalyticsManager::LoadRoutine(Action<float>) {
    if (Implementation_) co_await Implementation_->Initialize();
}

// Holds back the base class's OnLoaded, which registers the service, until the backend is ready.
// That may be right now, or later through the signal.
void BaseAnalyticsManager::OnLoaded() {
    if (!Implementation_) return;
    if (Implementation_->Availability() == AvailabilityState::Initialized) return ALoadableServiceManager::OnLoaded();
    Implementation_->AvailabilityStateChangeSignal().AddListener(
        Bind<&BaseAnalyticsManager::OnAvailabilityChanged>(this));
}

void BaseAnalyticsManager::OnAvailabilityChanged(AvailabilityState state) {
    // Any other state leaves the listener in place, so a backend that reports Failed first can
    // still get ready afterwards.
    if (state != AvailabilityState::Initialized) return;
    // A group of backends says so again for each member that gets ready, and the service must register only once.
    Implementation_->AvailabilityStateChangeSignal().RemoveListener(
        Bind<&BaseAnalyticsManager::OnAvailabilityChanged>(this));
    ALoadableServiceManager::OnLoaded();
}

void BaseAnalyticsManager::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    RemoveRegistrations();
}

AnalyticsEvent& BaseAnalyticsManager::LogConversionEvent(std::string_view eventName,
                                                         bool autoAppendContextualParameters) {
    return LogEvent(eventName, autoAppendContextualParameters).AsConversionEvent();
}

// The returned reference is good only until the flush, which resets the event and hands it to a
// later caller. Add parameters at once and don't keep it.
AnalyticsEvent& BaseAnalyticsManager::LogEvent(std::string_view eventName, bool autoAppendContextualParameters) {
    AnalyticsEvent& event = *eventQueue_.emplace_back(TakeFromPool());
    event.EventName(eventName);
    event.SetAutoAppendContextualParameters(autoAppendContextualParameters);
    if (!isQueueProcessing_) ProcessQueue().Forget();
    return event;
}

Ref<AnalyticsEvent> BaseAnalyticsManager::TakeFromPool() {
    return eventPool_.empty() ? New<AnalyticsEvent>() : TakeOldest(eventPool_);
}

Task<> BaseAnalyticsManager::ProcessQueue() {
    // Set before the wait, so that further events of this frame join the queue and don't start a
    // second flush.
    isQueueProcessing_ = true;
    co_await Wait::For(FramePoint::BeforeLateUpdate);
    // What listeners log meanwhile joins the queue, and goes out in this same flush.
    while (!IsDestroyed() && !eventQueue_.empty()) {
        Ref<AnalyticsEvent> event = TakeOldest(eventQueue_);
        // An exception must not leave this loop: the event would not return to the pool, and
        // isQueueProcessing_ would stay true, so that no later event started a flush.
        Logger::Guard([&] { ProcessEvent(*event); }, this);
        // Clears the parameters, callbacks and flags of this use, which the next taker of the
        // event would otherwise inherit.
        event->Reset();
        eventPool_.push_back(std::move(event));
    }
    isQueueProcessing_ = false;
}

// The order matters: the event is completed first, so that the backend, the conversion listeners
// and the callbacks all see the same parameters.
void BaseAnalyticsManager::ProcessEvent(AnalyticsEvent& event) {
    if (event.AutoAppendContextualParameters()) AppendContextualParameters(event);
    // A conversion counts as 1 unless the caller gave a value: a=0 becomes a=0 value=1, while
    // value=9 stays as it is.
    if (event.IsConversionEvent() && !event.HasParameter(ConversionValue)) event.Param(ConversionValue, 1);

    if (Implementation_ && !event.IsLoggingIntoPrimaryAnalyticsServiceSuppressed())
        Implementation_->LogEvent(event.EventName(), event.Parameters());
    if (event.IsConversionEvent()) onConversionEvent_.Invoke(event.EventName(), event.Parameters());
    event.RunCallbacksOnLog();
}

void BaseAnalyticsManager::AppendContextualParameters(AnalyticsEvent& event) {
    AnalyticsExtensions::ParamTimeInGame(event);
}

void BaseAnalyticsManager::SetUserProperty(const std::string& propertyName, const std::string& value) {
    if (Implementation_) Implementation_->SetUserProperty(propertyName, value);
}

void BaseAnalyticsManager::SetUserId(const std::string& userId) {
    if (Implementation_) Implementation_->SetUserId(userId);
}

void BaseAnalyticsManager::SetCurrentScreen(const std::string& screenName, const std::string& screenClass) {
    // Both names start out unset, which differs from any text, so the first call always passes,
    // even with empty names.
    if (screenName == lastScreenName_ && screenClass == lastScreenClass_) return;
    if (Implementation_) Implementation_->SetCurrentScreen(screenName, screenClass);
    lastScreenName_ = screenName;
    lastScreenClass_ = screenClass;
}

} // namespace Qorv
