#pragma once
// The requirements that belong to no feature.

#include "framework/data/logic/ARequirement.h"
#include "framework/data/logic/Conditions.h"

namespace Qorv {

// Signals whenever one of its children does.
class CompoundRequirement : public ACompoundRequirement<Ref<IRequirement>> {
public:
    static void Describe(TypeBuilder<CompoundRequirement>& type);

    void RegisterListeners() override;
    void UnregisterListeners() override;

protected:
    const std::vector<Ref<IRequirement>>& EvaluationCollection() const override { return Requirements_; }
    bool EvaluationMethod(const Ref<IRequirement>& requirement) const override { return requirement->Evaluate(); }

private:
    std::vector<Ref<IRequirement>> Requirements_;
};

// Its rule alone decides.
class ConstantBooleanRequirement : public ABoolRequirement {
public:
    void RegisterListeners() override {}
    void UnregisterListeners() override {}

protected:
    bool GetValue() const override { return true; }
};

// A condition knows nothing of its changes, so this and the next never signal. Without a condition it is met.
class ConditionAsRequirement : public ARequirement {
public:
    static void Describe(TypeBuilder<ConditionAsRequirement>& type);

    void RegisterListeners() override {}
    void UnregisterListeners() override {}
    using ARequirement::Evaluate;
    void Evaluate(bool& isRequirementMet, float& requirementProgress) const override;

private:
    Ref<ICondition> Condition_;
};

class CompoundConditionAsRequirement : public CompoundCondition, public virtual IRequirement {
public:
    static void Describe(TypeBuilder<CompoundConditionAsRequirement>& type);

    Ref<Signal<>> StateChangedSignal() override { return &stateChangedSignal_; }
    void RegisterListeners() override {}
    void UnregisterListeners() override {}
    using CompoundCondition::Evaluate;
    void Evaluate(bool& isRequirementMet, float& requirementProgress) const override;

private:
    Signal<> stateChangedSignal_;
};

} // namespace Qorv
