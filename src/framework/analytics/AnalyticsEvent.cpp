/*
 * Collects the name, parameters and options of one event through chained calls that return the
 * event itself. BaseAnalyticsManager, a friend, can run the callbacks and then Reset the object
 * for its next use.
 */
#include "framework/analytics/AnalyticsEvent.h"

#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(AnalyticsEvent);

void AnalyticsEvent::Describe(TypeBuilder<AnalyticsEvent>& type) {
    // The name and the parameters are saved; the flags and callbacks are not.
    type.Saved("EventName", &AnalyticsEvent::eventName_);
    type.Saved("Params", &AnalyticsEvent::parameters_);
}

bool AnalyticsEvent::HasParameter(std::string_view name) const {
    // Searches from the front and compares names exactly, so upper and lower case differ.
    return std::ranges::find(parameters_, name, &AnalyticsParameter::ParameterName) != parameters_.end();
}

AnalyticsEvent& AnalyticsEvent::Param(std::string name, AnalyticsParameter::Content value) {
    return Param({std::move(name), std::move(value)});
}

AnalyticsEvent& AnalyticsEvent::Param(AnalyticsParameter parameter) {
    // Appends without looking for the name, so callers who want it once must ask HasParameter
    // first.
    parameters_.push_back(std::move(parameter));
    return *this;
}

AnalyticsEvent& AnalyticsEvent::Params(const AnalyticsParameters& parameters) {
    parameters_.insert(parameters_.end(), parameters.begin(), parameters.end());
    return *this;
}

AnalyticsEvent& AnalyticsEvent::AsConversionEvent() {
    isConversionEvent_ = true;
    return *this;
}

AnalyticsEvent& AnalyticsEvent::SetAutoAppendContextualParameters(bool append) {
    autoAppendContextualParameters_ = append;
    return *this;
}

AnalyticsEvent& AnalyticsEvent::SuppressLoggingIntoPrimaryAnalyticsService() {
    isSuppressed_ = true;
    return *this;
}

AnalyticsEvent& AnalyticsEvent::AddCallbackOnLog(const Action<AnalyticsEvent&>& callback) {
    callbackOnLog_.Add(callback);
    return *this;
}

std::string AnalyticsEvent::ToString() const {
    std::string text = eventName_ + '\n';
    if (!parameters_.empty()) text += "  Parameters:\n";
    for (const AnalyticsParameter& parameter : parameters_)
        text += Format("    {0}: {1}\n", parameter.ParameterName, parameter.ValueAsText());
    return text;
}

void AnalyticsEvent::RunCallbacksOnLog() {
    // The callbacks are moved out before they run, so each runs once, and one that is added
    // meanwhile isn't lost with the old list.
    std::exchange(callbackOnLog_, {}).Invoke(*this);
}

void AnalyticsEvent::Reset() {
    eventName_.clear();
    parameters_.clear();
    callbackOnLog_.Clear();
    // Left set, these two would make the next event a conversion or keep it from the backend.
    isConversionEvent_ = false;
    isSuppressed_ = false;
}

} // namespace Qorv
