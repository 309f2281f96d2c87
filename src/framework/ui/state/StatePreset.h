#pragma once
// Values that an author has stored for the objects of a view, to be applied together: a value preset sets one property
// of one kind of object, an object preset applies several of those to its target, a state lists object presets.
// ValuePresets.cpp has the kinds of value preset, and docs/framework/states.md shows how to write all this.

#include "engine/Engine.h"

namespace Qorv {

class AStateValuePreset : public Object {
public:
    static void Describe(TypeBuilder<AStateValuePreset>& type) {}

    // Does nothing to a target that is missing or of another kind.
    virtual void ApplyTo(const Ref<Object>& targetObject) const = 0;

    virtual const Type& TargetType() const = 0;
    bool IsValidFor(const Ref<Object>& targetObject) const;
    bool IsValidForType(const Type& targetType) const;
    Ref<AStateValuePreset> GetCopy() const;
};

using StateValuePresets = std::vector<Ref<AStateValuePreset>>;

// In their order; an empty entry is logged.
void ApplyValuePresets(const StateValuePresets& presets, const Ref<Object>& target);

class IStatePreset {
public:
    virtual ~IStatePreset() = default;
    virtual void Apply() const = 0;
};

class AStatePreset : public Object, public virtual IStatePreset {
public:
    static void Describe(TypeBuilder<AStatePreset>& type);
};

class ObjectStatePreset : public AStatePreset {
public:
    static void Describe(TypeBuilder<ObjectStatePreset>& type);

    explicit ObjectStatePreset(Ref<Object> target = nullptr, StateValuePresets valuePresets = {})
        : Target_(std::move(target)), ValuePresets_(std::move(valuePresets)) {}

    const Ref<Object>& Target() const { return Target_; }
    void Target(Ref<Object> target) { Target_ = std::move(target); }
    const StateValuePresets& ValuePresets() const { return ValuePresets_; }

    void Apply() const override { ApplyValuePresets(ValuePresets_, Target_); }

private:
    Ref<Object> Target_;
    StateValuePresets ValuePresets_;
};

class StatePresetField {
public:
    static void Describe(TypeBuilder<StatePresetField>& type);

    StatePresetField() = default;
    explicit StatePresetField(std::vector<Ref<ObjectStatePreset>> objectPresets)
        : ObjectPresets_(std::move(objectPresets)) {}

    const std::vector<Ref<ObjectStatePreset>>& ObjectPresets() const { return ObjectPresets_; }
    void Apply() const;

private:
    std::vector<Ref<ObjectStatePreset>> ObjectPresets_;
};

class BaseStatePreset : public AStatePreset {
public:
    static void Describe(TypeBuilder<BaseStatePreset>& type);

    const std::vector<Ref<ObjectStatePreset>>& ObjectPresets() const { return ObjectPresets_; }
    void Apply() const override;

private:
    std::vector<Ref<ObjectStatePreset>> ObjectPresets_;
};

class StatePreset : public BaseStatePreset {
public:
    static void Describe(TypeBuilder<StatePreset>& type);

    explicit StatePreset(std::string stateID = {}) : StateID_(std::move(stateID)) {}

    const std::string& StateID() const { return StateID_; }

private:
    std::string StateID_;
};

// One state that others can apply: a button's click, or another state.
class StatePresetBehaviour : public Component, public virtual IStatePreset {
public:
    static void Describe(TypeBuilder<StatePresetBehaviour>& type);

    void Apply() const override;

private:
    Ref<StatePreset> statePreset_ = New<StatePreset>();
};

// The name of a scene object or of a component's object, for log lines.
std::string NameOfTarget(const Ref<Object>& target);

} // namespace Qorv
