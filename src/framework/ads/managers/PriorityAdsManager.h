#pragma once
// The ads service over three tiers of adapters and one for the offer wall. Only the first adapter that is loaded is
// asked to show; the middle tier moves on by one with each advert of a format. The banner is chosen once and kept.
// Superseded by MultiSourceAdsManager.

#include "framework/ads/managers/AOrderedAdsManager.h"

#include <map>

namespace Qorv {

class PriorityAdsManager : public AOrderedAdsManager {
public:
    static void Describe(TypeBuilder<PriorityAdsManager>& type);

    bool ShowInterstitialIfReady(const std::string& placementID, bool ignoreRemoveAds = false) override;
    bool ShowRewardedInterstitialIfReady(const std::string& placementID) override;
    bool ShowRewardedVideoIfReady(const std::string& placementID) override;
    bool ShowOfferWallIfReady(const std::string& placementID) override;
    bool ShowPopupIfReady(const std::string& placementID) override;
    bool PreloadBanner(BannerPosition position, BannerSize size) override;

protected:
    Task<> LoadRoutine(Action<float> progress) override;
    std::vector<Ref<AAdverts>> GetLiveAdverts() const override { return Tiers(0); }
    std::vector<Ref<AAdverts>> CandidatesFor(AdType adType) const override;
    bool KeepsInfoOfRefusedAd() const override { return true; }

    bool ShowLiveInterstitialIfReady(const std::string&) override { return ShowInterstitial({}); }
    bool ShowLiveBannerIfReady(BannerPosition position, BannerSize size) override;
    void HideLiveBanner(BannerPosition position) override;
    void DestroyLiveBanner() override;
    Ref<OfferWallCurrencyPromise> GetLiveOfferWallCurrencyUpdate() override;

private:
    std::vector<Ref<AAdverts>> Tiers(std::size_t middleOffset) const;
    template <class TFormat> std::vector<Ref<AAdverts>> FirstLoaded(AdType adType, FormatGetter<TFormat> format) const;
    // Passes `isShown` on.
    bool AfterShow(bool isShown, AdType adType, const std::string& placementID);
    bool ChooseBanner(const Callback<bool(IBannerAds&)>& fits);

    std::vector<Ref<AAdverts>> FirstPriority_, MiddleRoundRobin_, BackFill_;
    Ref<AAdverts> AdvertsWithOfferWall_;

    std::map<AdType, std::size_t> shownCounts_;
    Ref<IBannerAds> currentBannerAds_;
    bool bannerVisible_ = false;
};

} // namespace Qorv
