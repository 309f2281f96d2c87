#pragma once
// Tells purchases that the player has begun on this device from those that the store delivers by itself: restored ones,
// and those made elsewhere.

#include "framework/core/services/IService.h"
#include "framework/purchasing/StoreProduct.h"

namespace Qorv {

class ILocallyInitiatedPurchases : public virtual IService {
public:
    // One of these two follows every purchase that was awarded to the player.
    virtual Signal<Ref<StoreProduct>>& OnLocallyInitializedPurchaseClaimed() = 0;
    virtual Signal<Ref<StoreProduct>>& OnRestorePurchaseClaimed() = 0;

    // Whether a purchase that was begun here still waits for its outcome.
    virtual bool IsLocallyInitiatedPurchase(const std::string& productID) const = 0;
    virtual bool IsLocallyInitiatedPurchase(const StoreProduct& product) const = 0;
};

} // namespace Qorv
