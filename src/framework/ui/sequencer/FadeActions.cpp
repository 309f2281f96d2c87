/*
 * Turns elapsed time into a progress from 0 to 1 and applies it to a float or a graphic's colour.
 * Update plays the action once its delay is over, which reads the starting value, then calls Show,
 * and at 1 SetAsComplete. Complete goes straight to SetAsComplete, so that method has to set the
 * target itself.
 */
#include "framework/ui/sequencer/FadeActions.h"

#include "engine/canvas/Graphic.h"

#include <algorithm>

namespace Qorv {

void AFadeSequenceAction::Update(float parentDeltaTime) {
    const float deltaTime = GetLocalDeltaTime(parentDeltaTime);
    if (ConsumeDelay(deltaTime)) return;
    if (IsIdle()) Play();
    // With a duration of 0.5 and updates of 0.2 it goes 0.4, 0.8, then 1 rather than 1.2. A
    // duration of zero or less finishes at once and avoids the division.
    progress_ = duration_ > 0 ? std::min(1.f, progress_ + deltaTime / duration_) : 1;
    Show(progress_);
    if (progress_ >= 1) SetAsComplete();
}

bool AFadeSequenceAction::Reset(float delay, TweenEnding ending, TweenCallbacks callbacks) {
    progress_ = 0;
    return ASequenceAction::Reset(delay, ending, callbacks);
}

FloatTweenSequenceAction::FloatTweenSequenceAction(Action<float> setter, Callback<float()> getter, float targetValue,
                                                   float duration, Ease ease)
    : AFadeSequenceAction(duration), setter_(std::move(setter)), getter_(std::move(getter)), targetValue_(targetValue),
      ease_(ease) {}

void FloatTweenSequenceAction::Play() {
    AFadeSequenceAction::Play();
    // Read after OnPlay was raised, so a handler can still change where the tween starts.
    if (getter_) startingValue_ = getter_();
}

void FloatTweenSequenceAction::Show(float progress) {
    // From 2 to 6, an eased 0.5 gives 4, and an eased 1.1 is clamped and gives 6.
    setter_(startingValue_ + Math::Clamp01(EvaluateEase(ease_, progress)) * (targetValue_ - startingValue_));
}

void FloatTweenSequenceAction::SetAsComplete() {
    // Needed when Complete cuts the tween short, and for an ease that doesn't end on exactly 1. It
    // precedes OnComplete, whose handlers thus find the final value.
    setter_(targetValue_);
    AFadeSequenceAction::SetAsComplete();
}

GraphicColorSequenceAction::GraphicColorSequenceAction(Ref<Graphic> graphic, Color targetColor, float duration,
                                                       AfterFade after)
    : AFadeSequenceAction(duration), graphic_(std::move(graphic)), targetColor_(targetColor), after_(after) {}

void GraphicColorSequenceAction::Play() {
    AFadeSequenceAction::Play();
    if (graphic_) startingColor_ = graphic_->GetColor();
}

void GraphicColorSequenceAction::Show(float progress) {
    // Without a graphic the action still takes its full time and completes, so the sequence keeps
    // its timing.
    if (graphic_) graphic_->SetColor(Lerp(startingColor_, targetColor_, progress));
}

void GraphicColorSequenceAction::SetAsComplete() {
    if (graphic_) graphic_->SetColor(targetColor_);
    if (graphic_ && after_ == AfterFade::Disable) graphic_->Enabled(false);
    AFadeSequenceAction::SetAsComplete();
}

} // namespace Qorv
