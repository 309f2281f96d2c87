/*
 * Passes on the consent in OnCreate and starts the adapter in OnStart, because the network must
 * have the consent before it is initialized.
 */
#include "framework/ads/mediation/ApplovinMaxInitializeWithConsent.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/mediation/ApplovinMaxAdverts.h"
#include "framework/startup/consent/ConsentManager.h"

namespace Qorv {

REGISTER_TYPE(ApplovinMaxInitializeWithConsent);

void ApplovinMaxInitializeWithConsent::Describe(TypeBuilder<ApplovinMaxInitializeWithConsent>& type) {
    type.Base<Component>();
    type.Implements<IDependencyOwner>();
    type.Requires<ApplovinMaxAdverts>();
}

// OnCreate reads the answer from ConsentManager, hence the dependency.
TypeSet ApplovinMaxInitializeWithConsent::GetDependencies() const {
    return TypeSet::Of<ConsentManager>();
}

void ApplovinMaxInitializeWithConsent::OnCreate() {
    if (const auto adverts = GetComponent<ApplovinMaxAdverts>())
        adverts->SetConsent(ConsentManager::PersonalizedAdsConsentReceived());
}

void ApplovinMaxInitializeWithConsent::OnStart() {
    const auto adverts = GetComponent<ApplovinMaxAdverts>();
    // This is still false while a start awaits its answer; Initialize then logs an error and
    // returns.
    if (adverts && !adverts->IsInitialized()) adverts->Initialize();
}

} // namespace Qorv
