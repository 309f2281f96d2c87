/*
 * Offers the window manager's preloading as a loadable item that first waits for the manager, and
 * turns loaded windows into a progress fraction.
 */
#include "framework/view/windows/WindowPreloader.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(WindowPreloader);

void WindowPreloader::Describe(TypeBuilder<WindowPreloader>& type) {
    type.Implements<ILoadable>();
    type.Implements<IDependencyOwner>();
}

Task<> WindowPreloader::Load(Action<float> progress) {
    const Ref<WindowManager> manager = co_await AGame::WaitForService<WindowManager>();
    co_await manager->PreloadWindows(progress);
}

TypeSet WindowPreloader::GetDependencies() const {
    return TypeSet::Of<WindowManager>();
}

void WindowsPreloadProgressHandler::Report(const Ref<WindowDefinition>& loadedWindow) {
    // A set, so a definition reported twice counts once: with 4 in total, the second distinct one
    // reports 2 / 4 = 0.5.
    loadedWindows_.insert(loadedWindow);
    reportProgressCallback_(float(loadedWindows_.size()) / float(totalWindowCount_));
}

} // namespace Qorv
