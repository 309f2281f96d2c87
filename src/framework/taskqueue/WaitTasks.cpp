/*
 * Each Execute suspends on one wait, and the task is over when that wait ends; the waits for
 * frames and seconds also end on the queue's token.
 */
#include "framework/taskqueue/WaitTasks.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(WaitForFramesTask);
REGISTER_TYPE(WaitForSecondsTask);
REGISTER_TYPE(WaitForWindowClosingTask);

void WaitForFramesTask::Describe(TypeBuilder<WaitForFramesTask>& type) {
    type.Base<AQueueableTask>();
    type.Field("Frames", &WaitForFramesTask::Frames_);
}

Task<> WaitForFramesTask::Execute(CancellationToken token) {
    co_await Wait::Frames(Frames_).Unless(token);
}

void WaitForSecondsTask::Describe(TypeBuilder<WaitForSecondsTask>& type) {
    type.Base<AQueueableTask>();
    type.Field("Time", &WaitForSecondsTask::Time_);
    type.Field("IgnoreScale", &WaitForSecondsTask::IgnoreScale_);
}

Task<> WaitForSecondsTask::Execute(CancellationToken token) {
    co_await (IgnoreScale_ ? Wait::RealSeconds(Time_) : Wait::Seconds(Time_)).Unless(token);
}

Task<> WaitForWindowClosingTask::Execute(CancellationToken token) {
    const Ref<WindowDetail> window = AGame::Service<WindowManager>()->GetFrontWindow();
    // Looks at the state once. With no front window, or one that isn't closing yet, the task ends
    // immediately, so the closing must have begun before this task runs.
    if (window && window->State() == WindowState::Closing) co_await window->WaitForClosed();
}

} // namespace Qorv
