#pragma once
// The ads service over one adapter, without which it doesn't load.

#include "framework/ads/managers/AOrderedAdsManager.h"

namespace Qorv {

class SingleAdsManager : public AOrderedAdsManager {
public:
    static void Describe(TypeBuilder<SingleAdsManager>& type);

    bool ShowPopupIfReady(const std::string& source) override;

protected:
    Task<> LoadRoutine(Action<float> progress) override;
    std::vector<Ref<AAdverts>> GetLiveAdverts() const override;
    bool KeepsInfoOfRefusedAd() const override { return true; }
    bool ShowLiveBannerIfReady(BannerPosition position, BannerSize size) override;
    void HideLiveBanner(BannerPosition position) override;
    void DestroyLiveBanner() override;

private:
    Ref<IBannerAds> Banner() const { return Adverts_ ? Adverts_->Banner() : nullptr; }
    void PutBannerAway(const Action<IBannerAds&>& putAway);

    Ref<AAdverts> Adverts_;
    bool bannerVisible_ = false; // The last show succeeded; hiding doesn't change that.
};

} // namespace Qorv
