/*
 * Turns a toggle's state into animation: each update kills the opposite state's animation, then
 * plays the current state's one or, when immediate, sets it to its end.
 */
#include "framework/ui/tweens/TweenToggleState.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(TweenToggleState);

void TweenToggleState::Describe(TypeBuilder<TweenToggleState>& type) {
    type.Base<AToggleableBehaviour>();
    type.Field("EnableAnimation", &TweenToggleState::EnableAnimation_);
    type.Field("DisableAnimation", &TweenToggleState::DisableAnimation_);
}

void TweenToggleState::UpdateState(bool immediate) {
    GetAnim(!State()).Kill();
    if (immediate)
        GetAnim(State()).SetToEnd();
    else
        GetAnim(State()).Play();
}

} // namespace Qorv
