/*
 * Declares the preset that pairs a target with its on and off values, and the components that
 * drive such presets. ToggleState and WidescreenToggleState each drive a list, while
 * ToggleObjectState wraps a single preset and forwards its state to it.
 */
#pragma once
// Toggles that apply one of two lists of value presets. Nothing resets a value that only the other list sets.

#include "framework/ui/responsive/AResponsiveBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/state/StatePreset.h"

namespace Qorv {

// Starts in the off state without applying it; values reach the target when State(bool) or
// UpdateState runs.
class ObjectToggleStatePreset : public Object, public virtual IToggleable {
public:
    static void Describe(TypeBuilder<ObjectToggleStatePreset>& type);

    explicit ObjectToggleStatePreset(Ref<Object> target = nullptr) : Target_(std::move(target)) {}

    const Ref<Object>& Target() const { return Target_; }
    // Leaves the new target untouched until the state is next set or UpdateState is called.
    void Target(Ref<Object> target) { Target_ = std::move(target); }
    bool State() const override { return state_; }
    void State(bool state) override;
    virtual void UpdateState();

private:
    Ref<Object> Target_;
    StateValuePresets OnStateValuePresets_, OffStateValuePresets_;
    bool state_ = false;
};

class ToggleState : public AToggleableBehaviour {
public:
    static void Describe(TypeBuilder<ToggleState>& type);

private:
    void UpdateState(bool immediate) override;

    std::vector<Ref<ObjectToggleStatePreset>> Presets_;
};

// Keeps no state of its own: reading and writing both go to the preset.
class ToggleObjectState : public Component, public virtual IToggleable {
public:
    static void Describe(TypeBuilder<ToggleObjectState>& type);

    bool State() const override { return Preset_->State(); }
    void State(bool state) override { Preset_->State(state); }

private:
    // Created with the component because both State methods dereference it without a check.
    Ref<ObjectToggleStatePreset> Preset_ = New<ObjectToggleStatePreset>();
};

// Is on while the screen is wide.
class WidescreenToggleState : public AWidescreenResponsiveBehaviour {
public:
    static void Describe(TypeBuilder<WidescreenToggleState>& type);

private:
    void OnWidescreenStateChange(bool state) override;

    std::vector<Ref<ObjectToggleStatePreset>> Presets_;
};

} // namespace Qorv
