/*
 * Relays the network's rewarded video callbacks as signals that carry the place that asked for the
 * video. ShowIfReady records that place, and the later callbacks read it through Location(). A
 * failed display clears it at once, while a close leaves that to a timer. Both endings then ask
 * for the next load if loading is automatic.
 */
#include "framework/ads/mediation/formats/ApplovinMaxRewardedVideoAds.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/QuindleExtensions.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ApplovinMaxRewardedVideoAds);

void ApplovinMaxRewardedVideoAds::Describe(TypeBuilder<ApplovinMaxRewardedVideoAds>& type) {
    type.Base<ASelfLoadingFormat>();
    type.Implements<IRewardedVideoAds>();
}

void ApplovinMaxRewardedVideoAds::RegisterEvents() {
    using Self = ApplovinMaxRewardedVideoAds;
    IMediatedFullScreen& format = NetworkFormat();
    loadListeners_.Add(format.OnLoaded, Bind<&Self::OnRewardedAdLoadedEvent>(this));
    loadListeners_.Add(format.OnLoadFailed, Bind<&Self::OnRewardedAdLoadFailedEvent>(this));
    showListeners_.Add(format.OnDisplayed, Bind<&Self::OnDisplayed>(this));
    showListeners_.Add(format.OnRevenuePaid, Bind<&Self::OnRewardedAdRevenuePaidEvent>(this));
    showListeners_.Add(format.OnRewardReceived, Bind<&Self::OnRewardReceived>(this));
    showListeners_.Add(format.OnHidden, Bind<&Self::OnHidden>(this));
    showListeners_.Add(format.OnDisplayFailed, Bind<&Self::OnDisplayFailed>(this));
}

void ApplovinMaxRewardedVideoAds::Load(const AdUnit&) {
    if (IsLoaded()) return;
    // Loading is refused while a video is on screen, and the request is not queued. OnHidden and
    // OnDisplayFailed call LoadIfAutomatic once the video is gone.
    if (IsVisible()) return Debug::LogWarningFormat("[{0}].Load() Video is now being shown", ClassName());
    RequestLoad();
}

void ApplovinMaxRewardedVideoAds::OnRewardedAdLoadedEvent(Unit, Ad ad) {
    KeepLoadedAd(ad);
    OnLoadSucceeded();
}

void ApplovinMaxRewardedVideoAds::OnRewardedAdLoadFailedEvent(Unit, const MediationError& error) {
    OnLoadFailed("[{0}] Video load failed, will retry in {1} seconds. Error: {2}: {3}", error);
}

bool ApplovinMaxRewardedVideoAds::ShowIfReady(const std::string& uniqueLocationID, const AdUnit&) {
    // A held location blocks the show even when a new advert is already loaded, since a late
    // reward would otherwise be reported for the wrong place.
    if (!IsLoaded() || watchingVideo_) {
        LoadIfAutomatic();
        return false;
    }
    // Set before SetVisible, whose signal carries the location.
    watchingVideo_ = uniqueLocationID;
    SetVisible(true);
    ShowRewardedVideo_Internal();
    return true;
}

void ApplovinMaxRewardedVideoAds::OnRewardedAdRevenuePaidEvent(Unit, Ad ad) {
    OnRevenuePaidSignal().Dispatch(Location(), CachedAdInfo(ad));
}

void ApplovinMaxRewardedVideoAds::OnRewardReceived(Unit, const MediatedReward&, Ad ad) {
    OnWatchCompletedSignal().Dispatch(Location(), CachedAdInfo(ad));
}

void ApplovinMaxRewardedVideoAds::OnHidden(Unit, Ad) {
    SetVisible(false);
    // With a wait of 0.25 seconds, a show asked for 0.1 seconds after the close is turned down,
    // and a reward arriving then still finds its location.
    QuindleExtensions::InvokeAfterTimeRealtime(this, Bind<&ApplovinMaxRewardedVideoAds::ForgetLocation>(this),
                                               CONFIRMATION_WAIT_TIME);
    DispatchLoadedChange();
    LoadIfAutomatic();
}

void ApplovinMaxRewardedVideoAds::OnDisplayFailed(Unit, const MediationError& error, Ad ad) {
    SetVisible(false);
    DebugLite::LogWarningFormat("[{0}] RewVideo '{1}' On Error {2}: {3} {4}", ClassName(), Location(), error.Code,
                                error.Message, DescribeLoadedAd());
    OnFailedToDisplaySignal().Dispatch(Location(), CachedAdInfo(ad));
    // The location is forgotten only after the log line and the signals, because all of them read
    // it.
    ForgetLocation();
    LoadIfAutomatic();
}

void ApplovinMaxRewardedVideoAds::SetVisible(bool isVisible) {
    if (TryChangeVisibility(isVisible)) OnVisibleChangeSignal().Dispatch(Location(), ShownAdInfo(), isVisible);
}

} // namespace Qorv
