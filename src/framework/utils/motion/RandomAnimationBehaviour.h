#pragma once
// Draws a new number for an animator's parameter each time that its state is entered, so that transitions can choose
// among the variants of an animation.

#include "engine/Engine.h"
#include "engine/animation/AnimatorController.h"

namespace Qorv {

class RandomAnimationBehaviour : public StateHook {
public:
    static void Describe(TypeBuilder<RandomAnimationBehaviour>& type);

    void OnEnter(Animator& animator) override;
    void OnExit(Animator& animator) override { OnStateExitEvent(); }

    std::string ParameterName;
    int AnimationsCount = 3;
    Action<> OnStateExitEvent;
};

} // namespace Qorv
