/*
 * Answers the live questions and requests by walking the adapters in their order and stopping at
 * the first that says yes. Readiness and visibility mostly look at all adapters, while ShowFirst
 * asks only those that CandidatesFor names for the type. ShowFirst also keeps the ad info in crash
 * reports in step with the adapter being tried. LinkAndLoad has to run first, since it connects
 * the adapters' signals and loads them.
 */
#include "framework/ads/managers/AOrderedAdsManager.h"

namespace Qorv {
namespace {

using std::ranges::any_of;

constexpr auto IsLoaded = [](const auto& ads) { return ads->IsLoaded({}); };
constexpr auto IsVisible = [](const auto& ads) { return ads->IsVisible(); };

} // namespace

// The list is taken by value so that it lives in the coroutine and outlasts each suspension.
Task<> AOrderedAdsManager::LinkAndLoad(std::vector<Ref<AAdverts>> adapters) {
    // All adapters are linked before the first one loads, so a signal sent during loading already
    // has its listener. A null entry is passed over in both loops.
    for (const Ref<AAdverts>& adapter : adapters)
        LinkAdvertSignals(adapter);
    for (const Ref<AAdverts>& adapter : adapters)
        if (adapter) co_await adapter->Load({});
}

bool AOrderedAdsManager::IsPopupReady() const {
    // With no adapter that has the format the list is empty, and any_of gives false. The other
    // queries below work the same way.
    return any_of(Formats(&AAdverts::Popup), IsLoaded);
}

bool AOrderedAdsManager::IsLiveAppOpenReady() const {
    return any_of(Formats(&AAdverts::AppOpen), IsLoaded);
}

bool AOrderedAdsManager::IsLiveInterstitialReady() const {
    // Looks at all adapters, not just the candidates for interstitials, so where a strategy
    // narrows CandidatesFor, true here does not promise that ShowFirst will succeed.
    return any_of(Formats(&AAdverts::Interstitial), IsLoaded);
}

bool AOrderedAdsManager::IsLiveRewardedInterstitialReady() const {
    return any_of(Formats(&AAdverts::RewardedInterstitial), IsLoaded);
}

bool AOrderedAdsManager::IsLiveRewardedVideoReady() const {
    return any_of(Formats(&AAdverts::RewardedVideo), IsLoaded);
}

bool AOrderedAdsManager::IsLiveOfferWallReady() const {
    return any_of(OfferWalls(), [](const auto& ads) { return ads->IsLoaded(); });
}

bool AOrderedAdsManager::IsLiveBannerReady(BannerPosition position, BannerSize size) const {
    // A banner is ready only for a given position and size, so both are passed to each adapter.
    return any_of(Formats(&AAdverts::Banner), [&](const auto& ads) { return ads->IsLoaded(position, size); });
}

bool AOrderedAdsManager::IsLiveAppOpenVisible() const {
    return any_of(Formats(&AAdverts::AppOpen), IsVisible);
}

bool AOrderedAdsManager::IsLiveInterstitialVisible() const {
    return any_of(Formats(&AAdverts::Interstitial), IsVisible);
}

bool AOrderedAdsManager::IsLiveRewardedInterstitialVisible() const {
    return any_of(Formats(&AAdverts::RewardedInterstitial), IsVisible);
}

bool AOrderedAdsManager::IsLiveRewardedVideoVisible() const {
    return any_of(Formats(&AAdverts::RewardedVideo), IsVisible);
}

bool AOrderedAdsManager::IsLiveOfferWallVisible() const {
    return any_of(OfferWalls(), IsVisible);
}

bool AOrderedAdsManager::IsLiveBannerSetToVisible() const {
    return any_of(Formats(&AAdverts::Banner), [](const auto& ads) { return ads->IsSetToVisible(); });
}

// Tries the candidates in order until one shows. Say A refuses and B accepts: the crash key names
// A, then "None", then B, and the result is true. If KeepsInfoOfRefusedAd is true the middle step
// is left out, and A stays named until B supplies its own ad info.
template <class TFormat, class... Arguments>
bool AOrderedAdsManager::ShowFirst(AdType adType, FormatGetter<TFormat> format, const Arguments&... arguments) {
    const std::vector<Ref<TFormat>> candidates = Formats(CandidatesFor(adType), format);
    // The loop will not run, so an ad info left from before is cleared here.
    if (candidates.empty()) SetCurrentAdInfo(nullptr);
    for (const Ref<TFormat>& ads : candidates) {
        // Noted first, since showing is when a network may crash.
        if (Ref<IAdInfo> adInfo; ads->TryGetCurrentAdInfo({}, adInfo)) SetCurrentAdInfo(adInfo);
        // On success the ad info stays set; it is cleared when the advert reports that it is no
        // longer visible.
        if (ads->ShowIfReady(arguments...)) return true;
        if (!KeepsInfoOfRefusedAd()) SetCurrentAdInfo(nullptr);
    }
    return false;
}

bool AOrderedAdsManager::ShowLiveInterstitialIfReady(const std::string& placementID) {
    // For interstitials the placement ID is used as the ad unit.
    return ShowInterstitial(placementID);
}

bool AOrderedAdsManager::ShowInterstitial(const AdUnit& adUnitId) {
    return ShowFirst(AdType::Interstitial, &AAdverts::Interstitial, adUnitId);
}

bool AOrderedAdsManager::ShowLiveRewardedInterstitialIfReady(const std::string& placementID) {
    // The empty AdUnit leaves the placement ID as the only thing that tells the adapter what to
    // show.
    return ShowFirst(AdType::RewardedInterstitial, &AAdverts::RewardedInterstitial, placementID, AdUnit());
}

bool AOrderedAdsManager::ShowLiveRewardedVideoIfReady(const std::string& placementID) {
    return ShowFirst(AdType::RewardedVideo, &AAdverts::RewardedVideo, placementID, AdUnit());
}

bool AOrderedAdsManager::ShowLiveAppOpenIfReady(const std::string& placementID) {
    // Goes past ShowFirst, so no ad info is noted for app-open adverts.
    return any_of(Formats(&AAdverts::AppOpen), [&](const auto& ads) { return ads->ShowIfReady(placementID); });
}

bool AOrderedAdsManager::ShowLiveOfferWallIfReady(const std::string& placementID) {
    return any_of(OfferWalls(), [&](const auto& ads) { return ads->ShowIfReady(placementID); });
}

bool AOrderedAdsManager::ShowPopupIfReady(const std::string& source) {
    // The base class has no gate for showing popups, so removed adverts are checked here, before
    // any adapter is asked.
    return !HasRemoveAds() && any_of(Formats(CandidatesFor(AdType::Popup), &AAdverts::Popup),
                                     [&](const auto& ads) { return ads->ShowIfReady(source, {}); });
}

bool AOrderedAdsManager::PreloadBanner(BannerPosition position, BannerSize size) {
    const std::vector<Ref<IBannerAds>> banners = Formats(&AAdverts::Banner);
    // Every banner adapter preloads, not just the first, so each can be tried later. The result
    // says only that there is a banner adapter, not that anything has loaded.
    for (const Ref<IBannerAds>& banner : banners)
        banner->Preload(position, size);
    return !banners.empty();
}

Ref<OfferWallCurrencyPromise> AOrderedAdsManager::GetLiveOfferWallCurrencyUpdate() {
    // Stays as constructed if no candidate has an offer wall, so a caller must be ready for an
    // empty reference.
    Ref<OfferWallCurrencyPromise> update;
    for (const Ref<IOfferWallAds>& offerWall : OfferWalls())
        update = offerWall->GetCurrencyUpdate();
    return update;
}

std::vector<Ref<IOfferWallAds>> AOrderedAdsManager::OfferWalls() const {
    // Readiness, visibility, showing and currency all use this list, so for offer walls they agree
    // on which adapters count.
    return Formats(CandidatesFor(AdType::OfferWall), &AAdverts::OfferWall);
}

} // namespace Qorv
