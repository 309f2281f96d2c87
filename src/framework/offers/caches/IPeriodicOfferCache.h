#pragma once
// Counts the purchases of each offer, and remembers when the last one was. A periodic selector sets its offers' counts
// back to 0 when a new period begins.

#include "framework/data/values/UDateTime.h"
#include "framework/persistence/storage/DirtyFlag.h"

namespace Qorv {

class IPeriodicOfferCache {
public:
    virtual ~IPeriodicOfferCache() = default;

    virtual void RegisterOfferPurchased(const std::string& offerID, DirtyFlag dirtyFlag) = 0;
    // Leaves the time of the last purchase as it is.
    virtual void SetOfferPurchasedCount(const std::string& offerID, int purchaseCount, DirtyFlag dirtyFlag) = 0;

    virtual int GetOfferPurchasedCount(const std::string& offerID) = 0;
    bool IsOfferPurchased(const std::string& offerID) { return GetOfferPurchasedCount(offerID) > 0; }
    // A counter without a time gives the earliest date. Without a counter it is false, and gives the latest.
    virtual bool TryGetLastOfferPurchasedTimestamp(const std::string& offerID, UDateTime& timestamp) = 0;
};

} // namespace Qorv
