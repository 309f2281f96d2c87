#pragma once
// The root of an adapter, which connects one source of adverts to the ads service. The formats that it offers are
// components on the same object; disabling one switches that format off.

#include "framework/ads/adapters/AdFormats.h"

namespace Qorv {

class AAdverts : public Component {
public:
    static void Describe(TypeBuilder<AAdverts>& type);

    // The service calls it once during start-up, and waits for it.
    virtual Task<> Load(Action<float> progressCallback) { return {}; }

    Ref<IBannerAds> Banner() const { return IfEnabled(banner_); }
    Ref<IInterstitialAds> Interstitial() const { return IfEnabled(interstitial_); }
    Ref<IPopupAds> Popup() const { return IfEnabled(popup_); }
    Ref<IRewardedVideoAds> RewardedVideo() const { return IfEnabled(rewardedVideo_); }
    Ref<IRewardedInterstitialAds> RewardedInterstitial() const { return IfEnabled(rewardedInterstitial_); }
    Ref<IOfferWallAds> OfferWall() const { return IfEnabled(offerWall_); }
    Ref<IAppOpenAds> AppOpen() const { return IfEnabled(appOpen_); }

protected:
    void OnCreate() override;

private:
    template <class TFormat> static Ref<TFormat> IfEnabled(const Ref<TFormat>& format) {
        return format && format.template As<Component>()->Enabled() ? format : nullptr;
    }

    bool SetDontDestroyOnLoad_ = true;

    Ref<IBannerAds> banner_;
    Ref<IInterstitialAds> interstitial_;
    Ref<IPopupAds> popup_;
    Ref<IRewardedVideoAds> rewardedVideo_;
    Ref<IRewardedInterstitialAds> rewardedInterstitial_;
    Ref<IOfferWallAds> offerWall_;
    Ref<IAppOpenAds> appOpen_;
};

} // namespace Qorv
