/*
 * Supplies the general conditions that authors can place in assets: lists of other conditions, a
 * constant, platform checks, a game version, shared assets and variables. The bool, comparing and
 * compound classes hand over only their input, and the base classes apply the authored rule or
 * match type to it. The classes here store no verdict, just what they need to reach one.
 */
#pragma once
// The conditions that belong to no feature.

#include "framework/core/versions/Version.h"
#include "framework/data/logic/ACondition.h"
#include "framework/data/variables/AVariable.h"

namespace Qorv {

class CompoundCondition : public ACompoundCondition<Ref<ICondition>> {
public:
    static void Describe(TypeBuilder<CompoundCondition>& type);

protected:
    const std::vector<Ref<ICondition>>& EvaluationCollection() const override { return Conditions_; }
    // Dereferences the entry unchecked, so null entries must be passed over before this is called.
    bool EvaluationMethod(const Ref<ICondition>& condition) const override { return condition->Evaluate(); }

private:
    std::vector<Ref<ICondition>> Conditions_;
};

// Its rule alone decides.
class ConstantBooleanCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<ConstantBooleanCondition>& type);

protected:
    // With the value fixed at true, the default rule makes the condition hold and IsFalse makes it
    // fail.
    bool GetValue() const override { return true; }
};

class IsAndroidCondition : public ABoolCondition {
protected:
    bool GetValue() const override;
};

class IsIOSCondition : public ABoolCondition {
protected:
    bool GetValue() const override;
};

class GameVersionCondition : public AComparingCondition<Version> {
public:
    static void Describe(TypeBuilder<GameVersionCondition>& type);

protected:
    Version ActivationValue() const override { return Version_; }
    bool TryGetValue(Version& value) const override;

private:
    Version Version_;
};

// A condition in an asset of its own, for many SharedConditions to refer to.
class SharedConditionOstrel : public DataAsset {
public:
    static void Describe(TypeBuilder<SharedConditionOstrel>& type);

    const Ref<ICondition>& Condition() const { return Condition_; }

private:
    Ref<ICondition> Condition_;
};

class SharedCondition : public Object, public virtual ICondition {
public:
    static void Describe(TypeBuilder<SharedCondition>& type);

    bool Evaluate() const override;

private:
    Ref<SharedConditionOstrel> Condition_;
};

template <class T> class AVariableCondition : public AComparingCondition<T> {
public:
    static void Describe(TypeBuilder<AVariableCondition>& type) {
        type.template Base<AComparingCondition<T>>();
        type.Field("Variable", &AVariableCondition::Variable_);
        type.Field("ActivationValue", &AVariableCondition::ActivationValue_);
    }

protected:
    T ActivationValue() const override { return ActivationValue_; }
    bool TryGetValue(T& value) const override {
        // A missing variable yields T{} and the result false, which says that there is nothing to
        // compare. So ActivationValue 5 with NotEqualsTo fails without a variable, although 0
        // differs from 5.
        value = Variable_ ? Variable_->GetValue() : T{};
        return static_cast<bool>(Variable_);
    }

private:
    Ref<AVariable<T>> Variable_;
    // The braces make this 0 or false when an asset leaves the field out.
    T ActivationValue_{};
};

class BoolVariableCondition : public AVariableCondition<bool> {};
class IntVariableCondition : public AVariableCondition<int> {};

} // namespace Qorv
