#pragma once
// A backend that passes every call on to several others, in their order. It is ready as soon as one of them is.

#include "framework/analytics/backends/AAnalyticsImplementation.h"

namespace Qorv {

class MultiAnalyticsManager : public AAnalyticsImplementation {
public:
    static void Describe(TypeBuilder<MultiAnalyticsManager>& type);

    Task<> Initialize() override;
    AvailabilityState Availability() const override;

    void LogEvent(const std::string& eventName) override;
    void LogEvent(const std::string& eventName, const AnalyticsParameters& parameters) override;
    void SetUserProperty(const std::string& propertyName, const std::string& value) override;
    void SetUserId(const std::string& userId) override;
    void SetCurrentScreen(const std::string& screenName, const std::string& screenClass) override;

protected:
    void OnCreate() override;

private:
    void OnChildAvailabilityChanged(AvailabilityState);
    bool HasChildThatIs(AvailabilityState state) const;

    // Entries may be empty.
    std::vector<Ref<AAnalyticsImplementation>> Implementations_;
};

} // namespace Qorv
