/*
 * Sends analytics to the registered IAnalyticsCollector once FirebaseCoreManager reports its
 * dependencies as available. Initialize only asks for a callback; the answer sets availability_,
 * which CollectorIfReady checks before an event, property, user or screen goes out. Event
 * parameters are unwrapped and converted into converted_, a buffer shared by successive events.
 * Consent goes to the collector without that check.
 */
#include "framework/analytics/backends/FirebaseAnalyticsImplementation.h"

#include "engine/reflection/Describe.h"
#include "framework/core/platform/FirebaseCoreManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(FirebaseAnalyticsImplementation);

void FirebaseAnalyticsImplementation::Describe(TypeBuilder<FirebaseAnalyticsImplementation>& type) {
    type.Base<AAnalyticsImplementation>();
    type.Implements<IDependencyOwner>();
}

TypeSet FirebaseAnalyticsImplementation::GetDependencies() const {
    return TypeSet::Of<FirebaseCoreManager, IAnalyticsCollector>();
}

// Start-up has waited for the platform already. If it is silent, the analytics come when it answers.
Task<> FirebaseAnalyticsImplementation::Initialize() {
    // The returned task doesn't wait for the callback, so the state may still be Uninitialized
    // when it ends.
    AGame::OnServiceWeak<FirebaseCoreManager>(Bind<&FirebaseAnalyticsImplementation::OnPlatformChecked>(this));
    return {};
}

void FirebaseAnalyticsImplementation::OnPlatformChecked(Ref<FirebaseCoreManager> core) {
    const bool isAvailable = core->DependencyStatus() == DependencyStatus::Available;
    // The state must be stored before the signal goes out: a MultiAnalyticsManager ignores the
    // state it is sent and asks Availability() again.
    availability_ = isAvailable ? AvailabilityState::Initialized : AvailabilityState::Failed;
    AvailabilityStateChangeSignal().Dispatch(availability_);
}

void FirebaseAnalyticsImplementation::LogEvent(const std::string& eventName) {
    if (const auto collector = CollectorIfReady("Event", eventName)) collector->LogEvent(eventName);
}

void FirebaseAnalyticsImplementation::LogEvent(const std::string& eventName, const AnalyticsParameters& parameters) {
    const auto collector = CollectorIfReady("Event", eventName);
    if (!collector) return;
    // Without this the parameters of the event before would be sent again. Clearing also keeps the
    // buffer's memory for reuse.
    converted_.clear();
    AnalyticsParameterExtensions::ForEachUnwrapped(parameters, [&](const auto& each) { AddConverted(each); });
    // The list can end up empty although parameters were given, when none of their values is of a
    // kind that the collector knows.
    if (converted_.empty())
        collector->LogEvent(eventName);
    else
        collector->LogEvent(eventName, converted_);
}

void FirebaseAnalyticsImplementation::AddConverted(const AnalyticsParameter& parameter) {
    // Integers of each width are widened to 64 bits, so an int 7 and a true go out as 7 and 1.
    // Doubles and strings pass unchanged, and a value of another type adds nothing.
    const auto add = [&]<class Value>(const Value& value) {
        // The service knows no bool, so that goes out as 1 or 0.
        if constexpr (std::integral<Value>)
            converted_.push_back({parameter.ParameterName, std::int64_t{value}});
        else if constexpr (std::same_as<Value, double> || std::same_as<Value, std::string>)
            converted_.push_back({parameter.ParameterName, value});
    };
    std::visit(add, parameter.Value);
}

void FirebaseAnalyticsImplementation::SetUserProperty(const std::string& propertyName, const std::string& value) {
    if (const auto collector = CollectorIfReady("Property", propertyName))
        collector->SetUserProperty(propertyName, value);
}

void FirebaseAnalyticsImplementation::SetUserId(const std::string& userId) {
    if (const auto collector = CollectorIfReady("UserId", userId)) collector->SetUserId(userId);
}

void FirebaseAnalyticsImplementation::SetCurrentScreen(const std::string& screenName, const std::string& screenClass) {
    // The collector has no call for screens, so a change of screen goes out as an event with two
    // text parameters.
    const IAnalyticsCollector::Parameter screen[] = {{"screen_name", screenName}, {"screen_class", screenClass}};
    if (const auto collector = CollectorIfReady("Screen", screenName)) collector->LogEvent("screen_view", screen);
}

void FirebaseAnalyticsImplementation::SetConsent(bool consented) {
    // Asks for the collector directly, so consent can be passed on before the platform check has
    // ended, and without an error.
    if (const auto collector = AGame::Service<IAnalyticsCollector>())
        collector->SetConsent({.adStorage = consented, .analyticsStorage = consented});
}

// Null tells the caller to drop the call. The kind and value serve only the error text: "Event"
// and "won" give "Event 'won' will not be logged".
Ref<IAnalyticsCollector> FirebaseAnalyticsImplementation::CollectorIfReady(std::string_view kind,
                                                                           const std::string& value) const {
    if (IsInitialized()) return AGame::Service<IAnalyticsCollector>();
    Debug::LogErrorFormat(this, "{0}Firebase not initialized! {1} '{2}' will not be logged", Log::I(this), kind, value);
    return nullptr;
}

} // namespace Qorv
