#pragma once
// A backend of the analytics service: where events, user properties and screens end up.

#include "framework/analytics/AnalyticsParameter.h"

namespace Qorv {

enum class AvailabilityState { Uninitialized, Initialized, Failed };

class AAnalyticsImplementation : public Component {
public:
    static void Describe(TypeBuilder<AAnalyticsImplementation>& type);

    // Start-up waits for this. A backend may also get ready later, and then says so with its signal.
    virtual Task<> Initialize() { return {}; }
    virtual AvailabilityState Availability() const = 0;
    Signal<AvailabilityState>& AvailabilityStateChangeSignal() { return availabilityStateChange_; }

    virtual void LogEvent(const std::string& eventName) = 0;
    virtual void LogEvent(const std::string& eventName, const AnalyticsParameters& parameters) = 0;
    virtual void SetUserProperty(const std::string& propertyName, const std::string& value) = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void SetCurrentScreen(const std::string& screenName, const std::string& screenClass) = 0;

private:
    Signal<AvailabilityState> availabilityStateChange_;
};

} // namespace Qorv
