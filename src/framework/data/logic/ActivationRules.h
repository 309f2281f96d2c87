#pragma once
// The rules by which conditions and requirements turn what they see into a verdict.

#include "engine/Engine.h"
#include "framework/data/values/ValueComparison.h"

namespace Qorv {

enum class BoolActivationRule { IsTrue, IsFalse };
enum class ComparisonActivationRule { GreaterOrEqualsTo, GreaterThan, EqualsTo, LessOrEqualsTo, LessThan, NotEqualsTo };
enum class ListConditionMatchType { All, Any };

// Below 0 if the first value is the lesser.
template <class T> using Comparer = Callback<int(const T&, const T&)>;

inline bool Satisfies(BoolActivationRule rule, bool value) {
    return value == (rule == BoolActivationRule::IsTrue);
}

// All three throw an ArgumentOutOfRangeException for a number that is no rule.
namespace ComparisonActivationRuleExtension {

bool AcceptsOrder(ComparisonActivationRule rule, int order);
std::string ToOperatorString(ComparisonActivationRule rule);

template <class T>
bool CompareValues(ComparisonActivationRule rule, const T& value, const T& activationValue,
                   const Comparer<T>& comparer = nullptr) {
    return AcceptsOrder(rule, comparer ? comparer(value, activationValue) : NaturalOrder(value, activationValue));
}

} // namespace ComparisonActivationRuleExtension

// Asks the items in order until one decides. A missing item never does.
template <class T, class Test>
bool Matches(ListConditionMatchType matchType, const std::vector<T>& items, Test passes) {
    const bool isAny = matchType == ListConditionMatchType::Any;
    if (!isAny && matchType != ListConditionMatchType::All) return true;
    for (const T& item : items) {
        if constexpr (IsRef<T>)
            if (!item) continue;
        if (passes(item) == isAny) return isAny;
    }
    return !isAny;
}

} // namespace Qorv
