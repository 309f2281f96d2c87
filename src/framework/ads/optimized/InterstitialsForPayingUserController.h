#pragma once
// Tells a MultiSourceECPMOptimizedAdsManager when the player has bought anything in the store, now or in an earlier
// run. Beside any other ads service, or any purchasing service but the IAPManager, it does nothing.

#include "engine/Engine.h"

namespace Qorv {

class AServicesAwaiter;
class IAds;
class IPurchasingManager;
struct StoreProduct;

class InterstitialsForPayingUserController : public Component {
protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void OnServicesReady(Ref<IPurchasingManager> purchasing, Ref<IAds> ads);
    void OnPurchaseClaimed(Ref<StoreProduct> product);

    Ref<AServicesAwaiter> servicesAwaiter_;
};

} // namespace Qorv
