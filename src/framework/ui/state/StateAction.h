#pragma once
// One thing that an author wants done to a view at some moment: to an object, a toggle or an animator.

#include "engine/Engine.h"

namespace Engine {
class Animator;
}

namespace Qorv {

class AToggleableBehaviour;

enum class StateBehaviour { None, Activate, Deactivate, ToggleOn, ToggleOff, AnimateState };

struct StateAction {
    static void Describe(TypeBuilder<StateAction>& type);

    void Apply() const;

    StateBehaviour Behaviour = StateBehaviour::None;
    Ref<SceneObject> TargetObject;
    Ref<AToggleableBehaviour> TargetToggle;
    Ref<Animator> TargetAnimator;
    std::string AnimationState;
};

} // namespace Qorv
