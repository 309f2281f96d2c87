#pragma once
// A queued task that asks the store for the purchases which the player hasn't been given yet. It doesn't wait for them.

#include "framework/taskqueue/AQueueableTask.h"

namespace Entities {

class TryToApplyPurchasesTask : public AQueueableTask {
public:
    Task<> Execute(CancellationToken token) override;
};

} // namespace Entities
