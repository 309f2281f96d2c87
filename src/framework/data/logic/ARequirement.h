/*
 * Evaluates requirements to a verdict and a progress from 0 to 1, unless a subclass reports its
 * own. The evaluation with two results is the central one; the one that returns a bool is built on
 * it. Yes-or-no requirements pass their value through a rule, compound ones first gather that
 * value from a list, and comparing ones measure a value against a bar. Nothing here caches a
 * result, so a listener told of a change has to evaluate again.
 */
#pragma once
// The bases from which features derive their requirements. A subclass says what it sees, and between
// RegisterListeners and UnregisterListeners calls DispatchStateChanged whenever that may have changed.

#include "framework/data/logic/ActivationRules.h"
#include "framework/data/logic/IRequirement.h"

namespace Qorv {

class ARequirement : public Object, public virtual IRequirement {
public:
    static void Describe(TypeBuilder<ARequirement>& type);

    // Points at the member itself, so listeners added through it hear DispatchStateChanged.
    Ref<Signal<>> StateChangedSignal() override { return &stateChangedSignal_; }
    using IRequirement::Evaluate;
    bool Evaluate() const override;
    // Carries no verdict, and may be called even if the verdict turns out the same.
    void DispatchStateChanged() { stateChangedSignal_.Dispatch(); }

private:
    Signal<> stateChangedSignal_;
};

class ABoolRequirement : public ARequirement {
public:
    static void Describe(TypeBuilder<ABoolRequirement>& type);

    using ARequirement::Evaluate;
    void Evaluate(bool& isRequirementMet, float& requirementProgress) const override;

protected:
    virtual bool GetValue() const = 0;

    BoolActivationRule ActivationRule_ = BoolActivationRule::IsTrue;
};

// Asks all or any of its items. T is the type of an item as the list holds it.
template <class T> class ACompoundRequirement : public ABoolRequirement {
public:
    static void Describe(TypeBuilder<ACompoundRequirement>& type) {
        type.template Base<ABoolRequirement>();
        type.Field("MatchType", &ACompoundRequirement::MatchType_).Saved("Op").SavedWas("operator");
    }

protected:
    // The result still passes through the inherited rule: Any together with IsFalse is met when no
    // item passes. An empty list counts as true under All and as false under Any, and missing
    // items are skipped.
    bool GetValue() const override {
        return Matches(MatchType_, EvaluationCollection(), [&](const T& item) { return EvaluationMethod(item); });
    }
    virtual const std::vector<T>& EvaluationCollection() const = 0;
    virtual bool EvaluationMethod(const T& item) const = 0;

    ListConditionMatchType MatchType_ = ListConditionMatchType::All;
};

// Not met, and without progress, while its value can't be had.
template <class T> class AComparingRequirement : public ARequirement {
public:
    static void Describe(TypeBuilder<AComparingRequirement>& type) {
        type.template Base<ARequirement>();
        type.Field("ActivationRule", &AComparingRequirement::ActivationRule_).Saved("_ActivationRule");
    }

    using ARequirement::Evaluate;
    void Evaluate(bool& isRequirementMet, float& requirementProgress) const override {
        // Starts from a defined value, though it is compared only if TryGetValue succeeds.
        T value{};
        const bool hasValue = TryGetValue(value);
        isRequirementMet = hasValue && ComparisonActivationRuleExtension::CompareValues(
                                           ActivationRule_, value, ActivationValue(), CustomComparer());
        // The verdict must be settled first because the progress is derived from it. Without a
        // value the hook isn't asked at all.
        requirementProgress = hasValue ? GetRequirementProgress(isRequirementMet) : 0;
    }

protected:
    virtual T ActivationValue() const = 0;
    virtual Comparer<T> CustomComparer() const { return nullptr; }
    // Returning false makes the requirement unmet under every rule, NotEqualsTo included.
    virtual bool TryGetValue(T& value) const = 0;
    // Jumps from 0 to 1 by default; a subclass can override it to report steps in between.
    virtual float GetRequirementProgress(bool isMet) const { return isMet ? 1 : 0; }

    ComparisonActivationRule ActivationRule_ = ComparisonActivationRule::GreaterOrEqualsTo;
};

// Measures against a fixed authored bar. With the default rule and a bar of 5, a value of 5 is met
// and 4 isn't.
template <class T> class AConstComparingRequirement : public AComparingRequirement<T> {
public:
    static void Describe(TypeBuilder<AConstComparingRequirement>& type) {
        type.template Base<AComparingRequirement<T>>();
        type.Field("ActivationVal", &AConstComparingRequirement::ActivationVal_).Saved("_ActivationVal");
    }

protected:
    T ActivationValue() const override { return ActivationVal_; }

    T ActivationVal_{};
};

using AIntRequirement = AConstComparingRequirement<int>;

} // namespace Qorv
