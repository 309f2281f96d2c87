/*
 * Rebuilds the windows' place in this camera's stack on each late frame, by asking the window
 * manager whether any window is open.
 */
#include "framework/view/camera/ShowWindowsOverCamera.h"

#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(ShowWindowsOverCamera);

void ShowWindowsOverCamera::Describe(TypeBuilder<ShowWindowsOverCamera>& type) {
    type.Base<Component>();
    type.Requires<Camera>();
}

void ShowWindowsOverCamera::OnLateFrame() {
    const Ref<WindowManager> windows = AGame::Service<WindowManager>();
    if (!windows) return;
    std::vector<Ref<Camera>>& stack = GetComponent<Camera>()->Stack();
    // Removing it first avoids duplicates and lets the camera return at the end, above overlays
    // added since.
    std::erase(stack, windows->MainCamera());
    if (!windows->OpenedWindows().empty()) stack.push_back(windows->MainCamera());
}

} // namespace Qorv
