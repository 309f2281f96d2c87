#pragma once
// Queue tasks that put a pause between the others.

#include "framework/taskqueue/AQueueableTask.h"

namespace Qorv {

class WaitForFramesTask : public AQueueableTask {
public:
    static void Describe(TypeBuilder<WaitForFramesTask>& type);

    Task<> Execute(CancellationToken token) override;

private:
    int Frames_ = 1;
};

class WaitForSecondsTask : public AQueueableTask {
public:
    static void Describe(TypeBuilder<WaitForSecondsTask>& type);

    Task<> Execute(CancellationToken token) override;

private:
    float Time_ = 1;
    bool IgnoreScale_ = false;
};

// If the window in front is closing, waits until it has closed. Cancelling the queue doesn't cut that short.
class WaitForWindowClosingTask : public AQueueableTask {
public:
    Task<> Execute(CancellationToken token) override;
};

} // namespace Qorv
