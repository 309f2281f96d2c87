/*
 * Brings the attribution service up in a fixed order: consent first, then the custom user ID if
 * there is one, then Initialize. Conversion events arrive through a listener on the analytics
 * service and pass through the SendEvent overloads to the attribution service. Both end in
 * ServiceForEvent, which looks the service up anew for each event, so the manager holds no
 * reference to it.
 */
#include "framework/tracking/attribution/SingularManager.h"

#include "engine/reflection/Describe.h"
#include "framework/analytics/IAnalytics.h"
#include "framework/data/variables/AVariable.h"
#include "framework/startup/consent/ConsentManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(SingularManager);

void SingularManager::Describe(TypeBuilder<SingularManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Implements<ILoadable, IDependencyOwner>();
    type.Field("CustomUserID", &SingularManager::CustomUserID_);
    type.Field("LogConversionEvents", &SingularManager::LogConversionEvents_);
    type.Field("StopTrackingWhenGdprWithoutConsent", &SingularManager::StopTrackingWhenGdprWithoutConsent_);
}

TypeSet SingularManager::GetDependencies() const {
    // Load reads the answers held by ConsentManager, so that manager has to be named here.
    return TypeSet::Of<ConsentManager>();
}

Task<> SingularManager::Load(Action<float> progress) {
    // Hooked up before the check for the service, so conversions are listened to even while there
    // is none; ServiceForEvent then drops them.
    if (LogConversionEvents_) AGame::OnServiceWeak<IAnalytics>(Bind<&SingularManager::OnAnalyticsReady>(this));
    const auto service = AGame::Service<IAttributionService>();
    if (!service) return {};
    // Consent and user ID have to be set before Initialize, or the service would start without
    // these limits and without the ID.
    ApplyConsent(*service);
    if (const std::string userID = CustomUserID(); !userID.empty()) service->SetCustomUserId(userID);
    service->Initialize();
    return {};
}

// An answer of no counts also where the law asks for none, and where the platform has recorded it as consent obtained.
void SingularManager::ApplyConsent(IAttributionService& service) const {
    const bool hasAgreed = ConsentManager::PersonalizedAdsConsentReceived();
    const bool hasRefused = !hasAgreed && ConsentManager::PersonalizedAdsConsentDisplayed();
    if (!hasAgreed && !hasRefused) Debug::LogError("[SingularManager] Consent was not yet received in ConsentManager!");

    const bool isRequired = ConsentManager::GDPRConsentRequired();
    const bool isObtained = ConsentManager::CMPConsentObtained();
    // A refusal outweighs the rest. With no answer yet and no GDPR requirement this is true and
    // sharing stays open; with a requirement, the platform must report consent as obtained or not
    // required. A refusal where GDPR isn't required limits sharing but neither stops nor resumes
    // tracking.
    const bool isSettled = !hasRefused && (!isRequired || isObtained || ConsentManager::CMPConsentNotRequired());
    service.LimitDataSharing(!isSettled);
    if (isSettled) {
        if (isObtained) service.OptInToTracking();
    } else if (isRequired) {
        // Without the stop setting, tracking is resumed, though data sharing stays limited by the
        // call above.
        StopTrackingWhenGdprWithoutConsent_ ? service.StopAllTracking() : service.ResumeAllTracking();
    }
}

std::string SingularManager::CustomUserID() const {
    return CustomUserID_ ? CustomUserID_->GetValue() : std::string();
}

bool SingularManager::Initialized() const {
    const auto service = AGame::Service<IAttributionService>();
    return service && service->IsInitialized();
}

void SingularManager::OnAnalyticsReady(Ref<IAnalytics> analytics) {
    analytics->OnConversionEvent().Add(Bind<&SingularManager::HandleAnalyticsEvent>(this));
}

void SingularManager::HandleAnalyticsEvent(const std::string& name, const AnalyticsParameters& parameters) {
    parameters.empty() ? SendEvent(name) : SendEvent(name, parameters);
}

void SingularManager::SendEvent(const std::string& name, const AnalyticsParameters& arguments) const {
    // The attributes come first here: this order of arguments picks the overload that takes a
    // dictionary.
    SendEvent(AnalyticsParameterExtensions::ToDictionary(arguments), name);
}

void SingularManager::SendEvent(const IAttributionService::Attributes& attributes, const std::string& name) const {
    if (const auto service = ServiceForEvent(name)) service->SendEvent(name, attributes);
}

void SingularManager::SendEvent(const std::string& name) const {
    if (const auto service = ServiceForEvent(name)) service->SendEvent(name);
}

Ref<IAttributionService> SingularManager::ServiceForEvent(const std::string& name) {
    const auto service = AGame::Service<IAttributionService>();
    if (service && service->IsInitialized()) return service;
    Debug::LogWarning("[SingularManager] Singular SDK is not initialized! Ignoring event " + name);
    return nullptr;
}

} // namespace Qorv
