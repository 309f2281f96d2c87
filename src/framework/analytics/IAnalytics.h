#pragma once
// The service through which every feature logs events and sets user properties. Events are queued and sent once a
// frame; all else reaches the backend at once. The service is registered only when its backend is ready, which may be
// never. Most features log through an AAnalyticsModule.

#include "framework/analytics/AnalyticsEvent.h"
#include "framework/core/services/IService.h"

namespace Qorv {

class IAnalytics : public virtual IService {
public:
    using ConversionEvent = Event<const std::string&, const AnalyticsParameters&>;

    // These give the queued event, to which the caller adds its parameters.
    virtual AnalyticsEvent& LogEvent(std::string_view eventName, bool autoAppendContextualParameters = true) = 0;
    virtual AnalyticsEvent& LogConversionEvent(std::string_view eventName,
                                               bool autoAppendContextualParameters = true) = 0;

    // These older forms take the parameters at once. New code chains Param calls.
    AnalyticsEvent& LogEvent(std::string_view eventName, std::string parameterName, AnalyticsParameter::Content value) {
        return LogEvent(eventName).Param(std::move(parameterName), std::move(value));
    }
    AnalyticsEvent& LogEvent(std::string_view eventName, const AnalyticsParameters& parameters,
                             bool appendContextualParameters = true) {
        return LogEvent(eventName, appendContextualParameters).Params(parameters);
    }
    AnalyticsEvent& LogConversionEvent(std::string_view eventName, const AnalyticsParameters& parameters,
                                       bool autoAppendContextualParameters = true) {
        return LogConversionEvent(eventName, autoAppendContextualParameters).Params(parameters);
    }

    virtual void SetUserProperty(const std::string& propertyName, const std::string& value) = 0;

    // The same pair twice in a row is reported once.
    virtual void SetCurrentScreen(const std::string& screenName, const std::string& screenClass) = 0;
    virtual const std::optional<std::string>& LastScreenClass() const = 0;

    // Listeners get the name and the complete parameters of each conversion as it is sent.
    virtual ConversionEvent& OnConversionEvent() = 0;
};

} // namespace Qorv
