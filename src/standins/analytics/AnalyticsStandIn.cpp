/*
 * Writes each analytics call into the journal under the "analytics" channel, with its arguments as
 * one JSON object. Nothing here looks at the mode or waits, so the lines stand in the order of the
 * calls.
 */
#include "standins/analytics/AnalyticsStandIn.h"

#include "engine/reflection/Describe.h"
#include "standins/Journal.h"

namespace StandIns {
namespace {

void RecordAnalytics(std::string_view call, std::initializer_list<JsonMember> arguments) {
    Record("analytics", call, JsonValue::Object(arguments));
}

} // namespace

REGISTER_TYPE(AnalyticsStandIn);

void AnalyticsStandIn::LogEvent(const std::string& name) {
    RecordAnalytics("LogEvent", {{"name", name}});
}

void AnalyticsStandIn::LogEvent(const std::string& name, std::span<const Parameter> parameters) {
    JsonValue values = JsonValue::Object();
    // The visit hands each value to the JSON object in its own type, so an integer 5 is written as
    // 5 and not as "5". An empty span still writes an empty "parameters" object, unlike the
    // overload that takes only a name.
    for (const Parameter& parameter : parameters)
        std::visit([&](const auto& value) { values.Set(parameter.name, value); }, parameter.value);
    RecordAnalytics("LogEvent", {{"name", name}, {"parameters", std::move(values)}});
}

void AnalyticsStandIn::SetUserProperty(const std::string& name, const std::string& value) {
    RecordAnalytics("SetUserProperty", {{"name", name}, {"value", value}});
}

void AnalyticsStandIn::SetUserId(const std::string& userId) {
    RecordAnalytics("SetUserId", {{"id", userId}});
}

void AnalyticsStandIn::SetConsent(Consent consent) {
    RecordAnalytics("SetConsent", {{"adStorage", consent.adStorage}, {"analyticsStorage", consent.analyticsStorage}});
}

} // namespace StandIns
