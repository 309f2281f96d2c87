/*
 * Connects a module to the analytics service once that is available, and forwards its events
 * there. OnCreate only leaves a callback with AGame; the subclass subscribes later, from
 * OnAnalyticsRegistered.
 */
#include "framework/analytics/AAnalyticsModule.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AAnalyticsModule);

void AAnalyticsModule::Describe(TypeBuilder<AAnalyticsModule>& type) {
    type.Base<Component>();
}

void AAnalyticsModule::OnCreate() {
    AGame::OnServiceWeak<IAnalytics>(Bind<&AAnalyticsModule::OnAnalyticsRegistered>(this));
}

void AAnalyticsModule::OnAnalyticsRegistered(Ref<IAnalytics> analytics) {
    // Stored before RegisterListeners, so that a handler which fires during registration can
    // already log.
    analytics_ = std::move(analytics);
    RegisterListeners();
}

AnalyticsEvent& AAnalyticsModule::LogEvent(std::string_view eventName, bool autoAppendContextualParameters) const {
    return analytics_->LogEvent(eventName, autoAppendContextualParameters);
}

AnalyticsEvent& AAnalyticsModule::LogConversionEvent(std::string_view eventName,
                                                     bool autoAppendContextualParameters) const {
    return analytics_->LogConversionEvent(eventName, autoAppendContextualParameters);
}

} // namespace Qorv
