#pragma once
// A button that plays a rewarded video for its location, and tells how that went. Whoever offers something for a video
// grants it on SignalVideoWatched. Build on the template `ui/kit/video-button`.
//
//   tap -> NotAvailable
//   tap -> Started -> Watched -> Closed(true)
//   tap -> Started -> Canceled -> Closed(false)     closed early, or failed to display
//
// A network may report the reward shortly after the close, so the last two signals wait for a moment.

#include "framework/ads/view/VideoDisplay.h"

namespace Engine {
class Button;
}

namespace Qorv {

class IAdInfo;
class IAds;

class VideoButton : public VideoDisplay {
public:
    static void Describe(TypeBuilder<VideoButton>& type);

    const std::string& LocationID() const { return UniqueLocationID_; }
    void LocationID(std::string locationID) { UniqueLocationID_ = std::move(locationID); }
    // In seconds of real time.
    float OnCloseDispatchDelay() const { return OnCloseDispatchDelay_; }
    void OnCloseDispatchDelay(float seconds) { OnCloseDispatchDelay_ = seconds; }

    Signal<>& SignalVideoNotAvailable() { return videoNotAvailable_; }
    Signal<>& SignalVideoStarted() { return videoStarted_; }
    Signal<>& SignalVideoWatched() { return videoWatched_; }
    Signal<>& SignalVideoCanceled() { return videoCanceled_; }
    Signal<bool>& SignalVideoClosed() { return videoClosed_; }

    virtual void OnClick();
    virtual void OnVideoWatched();
    // The same two, for calls from asset files.
    void ShowAd() { OnClick(); }
    void InvokeAdWatch() { OnVideoWatched(); }

protected:
    void OnCreate() override;
    void OnDestroy() override;

    virtual void OnVideoStarted();
    virtual void OnFailedToStartVideo();
    virtual void OnRewardedVideoCompleted(const std::string& uniqueVideoID, const Ref<IAdInfo>& adInfo);
    virtual void OnRewardedVideoVisibleChange(const std::string& uniqueVideoID, const Ref<IAdInfo>& adInfo,
                                              bool isVisible);

private:
    void EndAttempt(const std::string& uniqueVideoID, const Ref<IAdInfo>&);
    void DispatchClosed();
    void StopListening();
    void StopListeningForTheEnd(IAds& ads);

    Ref<Button> Button_;
    std::string UniqueLocationID_;
    float OnCloseDispatchDelay_ = 0.5f;

    std::optional<std::string> playingLocationID_;
    bool videoInstanceWatched_ = false;
    RoutineHandle closingDispatch_;
    Signal<> videoNotAvailable_, videoStarted_, videoWatched_, videoCanceled_;
    Signal<bool> videoClosed_;
};

} // namespace Qorv
