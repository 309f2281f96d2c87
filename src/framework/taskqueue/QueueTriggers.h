#pragma once
// A trigger starts the task queue in which it is authored, and is asked before each task whether that run may go on.

#include "framework/core/services/ILoadable.h"
#include "framework/data/logic/ICondition.h"

namespace Qorv {

class ViewIdentifier;

class AQueueTrigger : public Object {
public:
    static void Describe(TypeBuilder<AQueueTrigger>& type);

    Signal<AQueueTrigger&>& TriggeredSignal() { return triggeredSignal_; }

    virtual void RegisterListeners() = 0;
    virtual void UnregisterListeners() = 0;
    // The services that registering needs.
    virtual void PopulateDependencies(TypeSet& dependencies) const {}
    virtual bool CheckContinuation() const { return ConditionExtensions::TryEvaluate(Condition_); }

protected:
    // Fires if the condition holds.
    void TryTrigger();

private:
    Ref<ICondition> Condition_;
    Signal<AQueueTrigger&> triggeredSignal_;
};

// Fires when the view shows, and lets the run go on for as long as it is visible.
class ViewVisibilityQueueTrigger : public AQueueTrigger {
public:
    static void Describe(TypeBuilder<ViewVisibilityQueueTrigger>& type);

    void RegisterListeners() override;
    void UnregisterListeners() override;
    bool CheckContinuation() const override;

private:
    void OnViewShow() { TryTrigger(); }

    Ref<ViewIdentifier> View_;
};

} // namespace Qorv
