/*
 * Keeps the player's purchase history in three variables: counts with the time of the last
 * purchase, times of resets, and counts for the current period. A completed purchase raises the
 * count and drops the reset; a reset drops the purchase time but leaves the count. So the code can
 * ask both whether an offer was ever bought and whether it was bought since its reset.
 */
#include "game/shop/offers/manager/LocalOfferManager.h"

#include "game/shop/offers/manager/OfferPurchaseResetVariable.h"
#include "game/shop/offers/manager/PurchasedOfferCounterVariable.h"

namespace Entities {

REGISTER_TYPE(LocalOfferManager);

void LocalOfferManager::Describe(TypeBuilder<LocalOfferManager>& type) {
    type.Base<OfferManager>();
    type.Field("PurchasedOfferCounter", &LocalOfferManager::PurchasedOfferCounter_).Required();
    type.Field("PurchaseResetVariable", &LocalOfferManager::PurchaseResetVariable_).Required();
    type.Field("PeriodicOfferCounter", &LocalOfferManager::PeriodicOfferCounter_).Required();
}

// Null if the registered manager is of another type, so callers have to check.
Ref<LocalOfferManager> LocalOfferManager::Find() {
    return AGame::Service<OfferManager>().As<LocalOfferManager>();
}

bool LocalOfferManager::WasEverPurchased(const std::string& offerID) {
    const Ref<LocalOfferManager> offers = Find();
    return offers && offers->IsOfferPurchased(offerID, Purchased::Ever);
}

void LocalOfferManager::OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context) {
    // An offer without a known definition isn't counted. The purchase is recorded before the base
    // is told, so whatever that sets off already sees the new count.
    if (Ref<IBaseOffer> known; TryGetDefinition(offer->OfferID(), known))
        RegisterOfferPurchased(known->OfferID(), DirtyFlag::OnEndOfFrame);
    OfferManager::OnOfferPurchased(offer, context);
}

// The player's clock can go back. So a purchase forgets the reset before it, and a reset the time of the purchase: what
// remains to be compared are the times of older saves.
bool LocalOfferManager::IsOfferPurchased(const std::string& offerID, Purchased when) const {
    if (!PurchasedOfferCounter_->IsOfferPurchased(offerID)) return false;
    UDateTime reset;
    if (when == Purchased::Ever || !PurchaseResetVariable_->TryGetOfferResetTS(offerID, reset)) return true;
    UDateTime lastPurchase;
    PurchasedOfferCounter_->TryGetLastOfferPurchasedTimestamp(offerID, lastPurchase);
    // Bought at 10:00 and reset at 12:00, an offer is free to buy again; bought at 13:00, it
    // isn't. Equal times count as reset.
    return lastPurchase.UTC() > reset.UTC();
}

int LocalOfferManager::OfferPurchasedCount(const std::string& offerID) const {
    return PurchasedOfferCounter_->OfferPurchasedCount(offerID);
}

void LocalOfferManager::RegisterOfferPurchased(const std::string& offerID, DirtyFlag dirtyFlag) {
    PurchasedOfferCounter_->RegisterOfferPurchased(offerID, dirtyFlag);
    PurchaseResetVariable_->ForgetOfferReset(offerID);
}

// The count stays, so a first-purchase bonus doesn't come back with the reset.
void LocalOfferManager::ResetOfferPurchased(const std::string& offerID) {
    PurchasedOfferCounter_->ForgetPurchaseTime(offerID);
    PurchaseResetVariable_->RegisterOfferReset(offerID);
}

// With a count of 0 the offer was never purchased, whatever times are still stored.
void LocalOfferManager::ClearOfferPurchasedCount(const std::string& offerID) {
    PurchasedOfferCounter_->SetOfferPurchasedCount(offerID, 0, DirtyFlag::OnEndOfFrame);
}

int LocalOfferManager::GetCurrentPeriodicOfferPurchaseCount(const std::string& offerID) const {
    return PeriodicOfferCounter_->OfferPurchasedCount(offerID);
}

// This replaces the count and adds nothing to it. Recording a purchase above leaves the periodic
// count alone, so it changes only through this call.
void LocalOfferManager::SetCurrentPeriodicOfferPurchaseCount(const std::string& offerID, int count) {
    PeriodicOfferCounter_->SetOfferPurchasedCount(offerID, count, DirtyFlag::OnEndOfFrame);
}

} // namespace Entities
