/*
 * Waits for the purchasing and ads services, then turns on the preference for interstitials if a
 * product has been claimed. Otherwise it subscribes to purchases and does so at the first one.
 */
#include "framework/ads/optimized/InterstitialsForPayingUserController.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/optimized/MultiSourceECPMOptimizedAdsManager.h"
#include "framework/purchasing/IAPManager.h"

namespace Qorv {

REGISTER_TYPE(InterstitialsForPayingUserController);

void InterstitialsForPayingUserController::OnCreate() {
    servicesAwaiter_ =
        AGame::OnServices<IPurchasingManager, IAds>(Bind<&InterstitialsForPayingUserController::OnServicesReady>(this));
}

// Withdraws the pending wait, so that OnServicesReady isn't called on a destroyed component.
void InterstitialsForPayingUserController::OnDestroy() {
    if (servicesAwaiter_) AGame::UnregisterServicesAwaiter(servicesAwaiter_);
}

void InterstitialsForPayingUserController::OnServicesReady(Ref<IPurchasingManager> purchasing, Ref<IAds> ads) {
    const auto store = purchasing.As<IAPManager>();
    const auto optimizedAds = ads.As<MultiSourceECPMOptimizedAdsManager>();
    if (!store || !optimizedAds) return;
    // An earlier purchase settles the matter, so no listener is needed.
    if (store->HasAnyProductBeenClaimed()) return optimizedAds->PreferInterstitialAdsEnabled(true);
    store->OnPurchaseClaimedEvent().Add(Bind<&InterstitialsForPayingUserController::OnPurchaseClaimed>(this));
}

// Looks the ads service up again instead of keeping a reference. Later purchases repeat the same
// call with the same value.
void InterstitialsForPayingUserController::OnPurchaseClaimed(Ref<StoreProduct>) {
    if (const auto ads = AGame::Service<IAds>().As<MultiSourceECPMOptimizedAdsManager>())
        ads->PreferInterstitialAdsEnabled(true);
}

} // namespace Qorv
