#pragma once
// The second network's interstitial. It counts as visible only once the network has opened it.

#include "framework/ads/second/ASecondNetworkFormat.h"

namespace Qorv {

class GoogleMobileInterstitialAds : public ASecondNetworkFormat, public virtual IInterstitialAds {
public:
    static void Describe(TypeBuilder<GoogleMobileInterstitialAds>& type);

    GoogleMobileInterstitialAds();

    bool ShowIfReady(const AdUnit& = {}) override;
    // Isn't supported, and throws.
    void LoadAndShow(const AdUnit&) override;
    bool TryGetCurrentAdInfo(const AdUnit&, Ref<IAdInfo>& adInfo) const override;
    void SetVisible(bool isVisible, Ref<IAdInfo> adInfo);

private:
    void OnOpened() override;
    void OnClosed() override;
    void OnShowFailed(const SecondAdError& error) override;
    void OnPaid(const SecondAdValue& value) override;
    void OnAdLoaded() override { loadedAdInfo_ = NewAdInfo(); }
    Ref<GoogleMobileAdInfo> CachedAdInfo() const;

    Ref<GoogleMobileAdInfo> loadedAdInfo_;
};

} // namespace Qorv
