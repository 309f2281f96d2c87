#pragma once
// One job of a task queue, such as showing a pop-up. It is authored inside the queue or added to it by code.

#include "framework/data/logic/ICondition.h"

namespace Qorv {

// A task throws this to end its queue's run.
struct InterruptQueueException : Exception {};

class AQueueableTask : public Object {
public:
    static void Describe(TypeBuilder<AQueueableTask>& type);

    // Lower values run first.
    int Priority() const { return Priority_; }
    // Asked when its turn comes; none counts as met.
    const Ref<ICondition>& Condition() const { return Condition_; }
    int CompareTo(const Ref<AQueueableTask>& other) const;

    virtual Task<> Execute(CancellationToken token) = 0;

protected:
    explicit AQueueableTask(int priority = 0) : Priority_(priority) {}

    int Priority_;
    Ref<ICondition> Condition_;

private:
    friend class TaskQueueDefinition;

    bool onceFlag_ = false;
};

} // namespace Qorv
