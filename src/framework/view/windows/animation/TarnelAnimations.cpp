/*
 * Turns authored settings into tweens that move, scale, rotate or fade an object. A tween is built
 * in the opening direction: the target is put in its start state, and a subclass supplies the way
 * to the end state. Closing uses the same tween played backwards, so the only setting of its own
 * is the reverse delay. The two free functions start or finish such a tween in the direction asked
 * for, and must be given the direction it was built with.
 */
#include "framework/view/windows/animation/TarnelAnimations.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"

namespace Qorv {

REGISTER_ENUM(ATarnelAnimation::EaseType, Curve, TarnelEase);
REGISTER_TYPE(ATarnelAnimation);
REGISTER_TYPE(ATarnelTransformAnimation);
REGISTER_TYPE(TarnelAnchoredPos3DAnimation);
REGISTER_TYPE(TarnelTranslateAnimation);
REGISTER_TYPE(TarnelScaleAnimation);
REGISTER_TYPE(TarnelRotateAnimation);
REGISTER_TYPE(ATarnelAlphaAnimation);
REGISTER_TYPE(TarnelCanvasGroupAnimation);
REGISTER_TYPE(TarnelGraphicAlphaAnimation);

void ATarnelAnimation::Describe(TypeBuilder<ATarnelAnimation>& type) {
    type.Base<DataAsset>();
    type.Field("Duration", &ATarnelAnimation::Duration_);
    type.Field("ReverseDelay", &ATarnelAnimation::ReverseDelay_);
    type.Field("TimeScaleIndependent", &ATarnelAnimation::TimeScaleIndependent_);
    type.Field("OpenEaseType", &ATarnelAnimation::OpenEaseType_);
    type.Field("OpenCurve", &ATarnelAnimation::OpenCurve_);
    type.Field("OpenEase", &ATarnelAnimation::OpenEase_);
}

Tween ATarnelAnimation::AnimateFor(PlayDirection direction, SceneObject& target, float timeScale) const {
    const Tween tween = Animate(target, timeScale);
    if (direction == PlayDirection::Forwards || ReverseDelay_ <= 0) return tween;
    // The pause is appended after the tween, so that in backwards play it comes first and holds
    // the closing back. The storyboard gets the same time setting as the tween, so that the pause
    // runs on the same clock.
    return Storyboard::Create().Append(tween).AppendInterval(ReverseDelay_).Unscaled(TimeScaleIndependent_);
}

Tween ATarnelAnimation::SetupAnimation(SceneObject& target, float timeScale) const {
    // The tweens are given only an end state, so the target has to be at the start before one is
    // made.
    SetToStartState(target);
    // Duration is a span: Min is when the motion starts, Max when it ends. With Min 0.1, Max 0.4
    // and a timeScale of 2, the tween lasts 0.6 after a delay of 0.2. A negative Min counts as 0,
    // and a Max below Min gives a length of 0.
    const float delay = std::max(Duration_.Min, 0.0f);
    const Tween tween = GetAnimationTween(target, std::max(Duration_.Max - delay, 0.0f) * timeScale);
    tween.Unscaled(TimeScaleIndependent_).Delayed(delay * timeScale);
    // Only one of the two authored easings is used; the other is ignored.
    return OpenEaseType_ == EaseType::TarnelEase ? tween.Eased(OpenEase_) : tween.Eased(OpenCurve_);
}

void PlayTowards(PlayDirection direction, const Tween& tween) {
    if (direction == PlayDirection::Forwards) return;
    // Backwards play has to begin at the end, so the tween is first completed without its
    // callbacks. Auto-kill is off meanwhile, or completing would destroy the tween before it could
    // play back.
    tween.AutoKill(false).Complete(TweenCallbacks::Skip);
    tween.PlayBackwards();
    tween.AutoKill(true);
}

void FinishTowards(PlayDirection direction, const Tween& tween) {
    if (direction == PlayDirection::Forwards) return tween.Kill(TweenEnding::Complete);
    // For closing, the final look is the tween's beginning. Killing it without the rewind would
    // leave the target partway.
    tween.Rewind();
    tween.Kill();
}

void ATarnelTransformAnimation::Describe(TypeBuilder<ATarnelTransformAnimation>& type) {
    type.Base<ATarnelAnimation>();
    type.Field("StartState", &ATarnelTransformAnimation::StartState_);
    type.Field("EndState", &ATarnelTransformAnimation::EndState_);
}

void TarnelAnchoredPos3DAnimation::SetTo(Transform& target, Vector3 state) const {
    // A target without a RectTransform is left as it is.
    if (RectTransform* rect = RectTransform::Of(target)) rect->AnchoredPosition3D(state);
}

Tween TarnelAnchoredPos3DAnimation::GetAnimationTween(SceneObject& target, float duration) const {
    return Tweens::To(Properties::AnchoredPosition3D(*target.GetComponent<RectTransform>()), EndState_, duration);
}

Tween TarnelTranslateAnimation::GetAnimationTween(SceneObject& target, float duration) const {
    // The end state is a position relative to the parent, not one in the world.
    return Tweens::MoveLocal(target.GetTransform(), EndState_, duration);
}

Tween TarnelScaleAnimation::GetAnimationTween(SceneObject& target, float duration) const {
    return Tweens::Scale(target.GetTransform(), EndState_, duration);
}

void TarnelRotateAnimation::Describe(TypeBuilder<TarnelRotateAnimation>& type) {
    type.Base<ATarnelTransformAnimation>();
    type.Field("RotateMode", &TarnelRotateAnimation::RotateMode_);
}

Tween TarnelRotateAnimation::GetAnimationTween(SceneObject& target, float duration) const {
    return Tweens::RotateLocal(target.GetTransform(), EndState_, duration, RotateMode_);
}

void ATarnelAlphaAnimation::Describe(TypeBuilder<ATarnelAlphaAnimation>& type) {
    type.Base<ATarnelAnimation>();
    type.Field("StartAlpha", &ATarnelAlphaAnimation::StartAlpha_);
    type.Field("EndAlpha", &ATarnelAlphaAnimation::EndAlpha_);
}

void ATarnelAlphaAnimation::SetToStartState(SceneObject& target) const {
    AlphaOf(target).set(StartAlpha_);
}

void ATarnelAlphaAnimation::SetToEndState(SceneObject& target) const {
    AlphaOf(target).set(EndAlpha_);
}

// Setting the states and tweening between them both go through AlphaOf, so a subclass only has to
// choose whose alpha is changed.
Tween ATarnelAlphaAnimation::GetAnimationTween(SceneObject& target, float duration) const {
    return Tweens::To(AlphaOf(target), EndAlpha_, duration);
}

Property<float> TarnelCanvasGroupAnimation::AlphaOf(SceneObject& target) const {
    return Properties::Alpha(*target.GetComponent<CanvasGroup>());
}

Property<float> TarnelGraphicAlphaAnimation::AlphaOf(SceneObject& target) const {
    return Properties::Alpha(*target.GetComponent<Graphic>());
}

} // namespace Qorv
