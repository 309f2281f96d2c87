/*
 * Evaluates whole lists by giving Matches a match type and TryEvaluate as the check for an entry.
 */
#include "framework/data/logic/ICondition.h"

#include "framework/data/logic/ActivationRules.h"

namespace Qorv::ConditionExtensions {

bool TryEvaluateAll(const std::vector<Ref<ICondition>>& conditions) {
    return Matches(ListConditionMatchType::All, conditions, TryEvaluate);
}

bool TryEvaluateAny(const std::vector<Ref<ICondition>>& conditions) {
    return Matches(ListConditionMatchType::Any, conditions, TryEvaluate);
}

bool TryEvaluateAll(const std::optional<std::vector<Ref<ICondition>>>& conditions) {
    // The short circuit guards the dereference, and passing the vector itself selects the overload
    // above instead of calling this one again.
    return !conditions || TryEvaluateAll(*conditions);
}

bool TryEvaluateAny(const std::optional<std::vector<Ref<ICondition>>>& conditions) {
    return !conditions || TryEvaluateAny(*conditions);
}

} // namespace Qorv::ConditionExtensions
