/*
 * Carries out one configured action on an object, a toggle or an animator. Behaviour decides which
 * of the targets is used, and the others are ignored. A chosen target that is not set makes Apply
 * do nothing.
 */
#include "framework/ui/state/StateAction.h"

#include "engine/animation/Animator.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_ENUM(StateBehaviour, None, Activate, Deactivate, ToggleOn, ToggleOff, AnimateState);

void StateAction::Describe(TypeBuilder<StateAction>& type) {
    type.Field("Behaviour", &StateAction::Behaviour);
    type.Field("TargetObject", &StateAction::TargetObject);
    type.Field("TargetToggle", &StateAction::TargetToggle);
    type.Field("TargetAnimator", &StateAction::TargetAnimator);
    type.Field("AnimationState", &StateAction::AnimationState);
}

void StateAction::Apply() const {
    switch (Behaviour) {
    case StateBehaviour::None: return;
    case StateBehaviour::Activate:
    case StateBehaviour::Deactivate:
        // Two behaviours share this branch, and the comparison gives the flag: true for Activate,
        // false for Deactivate.
        if (TargetObject) TargetObject->SetActive(Behaviour == StateBehaviour::Activate);
        return;
    case StateBehaviour::ToggleOn:
    case StateBehaviour::ToggleOff:
        if (TargetToggle) TargetToggle->State(Behaviour == StateBehaviour::ToggleOn);
        return;
    case StateBehaviour::AnimateState:
        if (TargetAnimator) TargetAnimator->Play(AnimationState);
        return;
    }
    // Reached just for a value outside the enum, since each case above returns.
    throw ArgumentOutOfRangeException("Behaviour");
}

} // namespace Qorv
