/*
 * Sets the animator's integer parameter to a random number on entry to the state, and raises
 * OnStateExitEvent on the way out.
 */
#include "framework/utils/motion/RandomAnimationBehaviour.h"

#include "engine/animation/Animator.h"
#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(RandomAnimationBehaviour);

void RandomAnimationBehaviour::Describe(TypeBuilder<RandomAnimationBehaviour>& type) {
    type.Base<StateHook>();
    type.Field("ParameterName", &RandomAnimationBehaviour::ParameterName);
    type.Field("AnimationsCount", &RandomAnimationBehaviour::AnimationsCount);
}

void RandomAnimationBehaviour::OnEnter(Animator& animator) {
    // The last draw isn't remembered, so the same number can come twice in a row.
    animator.SetInteger(ParameterName, Random::Range(0, AnimationsCount));
}

} // namespace Qorv
