/*
 * Sets the privacy policy in OnCreate and connects in OnStart, so the network knows the consent
 * before the connection begins. Both steps work on the TapjoyAdverts of the same object and do
 * nothing without it.
 */
#include "framework/ads/offerwall/TapjoyInitializeWithConsent.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/offerwall/TapjoyAdverts.h"
#include "framework/startup/consent/ConsentManager.h"

namespace Qorv {

REGISTER_TYPE(TapjoyInitializeWithConsent);

void TapjoyInitializeWithConsent::Describe(TypeBuilder<TapjoyInitializeWithConsent>& type) {
    type.Base<Component>();
    type.Implements<IDependencyOwner>();
    type.Requires<TapjoyAdverts>();
}

// OnCreate reads the consent answers, so the ConsentManager has to come first.
TypeSet TapjoyInitializeWithConsent::GetDependencies() const {
    return TypeSet::Of<ConsentManager>();
}

void TapjoyInitializeWithConsent::OnCreate() {
    if (!GetComponent<TapjoyAdverts>()) return;
    TapjoyAdverts::SetConsent(ConsentManager::PersonalizedAdsConsentReceived(), ConsentManager::IsSubjectToGDPR());
}

void TapjoyInitializeWithConsent::OnStart() {
    const auto adverts = GetComponent<TapjoyAdverts>();
    // An adapter that has finished initializing is left alone, so it isn't connected again.
    if (adverts && !adverts->IsInitialized()) adverts->Initialize();
}

} // namespace Qorv
