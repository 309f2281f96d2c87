/*
 * Adds colours, segments and a percentage text to a progress bar. The two colour components and
 * the text listen to the bar's change event and also apply its state once when they begin, since
 * the event tells only of later changes. The text compares targets to tell a new value from a step
 * of animation, and runs its own tween towards it. Segments stand apart: their count is set from
 * outside.
 */
#include "framework/ui/progress/ProgressBarDecorators.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "engine/tween/Tweens.h"
#include "framework/ui/progress/DeltaProgressBarController.h"

namespace Qorv {

REGISTER_TYPE(ProgressBarGradientColorController);
void ProgressBarGradientColorController::Describe(TypeBuilder<ProgressBarGradientColorController>& type) {
    type.Base<Component>();
    type.Field("EmptyColor", &ProgressBarGradientColorController::EmptyColor_);
    type.Field("FullColor", &ProgressBarGradientColorController::FullColor_);
}

// The bar must sit on the same object, as the result of GetComponent is used without a check.
void ProgressBarGradientColorController::OnCreate() {
    AProgressBarController& bar = *GetComponent<AProgressBarController>();
    bar.OnChangeEvent().Add(Bind<&ProgressBarGradientColorController::Recolor>(this));
    Recolor(bar);
}

// Follows the displayed value, so the colour moves along with an animation. The share is taken of
// the upper end of the range, which must not be 0.
void ProgressBarGradientColorController::Recolor(AProgressBarController& bar) {
    bar.FIllColor(GetColor(bar.DisplayedProgress() / bar.Range().y));
}

REGISTER_TYPE(DeltaProgressBarColorController);
void DeltaProgressBarColorController::Describe(TypeBuilder<DeltaProgressBarColorController>& type) {
    type.Base<Component>();
    type.Field("IncreasingColor", &DeltaProgressBarColorController::IncreasingColor_);
    type.Field("DecreasingColor", &DeltaProgressBarColorController::DecreasingColor_);
}

void DeltaProgressBarColorController::OnCreate() {
    AProgressBarController& bar = *GetComponent<DeltaProgressBarController>();
    bar.OnChangeEvent().Add(Bind<&DeltaProgressBarColorController::Recolor>(this));
    Recolor(bar);
}

// The event must arrive while the displayed value still lags behind the new one, for their
// difference gives the direction. The cast holds because OnCreate subscribes to a
// DeltaProgressBarController and no other bar.
void DeltaProgressBarColorController::Recolor(AProgressBarController& bar) {
    const bool isDecreasing = bar.Progress() < bar.DisplayedProgress();
    static_cast<DeltaProgressBarController&>(bar).DeltaFIllColor(isDecreasing ? DecreasingColor_ : IncreasingColor_);
}

REGISTER_TYPE(ProgressBarSegmentsController);
void ProgressBarSegmentsController::Describe(TypeBuilder<ProgressBarSegmentsController>& type) {
    type.Base<Component>();
    type.Field("segments", &ProgressBarSegmentsController::segments_);
    type.Field("segmentTembrel", &ProgressBarSegmentsController::segmentTembrel_);
}

// Segments listed in the template are used before new ones are made. The signed size matters: a
// count of -1 adds nothing and switches every segment off.
void ProgressBarSegmentsController::SetSegmentCount(int count) {
    while (std::ssize(segments_) < count)
        segments_.push_back(Instantiate(segmentTembrel_, &GetTransform()));
    for (int index = 0; index < std::ssize(segments_); ++index)
        if (segments_[index]) segments_[index]->SetActive(index < count);
}

REGISTER_TYPE(ProgressBarPercentageDisplay);
void ProgressBarPercentageDisplay::Describe(TypeBuilder<ProgressBarPercentageDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("ProgressBarController", &ProgressBarPercentageDisplay::ProgressBarController_);
    type.Field("ValueText", &ProgressBarPercentageDisplay::ValueText_);
}

void ProgressBarPercentageDisplay::OnShow() {
    if (!ProgressBarController_) return;
    ProgressBarController_->OnChangeEvent().Add(Bind<&ProgressBarPercentageDisplay::Follow>(this));
    ShowValue(currentTweenTarget_ = ProgressBarController_->Progress());
}

// The tween has this object as its target, so killing by target stops it before it can write to a
// hidden text.
void ProgressBarPercentageDisplay::OnHide() {
    Tweens::Kill(this);
    if (ProgressBarController_)
        ProgressBarController_->OnChangeEvent().Remove(Bind<&ProgressBarPercentageDisplay::Follow>(this));
}

void ProgressBarPercentageDisplay::Follow(AProgressBarController& bar) {
    // The steps of the bar's own animation bring no news.
    if (std::exchange(currentTweenTarget_, bar.Progress()) == bar.Progress()) return;
    // An earlier run must end first, or two tweens would write the number in turn.
    Tweens::Kill(this);
    const auto deltaBar = ProgressBarController_.As<DeltaProgressBarController>();
    if (!deltaBar || !deltaBar->Animate()) return ShowValue(bar.Progress());
    // The run starts from the number last shown, so a change in mid-run goes on from there without
    // a leap.
    const Property<float> shown{this, [this] { return lastShownValue_; }, [this](float value) { ShowValue(value); }};
    Tweens::To(shown, bar.Progress(), deltaBar->Duration()).Eased(Ease::OutCubic).Target(this);
}

void ProgressBarPercentageDisplay::ShowValue(float value) {
    lastShownValue_ = value;
    if (ValueText_) ValueText_->Content(Format("{0:0}%", value * 100));
}

} // namespace Qorv
