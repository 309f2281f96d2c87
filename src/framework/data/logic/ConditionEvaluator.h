#pragma once
// An authored condition that code can veto for a while. It never throws: its default value stands in for a condition
// that is missing or fails.

#include "framework/data/logic/ICondition.h"

namespace Qorv {

using EvaluateCondition = Callback<bool()>;

class ConditionEvaluator {
public:
    static void Describe(TypeBuilder<ConditionEvaluator>& type);

    bool Evaluate() const;
    void RegisterCondition(const EvaluateCondition& check) { temporaryChecks_.push_back(check); }
    void UnregisterCondition(const EvaluateCondition& check);

private:
    bool DefaultValue_ = false;
    Ref<ICondition> Condition_;
    std::vector<EvaluateCondition> temporaryChecks_;
};

} // namespace Qorv
