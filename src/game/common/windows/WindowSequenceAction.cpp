#include "game/common/windows/WindowSequenceAction.h"

#include "framework/view/windows/WindowManager.h"

namespace Entities {
namespace {

// No method: its routine would keep the action that holds it alive.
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
