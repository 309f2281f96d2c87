/*
 * Keeps a count and a last purchase time for each offer in one list, which is searched by offer
 * ID. The writers go through FindOrAddCounter, which adds a counter on first use, and then mark
 * the variable dirty with the caller's flag. The readers go through FindCounter and add nothing,
 * so asking about an offer that was never bought leaves the list as it is.
 */
#include "framework/offers/caches/PeriodicOfferCacheVariable.h"

#include "engine/base/Clock.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(PeriodicOfferCacheVariable);
REGISTER_TYPE(PersistentListSaveObject<PurchasedOfferCounter>);

void PurchasedOfferCounter::Describe(TypeBuilder<PurchasedOfferCounter>& type) {
    // These short names are the keys in the save file, so changing one would cut existing saves
    // off from their values.
    type.Field("OfferID", &PurchasedOfferCounter::OfferID).Saved("ID");
    type.Field("PurchaseCount", &PurchasedOfferCounter::PurchaseCount).Saved("Count");
    type.Field("LastPurchaseTimeStamp", &PurchasedOfferCounter::LastPurchaseTimeStamp).Saved("ts");
}

void PeriodicOfferCacheVariable::RegisterOfferPurchased(const std::string& offerID, DirtyFlag dirtyFlag) {
    PurchasedOfferCounter& counter = FindOrAddCounter(offerID);
    ++counter.PurchaseCount;
    counter.LastPurchaseTimeStamp = Clock::UtcNow();
    SetDirty(dirtyFlag);
}

void PeriodicOfferCacheVariable::SetOfferPurchasedCount(const std::string& offerID, int purchaseCount,
                                                        DirtyFlag dirtyFlag) {
    // An existing counter keeps its purchase time, but a new one is stamped with the present time,
    // even for a count of 0.
    FindOrAddCounter(offerID).PurchaseCount = purchaseCount;
    SetDirty(dirtyFlag);
}

int PeriodicOfferCacheVariable::GetOfferPurchasedCount(const std::string& offerID) {
    const PurchasedOfferCounter* counter = FindCounter(offerID);
    return counter ? counter->PurchaseCount : 0;
}

bool PeriodicOfferCacheVariable::TryGetLastOfferPurchasedTimestamp(const std::string& offerID, UDateTime& timestamp) {
    const PurchasedOfferCounter* counter = FindCounter(offerID);
    timestamp = counter ? UDateTime::ValueOf(counter->LastPurchaseTimeStamp) : DateTime::MaxValue;
    return counter != nullptr;
}

PurchasedOfferCounter* PeriodicOfferCacheVariable::FindCounter(const std::string& offerID) {
    std::vector<PurchasedOfferCounter>& counters = List();
    const auto found = std::ranges::find(counters, offerID, &PurchasedOfferCounter::OfferID);
    return found == counters.end() ? nullptr : &*found;
}

PurchasedOfferCounter& PeriodicOfferCacheVariable::FindOrAddCounter(const std::string& offerID) {
    if (PurchasedOfferCounter* counter = FindCounter(offerID)) return *counter;
    // The reference points into the list's vector, so it holds only until the next counter is
    // added.
    return List().emplace_back(PurchasedOfferCounter{offerID, 0, Clock::UtcNow()});
}

} // namespace Qorv
