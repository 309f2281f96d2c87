#include "framework/links/deep/CloseAllWindowsPreparer.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {
namespace {

// A window that is dropped, as at a reboot, never reports that it has closed.
Task<> WhenGone(Ref<WindowDetail> window) {
    const Task<Ref<WindowReturnData>> closed = window->WaitForClosed();
    while (!closed.IsDone() && window->IsInUse())
        co_await Wait::NextFrame();
}

} // namespace

REGISTER_TYPE(CloseAllWindowsPreparer);

void CloseAllWindowsPreparer::Describe(TypeBuilder<CloseAllWindowsPreparer>& type) {
    type.Base<AAppStatePreparer>();
    type.Field("Immediately", &CloseAllWindowsPreparer::Immediately_);
    type.Field("WaitForCloseAnimation", &CloseAllWindowsPreparer::WaitForCloseAnimation_);
}

Task<bool> CloseAllWindowsPreparer::TryPrepareState() {
    const Ref<WindowManager> windows = AGame::Service<WindowManager>();
    if (Immediately_) {
        windows->CloseAllWindowsImmediately();
        co_return true;
    }

    // The waits begin first, since a window without an animation closes inside the call.
    std::vector<Task<>> waits;
    if (WaitForCloseAnimation_)
        for (const Ref<WindowDetail>& window : windows->OpenedWindows())
            waits.push_back(WhenGone(window));
    windows->CloseAllWindows();
    co_await WhenAll(std::move(waits));
    // An action must not run on into the game that a reboot is starting.
    co_return windows != nullptr;
}

} // namespace Qorv
