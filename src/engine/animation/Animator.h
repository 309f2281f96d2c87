#pragma once
// Plays the clips of a controller, going from state to state as its parameters say. Code sets those, and the animator
// acts on them in its step of the frame. When its object is deactivated it forgets state and parameters, so that an
// object from a pool begins anew.

#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/AnimatorController.h"
#include "engine/animation/ClipDriver.h"

namespace Engine {

class Animator : public ClipDriver {
public:
    static void Describe(TypeBuilder<Animator>& type);

    const Ref<AnimatorController>& Controller() const { return controller_; }
    void Controller(Ref<AnimatorController> controller);
    // Begins anew and looks for the parts again, after some have been replaced.
    void Rebind();

    // A trigger stays set until a transition uses it up. Of several, the one set first is used first.
    void SetTrigger(std::string_view name);
    void ResetTrigger(std::string_view name) { SetBool(name, false); }
    void SetBool(std::string_view name, bool value) { SetInteger(name, value); }
    bool GetBool(std::string_view name) const { return GetInteger(name) != 0; }
    void SetInteger(std::string_view name, int value);
    int GetInteger(std::string_view name) const;
    bool HasParameter(std::string_view name) const { return controller_ && controller_->HasParameter(name); }

    // Goes to the start of that state now, whatever the transitions say.
    void Play(std::string_view state) { CrossFade(state, 0); }
    void CrossFade(std::string_view state, float seconds);
    // Empty before its first step.
    std::string_view StateName() const { return state_ && controller_ ? state_->name : std::string_view(); }

protected:
    void OnDisable() override;

private:
    struct Parameter {
        std::string name;
        int value = 0;
        unsigned triggerNumber = 0; // 0 unless it is a trigger that is set.
    };

    void Advance(float seconds) override;
    void FollowTransitions();
    const AnimatorTransition* NextTransition() const;
    bool IsOpen(const AnimatorTransition& transition) const;
    unsigned OldestTriggerOf(const AnimatorTransition& transition) const;
    void Follow(const AnimatorTransition& transition);
    void Enter(const AnimatorState& state, float fadeSeconds);
    void Forget();
    const Parameter* FindParameter(std::string_view name) const;
    Parameter& ParameterNamed(std::string_view name);

    Ref<AnimatorController> controller_;
    const AnimatorState* state_ = nullptr;
    std::vector<Parameter> parameters_;
    unsigned triggerCount_ = 0;
};

} // namespace Engine
