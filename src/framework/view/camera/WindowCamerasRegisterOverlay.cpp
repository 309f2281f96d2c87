/*
 * Supplies the window manager's main camera as the overlay; the base class does the registering.
 */
#include "framework/view/camera/WindowCamerasRegisterOverlay.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(WindowCamerasRegisterOverlay);

void WindowCamerasRegisterOverlay::Describe(TypeBuilder<WindowCamerasRegisterOverlay>& type) {
    type.Base<AOverlayCameraRegistration>();
    type.Requires<WindowManager>();
}

void WindowCamerasRegisterOverlay::SetOverlayToGlobalCamera() {
    // Takes whichever camera is active, so this may be the default one. A repeated call adds
    // nothing.
    if (const Ref<Camera> active = GlobalCamera::Current()) RegisterAsOverlayCamera(*active);
}

Ref<Camera> WindowCamerasRegisterOverlay::OverlayCamera() const {
    return GetComponent<WindowManager>()->MainCamera();
}

} // namespace Qorv
