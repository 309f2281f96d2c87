/*
 * Hands views over to the top layer and finds the camera behind an object's canvas.
 */
#include "framework/view/windows/TopUIHelpers.h"

#include "engine/canvas/Canvas.h"
#include "engine/rendering/Camera.h"
#include "framework/view/windows/IWindowManager.h"
#include "framework/viewtree/EventBehaviour.h"

namespace Qorv::TopUIHelpers {

void HandOverViews(const Ref<Transform>& holder, IWindowManager& windows) {
    if (!holder) return;
    // The walk goes over a copy, because AddViewToTopUI moves each view to another parent and so
    // changes the holder's own list of children.
    for (const Ref<Transform>& child : holder->ChildrenCopy())
        if (const Ref<EventBehaviour> view = child->GetComponent<EventBehaviour>())
            windows.AddViewToTopUI(child, view, /*asFirstChild=*/false);
    Destroy(Ref(&holder->GetObject()));
}

Ref<Camera> ScreenSpaceCameraOf(const Transform& target) {
    const Ref<Canvas> canvas = target.GetComponentInParent<Canvas>();
    return canvas && canvas->Mode() == CanvasMode::Camera ? canvas->WorldCamera() : nullptr;
}

} // namespace Qorv::TopUIHelpers
