#pragma once
// Goes first in a task queue, tells that the queue has started, and ends its
// run before anything else can pop up.

#include "framework/taskqueue/AQueueableTask.h"

namespace Entities {

class DeepLinkInterruptTask : public AQueueableTask {
public:
    DeepLinkInterruptTask(int priority, TaskSource<> started)
        : AQueueableTask(priority), started_(std::move(started)) {}

    Task<> Execute(CancellationToken) override {
        started_.TrySetResult();
        throw InterruptQueueException();
    }

private:
    TaskSource<> started_;
};

} // namespace Entities
