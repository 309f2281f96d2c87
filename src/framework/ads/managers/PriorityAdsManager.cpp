/*
 * Picks an adapter for each request from ordered tiers and takes turns within the middle one.
 * CandidatesFor narrows a full-screen format to one loaded adapter, and a show that succeeds ends
 * in AfterShow, which raises that format's count in shownCounts_. Tiers uses this count as the
 * offset for the next choice. Banners stand apart: ChooseBanner settles on one in
 * currentBannerAds_, and the other banner methods work on that one.
 */
#include "framework/ads/managers/PriorityAdsManager.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(PriorityAdsManager);

void PriorityAdsManager::Describe(TypeBuilder<PriorityAdsManager>& type) {
    type.Base<BaseAdsManager>();
    type.Field("FirstPriority", &PriorityAdsManager::FirstPriority_);
    type.Field("MiddleRoundRobin", &PriorityAdsManager::MiddleRoundRobin_);
    type.Field("BackFill", &PriorityAdsManager::BackFill_);
    type.Field("AdvertsWithOfferWall", &PriorityAdsManager::AdvertsWithOfferWall_);
}

// Tiers leaves out the offer wall's adapter, so it is added here to be linked and loaded with the
// rest.
Task<> PriorityAdsManager::LoadRoutine(Action<float>) {
    std::vector<Ref<AAdverts>> adapters = Tiers(0);
    adapters.push_back(AdvertsWithOfferWall_);
    return LinkAndLoad(std::move(adapters));
}

std::vector<Ref<AAdverts>> PriorityAdsManager::Tiers(std::size_t middleOffset) const {
    std::vector<Ref<AAdverts>> adapters = FirstPriority_;
    // With middle adapters A, B, C and an offset of 4, the indices are 1, 2, 0 and the order is B,
    // C, A. An empty tier never reaches the modulo.
    for (std::size_t step = 0; step < MiddleRoundRobin_.size(); ++step)
        adapters.push_back(MiddleRoundRobin_[(step + middleOffset) % MiddleRoundRobin_.size()]);
    adapters.insert(adapters.end(), BackFill_.begin(), BackFill_.end());
    return adapters;
}

template <class TFormat>
std::vector<Ref<AAdverts>> PriorityAdsManager::FirstLoaded(AdType adType, FormatGetter<TFormat> format) const {
    // A format not shown yet starts at offset 0. Adapters that are null or lack the format are
    // passed over.
    for (const Ref<AAdverts>& adapter : Tiers(shownCounts_.contains(adType) ? shownCounts_.at(adType) : 0))
        if (const Ref<TFormat> ads = adapter ? (*adapter.*format)() : nullptr; ads && ads->IsLoaded({}))
            return {adapter};
    return {};
}

std::vector<Ref<AAdverts>> PriorityAdsManager::CandidatesFor(AdType adType) const {
    switch (adType) {
    case AdType::Interstitial: return FirstLoaded(adType, &AAdverts::Interstitial);
    case AdType::RewardedVideo: return FirstLoaded(adType, &AAdverts::RewardedVideo);
    case AdType::RewardedInterstitial: return FirstLoaded(adType, &AAdverts::RewardedInterstitial);
    case AdType::Popup: return FirstLoaded(adType, &AAdverts::Popup);
    // Given without checking that it has loaded, unlike the formats above.
    case AdType::OfferWall: return {AdvertsWithOfferWall_};
    default: return GetAdverts();
    }
}

bool PriorityAdsManager::ShowInterstitialIfReady(const std::string& placementID, bool ignoreRemoveAds) {
    return AfterShow(BaseAdsManager::ShowInterstitialIfReady(placementID, ignoreRemoveAds), AdType::Interstitial,
                     placementID);
}

bool PriorityAdsManager::ShowRewardedInterstitialIfReady(const std::string& placementID) {
    return AfterShow(BaseAdsManager::ShowRewardedInterstitialIfReady(placementID), AdType::RewardedInterstitial,
                     placementID);
}

bool PriorityAdsManager::ShowRewardedVideoIfReady(const std::string& placementID) {
    return AfterShow(BaseAdsManager::ShowRewardedVideoIfReady(placementID), AdType::RewardedVideo, placementID);
}

bool PriorityAdsManager::ShowOfferWallIfReady(const std::string& placementID) {
    return AfterShow(BaseAdsManager::ShowOfferWallIfReady(placementID), AdType::OfferWall, placementID);
}

bool PriorityAdsManager::ShowPopupIfReady(const std::string& placementID) {
    return AfterShow(AOrderedAdsManager::ShowPopupIfReady(placementID), AdType::Popup, placementID);
}

// A refused show leaves the count alone, so the next request sees the same middle order. The first
// success takes the count from 0 to 1, which puts the second middle adapter in front.
bool PriorityAdsManager::AfterShow(bool isShown, AdType adType, const std::string& placementID) {
    if (!isShown) return false;
    ++shownCounts_[adType];
    for (const Ref<AAdverts>& adapter : Tiers(0))
        NotifyListenerOnAdvertType(adapter, adType, placementID);
    return true;
}

bool PriorityAdsManager::PreloadBanner(BannerPosition position, BannerSize size) {
    // Any banner fits here, loaded or not, because preloading is what loads it. The choice also
    // binds later shows.
    if (!ChooseBanner([](IBannerAds&) { return true; })) return false;
    currentBannerAds_->Preload(position, size);
    return true;
}

bool PriorityAdsManager::ShowLiveBannerIfReady(BannerPosition position, BannerSize size) {
    // The loaded check matters only while no banner is chosen. One chosen earlier goes straight to
    // ShowIfReady, whose answer decides.
    if (!ChooseBanner([position](IBannerAds& banner) { return banner.IsLoaded(position, BannerSize::Normal); }))
        return false;
    bannerVisible_ = currentBannerAds_->ShowIfReady(position, size);
    if (bannerVisible_) OnBannerSetToVisibleChangeSignal().Dispatch(true);
    return bannerVisible_;
}

// Keeps a banner chosen before, even if it wouldn't fit now, and then returns true without calling
// `fits`.
bool PriorityAdsManager::ChooseBanner(const Callback<bool(IBannerAds&)>& fits) {
    for (const Ref<IBannerAds>& banner : Formats(&AAdverts::Banner))
        if (!currentBannerAds_ && fits(*banner)) currentBannerAds_ = banner;
    return bool(currentBannerAds_);
}

void PriorityAdsManager::HideLiveBanner(BannerPosition position) {
    if (!currentBannerAds_ || !bannerVisible_) return;
    currentBannerAds_->Hide(position);
    OnBannerSetToVisibleChangeSignal().Dispatch(false);
}

// Unlike hiding, this also acts on a banner that was only preloaded. The choice is kept, so the
// next show goes to the same adapter.
void PriorityAdsManager::DestroyLiveBanner() {
    if (!currentBannerAds_) return;
    currentBannerAds_->DestroyBanner();
    bannerVisible_ = false;
    OnBannerSetToVisibleChangeSignal().Dispatch(false);
}

// Without an update from the base, the caller gets a promise that has already failed rather than
// null.
Ref<OfferWallCurrencyPromise> PriorityAdsManager::GetLiveOfferWallCurrencyUpdate() {
    if (const auto update = AOrderedAdsManager::GetLiveOfferWallCurrencyUpdate()) return update;
    const auto failed = New<Promise<const OfferWallCurrencyUpdates&>>();
    failed->ReportFail(std::make_exception_ptr(Exception("OfferWall not available")));
    return failed;
}

} // namespace Qorv
