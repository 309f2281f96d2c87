/*
 * Adds lookups and the forgetting of purchase times to the counter list of its base.
 */
#include "game/shop/offers/manager/PurchasedOfferCounterVariable.h"

namespace Entities {

REGISTER_SUBTYPE(PurchasedOfferCounterVariable, PeriodicOfferCacheVariable);

void PurchasedOfferCounterVariable::ForgetPurchaseTime(const std::string& offerID) {
    PurchasedOfferCounter* counter = FindCounter(offerID);
    if (!counter) return;
    // Only the time goes: a record with a count of 3 still says 3.
    counter->LastPurchaseTimeStamp.reset();
    SetDirty(DirtyFlag::OnEndOfFrame);
}

bool PurchasedOfferCounterVariable::TryGetOfferEntry(const std::string& offerID, PurchasedOfferCounter& record,
                                                     int& index) {
    const PurchasedOfferCounter* counter = FindCounter(offerID);
    record = counter ? *counter : PurchasedOfferCounter();
    // The counter points into the list's own storage, so its distance from the start is its index.
    index = counter ? static_cast<int>(counter - List().data()) : 0;
    return counter != nullptr;
}

} // namespace Entities
