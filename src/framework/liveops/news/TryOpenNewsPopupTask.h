#pragma once
// Shows the pop-up news that the player hasn't opened yet, one after another, each in its own kind of window.

#include "framework/taskqueue/AQueueableTask.h"

namespace Qorv {

class TryOpenNewsPopupTask : public AQueueableTask {
public:
    static void Describe(TypeBuilder<TryOpenNewsPopupTask>& type);

    static constexpr const char* Location = "taskQueuePopup";

    Task<> Execute(CancellationToken token) override;

private:
    bool PopupOnlyFirst_ = false;
};

} // namespace Qorv
