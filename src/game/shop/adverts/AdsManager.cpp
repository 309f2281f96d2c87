/*
 * Adds the game's bookkeeping to the shared ads manager. The removal flag lives in a saved
 * variable, which answers every HasRemoveAds query here; setting it also informs the base and may
 * trigger AdsRemovedEvent. The watched counters rise as the base shows or completes adverts, and
 * the banner's space follows a signal.
 */
#include "game/shop/adverts/AdsManager.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/banner/AdvertsGlobalData.h"
#include "framework/persistence/variables/PersistentVariables.h"

namespace Entities {

REGISTER_TYPE(AdsManager);

void AdsManager::Describe(TypeBuilder<AdsManager>& type) {
    type.Base<MultiSourceAdsManager>();
    // Required because it is used without a null check, unlike the two counters.
    type.Field("HasRemoveAdsVariable", &AdsManager::HasRemoveAdsVariable_).Required();
    type.Field("RewardedAdsWatched", &AdsManager::RewardedAdsWatched_);
    type.Field("InterstitialAdsWatched", &AdsManager::InterstitialAdsWatched_);
}

bool AdsManager::HasRemoveAds() const {
    return HasRemoveAdsVariable_->GetValue();
}

void AdsManager::HasRemoveAds(bool hasRemoveAds) {
    // Read before the new value is stored, to tell a removal from a repeat. The event goes out
    // last, so a listener that asks HasRemoveAds already gets true.
    const bool hadRemoveAds = HasRemoveAdsVariable_->GetValue();
    HasRemoveAdsVariable_->SetValue(hasRemoveAds, DirtyFlag::OnEndOfFrame);
    MultiSourceAdsManager::HasRemoveAds(hasRemoveAds);
    if (hasRemoveAds && !hadRemoveAds) AGame::GlobalEventAggregator()->Trigger(AdsRemovedEvent{});
}

bool AdsManager::ShowInterstitialIfReady(const std::string& placementID, bool ignoreRemoveAds) {
    // An advert that was not shown must not be counted.
    if (!MultiSourceAdsManager::ShowInterstitialIfReady(placementID, ignoreRemoveAds)) return false;
    if (InterstitialAdsWatched_) InterstitialAdsWatched_->Increment();
    return true;
}

// The count comes first, since the analytics report it when they hear of the video.
void AdsManager::OnRewardedVideoCompleted(const std::string& locationID, AdInfoRef adInfo) {
    if (RewardedAdsWatched_) RewardedAdsWatched_->Increment();
    MultiSourceAdsManager::OnRewardedVideoCompleted(locationID, adInfo);
}

Task<> AdsManager::LoadRoutine(Action<float> progress) {
    co_await MultiSourceAdsManager::LoadRoutine(progress);
    // Gives the space up at once, since the signal only speaks when the banner changes.
    ReserveSpaceForBanner(false);
    OnBannerSetToVisibleChangeSignal().AddListener(&AdsManager::ReserveSpaceForBanner);
}

void AdsManager::ReserveSpaceForBanner(bool isBannerUp) {
    if (const auto settings = AdvertsGlobalData::Instance()) settings->ReserveSpaceForBanner(isBannerUp);
}

} // namespace Entities
