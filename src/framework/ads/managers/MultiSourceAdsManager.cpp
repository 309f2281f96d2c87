/*
 * Shows a banner from the first adapter that accepts, and puts banners away on every adapter that
 * has one set to visible. Each operation is framed by two signals, one before any banner is
 * touched and one after.
 */
#include "framework/ads/managers/MultiSourceAdsManager.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(MultiSourceAdsManager);

void MultiSourceAdsManager::Describe(TypeBuilder<MultiSourceAdsManager>& type) {
    type.Base<BaseAdsManager>();
    type.Field("Adverts", &MultiSourceAdsManager::Adverts_);
}

bool MultiSourceAdsManager::ShowLiveBannerIfReady(BannerPosition position, BannerSize size) {
    // Sent before the outcome is known. If every adapter refuses, no visibility signal follows, so
    // listeners should treat this as an attempt.
    OnBannerBeforeVisibilityChangedSignal().Dispatch(true);
    const bool isShown = std::ranges::any_of(Formats(&AAdverts::Banner),
                                             [&](const auto& banner) { return banner->ShowIfReady(position, size); });
    if (isShown) OnBannerVisibilityChangeSignal().Dispatch(true);
    return isShown;
}

void MultiSourceAdsManager::HideLiveBanner(BannerPosition position) {
    PutBannersAway([position](IBannerAds& banner) { banner.Hide(position); });
}

void MultiSourceAdsManager::DestroyLiveBanner() {
    PutBannersAway([](IBannerAds& banner) { banner.DestroyBanner(); });
}

void MultiSourceAdsManager::PutBannersAway(const Action<IBannerAds&>& putAway) {
    OnBannerBeforeVisibilityChangedSignal().Dispatch(false);
    // Of three banners with only the second set to visible, only that one is put away. Both
    // signals go out even if none was.
    for (const Ref<IBannerAds>& banner : Formats(&AAdverts::Banner))
        if (banner->IsSetToVisible()) putAway(*banner);
    OnBannerVisibilityChangeSignal().Dispatch(false);
}

} // namespace Qorv
