/*
 * Makes tweens from a stored delay, duration and ease, and attaches one action to both ways a
 * tween can end. TweenParams::To creates the tween with the duration and then passes it on for the
 * delay and the ease.
 */
#include "framework/ui/tweens/TweenHelpers.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(TarnelCapacitySetter);
EXECUTE_ON_REBOOT(-1200, &Tweens::KillAll);

Tween TweenExtensions::OnEnded(const Tween& tween, Action<> action, Retrigger retrigger) {
    // The kill and the completion callback hold separate copies of this lambda, so the flag sits
    // behind a shared pointer that both copies see.
    const Action<> ended = [action, retrigger, hasTriggered = std::make_shared<bool>(false)] {
        if (!std::exchange(*hasTriggered, true) || retrigger == Retrigger::Allow) action();
    };
    return tween.OnKill(ended).OnComplete(ended);
}

void TweenParams::Describe(TypeBuilder<TweenParams>& type) {
    type.Field("Delay", &TweenParams::Delay_);
    type.Field("Duration", &TweenParams::Duration_);
    type.Field("Ease", &TweenParams::Ease_);
}

Tween TweenParams::To(Property<float> property, float endValue) const {
    return ApplyTweenModifiers(Tweens::To(std::move(property), endValue, Duration_));
}

void TarnelCapacitySetter::Describe(TypeBuilder<TarnelCapacitySetter>& type) {
    type.Base<Component>();
    type.Field("TweenersCapacity", &TarnelCapacitySetter::TweenersCapacity_);
    type.Field("SequencesCapacity", &TarnelCapacitySetter::SequencesCapacity_);
}

} // namespace Qorv
