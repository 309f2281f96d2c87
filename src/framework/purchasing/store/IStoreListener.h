#pragma once
// Hears what the store reports, and is handed the means to ask it for more.

#include "framework/purchasing/store/StoreExtensions.h"

namespace Qorv {

enum class InitializationFailureReason { PurchasingUnavailable, NoProductsAvailable, AppNotKnown };

class IStoreController {
public:
    virtual ~IStoreController() = default;

    virtual const std::vector<Ref<StoreProduct>>& Products() const = 0;
    // None for an unknown ID.
    virtual Ref<StoreProduct> ProductWithID(const std::string& productID) const = 0;
    virtual void InitiatePurchase(const std::string& productID) = 0;
    // Finishes a purchase to which the listener had answered Pending.
    virtual void ConfirmPendingPurchase(const Ref<StoreProduct>& product) = 0;
};

// A message is empty where the store gives none.
class IStoreListener {
public:
    virtual ~IStoreListener() = default;

    virtual void OnInitialized(const Ref<IStoreController>& controller, const StoreExtensions& extensions) = 0;
    virtual void OnInitializeFailed(InitializationFailureReason reason, const std::string& message) = 0;
    // For every purchase, whether it is new, restored or left over from an earlier run.
    virtual PurchaseProcessingResult ProcessPurchase(const Ref<StoreProduct>& product) = 0;
    virtual void OnPurchaseFailed(const Ref<StoreProduct>& product, PurchaseFailureReason reason,
                                  const std::string& message) = 0;
};

} // namespace Qorv
