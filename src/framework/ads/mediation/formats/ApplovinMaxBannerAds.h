#pragma once
// The mediation adapter's banner. It keeps apart what the game wishes (set to visible) and what the network has
// (loaded), and shows the banner when both hold. Only Preload heeds a position, and nothing heeds a size.

#include "framework/ads/mediation/formats/AMediationFormat.h"

namespace Qorv {

class ApplovinMaxBannerAds : public AMediationFormat, public virtual IBannerAds {
public:
    // A network may put up a banner by itself shortly after its load.
    static constexpr int FIRST_LOAD_HIDE_DELAY_FRAMES = 5;

    static void Describe(TypeBuilder<ApplovinMaxBannerAds>& type);

    void Initialize() override;
    void Preload(BannerPosition position, BannerSize size) override;
    // False if it is loading or loaded already.
    bool Load(BannerPosition position, BannerSize size);
    bool IsLoaded(BannerPosition, BannerSize) const override { return isLoaded_; }

    // Always true: a banner that isn't loaded yet appears when it is.
    bool ShowIfReady(BannerPosition position, BannerSize size) override;
    void Hide(BannerPosition position) override;
    void DestroyBanner() override;
    bool IsSetToVisible() const override { return isSetToVisible_; }

    // In density-independent pixels.
    float GetBannerHeight() const { return NetworkBanner().GetAdaptiveHeight(IMediatedBanner::ScreenWidth); }

private:
    static IMediatedBanner& NetworkBanner() { return MediationNetwork().Banner(); }

    void OnLoaded(Unit, Ad);
    Routine HideAgainSoon();
    void OnLoadFailed(Unit, const MediationError& error);
    void OnClicked(Unit, Ad) { HideUnlessWished(); }
    void OnRevenuePaid(Unit, Ad ad);
    void HideUnlessWished() const;
    void SetToVisible(bool isVisible);

    bool AdaptiveBanners_ = true;
    bool AutoRefresh_ = true;
    BannerPosition DefaultBannerPosition_ = BannerPosition::Bottom;
    Color BackgroundColor_{0, 0, 0, 1};

    IMediatedBanner::Position currentInternalPosition_ = IMediatedBanner::Position::BottomCenter;
    bool isLoaded_ = false;
    bool isLoading_ = false;
    bool isSetToVisible_ = false;
};

} // namespace Qorv
