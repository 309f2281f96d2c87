#pragma once
// The backend that sends to the outside analytics service. It is ready once the platform has found its dependencies;
// what comes before that, or after a failed check, is dropped with an error.

#include "framework/analytics/backends/AAnalyticsImplementation.h"
#include "framework/analytics/backends/IAnalyticsCollector.h"
#include "framework/core/services/ILoadable.h"

namespace Qorv {

class FirebaseCoreManager;

class FirebaseAnalyticsImplementation : public AAnalyticsImplementation, public virtual IDependencyOwner {
public:
    static void Describe(TypeBuilder<FirebaseAnalyticsImplementation>& type);

    TypeSet GetDependencies() const override;
    Task<> Initialize() override;
    AvailabilityState Availability() const override { return availability_; }
    bool IsInitialized() const { return Availability() == AvailabilityState::Initialized; }

    void LogEvent(const std::string& eventName) override;
    void LogEvent(const std::string& eventName, const AnalyticsParameters& parameters) override;
    void SetUserProperty(const std::string& propertyName, const std::string& value) override;
    void SetUserId(const std::string& userId) override;
    void SetCurrentScreen(const std::string& screenName, const std::string& screenClass) override;

    // Grants or denies the storage of data for adverts and for analytics together.
    void SetConsent(bool consented);

private:
    void OnPlatformChecked(Ref<FirebaseCoreManager> core);
    Ref<IAnalyticsCollector> CollectorIfReady(std::string_view kind, const std::string& value) const;
    void AddConverted(const AnalyticsParameter& parameter);

    AvailabilityState availability_ = AvailabilityState::Uninitialized;
    std::vector<IAnalyticsCollector::Parameter> converted_;
};

} // namespace Qorv
