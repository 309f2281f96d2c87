#pragma once
// The ads service over a list of adapters, the preferred one first. This is the strategy that the game uses.

#include "framework/ads/managers/AOrderedAdsManager.h"

namespace Qorv {

class MultiSourceAdsManager : public AOrderedAdsManager {
public:
    static void Describe(TypeBuilder<MultiSourceAdsManager>& type);

protected:
    std::vector<Ref<AAdverts>> GetLiveAdverts() const override { return Adverts_; }
    bool ShowLiveBannerIfReady(BannerPosition position, BannerSize size) override;
    void HideLiveBanner(BannerPosition position) override;
    void DestroyLiveBanner() override;

private:
    void PutBannersAway(const Action<IBannerAds&>& putAway);

    std::vector<Ref<AAdverts>> Adverts_;
};

} // namespace Qorv
