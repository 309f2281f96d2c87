#pragma once
// A condition answers true or false when it is asked. Assets and remote data hold conditions in place, as
// {"$type": …}, wherever an author may decide whether something happens.

#include "engine/Engine.h"

namespace Qorv {

class ICondition {
public:
    virtual ~ICondition() = default;
    virtual bool Evaluate() const = 0;
};

namespace ConditionExtensions {

// A missing condition counts as met.
inline bool TryEvaluate(const Ref<ICondition>& condition) {
    return !condition || condition->Evaluate();
}

// These pass over missing entries. A list that is missing altogether is met, but of an empty one none is.
bool TryEvaluateAll(const std::vector<Ref<ICondition>>& conditions);
bool TryEvaluateAny(const std::vector<Ref<ICondition>>& conditions);
bool TryEvaluateAll(const std::optional<std::vector<Ref<ICondition>>>& conditions);
bool TryEvaluateAny(const std::optional<std::vector<Ref<ICondition>>>& conditions);

} // namespace ConditionExtensions
} // namespace Qorv
