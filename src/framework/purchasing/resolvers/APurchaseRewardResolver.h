#pragma once
// An asset that gives the reward of one store product, on behalf of a PurchaseListener.

#include "framework/purchasing/PurchaseLogWriter.h"
#include "framework/purchasing/StoreProduct.h"

namespace Qorv {

class APurchaseRewardResolver : public DataAsset, protected PurchaseLogWriter {
public:
    static void Describe(TypeBuilder<APurchaseRewardResolver>& type);

    virtual void OnPurchaseInitiated(const std::string& productID) {}
    // True if the reward was given. Otherwise the purchase stays pending, and this is asked again later.
    virtual bool OnPurchaseCompleted(const Ref<StoreProduct>& product) { return false; }
    virtual void OnPurchaseFailed(const Ref<StoreProduct>& product) {}
};

// The base for products that give no reward of an offer, but have some other effect.
class RewardlessPurchaseResolver : public APurchaseRewardResolver {
public:
    bool OnPurchaseCompleted(const Ref<StoreProduct>& product) override { return ApplyReward(product); }

protected:
    virtual bool ApplyReward(const Ref<StoreProduct>& product) = 0;
};

} // namespace Qorv
