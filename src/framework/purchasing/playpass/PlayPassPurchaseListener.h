#pragma once
// Completes purchases of the Google Play Pass, which take effect in the GooglePlayPassManager.

#include "framework/purchasing/APurchaseListener.h"

namespace Qorv {

class PlayPassPurchaseListener : public APurchaseListener {
public:
    static void Describe(TypeBuilder<PlayPassPurchaseListener>& type);

    bool IsListeningToId(const std::string& productID) const override;
    void OnPurchaseInitiated(const std::string& productID) override {}
    PurchaseProcessingResult ProcessPurchase(const Ref<StoreProduct>& product) override;
    void OnPurchaseFailed(const Ref<StoreProduct>& product, PurchaseFailureReason reason) override {}
};

} // namespace Qorv
