#pragma once
// A queue task that runs tutorials one after another, those that may start, and lasts until each has ended. Cancelling
// the queue doesn't cut them short.

#include "framework/taskqueue/AQueueableTask.h"

namespace Qorv {

class ATutorialStepList;

class TutorialTask : public AQueueableTask {
public:
    static void Describe(TypeBuilder<TutorialTask>& type);

    Task<> Execute(CancellationToken token) override;

private:
    std::vector<Ref<ATutorialStepList>> Presets_;
};

} // namespace Qorv
