#pragma once
// The bases from which features derive their conditions. A subclass says what it sees; the authored rule judges it.

#include "framework/data/logic/ActivationRules.h"
#include "framework/data/logic/ICondition.h"

namespace Qorv {

class ABoolCondition : public Object, public virtual ICondition {
public:
    static void Describe(TypeBuilder<ABoolCondition>& type);

    bool Evaluate() const override { return Satisfies(ActivationRule_, GetValue()); }

protected:
    virtual bool GetValue() const = 0;

    BoolActivationRule ActivationRule_ = BoolActivationRule::IsTrue;
};

// Asks all or any of its items. T is the type of an item as the list holds it: a Ref, a text.
template <class T> class ACompoundCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<ACompoundCondition>& type) {
        type.template Base<ABoolCondition>();
        type.Field("MatchType", &ACompoundCondition::MatchType_).Saved("Op").SavedWas("operator");
    }

protected:
    bool GetValue() const override {
        return Matches(MatchType_, EvaluationCollection(), [&](const T& item) { return EvaluationMethod(item); });
    }
    virtual const std::vector<T>& EvaluationCollection() const = 0;
    virtual bool EvaluationMethod(const T& item) const = 0;

    ListConditionMatchType MatchType_ = ListConditionMatchType::All;
};

// False under every rule while its value can't be had.
template <class T> class AComparingCondition : public Object, public virtual ICondition {
public:
    static void Describe(TypeBuilder<AComparingCondition>& type) {
        type.template Implements<ICondition>();
        type.Field("ActivationRule", &AComparingCondition::ActivationRule_)
            .Saved("activationRule")
            .SavedWas("_ActivationRule");
    }

    bool Evaluate() const override {
        T value{};
        return TryGetValue(value) && ComparisonActivationRuleExtension::CompareValues(
                                         ActivationRule_, value, ActivationValue(), CustomComparer());
    }

protected:
    virtual T ActivationValue() const = 0;
    virtual Comparer<T> CustomComparer() const { return nullptr; }
    virtual bool TryGetValue(T& value) const = 0;

    ComparisonActivationRule ActivationRule_ = ComparisonActivationRule::GreaterOrEqualsTo;
};

template <class T> class AConstComparingCondition : public AComparingCondition<T> {
public:
    static void Describe(TypeBuilder<AConstComparingCondition>& type) {
        type.template Base<AComparingCondition<T>>();
        type.Field("ActivationVal", &AConstComparingCondition::ActivationVal_).Saved("activationVal");
    }

protected:
    T ActivationValue() const override { return ActivationVal_; }

    T ActivationVal_{};
};

using AIntCondition = AConstComparingCondition<int>;
using ALongCondition = AConstComparingCondition<std::int64_t>;
using AFloatCondition = AConstComparingCondition<float>;

// A missing text equals only a missing one.
class AStringCondition : public Object, public virtual ICondition {
public:
    static void Describe(TypeBuilder<AStringCondition>& type);

    bool Evaluate() const override { return GetValue() == ActivationVal_; }

protected:
    virtual std::optional<std::string> GetValue() const = 0;

    std::optional<std::string> ActivationVal_;
};

} // namespace Qorv
