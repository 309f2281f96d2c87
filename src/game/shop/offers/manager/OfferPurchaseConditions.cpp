/*
 * Tells game data whether an offer has ever been bought. The condition and the requirement both
 * ask the offer service anew at each evaluation and store no answer. The requirement also
 * announces changes: it waits for the service, then listens to its purchases.
 */
#include "game/shop/offers/manager/OfferPurchaseConditions.h"

#include "game/shop/offers/manager/LocalOfferManager.h"
#include "game/shop/offers/providers/OfferDefinitionProvider.h"

namespace Entities {

REGISTER_TYPE(IsOfferPurchasedCondition);
REGISTER_TYPE(OfferPurchasedRequirement);
// Data spells this type with "Iap", unlike the class, so the name is given explicitly.
REGISTER_TYPE_AS("IapRemovedRequirement", IAPRemovedRequirement);

void IsOfferPurchasedCondition::Describe(TypeBuilder<IsOfferPurchasedCondition>& type) {
    type.Base<ABoolCondition>();
    type.Field("OfferProvider", &IsOfferPurchasedCondition::OfferProvider_);
}

bool IsOfferPurchasedCondition::GetValue() const {
    return OfferProvider_ && LocalOfferManager::WasEverPurchased(OfferProvider_->OfferID());
}

void OfferPurchasedRequirement::Describe(TypeBuilder<OfferPurchasedRequirement>& type) {
    type.Base<ABoolRequirement>();
    type.Field("Offer", &OfferPurchasedRequirement::Offer_).Saved("offer");
}

void OfferPurchasedRequirement::RegisterListeners() {
    AGame::OnServiceWeak<OfferManager>(Bind<&OfferPurchasedRequirement::OnManagerReady>(this));
}

void OfferPurchasedRequirement::UnregisterListeners() {
    // Both steps are undone, since the service may or may not have arrived: the wait for it, and
    // the listener that OnManagerReady added.
    AGame::CancelOnServiceWeak<OfferManager>(Bind<&OfferPurchasedRequirement::OnManagerReady>(this));
    if (const auto manager = AGame::Service<OfferManager>())
        manager->OfferPurchased().RemoveListener(Bind<&OfferPurchasedRequirement::OnOfferPurchased>(this));
}

// Until now the answer was false, whatever the save holds.
void OfferPurchasedRequirement::OnManagerReady(const Ref<OfferManager>& manager) {
    manager->OfferPurchased().AddListener(Bind<&OfferPurchasedRequirement::OnOfferPurchased>(this).Weak());
    DispatchStateChanged();
}

void OfferPurchasedRequirement::OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>&) {
    // Announces only that the answer may have changed. A second purchase of the same offer leaves
    // it true.
    if (Offer_ && Offer_->ContainsOffer(offer->OfferID())) DispatchStateChanged();
}

bool OfferPurchasedRequirement::GetValue() const {
    return Offer_ && LocalOfferManager::WasEverPurchased(Offer_->OfferID());
}

} // namespace Entities
