/*
 * Declares the table's entry type and the listener that reads it. Lookups go through
 * GetPurchaseRewardForProduct, so listening, starting, completing and failing all agree on the
 * same entry.
 */
#pragma once
// The listener with an authored table from products to the resolvers that give their rewards.

#include "framework/purchasing/APurchaseListener.h"
#include "framework/purchasing/ProductID.h"
#include "framework/purchasing/resolvers/APurchaseRewardResolver.h"

namespace Qorv {

// One row of the table. A row without a resolver still makes the listener claim the product, but
// its purchases can't complete.
struct RewardForPurchase {
    static void Describe(TypeBuilder<RewardForPurchase>& type);

    ProductID ProductID_;
    Ref<APurchaseRewardResolver> RewardResolver_;
};

class PurchaseListener : public APurchaseListener {
public:
    using ProductClaimedEvent = Event<Ref<StoreProduct>, const RewardForPurchase&>;

    static void Describe(TypeBuilder<PurchaseListener>& type);

    bool IsListeningToId(const std::string& productID) const override;
    void OnPurchaseInitiated(const std::string& productID) override;
    PurchaseProcessingResult ProcessPurchase(const Ref<StoreProduct>& product) override;
    void OnPurchaseFailed(const Ref<StoreProduct>& product, PurchaseFailureReason reason) override;

    // The first entry for that product, or null.
    const RewardForPurchase* GetPurchaseRewardForProduct(const std::string& productID) const;
    // After a product was awarded.
    ProductClaimedEvent& OnProductClaimedEvent() { return onProductClaimed_; }

protected:
    // Drops the subscribers, so that their handlers aren't held beyond the listener's end.
    void OnDestroy() override { onProductClaimed_.Clear(); }
    // Runs once the reward is given. An override that throws can't make the purchase pending
    // again, and one that doesn't call the base silences the event.
    virtual void ProductClaimed(const Ref<StoreProduct>& product, const RewardForPurchase& entry);

private:
    bool OnPurchaseCompleted(const Ref<StoreProduct>& product);
    Ref<APurchaseRewardResolver> ResolverOf(const std::string& productID) const;

    // The order matters where a product appears twice.
    std::vector<RewardForPurchase> PurchaseDefinitions_;
    ProductClaimedEvent onProductClaimed_;
};

} // namespace Qorv
