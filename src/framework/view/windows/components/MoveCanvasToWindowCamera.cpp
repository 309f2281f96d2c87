/*
 * Gives the canvas the window manager's main camera when the component starts; the manager must
 * exist by then, and a later change of camera is not followed.
 */
#include "framework/view/windows/components/MoveCanvasToWindowCamera.h"

#include "engine/canvas/Canvas.h"
#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(MoveCanvasToWindowCamera);

void MoveCanvasToWindowCamera::Describe(TypeBuilder<MoveCanvasToWindowCamera>& type) {
    type.Base<Component>();
    type.Requires<Canvas>();
}

void MoveCanvasToWindowCamera::OnStart() {
    GetComponent<Canvas>()->WorldCamera(AGame::Service<WindowManager>()->MainCamera());
}

} // namespace Qorv
