/*
 * Runs the tweens that change a lucky wheel's speed and turns their beginnings and ends into the
 * spin signals. Initialize must come before any Play, since it gives the animations the wheel
 * through which they reach the preset. The preset holds one tween at a time, and each Play method
 * ends the previous one before it starts its own.
 */
#include "game/progression/wheel/ALuckyWheelAnimationPreset.h"

#include "engine/reflection/Describe.h"
#include "engine/tween/Tweens.h"
#include "game/progression/wheel/LuckyWheelController.h"

namespace Entities {

void ALuckyWheelAnimation::Describe(TypeBuilder<ALuckyWheelAnimation>& type) {
    type.Base<ADynamicTweenAnimationField>();
    type.Field("ResetOnAnimationStart", &ALuckyWheelAnimation::ResetOnAnimationStart_);
    type.Field("Ease", &ALuckyWheelAnimation::Ease_);
}

Tween ALuckyWheelAnimation::Play() {
    // Passing false clears the segments but keeps the wheel's state, which PlayStart has already
    // moved on to Starting.
    if (ResetOnAnimationStart_) Parent()->SetInitState(false);
    return AParentedTweenAnimationField::Play();
}

Tween ALuckyWheelAnimation::ChangeSpeed(float speed, float seconds) const {
    using Preset = ALuckyWheelAnimationPreset;
    Preset& preset = Parent()->AnimationPreset();
    Property<float> property = PropertyOf(preset, &Preset::CurrentSpeed, &Preset::CurrentSpeed);
    // The preset holds the tween. Were it the owner too, the two would keep each other alive.
    property.owner = Parent();
    // With the direction reversed, a speed of 100 becomes a target of -100.
    return Ease_.SetEase(Tweens::To(property, preset.ReverseAnimationDirection() ? -speed : speed, seconds));
}

void LuckyWheelStopAnimation::Describe(TypeBuilder<LuckyWheelStopAnimation>& type) {
    type.Base<ALuckyWheelAnimation>();
    type.Field("StopDuration", &LuckyWheelStopAnimation::StopDuration_);
    type.Field("AfterStopDuration", &LuckyWheelStopAnimation::AfterStopDuration_);
}

void LuckyWheelStopAnimation::PopulateSequenceDynamic(const Storyboard& sequence) {
    // With the default durations the speed reaches 0 after 1 second and the sequence ends after
    // 1.2, so the wheel hears of the stop only after the pause.
    sequence.Append(ChangeSpeed(0, StopDuration_)).AppendInterval(AfterStopDuration_);
}

void ALuckyWheelAnimationPreset::Describe(TypeBuilder<ALuckyWheelAnimationPreset>& type) {
    type.Field("Spinner", &ALuckyWheelAnimationPreset::Spinner_).Required();
    type.Field("ReverseAnimationDirection", &ALuckyWheelAnimationPreset::ReverseAnimationDirection_);
}

void ALuckyWheelAnimationPreset::Initialize(LuckyWheelController& controller) {
    controller_ = &controller;
    for (ALuckyWheelAnimation* animation : {RunAnimation(), StartAnimation(), StopAnimation(), EnableAnimation()})
        if (animation) animation->Initialize(controller);
}

void ALuckyWheelAnimationPreset::PlayEnable() {
    Stop();
    if (EnableAnimation()) Play(*EnableAnimation());
}

void ALuckyWheelAnimationPreset::PlayStart() {
    Stop();
    if (!StartAnimation()) return;
    spinStarting_.Dispatch();
    Play(*StartAnimation()).OnComplete(Bind<&Signal<>::Dispatch>(&spinStarted_));
}

void ALuckyWheelAnimationPreset::PlayRun() {
    Stop();
    if (RunAnimation()) Play(*RunAnimation());
}

void ALuckyWheelAnimationPreset::PlayStop() {
    Stop();
    if (!StopAnimation()) return;
    spinStopping_.Dispatch();
    // Unlike the completion used for the start, a kill also covers a stop that is cut short, so
    // the wheel is not left in Stopping.
    Play(*StopAnimation()).OnKill(Bind<&Signal<>::Dispatch>(&spinStopped_));
}

void ALuckyWheelAnimationPreset::Stop() {
    // The field is emptied before the kill, so a callback that starts another animation does not
    // have its tween cleared here. Ending with Complete takes the speed to its target instead of
    // leaving it halfway.
    std::exchange(currentAnimation_, {}).Kill(TweenEnding::Complete);
}

} // namespace Entities
