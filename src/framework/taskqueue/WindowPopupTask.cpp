/*
 * Opens a window and turns its closing event into a result that a queue task can await.
 * WindowPopupTask::Execute calls the short OpenAndWaitForWindowResult, which fills in the
 * WaitForCloseAnimation field and leaves the work to the long one. OpenWindow is virtual, so a
 * derived task can open its window differently and keep the waiting.
 */
#include "framework/taskqueue/WindowPopupTask.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(AWindowPopupTask);
REGISTER_TYPE(WindowPopupTask);

void AWindowPopupTask::Describe(TypeBuilder<AWindowPopupTask>& type) {
    type.Base<AQueueableTask>();
    type.Field("WaitForCloseAnimation", &AWindowPopupTask::WaitForCloseAnimation_);
}

Task<Ref<WindowReturnData>> AWindowPopupTask::OpenAndWaitForWindowResult(Ref<WindowDefinition> definition,
                                                                         Any context) {
    return OpenAndWaitForWindowResult(definition, WaitForCloseAnimation_, context);
}

Task<Ref<WindowReturnData>> AWindowPopupTask::OpenAndWaitForWindowResult(Ref<WindowDefinition> definition,
                                                                         bool waitForCloseAnimation, Any context) {
    Ref<WindowDetail> window = OpenWindow(definition, context);
    // A null window has no events to listen to, and one no longer in use may have raised its last.
    if (!window || !window->IsInUse()) co_return nullptr;

    // Only the listener holds the source, and the wait doesn't hold the window, so that both go with a window that
    // never closes.
    TaskSource<Ref<WindowReturnData>> source;
    // Taken first, because the source is moved into a listener below.
    const Task<Ref<WindowReturnData>> result = source.GetTask();
    // A window that is already closing is past its OnClosing, so OnClosed has to deliver the
    // result even if the animation isn't to be waited for.
    if (waitForCloseAnimation || window->State() == WindowState::Closing)
        window->OnClosed().Add([source = std::move(source)](const auto& data) { source.TrySetResult(data); });
    else
        window->OnClosing().Add(
            [source = std::move(source)](const auto&, const auto& data) { source.TrySetResult(data); });
    // Locals of a coroutine live on while it is suspended, so this reference would last as long as
    // the wait.
    window = nullptr;
    co_return co_await result;
}

Ref<WindowDetail> AWindowPopupTask::OpenWindow(const Ref<WindowDefinition>& definition, const Any& context) {
    return AGame::Service<WindowManager>()->OpenWindowOnRoot(definition, context);
}

void WindowPopupTask::Describe(TypeBuilder<WindowPopupTask>& type) {
    type.Base<AWindowPopupTask>();
    type.Field("WindowDefinition", &WindowPopupTask::WindowDefinition_);
    type.Field("Context", &WindowPopupTask::Context_);
}

Task<> WindowPopupTask::Execute(CancellationToken token) {
    co_await OpenAndWaitForWindowResult(WindowDefinition_, Context_);
}

} // namespace Qorv
