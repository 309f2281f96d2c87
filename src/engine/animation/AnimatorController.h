#pragma once
// The states of an Animator and the ways between them, as data. The first state is where it begins. Parameters need no
// list of their own: there is one for every name that a condition mentions.

#include <string>
#include <vector>

#include "engine/animation/AnimationClip.h"

namespace Engine {

class Animator;

// Code that runs when an animator enters or leaves a state. One hook serves all animators of its controller.
class StateHook : public Object {
public:
    static void Describe(TypeBuilder<StateHook>& type) {}

    virtual void OnEnter(Animator& animator) {}
    virtual void OnExit(Animator& animator) {}
};

struct AnimatorState {
    static void Describe(TypeBuilder<AnimatorState>& type);

    std::string name;
    Ref<AnimationClip> clip; // None: the rest pose, for no time.
    float speed = 1;
    std::vector<Ref<StateHook>> hooks;
};

// Written "Open" (a bool that is true, or a trigger that is set), "!Open", or "Variant == 2", also with !=, < and >.
struct AnimatorCondition {
    enum class Comparison { Equal, Unequal, Less, Greater };

    static void Describe(TypeBuilder<AnimatorCondition>& type);
    static AnimatorCondition Parse(std::string_view text);
    std::string ToString() const;

    bool HoldsFor(int value) const;

    std::string parameter;
    Comparison comparison = Comparison::Unequal;
    int operand = 0;
};

struct AnimatorTransition {
    static void Describe(TypeBuilder<AnimatorTransition>& type);

    std::vector<std::string> from; // Empty: from every state.
    std::string to;
    std::vector<AnimatorCondition> when;
    float after = 0; // The share of the clip that must have played.
    float fade = 0;  // Seconds.
};

class AnimatorController : public DataAsset {
public:
    static void Describe(TypeBuilder<AnimatorController>& type);

    const AnimatorState* FindState(std::string_view name) const;
    bool HasParameter(std::string_view name) const;

    std::vector<AnimatorState> states;
    std::vector<AnimatorTransition> transitions;

private:
    void CheckStateNames();
};

} // namespace Engine
