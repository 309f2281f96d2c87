/*
 * Opens windows on the root and, where asked to, waits by looking at the window's detail once a
 * frame. A missing manager or definition ends the call at once with nothing opened.
 */
#include "framework/view/windows/OpenWindowAndWait.h"

#include "framework/view/windows/WindowManager.h"

namespace Qorv {

Ref<WindowDetail> TryOpenWindow(const Ref<WindowDefinition>& definition, const Any& context) {
    const Ref<WindowManager> windows = AGame::Service<WindowManager>();
    return windows && definition ? windows->OpenWindowOnRoot(definition, context) : nullptr;
}

Task<bool> OpenWindowAndWait(Ref<WindowDefinition> definition, Any context) {
    const Ref<WindowManager> windows = AGame::Service<WindowManager>();
    if (!windows || !definition) co_return false;

    const auto hasClosed = std::make_shared<bool>(false);
    const Ref<WindowDetail> window = windows->OpenWindowOnRoot(
        definition, context, [hasClosed](const Ref<WindowReturnData>&) { *hasClosed = true; });
    // IsInUse ends the wait when the load fails, since the close callback isn't called then. In a
    // normal close it turns false just before the callback runs, within the same call.
    while (!*hasClosed && windows && window->IsInUse())
        co_await Wait::NextFrame();
    co_return *hasClosed;
}

Task<bool> OpenErrorWindowAndWait(Any context) {
    const Ref<WindowManager> windows = AGame::Service<WindowManager>();
    const Ref<WindowDetail> window = windows ? windows->OpenErrorWindow(context) : nullptr;
    bool hasOpened = false;
    while (windows && window && window->IsInUse()) {
        // The result tells whether one of the polls found the window opened, not how it closed.
        hasOpened |= window->State() == WindowState::Opened;
        co_await Wait::NextFrame();
    }
    co_return hasOpened;
}

} // namespace Qorv
