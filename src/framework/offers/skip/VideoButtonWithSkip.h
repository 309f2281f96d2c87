#pragma once
// A video button that lets a player with a skip token spend it instead. Build on `ui/kit/ticket-video-button`.
//
//   tap -> the bubble -> Skipped -> Watched
//
// So whoever grants on SignalVideoWatched needs nothing more; there is no Started and no Closed.

#include "framework/ads/view/VideoButton.h"
#include "framework/offers/skip/SkipitsBubbleController.h"

namespace Qorv {

class VideoButtonWithSkip : public VideoButton {
public:
    static void Describe(TypeBuilder<VideoButtonWithSkip>& type);

    Signal<>& SignalVideoSkipped() { return videoSkipped_; }
    void OnClick() override;

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnSkipStateChanged() { UpdateState(); }
    void SkipBubbleResultHandler(SkipitsBubbleController::Result result);
    void SkipVideo();

    // Its states are named after VideoWithSkipType. It is set only as the button is shown.
    Ref<AMultiStateBehaviour> SkipitState_;
    InfoBubblePlacement BubblePlacement_ = InfoBubblePlacement::TopMiddle;

    Signal<> videoSkipped_;
};

} // namespace Qorv
