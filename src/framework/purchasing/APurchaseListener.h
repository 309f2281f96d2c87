#pragma once
// Turns store purchases into things that the player owns. The purchasing manager asks the listeners of a product in the
// order of its list, until one of them completes the purchase.

#include "framework/purchasing/PurchaseLogWriter.h"
#include "framework/purchasing/StoreProduct.h"

namespace Qorv {

class APurchaseListener : public Component, protected PurchaseLogWriter {
public:
    static void Describe(TypeBuilder<APurchaseListener>& type);

    virtual void OnPurchaseInitiated(const std::string& productID) = 0;
    // Complete means that the product has been awarded, so that the store may finish the transaction.
    virtual PurchaseProcessingResult ProcessPurchase(const Ref<StoreProduct>& product) = 0;
    virtual void OnPurchaseFailed(const Ref<StoreProduct>& product, PurchaseFailureReason reason) = 0;
    virtual bool IsListeningToId(const std::string& productID) const = 0;
};

} // namespace Qorv
