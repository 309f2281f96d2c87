#pragma once
// Opens the pop-up offers that the UpsellingManager chooses, one after another.

#include "framework/taskqueue/WindowPopupTask.h"

namespace Entities {

class UpsellWindowPopupTask : public AWindowPopupTask {
public:
    Task<> Execute(CancellationToken token) override;
};

} // namespace Entities
