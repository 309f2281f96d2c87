#pragma once
// The game's offer service. It records every purchase in the save before anybody hears of it, and so can say whether an
// offer has been bought. Like its base, it is registered as OfferManager.

#include "framework/offers/manager/OfferManager.h"
#include "framework/persistence/storage/DirtyFlag.h"

namespace Entities {

class OfferPurchaseResetVariable;
class PurchasedOfferCounterVariable;

// Which of an offer's purchases count.
enum class Purchased { Ever, SinceLastReset };

class LocalOfferManager : public OfferManager {
public:
    static void Describe(TypeBuilder<LocalOfferManager>& type);

    // The offer service, if it has loaded and is of this class.
    static Ref<LocalOfferManager> Find();
    // False also without that service.
    static bool WasEverPurchased(const std::string& offerID);

    // A sale or a rung is counted under its own offer's ID, not under its provider's.
    bool IsOfferPurchased(const std::string& offerID, Purchased when) const;
    int OfferPurchasedCount(const std::string& offerID) const;
    void RegisterOfferPurchased(const std::string& offerID, DirtyFlag dirtyFlag);
    // A one-time offer can be bought again. The count stays, so its first purchase isn't doubled again.
    void ResetOfferPurchased(const std::string& offerID);
    // The offer is then as if it had never been bought.
    void ClearOfferPurchasedCount(const std::string& offerID);

    // The purchases from a periodic selector in its current period.
    int GetCurrentPeriodicOfferPurchaseCount(const std::string& offerID) const;
    void SetCurrentPeriodicOfferPurchaseCount(const std::string& offerID, int count);

protected:
    void OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context) override;

private:
    Ref<PurchasedOfferCounterVariable> PurchasedOfferCounter_;
    Ref<OfferPurchaseResetVariable> PurchaseResetVariable_;
    Ref<PurchasedOfferCounterVariable> PeriodicOfferCounter_;
};

} // namespace Entities
