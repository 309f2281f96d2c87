#pragma once
// Shows one pop-up news item that the player hasn't opened yet. The next one waits for the next run of the queue.

#include "framework/taskqueue/WindowPopupTask.h"

namespace Entities {

class TryOpenNewsPopup : public AWindowPopupTask {
public:
    static void Describe(TypeBuilder<TryOpenNewsPopup>& type);

    static constexpr const char* Location = "NewsPopup";

    Task<> Execute(CancellationToken token) override;

private:
    Ref<WindowDefinition> WindowDefinition_;
};

} // namespace Entities
