#pragma once
// Starts the attribution service once the player's consent is known, and tells it of every conversion.

#include "framework/core/services/AService.h"
#include "framework/tracking/attribution/IAttributionService.h"

namespace Qorv {

template <class T> class AVariable;
class IAnalytics;

class SingularManager : public AServiceManager<SingularManager>,
                        public virtual ILoadable,
                        public virtual IDependencyOwner {
public:
    static void Describe(TypeBuilder<SingularManager>& type);

    TypeSet GetDependencies() const override;
    Task<> Load(Action<float> progress) override;

    std::string CustomUserID() const;
    bool Initialized() const;

    // An event that comes before the service is ready is dropped with a warning.
    void SendEvent(const IAttributionService::Attributes& attributes, const std::string& name) const;
    void SendEvent(const std::string& name) const;
    void SendEvent(const std::string& name, const AnalyticsParameters& arguments) const;

private:
    void OnAnalyticsReady(Ref<IAnalytics> analytics);
    void HandleAnalyticsEvent(const std::string& name, const AnalyticsParameters& parameters);
    void ApplyConsent(IAttributionService& service) const;
    // None, with a warning, while the service can't take an event.
    static Ref<IAttributionService> ServiceForEvent(const std::string& name);

    Ref<AVariable<std::string>> CustomUserID_; // Optional.
    bool LogConversionEvents_ = true;
    bool StopTrackingWhenGdprWithoutConsent_ = false;
};

} // namespace Qorv
