/*
 * Asks the temporary checks first and the authored condition last, and turns any exception into
 * the default value.
 */
#include "framework/data/logic/ConditionEvaluator.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

void ConditionEvaluator::Describe(TypeBuilder<ConditionEvaluator>& type) {
    type.Field("DefaultValue", &ConditionEvaluator::DefaultValue_);
    type.Field("Condition", &ConditionEvaluator::Condition_);
}

// A check can only veto: if all of them pass, the condition still decides. A check that throws
// also leads to the default value, which may be true.
bool ConditionEvaluator::Evaluate() const {
    try {
        // A check may unregister itself.
        for (const EvaluateCondition& check : std::vector(temporaryChecks_))
            if (check && !check()) return false;
        return Condition_ ? Condition_->Evaluate() : DefaultValue_;
    } catch (...) {
        Debug::LogError("Evaluation of condition failed, returning default value!");
        Debug::LogException(std::current_exception());
        return DefaultValue_;
    }
}

void ConditionEvaluator::UnregisterCondition(const EvaluateCondition& check) {
    const auto found = std::ranges::find(temporaryChecks_, check);
    // Removes one registration, so a check registered twice must be unregistered twice.
    if (found != temporaryChecks_.end()) temporaryChecks_.erase(found);
}

} // namespace Qorv
