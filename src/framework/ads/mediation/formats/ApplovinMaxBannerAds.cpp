/*
 * Creates a banner on the network and brings two flags together: whether it is wished visible and
 * whether it is loaded. ShowIfReady and Hide record the wish and reach the network only when a
 * banner is loaded, while OnLoaded carries out a wish made earlier. Initialize has to come first,
 * since it takes the unit, registers the callbacks and creates the banner.
 */
#include "framework/ads/mediation/formats/ApplovinMaxBannerAds.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/mediation/ApplovinMaxAdInfo.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

IMediatedBanner::Position ToNetworkPosition(BannerPosition position) {
    if (position < BannerPosition::None || position > BannerPosition::Center)
        throw ArgumentOutOfRangeException("bannerPosition");
    using enum IMediatedBanner::Position;
    // Every accepted position except Top ends up at the bottom, so None and Center do too.
    return position == BannerPosition::Top ? TopCenter : BottomCenter;
}

} // namespace

REGISTER_TYPE(ApplovinMaxBannerAds);

void ApplovinMaxBannerAds::Describe(TypeBuilder<ApplovinMaxBannerAds>& type) {
    type.Base<AMediationFormat>();
    type.Implements<IBannerAds>();
    type.Field("AdaptiveBanners", &ApplovinMaxBannerAds::AdaptiveBanners_);
    type.Field("AutoRefresh", &ApplovinMaxBannerAds::AutoRefresh_);
    type.Field("DefaultBannerPosition", &ApplovinMaxBannerAds::DefaultBannerPosition_);
    type.Field("BackgroundColor", &ApplovinMaxBannerAds::BackgroundColor_);
}

void ApplovinMaxBannerAds::Initialize() {
    using Self = ApplovinMaxBannerAds;
    TakeUnit(&ApplovinMaxPlatformUnitIDs::BannerAds);
    IMediatedBanner& banner = NetworkBanner();
    // AddUnique keeps a repeated Initialize from registering the same callback twice.
    banner.OnLoaded.AddUnique(Bind<&Self::OnLoaded>(this));
    banner.OnLoadFailed.AddUnique(Bind<&Self::OnLoadFailed>(this));
    banner.OnClicked.AddUnique(Bind<&Self::OnClicked>(this));
    banner.OnRevenuePaid.AddUnique(Bind<&Self::OnRevenuePaid>(this));

    currentInternalPosition_ = ToNetworkPosition(DefaultBannerPosition_);
    banner.Create(ADUnitId(), currentInternalPosition_);
    if (!AdaptiveBanners_) banner.SetExtraParameter(ADUnitId(), "adaptive_banner", "false");
    if (!AutoRefresh_) banner.StopAutoRefresh(ADUnitId());
    banner.SetBackgroundColor(ADUnitId(), BackgroundColor_);
}

void ApplovinMaxBannerAds::Preload(BannerPosition position, BannerSize size) {
    const IMediatedBanner::Position wanted = ToNetworkPosition(position);
    // The exchange stores the new position and returns the old one, so the network hears only of
    // changes. With BottomCenter current, a Preload at Top updates it, and a second one at Top
    // doesn't.
    if (std::exchange(currentInternalPosition_, wanted) != wanted) NetworkBanner().UpdatePosition(ADUnitId(), wanted);
    Load(position, size);
}

bool ApplovinMaxBannerAds::Load(BannerPosition, BannerSize) {
    if (isLoading_ || isLoaded_) return false;
    isLoading_ = true;
    NetworkBanner().StopAutoRefresh(ADUnitId());
    NetworkBanner().Load(ADUnitId());
    return true;
}

void ApplovinMaxBannerAds::OnLoaded(Unit, Ad) {
    isLoading_ = false;
    isLoaded_ = true;
    // ShowIfReady before the load only recorded the wish, so the banner is shown here.
    if (isSetToVisible_) NetworkBanner().Show(ADUnitId());
    HideUnlessWished();
    StartRoutine(HideAgainSoon());
}

Routine ApplovinMaxBannerAds::HideAgainSoon() {
    co_await Wait::Frames(FIRST_LOAD_HIDE_DELAY_FRAMES);
    // The wish is read after the wait: if ShowIfReady comes in the third of the five frames, the
    // banner stays up.
    HideUnlessWished();
}

void ApplovinMaxBannerAds::HideUnlessWished() const {
    if (!isSetToVisible_) NetworkBanner().Hide(ADUnitId());
}

void ApplovinMaxBannerAds::OnLoadFailed(Unit, const MediationError& error) {
    Debug::LogWarningFormat("[ApplovinMaxBannerAds] FailedToReceiveAd {0} event received with message: {1}", error.Code,
                            error.Message);
    isLoading_ = false;
    // With both flags down Load accepts a new request. The wish is left as it was, so a later
    // successful load still shows the banner.
    isLoaded_ = false;
}

void ApplovinMaxBannerAds::OnRevenuePaid(Unit, Ad ad) {
    OnRevenuePaidSignal().Dispatch(New<ApplovinMaxAdInfo>(ad));
}

bool ApplovinMaxBannerAds::ShowIfReady(BannerPosition, BannerSize) {
    // The banner is either up already or will be shown by OnLoaded, so there is nothing to repeat.
    if (isSetToVisible_) return true;
    SetToVisible(true);
    if (isLoaded_) NetworkBanner().Show(ADUnitId());
    return true;
}

void ApplovinMaxBannerAds::Hide(BannerPosition) {
    SetToVisible(false);
    if (isLoaded_) NetworkBanner().Hide(ADUnitId());
}

void ApplovinMaxBannerAds::DestroyBanner() {
    // The network is called only for a loaded banner, so isLoaded_ may be cleared only after this
    // test.
    if (isLoaded_) NetworkBanner().DestroyBanner(ADUnitId());
    SetToVisible(false);
    isLoaded_ = false;
}

void ApplovinMaxBannerAds::SetToVisible(bool isVisible) {
    // The signal reports the wish, not the display: it can say true before anything is loaded, and
    // repeating the same wish sends nothing.
    if (std::exchange(isSetToVisible_, isVisible) != isVisible) OnSetToVisibleChangeSignal().Dispatch(isVisible);
}

} // namespace Qorv
