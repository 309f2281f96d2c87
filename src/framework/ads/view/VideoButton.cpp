/*
 * Runs one rewarded video attempt per tap and turns the signals of the ads service into the
 * button's own. OnClick subscribes and asks for the video, OnRewardedVideoCompleted records the
 * reward, and EndAttempt schedules DispatchClosed, which tells listeners how it ended. The
 * service's signals carry a location ID, which is compared with UniqueLocationID_ before the
 * button reacts. playingLocationID_ marks a running attempt, and videoInstanceWatched_ carries the
 * reward over to the close.
 */
#include "framework/ads/view/VideoButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/ads/IAds.h"
#include "framework/core/game/AGame.h"
#include "framework/utils/extensions/QuindleExtensions.h"
#include "framework/utils/extensions/TransformExtensions.h"

namespace Qorv {

REGISTER_TYPE(VideoButton);

void VideoButton::Describe(TypeBuilder<VideoButton>& type) {
    type.Base<VideoDisplay>();
    type.Field("Button", &VideoButton::Button_);
    type.Field("UniqueLocationID", &VideoButton::UniqueLocationID_);
    type.Field("OnCloseDispatchDelay", &VideoButton::OnCloseDispatchDelay_);
    type.Method<&VideoButton::ShowAd>("ShowAd");
    type.Method<&VideoButton::InvokeAdWatch>("InvokeAdWatch");
}

void VideoButton::OnCreate() {
    VideoDisplay::OnCreate();
    // A button without a location gets one from its path in the hierarchy, so moving or renaming
    // it changes the ID. The hash is cast to int and may be negative, as in "undefined_-42".
    if (UniqueLocationID_.empty()) {
        const std::size_t hash = std::hash<std::string>()(TransformExtensions::GetPath(Ref(this)));
        UniqueLocationID_ = Format("undefined_{0}", static_cast<int>(hash));
    }
    if (!Button_) Button_ = GetComponent<Button>();
    if (Button_) Button_->OnClick().Add(Bind<&VideoButton::OnClick>(this));
}

void VideoButton::OnDestroy() {
    VideoDisplay::OnDestroy();
    StopListening();
    if (Button_) Button_->OnClick().Remove(Bind<&VideoButton::OnClick>(this));
}

void VideoButton::OnClick() {
    const auto ads = AGame::Service<IAds>();
    if (!ads) return OnFailedToStartVideo();
    // A second tap would fail, and take the listeners of the first along with its reward.
    if (playingLocationID_ == UniqueLocationID_) return;
    // Told later, the close of the attempt before would pass for this one's.
    if (closingDispatch_.IsRunning()) DispatchClosed();
    // The listeners and playingLocationID_ are in place before the video is requested, so that a
    // signal sent from within that call isn't lost. If the request is refused,
    // OnFailedToStartVideo takes both back.
    ads->OnRewardedVideoVisibleChangeSignal().AddListener(Bind<&VideoButton::OnRewardedVideoVisibleChange>(this));
    ads->OnRewardedVideoCompletedSignal().AddListener(Bind<&VideoButton::OnRewardedVideoCompleted>(this));
    ads->OnRewardedVideoFailedToDisplaySignal().AddListener(Bind<&VideoButton::EndAttempt>(this));
    playingLocationID_ = UniqueLocationID_;
    if (ads->ShowRewardedVideoIfReady(UniqueLocationID_))
        OnVideoStarted();
    else
        OnFailedToStartVideo();
}

void VideoButton::OnVideoStarted() {
    // Forgets the reward of the video before, which DispatchClosed would otherwise report for this
    // one.
    videoInstanceWatched_ = false;
    videoStarted_.Dispatch();
    UpdateState(false);
}

void VideoButton::OnFailedToStartVideo() {
    // Without this, the check in OnClick would ignore the next tap on the same location.
    playingLocationID_.reset();
    StopListening();
    videoNotAvailable_.Dispatch();
    UpdateState();
}

void VideoButton::OnRewardedVideoCompleted(const std::string& uniqueVideoID, const Ref<IAdInfo>&) {
    if (uniqueVideoID != UniqueLocationID_) return;
    // Removed before the reward is told, so that one attempt is rewarded once even if the signal
    // comes again.
    AGame::Service<IAds>()->OnRewardedVideoCompletedSignal().RemoveListener(
        Bind<&VideoButton::OnRewardedVideoCompleted>(this));
    OnVideoWatched();
}

void VideoButton::OnVideoWatched() {
    videoInstanceWatched_ = true;
    videoWatched_.Dispatch();
    // OnVideoStarted had set the display to not ready, so the service is asked again here.
    UpdateState();
}

void VideoButton::OnRewardedVideoVisibleChange(const std::string& uniqueVideoID, const Ref<IAdInfo>& adInfo,
                                               bool isVisible) {
    if (!isVisible) EndAttempt(uniqueVideoID, adInfo);
}

// A video that fails to display may report a close as well, or nothing more.
void VideoButton::EndAttempt(const std::string& uniqueVideoID, const Ref<IAdInfo>&) {
    // The button may have got another location while the video was running.
    if (uniqueVideoID == playingLocationID_) playingLocationID_.reset();
    if (uniqueVideoID != UniqueLocationID_) return;
    // The listener for the reward stays, because the reward may still come during the delay. The
    // other two go, so a failure followed by a close ends the attempt once.
    StopListeningForTheEnd(*AGame::Service<IAds>());
    if (OnCloseDispatchDelay_ <= 0 || !GetObject().ActiveInHierarchy()) return DispatchClosed();
    // With a delay of 0.5, a reward that comes 0.3 seconds after the close still sets
    // videoInstanceWatched_ in time, and the listeners get Closed(true) without Canceled.
    closingDispatch_ = QuindleExtensions::InvokeAfterTimeRealtime(this, Bind<&VideoButton::DispatchClosed>(this),
                                                                  OnCloseDispatchDelay_);
}

void VideoButton::DispatchClosed() {
    // OnClick may call this ahead of time, and the waiting call would then send the close twice.
    closingDispatch_.Stop();
    if (!videoInstanceWatched_) videoCanceled_.Dispatch();
    videoClosed_.Dispatch(videoInstanceWatched_);
}

void VideoButton::StopListening() {
    const auto ads = AGame::Service<IAds>();
    if (!ads) return;
    StopListeningForTheEnd(*ads);
    ads->OnRewardedVideoCompletedSignal().RemoveListener(Bind<&VideoButton::OnRewardedVideoCompleted>(this));
}

void VideoButton::StopListeningForTheEnd(IAds& ads) {
    ads.OnRewardedVideoVisibleChangeSignal().RemoveListener(Bind<&VideoButton::OnRewardedVideoVisibleChange>(this));
    ads.OnRewardedVideoFailedToDisplaySignal().RemoveListener(Bind<&VideoButton::EndAttempt>(this));
}

} // namespace Qorv
