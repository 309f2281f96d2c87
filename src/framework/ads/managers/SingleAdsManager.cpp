/*
 * Runs the ads service on a single adapter, handed to the base as a list of at most one. Popups
 * and banners bypass that list and go straight to the adapter's formats. A successful banner show
 * sets bannerVisible_, without which PutBannerAway neither hides nor destroys.
 */
#include "framework/ads/managers/SingleAdsManager.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(SingleAdsManager);

void SingleAdsManager::Describe(TypeBuilder<SingleAdsManager>& type) {
    type.Base<BaseAdsManager>();
    type.Field("Adverts", &SingleAdsManager::Adverts_);
}

Task<> SingleAdsManager::LoadRoutine(Action<float> progress) {
    // Checked before the base runs, so a missing adapter fails the load instead of passing as an
    // empty list.
    if (!Adverts_) throw InvalidOperationException("The ads service has no adapter.");
    co_await AOrderedAdsManager::LoadRoutine(progress);
}

std::vector<Ref<AAdverts>> SingleAdsManager::GetLiveAdverts() const {
    if (!Adverts_) return {};
    return {Adverts_};
}

bool SingleAdsManager::ShowPopupIfReady(const std::string&) {
    return !HasRemoveAds() && Adverts_ && Adverts_->Popup() && Adverts_->Popup()->ShowIfReady({}, {});
}

bool SingleAdsManager::ShowLiveBannerIfReady(BannerPosition position, BannerSize size) {
    if (!Banner()) return false;
    if (bannerVisible_) OnBannerBeforeVisibilityChangedSignal().Dispatch(true);
    bannerVisible_ = Banner()->ShowIfReady(position, size);
    if (bannerVisible_) OnBannerVisibilityChangeSignal().Dispatch(true);
    return bannerVisible_;
}

void SingleAdsManager::HideLiveBanner(BannerPosition position) {
    PutBannerAway([position](IBannerAds& banner) { banner.Hide(position); });
}

void SingleAdsManager::DestroyLiveBanner() {
    PutBannerAway([](IBannerAds& banner) { banner.DestroyBanner(); });
}

// The signals enclose the call: listeners to the first are told before the banner is touched,
// listeners to the second afterwards.
void SingleAdsManager::PutBannerAway(const Action<IBannerAds&>& putAway) {
    if (!bannerVisible_ || !Banner()) return;
    OnBannerBeforeVisibilityChangedSignal().Dispatch(false);
    putAway(*Banner());
    OnBannerVisibilityChangeSignal().Dispatch(false);
}

} // namespace Qorv
