/*
 * Builds an overlay canvas with a raycaster and one coloured image under it, and returns the
 * canvas object. The short overload covers the whole screen by passing stretched anchors and a
 * zero size to the long one.
 */
#include "framework/ads/placeholders/MockUtils.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Raycaster.h"

namespace Qorv::MockUtils {

Ref<SceneObject> ShowBlockingOverlay(Color color) {
    // Under stretched anchors the size is an addition to the parent's, so 0 by 0 makes the image
    // exactly as large as the canvas.
    return ShowBlockingOverlay(color, AnchorPresets::StretchAll, PivotPresets::MiddleCenter, 0, 0);
}

Ref<SceneObject> ShowBlockingOverlay(Color color, AnchorPresets anchor, PivotPresets pivot, float width, float height) {
    const auto overlay = SceneObject::Create<RectTransform>("ScreenBlocker");
    overlay->AddComponent<Canvas>()->Mode(CanvasMode::Overlay);
    overlay->AddComponent<Raycaster>();
    // Only the root needs marking, as the image becomes its child.
    Scene::KeepAcrossLoads(*overlay);

    const auto image = SceneObject::Create<RectTransform>("Image");
    const auto rect = image->GetComponent<RectTransform>();
    rect->SetParent(overlay->GetComponent<RectTransform>());
    image->AddComponent<Image>()->SetColor(color);
    RectTransformExtensions::SetAnchor(*rect, anchor);
    RectTransformExtensions::SetPivot(*rect, pivot);
    rect->SizeDelta({width, height});
    return overlay;
}

} // namespace Qorv::MockUtils
