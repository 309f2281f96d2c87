/*
 * Decides whether an offer can be sold, builds its base definition and signals when one of its
 * purchases may have changed the answer. Initialize subscribes to purchases and tells the
 * first-purchase marks which offer they belong to. Purchase counts lie in LocalOfferManager under
 * the offer's ID. It is looked up at each use, and the methods cope with its absence.
 */
#include "game/shop/offers/providers/OfferDefinitionProvider.h"

#include "framework/data/json/DictionaryConverter.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "game/shop/offers/decorators/FirstTimePurchaseDecorator.h"
#include "game/shop/offers/manager/LocalOfferManager.h"
#include "game/shop/offers/model/OfferDefinition.h"

namespace Entities {

REGISTER_TYPE(OfferDefinitionProvider);

void OfferDefinitionProvider::Describe(TypeBuilder<OfferDefinitionProvider>& type) {
    using Self = OfferDefinitionProvider;
    type.Base<AOfferDefinitionProvider>();
    // An export can't name a reward that is written inside the offer's own file. Left out, it stays as it is.
    type.Field("RewardGenerator", &Self::RewardGenerator_).Saved("Reward").SavedIf([](const Self& offer) {
        return !offer.RewardGenerator_ || !offer.RewardGenerator_->SaveID().empty();
    });
    type.Field("VisualBundle", &Self::VisualBundle_).Saved("Visual").With<InPlaceConverter>();
    type.Field("ClaimMetaData", &Self::ClaimMetaData_).Saved("ClaimMeta");
    type.Field("OneTimePurchase", &Self::OneTimePurchase_).Saved("OneTime");
    type.Field("DoubleFirstPurchase", &Self::DoubleFirstPurchase_).Saved();
}

bool OfferDefinitionProvider::IsAvailable() const {
    if (!AOfferDefinitionProvider::IsAvailable() || !OfferDefinition::CanSell(PricingData(), RewardGenerator_))
        return false;
    if (!OneTimePurchase_) return true;
    const auto offers = LocalOfferManager::Find();
    // Without the service nobody can tell whether the offer was bought, so it is withheld rather
    // than sold twice.
    return offers && !offers->IsOfferPurchased(OfferID(), Purchased::SinceLastReset);
}

void OfferDefinitionProvider::Initialize(const Ref<OfferManager>& manager) {
    AOfferDefinitionProvider::Initialize(manager);
    // With no manager the offer is still set up, but it hears of no purchases.
    if (manager) manager->OfferPurchased().AddListener(Bind<&OfferDefinitionProvider::OnOfferPurchased>(this));
    if (DoubleFirstPurchase_) FirstTimePurchaseDecorator::AssignOffer(Decorators(), OfferID());
}

Ref<IOfferDefinition> OfferDefinitionProvider::CreateBaseDefinition() {
    // Availability is handed over as a callback, so the definition gives the answer of the moment
    // and not that of its creation.
    return New<OfferDefinition>(OfferID(), PricingData(), RewardGenerator_, ClaimMetaData_, VisualBundle_,
                                OfferDynamicData{.DoubleFirstPurchase = DoubleFirstPurchase_},
                                Bind<&OfferDefinitionProvider::IsAvailable>(this));
}

void OfferDefinitionProvider::OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>&) {
    // Purchases of all offers arrive here. Those of this offer's sales count as its own: buying
    // "x_sale" signals a change of "x".
    if (ContainsOffer(offer->OfferID())) OnStateChangedSignal().Dispatch();
}

bool OfferDefinitionProvider::RegisterOfferPurchased() {
    const auto offers = LocalOfferManager::Find();
    // False tells the caller that there was no service and nothing was recorded.
    if (offers) offers->RegisterOfferPurchased(OfferID(), DirtyFlag::OnEndOfFrame);
    return bool(offers);
}

void OfferDefinitionProvider::ResetPurchasedCount() {
    // Without the service this does nothing, and the caller isn't told.
    if (const auto offers = LocalOfferManager::Find()) offers->ClearOfferPurchasedCount(OfferID());
}

} // namespace Entities
