#pragma once
// The game's ads service. It saves whether adverts are removed, counts those that were watched, and keeps room for the
// banner only while there is one. When an advert shows by itself is up to the MonetizationManager.

#include "framework/ads/managers/MultiSourceAdsManager.h"
#include "framework/core/events/EventAggregator.h"

namespace Qorv {
class PersistentBoolVariable;
class PersistentIntVariable;
} // namespace Qorv

namespace Entities {

// Adverts have just been removed, for good.
struct AdsRemovedEvent : IEvent {};

class AdsManager : public MultiSourceAdsManager {
public:
    static void Describe(TypeBuilder<AdsManager>& type);

    // Only what is saved counts, not the switch that forces adverts off.
    bool HasRemoveAds() const override;
    void HasRemoveAds(bool hasRemoveAds) override;
    bool ShowInterstitialIfReady(const std::string& placementID, bool ignoreRemoveAds = false) override;

protected:
    Task<> LoadRoutine(Action<float> progress) override;
    void OnRewardedVideoCompleted(const std::string& locationID, AdInfoRef adInfo) override;

private:
    static void ReserveSpaceForBanner(bool isBannerUp);

    Ref<PersistentBoolVariable> HasRemoveAdsVariable_;
    Ref<PersistentIntVariable> RewardedAdsWatched_;
    Ref<PersistentIntVariable> InterstitialAdsWatched_;
};

} // namespace Entities
