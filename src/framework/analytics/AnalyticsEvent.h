#pragma once
// One analytics event while it is being put together: a name, and parameters in the order in which they were added.
// The service reuses its events after sending them, so finish the chain of calls at once and keep no reference.
//
//     LogEvent("battle_ended").Param("result", "win").Param("duration", seconds);

#include "framework/analytics/AnalyticsParameter.h"

namespace Qorv {

class AnalyticsEvent : public Object {
public:
    static void Describe(TypeBuilder<AnalyticsEvent>& type);

    explicit AnalyticsEvent(std::string eventName = {}) : eventName_(std::move(eventName)) {}

    const std::string& EventName() const { return eventName_; }
    void EventName(std::string_view name) { eventName_ = name; }
    AnalyticsParameters& Parameters() { return parameters_; }
    const AnalyticsParameters& Parameters() const { return parameters_; }
    bool HasParameter(std::string_view name) const;

    // A name may come twice.
    AnalyticsEvent& Param(std::string name, AnalyticsParameter::Content value);
    AnalyticsEvent& Param(std::string name, const std::same_as<std::optional<std::string>> auto& text) {
        return text ? Param(std::move(name), *text) : Param(std::move(name), AnalyticsParameter::Missing());
    }
    AnalyticsEvent& Param(AnalyticsParameter parameter);
    AnalyticsEvent& Params(const AnalyticsParameters& parameters);

    // A conversion also goes to the conversion listeners, and always has a "value".
    AnalyticsEvent& AsConversionEvent();
    bool IsConversionEvent() const { return isConversionEvent_; }

    AnalyticsEvent& SetAutoAppendContextualParameters(bool append);
    bool AutoAppendContextualParameters() const { return autoAppendContextualParameters_; }

    // Keeps the event from the backend; listeners and callbacks still see it.
    AnalyticsEvent& SuppressLoggingIntoPrimaryAnalyticsService();
    bool IsLoggingIntoPrimaryAnalyticsServiceSuppressed() const { return isSuppressed_; }

    // The callback runs once, right after the event has been sent.
    AnalyticsEvent& AddCallbackOnLog(const Action<AnalyticsEvent&>& callback);

    std::string ToString() const override;

private:
    friend class BaseAnalyticsManager;

    void RunCallbacksOnLog();
    void Reset();

    std::string eventName_;
    AnalyticsParameters parameters_;
    bool isSuppressed_ = false;
    bool isConversionEvent_ = false;
    bool autoAppendContextualParameters_ = true;
    Event<AnalyticsEvent&> callbackOnLog_;
};

} // namespace Qorv
