#pragma once
// The live layer over adapters that stand in an order: a format is ready or visible if that of any adapter is, and the
// first adapter that can serve a request serves it. The strategies name the adapters, and say where they differ.

#include "framework/ads/managers/BaseAdsManager.h"

namespace Qorv {

class AOrderedAdsManager : public BaseAdsManager {
public:
    bool IsPopupReady() const override;
    bool ShowPopupIfReady(const std::string& source) override;
    bool PreloadBanner(BannerPosition position, BannerSize size) override;

protected:
    template <class TFormat> using FormatGetter = Ref<TFormat> (AAdverts::*)() const;

    Task<> LoadRoutine(Action<float> progress) override { return LinkAndLoad(GetAdverts()); }
    // One after the other.
    Task<> LinkAndLoad(std::vector<Ref<AAdverts>> adapters);

    // Of the adapters that have the format.
    template <class TFormat>
    static std::vector<Ref<TFormat>> Formats(const std::vector<Ref<AAdverts>>& adapters, FormatGetter<TFormat> format) {
        std::vector<Ref<TFormat>> formats;
        for (const Ref<AAdverts>& adapter : adapters)
            if (const Ref<TFormat> ads = adapter ? (*adapter.*format)() : nullptr) formats.push_back(ads);
        return formats;
    }
    template <class TFormat> std::vector<Ref<TFormat>> Formats(FormatGetter<TFormat> format) const {
        return Formats(GetAdverts(), format);
    }
    // Who is asked for an advert of this type.
    virtual std::vector<Ref<AAdverts>> CandidatesFor(AdType adType) const { return GetAdverts(); }
    // Whether a crash report goes on naming an advert that refused to show.
    virtual bool KeepsInfoOfRefusedAd() const { return false; }

    bool IsLiveAppOpenReady() const override;
    bool IsLiveInterstitialReady() const override;
    bool IsLiveRewardedInterstitialReady() const override;
    bool IsLiveRewardedVideoReady() const override;
    bool IsLiveOfferWallReady() const override;
    bool IsLiveBannerReady(BannerPosition position, BannerSize size) const override;

    bool IsLiveAppOpenVisible() const override;
    bool IsLiveInterstitialVisible() const override;
    bool IsLiveRewardedInterstitialVisible() const override;
    bool IsLiveRewardedVideoVisible() const override;
    bool IsLiveOfferWallVisible() const override;
    bool IsLiveBannerSetToVisible() const override;

    bool ShowLiveAppOpenIfReady(const std::string& placementID) override;
    bool ShowLiveInterstitialIfReady(const std::string& placementID) override;
    bool ShowLiveRewardedInterstitialIfReady(const std::string& placementID) override;
    bool ShowLiveRewardedVideoIfReady(const std::string& placementID) override;
    bool ShowLiveOfferWallIfReady(const std::string& placementID) override;
    // Asks all offer walls, and gives the last one's answer.
    Ref<OfferWallCurrencyPromise> GetLiveOfferWallCurrencyUpdate() override;

    bool ShowInterstitial(const AdUnit& adUnitId);

private:
    template <class TFormat, class... Arguments>
    bool ShowFirst(AdType adType, FormatGetter<TFormat> format, const Arguments&... arguments);
    std::vector<Ref<IOfferWallAds>> OfferWalls() const;
};

} // namespace Qorv
