/*
 * Turns the current place of a canvas element into a fixed screen point by way of the camera of
 * its canvas.
 */
#include "framework/rewards/claiming/VisualSourcePosition.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "framework/utils/extensions/TransformExtensions.h"

namespace Qorv {

void VisualSourcePosition::Describe(TypeBuilder<VisualSourcePosition>& type) {
    type.Field("SourceTransform", &VisualSourcePosition::SourceTransform_);
    type.Field("SourceScreenPosition", &VisualSourcePosition::SourceScreenPosition_);
}

VisualSourcePosition VisualSourcePosition::FromTransformScreenPosition(const Ref<Transform>& transform) {
    const auto rect = transform.As<RectTransform>();
    Ref<Camera> camera;
    // Without a rect or a camera the result has neither object nor point, so IsValid is false.
    if (!rect || !TransformExtensions::TryGetCanvasCamera(rect, camera)) return {};
    return camera->WorldToScreenPoint(rect->Position());
}

} // namespace Qorv
