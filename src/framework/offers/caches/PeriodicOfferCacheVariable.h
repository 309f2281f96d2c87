#pragma once
// The periodic offer cache, kept in a save file as a list with one counter for each offer. Counters are never removed.

#include "framework/offers/caches/IPeriodicOfferCache.h"
#include "framework/persistence/variables/PersistentListVariables.h"

namespace Qorv {

struct PurchasedOfferCounter {
    static void Describe(TypeBuilder<PurchasedOfferCounter>& type);

    std::string OfferID;
    int PurchaseCount = 0;
    // In UTC. Old saves have none.
    std::optional<UDateTime> LastPurchaseTimeStamp;
};

class PeriodicOfferCacheVariable : public APersistentListVariable<PurchasedOfferCounter>,
                                   public virtual IPeriodicOfferCache {
public:
    void RegisterOfferPurchased(const std::string& offerID, DirtyFlag dirtyFlag) override;
    void SetOfferPurchasedCount(const std::string& offerID, int purchaseCount, DirtyFlag dirtyFlag) override;
    int GetOfferPurchasedCount(const std::string& offerID) override;
    bool TryGetLastOfferPurchasedTimestamp(const std::string& offerID, UDateTime& timestamp) override;

protected:
    // Null if the offer has none.
    PurchasedOfferCounter* FindCounter(const std::string& offerID);

private:
    PurchasedOfferCounter& FindOrAddCounter(const std::string& offerID);
};

} // namespace Qorv
