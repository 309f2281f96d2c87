#pragma once
// Beside the window manager, it keeps that one's camera stacked on the global camera.

#include "framework/view/camera/OverlayCameras.h"

namespace Qorv {

class WindowCamerasRegisterOverlay : public AOverlayCameraRegistration {
public:
    static void Describe(TypeBuilder<WindowCamerasRegisterOverlay>& type);

    void SetOverlayToGlobalCamera();

protected:
    Ref<Camera> OverlayCamera() const override;
};

} // namespace Qorv
