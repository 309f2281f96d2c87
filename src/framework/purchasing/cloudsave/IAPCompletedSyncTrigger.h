#pragma once
// Uploads right after a store purchase, since that is the progress which the player would miss most.

#include "framework/online/cloudsave/triggers/ASyncTrigger.h"
#include "framework/purchasing/IPurchasingManager.h"

namespace Qorv {

class IAPCompletedSyncTrigger : public ASyncTrigger {
public:
    static void Describe(TypeBuilder<IAPCompletedSyncTrigger>& type);

    void Register() override;
    void Unregister() override;

private:
    void Watch(Ref<IPurchasingManager> purchasing);
    void OnPurchaseResult(Ref<StoreProduct> product, bool purchased, bool completed, PurchaseFailureReason reason);
};

} // namespace Qorv
