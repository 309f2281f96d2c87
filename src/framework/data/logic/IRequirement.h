#pragma once
// A requirement is a condition that also reports progress, and signals when its answer may have changed. Its owner
// calls RegisterListeners, listens to the signal, evaluates at the start and at every signal, and at the end undoes
// both.

#include "framework/data/logic/ICondition.h"

namespace Qorv {

class IRequirement : public virtual ICondition {
public:
    // None for a shared requirement that has lost its definition.
    virtual Ref<Signal<>> StateChangedSignal() = 0;
    virtual void RegisterListeners() = 0;
    virtual void UnregisterListeners() = 0;

    using ICondition::Evaluate;
    // Progress runs from 0 to 1.
    virtual void Evaluate(bool& isRequirementMet, float& requirementProgress) const = 0;
};

// Registering and listening in one step, and its opposite. They accept a missing requirement and a missing signal.
// The requirement doesn't keep the listener alive, which is usually its owner.
void Watch(const Ref<IRequirement>& requirement, const Action<>& listener);
void Unwatch(const Ref<IRequirement>& requirement, const Action<>& listener);

} // namespace Qorv
