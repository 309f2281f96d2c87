#pragma once
// A saved list that counts purchases by offer ID, with the time of the last one.

#include "framework/offers/caches/PeriodicOfferCacheVariable.h"

namespace Entities {

class PurchasedOfferCounterVariable : public PeriodicOfferCacheVariable {
public:
    void ForgetPurchaseTime(const std::string& offerID);
    int OfferPurchasedCount(const std::string& offerID) { return GetOfferPurchasedCount(offerID); }
    // On a miss the record is empty and the index 0.
    bool TryGetOfferEntry(const std::string& offerID, PurchasedOfferCounter& record, int& index);
};

} // namespace Entities
