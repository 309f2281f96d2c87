#pragma once
// A queued task that shows the message of the offer wall's network, if there is one. It doesn't wait for its end.

#include "framework/taskqueue/AQueueableTask.h"

namespace Entities {

class ShowOfferWallMessageTask : public AQueueableTask {
public:
    explicit ShowOfferWallMessageTask(int priority = 0) : AQueueableTask(priority) {}

    Task<> Execute(CancellationToken token) override;
};

} // namespace Entities
