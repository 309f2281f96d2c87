#include "game/common/windows/WindowSequenceAction.h"

#include "framework/view/windows/WindowManager.h"

namespace Entities {
namespace {

// This is no method, because its routine would hold the action, which holds the routine. The sequence steps it by hand,
// so it can't await the task that opens a window elsewhere.
Routine ShowWindow(Ref<WindowDefinition> definition, Any context) {
    const TaskSource<> closed;
    const Ref<WindowDetail> window = AGame::Service<WindowManager>()->OpenWindowOnRoot(
        definition, context, [closed](const Ref<WindowReturnData>&) { closed.TrySetResult(); });
    // A window that can't be loaded never closes, and must not hold up the queue.
    while (!closed.IsDone() && window && window->IsInUse())
        co_await Wait::NextFrame();
}

} // namespace

Routine WindowSequenceAction::CoroutineMethod() {
    return ShowWindow(windowDefinition_, context_);
}

} // namespace Entities
