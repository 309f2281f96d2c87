/*
 * Runs a state machine over a controller's data and plays the clip of the current state.
 * Parameters are only stored when they are set; each step follows the transitions they open and
 * then moves the clip on once. state_ points into the controller's own list of states, and null
 * means not begun, so whatever replaces the controller must also clear it. Entering a state starts
 * its clip before the hooks run, because a hook may set parameters or start another state.
 */
#include "engine/animation/Animator.h"

#include <algorithm>
#include <limits>

#include "engine/base/Logger.h"
#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(Animator);

namespace {

constexpr unsigned NoTrigger = std::numeric_limits<unsigned>::max();
// Enough for all triggers of one frame, and an end to transitions that lead in a circle.
constexpr int MaxTransitionsAFrame = 8;

} // namespace

void Animator::Describe(TypeBuilder<Animator>& type) {
    type.Base<ClipDriver>();
    type.Field("controller", &Animator::controller_);
}

void Animator::Controller(Ref<AnimatorController> controller) {
    if (controller == controller_) return;
    controller_ = std::move(controller);
    Rebind();
}

// No OnExit hook runs here; the next step enters the first state afresh.
void Animator::Rebind() {
    Forget();
    ReleaseParts();
}

void Animator::SetTrigger(std::string_view name) {
    Parameter& trigger = ParameterNamed(name);
    trigger.value = 1;
    // Setting a trigger that is still set gives it a new number and so moves it behind the others:
    // after Attack, Idle, Attack the numbers are Idle 2 and Attack 3.
    trigger.triggerNumber = ++triggerCount_;
}

void Animator::SetInteger(std::string_view name, int value) {
    Parameter& parameter = ParameterNamed(name);
    parameter.value = value;
    // This is also what unsets a trigger, as ResetTrigger arrives here with the value 0.
    parameter.triggerNumber = 0;
}

int Animator::GetInteger(std::string_view name) const {
    const Parameter* parameter = FindParameter(name);
    return parameter ? parameter->value : 0;
}

void Animator::CrossFade(std::string_view state, float seconds) {
    if (const AnimatorState* found = controller_ ? controller_->FindState(state) : nullptr)
        Enter(*found, seconds);
    else
        Logger::Warning("The animator has no state '" + std::string(state) + "'.", this);
}

// Disabling only the component keeps state, time and parameters.
void Animator::OnDisable() {
    if (!GetObject().ActiveInHierarchy()) Forget();
}

void Animator::Advance(float seconds) {
    if (!controller_ || controller_->states.empty()) return;
    if (!state_) Enter(controller_->states.front(), 0);
    FollowTransitions();
    Run(seconds);
}

void Animator::FollowTransitions() {
    // A hook may rebind the animator, which clears state_, and NextTransition needs a state.
    for (int count = 0; count < MaxTransitionsAFrame && state_; ++count) {
        const AnimatorTransition* transition = NextTransition();
        if (!transition) return;
        Follow(*transition);
    }
}

const AnimatorTransition* Animator::NextTransition() const {
    const AnimatorTransition* next = nullptr;
    // A transition without a set trigger loses to one that has a trigger, and the strict
    // comparison leaves a tie to the one listed first.
    for (const AnimatorTransition& transition : controller_->transitions)
        if (IsOpen(transition) && (!next || OldestTriggerOf(transition) < OldestTriggerOf(*next))) next = &transition;
    return next;
}

bool Animator::IsOpen(const AnimatorTransition& transition) const {
    if (transition.after > 0 && NormalizedTime() < transition.after) return false;
    for (const AnimatorCondition& condition : transition.when)
        if (!condition.HoldsFor(GetInteger(condition.parameter))) return false;
    if (!transition.from.empty()) return std::ranges::find(transition.from, state_->name) != transition.from.end();

    // A condition that stays true would otherwise begin its state again in every frame.
    return transition.to != state_->name || OldestTriggerOf(transition) != NoTrigger;
}

unsigned Animator::OldestTriggerOf(const AnimatorTransition& transition) const {
    unsigned oldest = NoTrigger;
    for (const AnimatorCondition& condition : transition.when) {
        const Parameter* parameter = FindParameter(condition.parameter);
        if (parameter && parameter->triggerNumber != 0) oldest = std::min(oldest, parameter->triggerNumber);
    }
    return oldest;
}

void Animator::Follow(const AnimatorTransition& transition) {
    // Triggers are used up before the state is entered, so that one set again by a hook there
    // survives. Bools have the number 0 and stay.
    for (const AnimatorCondition& condition : transition.when)
        if (ParameterNamed(condition.parameter).triggerNumber != 0) ResetTrigger(condition.parameter);
    CrossFade(transition.to, transition.fade);
}

void Animator::Enter(const AnimatorState& state, float fadeSeconds) {
    // A hook may give the animator another controller; this keeps the states used below alive
    // until the loops end.
    const Ref<AnimatorController> ownerOfTheStates = controller_;
    const AnimatorState* left = std::exchange(state_, &state);
    Begin({state.clip, state.speed, state.clip && state.clip->loops, fadeSeconds});
    if (left)
        for (const Ref<StateHook>& hook : left->hooks)
            hook->OnExit(*this);
    for (const Ref<StateHook>& hook : state.hooks)
        hook->OnEnter(*this);
}

void Animator::Forget() {
    state_ = nullptr;
    parameters_.clear();
}

const Animator::Parameter* Animator::FindParameter(std::string_view name) const {
    const auto found = std::ranges::find(parameters_, name, &Parameter::name);
    return found != parameters_.end() ? &*found : nullptr;
}

// Adding a parameter can move the others, so the reference holds only until the next one is added
// or Forget runs.
Animator::Parameter& Animator::ParameterNamed(std::string_view name) {
    const auto found = std::ranges::find(parameters_, name, &Parameter::name);
    return found != parameters_.end() ? *found : parameters_.emplace_back(Parameter{std::string(name)});
}

} // namespace Engine
