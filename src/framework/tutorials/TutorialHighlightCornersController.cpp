/*
 * Follows the tutorial controller and frames the target of the current step. The frame starts
 * hidden at scale zero; entering a step hides it again, fits the rectangle and then the corners,
 * and starts one storyboard that grows and fades it in. Leaving a step goes back to the hidden
 * state, which also stops that storyboard.
 */
#include "framework/tutorials/TutorialHighlightCornersController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"
#include "framework/tutorials/ATutorialController.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(TutorialHighlightCornersController);

void TutorialHighlightCornersController::Describe(TypeBuilder<TutorialHighlightCornersController>& type) {
    type.Base<UiComponent>();
    type.Field("CanvasGroup", &TutorialHighlightCornersController::CanvasGroup_);
    type.Field("ArrowHighlight", &TutorialHighlightCornersController::ArrowHighlight_);
    type.Field("TutorialController", &TutorialHighlightCornersController::TutorialController_);
    type.Field("CornerTransforms", &TutorialHighlightCornersController::CornerTransforms_);
    type.Field("StandardCornerSize", &TutorialHighlightCornersController::StandardCornerSize_);
    type.Field("FadeInDuration", &TutorialHighlightCornersController::FadeInDuration_);
}

void TutorialHighlightCornersController::OnCreate() {
    ResetVisualState();
    if (!TutorialController_) return;
    TutorialController_->SignalOnStepEntered().AddListener(
        Bind<&TutorialHighlightCornersController::OnStepEntered>(this));
    TutorialController_->SignalOnWillExitStep().AddListener(
        Bind<&TutorialHighlightCornersController::OnWillExitStep>(this));
}

void TutorialHighlightCornersController::ResetVisualState() {
    // The tween goes first: still running, it would write its own scale and alpha over the values
    // set below.
    popUp_.Kill();
    GetTransform().LocalScale(Vector3::Zero());
    if (CanvasGroup_) CanvasGroup_->Alpha(0);
    if (ArrowHighlight_) ArrowHighlight_->SetState(false, /*immediate=*/false);
}

// A step that ends its list as it begins is announced only after the first of the next list.
void TutorialHighlightCornersController::OnStepEntered(const Ref<ATutorialStep>& step, int) {
    Ref<ATutorialStep> current;
    // By then the announced step is no longer the current one, and going on would wipe the corners
    // already shown for the step that is.
    if (!TutorialController_->TryGetCurrentStep(current) || current != step) return;
    ResetVisualState(); // A cancelled step leaves its corners.
    if (step->TargetHighlightType() != TargetHighlightType::RectangularCorners || !step->HighlightCorners()) return;
    const Edges padding = step->CornersPadding();
    // The offsets must be set before the corners are sized, because SizeCorners reads the size
    // that results from them.
    GetRectTransform().OffsetMin(padding.Min());
    GetRectTransform().OffsetMax(padding.Max());
    SizeCorners();

    const Storyboard popUp = Storyboard::Create();
    popUp.Append(Tweens::Scale(GetTransform(), 1, FadeInDuration_).Eased(Ease::OutBack));
    if (CanvasGroup_) popUp.Join(Tweens::Fade(*CanvasGroup_, 1, FadeInDuration_).Eased(Ease::InOutCubic));
    popUp_ = popUp.Unscaled();
    if (ArrowHighlight_) ArrowHighlight_->SetState(true, /*immediate=*/false);
}

// Small targets get small corners.
void TutorialHighlightCornersController::SizeCorners() {
    const Vector2 own = GetRectTransform().Size();
    // The smallest of the three wins: with a standard of 49, a target of 30 by 80 gets corners of
    // 30, and one of 260 by 110 gets 49.
    const float size = std::min({StandardCornerSize_, own.x, own.y});
    for (const Ref<RectTransform>& corner : CornerTransforms_)
        if (corner) corner->Size({size, size});
}

} // namespace Qorv
