/*
 * Runs one rewarded video at a time, from the request to its close. An accepted request stores the
 * location, which marks the video as pending and goes out with each signal until the close or a
 * failed show clears it. The network's answers drive the rest: opening makes the video visible,
 * and the reward or the close reports it as watched.
 */
#include "framework/ads/second/GoogleMobileRewardedVideoAds.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(GoogleMobileRewardedVideoAds);

void GoogleMobileRewardedVideoAds::Describe(TypeBuilder<GoogleMobileRewardedVideoAds>& type) {
    type.Base<ASecondNetworkFormat>();
    type.Implements<IRewardedVideoAds>();
}

// Google's public test units, for Android and iOS.
GoogleMobileRewardedVideoAds::GoogleMobileRewardedVideoAds()
    : ASecondNetworkFormat(SecondAdFormat::RewardedVideo, "ca-app-pub-3940256099942544/5224354917",
                           "ca-app-pub-3940256099942544/1712485313") {}

bool GoogleMobileRewardedVideoAds::ShowIfReady(const std::string& uniqueLocationID, const AdUnit&) {
    // The pending location turns a second request away even while IsLoaded() still holds.
    if (!IsLoaded() || watchingVideo_) {
        ReloadIfAutomatic();
        return false;
    }
    // Both fields are set before the show, so that an answer arriving during ShowHeldAd() finds
    // them ready.
    watchingVideo_ = uniqueLocationID;
    hasReportedCompletion_ = false;
    ShowHeldAd();
    return true;
}

bool GoogleMobileRewardedVideoAds::TryGetCurrentAdInfo(const AdUnit&, Ref<IAdInfo>& adInfo) const {
    adInfo = nullptr;
    if (IsLoaded()) adInfo = NewAdInfo();
    return bool(adInfo);
}

void GoogleMobileRewardedVideoAds::OnOpened() {
    EndOpening();
    shownAdInfo_ = NewAdInfo();
    SetVisible(true);
}

void GoogleMobileRewardedVideoAds::OnClosed() {
    EndOpening();
    // Has to come before the location is cleared, since nothing is reported without one.
    ReportCompletion();
    SetVisible(false);
    watchingVideo_.reset();
    OnLoadedChangeSignal().Dispatch(IsLoaded());
    ReloadIfAutomatic();
}

void GoogleMobileRewardedVideoAds::ReportCompletion() {
    // The exchange sets the flag and yields its old value, so a reward followed by the close
    // dispatches once.
    if (!watchingVideo_ || std::exchange(hasReportedCompletion_, true)) return;
    OnWatchCompletedSignal().Dispatch(Location(), shownAdInfo_);
}

void GoogleMobileRewardedVideoAds::OnShowFailed(const SecondAdError& error) {
    EndOpening();
    const auto info = NewAdInfo();
    info->Attach(error);
    // The change of visibility needs an info of this video, which it lacks if it never opened.
    if (!isVisible_) shownAdInfo_ = info;
    Debug::LogWarningFormat("[GoogleMobileRewardedVideoAds] RewVideo '{0}' On Error {1}: {2} AdInfo:\n{3}", Location(),
                            error.Code, error.Message, info->PrintInfo("\n"));
    // Location() is empty after the reset below, so both signals go out first.
    OnFailedToDisplaySignal().Dispatch(Location(), info);
    SetVisible(false);
    watchingVideo_.reset();
    ReloadIfAutomatic();
}

void GoogleMobileRewardedVideoAds::SetVisible(bool isVisible) {
    isVisible_ = isVisible;
    OnVisibleChangeSignal().Dispatch(Location(), shownAdInfo_, isVisible);
}

void GoogleMobileRewardedVideoAds::OnPaid(const SecondAdValue& value) {
    const auto info = NewAdInfo();
    info->Attach(value);
    OnRevenuePaidSignal().Dispatch(Location(), info);
}

} // namespace Qorv
