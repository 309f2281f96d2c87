#pragma once
// Remembers which purchases were begun on this device, also over restarts, until they fail or are awarded. It is a
// service from the moment the purchasing service is one.

#include "framework/core/services/AService.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "framework/purchasing/attribution/ILocallyInitiatedPurchases.h"

namespace Qorv {

class PravelStringListVariable;

class LocallyInitiatedPurchasesTracker : public AService<ILocallyInitiatedPurchases>,
                                         public virtual ILocallyInitiatedPurchases {
public:
    static void Describe(TypeBuilder<LocallyInitiatedPurchasesTracker>& type);

    Signal<Ref<StoreProduct>>& OnLocallyInitializedPurchaseClaimed() override { return onLocalPurchaseClaimed_; }
    Signal<Ref<StoreProduct>>& OnRestorePurchaseClaimed() override { return onRestorePurchaseClaimed_; }

    bool IsLocallyInitiatedPurchase(const std::string& productID) const override;
    bool IsLocallyInitiatedPurchase(const StoreProduct& product) const override;

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void OnPurchasingReady(Ref<IPurchasingManager> purchasing);
    void OnPurchaseInitiating(const std::string& productID);
    void OnPurchaseResult(Ref<StoreProduct> product, bool purchased, bool consumed, PurchaseFailureReason reason);
    void OnPurchaseClaimed(Ref<StoreProduct> product);

    std::vector<std::string>& PurchaseIDs() const;
    bool TryRemove(const std::string& productID);

    // A product stands here once for each of its purchases that has no outcome yet.
    Ref<PravelStringListVariable> PurchaseIDs_;

    Signal<Ref<StoreProduct>> onLocalPurchaseClaimed_;
    Signal<Ref<StoreProduct>> onRestorePurchaseClaimed_;
};

} // namespace Qorv
