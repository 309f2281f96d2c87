/*
 * Puts the choice of a token in front of the usual video button. While shown, the button listens
 * to the service and updates its state on each change. A tap without a token goes straight to
 * VideoButton::OnClick; with one, and with Choice on offer, the bubble's answer leads to SkipVideo
 * or to the usual video. A skip ends in OnVideoWatched, as a watched video would.
 */
#include "framework/offers/skip/VideoButtonWithSkip.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/skip/SkipitsManager.h"
#include "framework/ui/state/AMultiStateBehaviour.h"

namespace Qorv {

REGISTER_TYPE(VideoButtonWithSkip);

void VideoButtonWithSkip::Describe(TypeBuilder<VideoButtonWithSkip>& type) {
    type.Base<VideoButton>();
    type.Field("SkipitState", &VideoButtonWithSkip::SkipitState_);
    type.Field("BubblePlacement", &VideoButtonWithSkip::BubblePlacement_);
}

void VideoButtonWithSkip::OnShow() {
    VideoButton::OnShow();
    const auto skipits = AGame::Service<SkipitsManager>();
    if (!skipits) return;
    skipits->OnSkipStateChangedChanged().AddListener(Bind<&VideoButtonWithSkip::OnSkipStateChanged>(this));
    if (SkipitState_) SkipitState_->ApplyState(skipits->CurrentSkipAvailable());
}

void VideoButtonWithSkip::OnHide() {
    VideoButton::OnHide();
    // The service is looked up again and may be gone by now. The Bind has to name the same method
    // and object as in OnShow to match that listener.
    if (const auto skipits = AGame::Service<SkipitsManager>())
        skipits->OnSkipStateChangedChanged().RemoveListener(Bind<&VideoButtonWithSkip::OnSkipStateChanged>(this));
}

void VideoButtonWithSkip::OnClick() {
    const auto skipits = AGame::Service<SkipitsManager>();
    if (!skipits) return;
    if (!skipits->HasEnoughCurrency()) return VideoButton::OnClick();
    if (skipits->CurrentSkipAvailable() != VideoWithSkipType::Choice) return SkipVideo();
    skipits->ShowInfoBubbleWithSkipOption(&GetTransform(), BubblePlacement_)
        ->Then(Bind<&VideoButtonWithSkip::SkipBubbleResultHandler>(this));
}

void VideoButtonWithSkip::SkipBubbleResultHandler(SkipitsBubbleController::Result result) {
    // The bubble can outlast what the button offered, and a token would then buy nothing.
    if (!IsVisible() || IsDisabled()) return;
    // Nothing matches neither line, so closing the bubble without a choice leaves the button as it
    // was.
    if (result == SkipitsBubbleController::Result::Skip) SkipVideo();
    if (result == SkipitsBubbleController::Result::Video) VideoButton::OnClick();
}

void VideoButtonWithSkip::SkipVideo() {
    const auto skipits = AGame::Service<SkipitsManager>();
    // The balance may have changed while the bubble was open. If the spending fails, neither
    // signal goes out and no reward follows.
    if (!skipits || !skipits->TryToSpendSkipit(SkipitsManager::TOKENS_PER_SKIP)) return;
    videoSkipped_.Dispatch();
    OnVideoWatched();
}

} // namespace Qorv
