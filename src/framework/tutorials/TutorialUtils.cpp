/*
 * Lays one UI object over another whose canvas may have a different scale. The template's position
 * and size are first expressed in the units of its own root canvas, then read as units of the
 * object's root canvas and turned into a world position and a local size. The overloads for
 * components end in the one for objects. Nothing is remembered, so a template that moves later has
 * to be matched again.
 */
#include "framework/tutorials/TutorialUtils.h"

#include "engine/canvas/Canvas.h"
#include "engine/rendering/Camera.h"
#include "framework/utils/extensions/VectorExtensionMethods.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv::TutorialUtils {
namespace {

Ref<SceneObject> ObjectOf(const Ref<Component>& component) {
    // A null component becomes a null object, which MatchPosition then logs.
    return component ? &component->GetObject() : nullptr;
}

} // namespace

void MatchPosition(const Ref<SceneObject>& object, const Ref<SceneObject>& tembrel) {
    if (!object) return Debug::LogError("obj may not be null");
    if (!tembrel) return Debug::LogError("template may not be null");

    // Both objects need a RectTransform and a canvas above them.
    const Ref<RectTransform> placed = object->GetComponent<RectTransform>();
    const Ref<RectTransform> model = tembrel->GetComponent<RectTransform>();
    const Ref<Canvas> ownCanvas = RootCanvasOf(*object), modelCanvas = RootCanvasOf(*tembrel);
    const Vector3 position = modelCanvas->GetTransform().InverseTransformPoint(model->Position());
    const Vector3 size = SizeOnCanvas(*model, *modelCanvas);

    placed->Pivot(model->Pivot());
    placed->Position(ownCanvas->GetTransform().TransformPoint(position));
    // InverseTransformVector divides by the canvas's scale too, so that is multiplied back in.
    // With a size of 200, a canvas scale of 0.5 and a parent scale of 2, it gives 200 / 1 * 0.5 =
    // 100.
    placed->Size(Scale(placed->InverseTransformVector(size), ownCanvas->GetTransform().LocalScale()).XY());
}

void MatchPosition(const Ref<Component>& object, const Ref<SceneObject>& tembrel) {
    MatchPosition(ObjectOf(object), tembrel);
}

void MatchPosition(const Ref<Component>& object, const Ref<Component>& tembrel) {
    MatchPosition(ObjectOf(object), ObjectOf(tembrel));
}

void MatchPosition(const Ref<SceneObject>& object, const Ref<Component>& tembrel) {
    MatchPosition(object, ObjectOf(tembrel));
}

Vector3 NonCanvasWorldToCanvasLocal(Vector3 worldPosition, const Canvas& canvas) {
    const Vector3 inView = Camera::Main()->WorldToViewportPoint(worldPosition);
    const Vector2 size = canvas.GetComponent<RectTransform>()->Size();
    // The viewport's middle is 0.5, so a point at 0.75 on a canvas 800 wide lands at 0.25 * 800 =
    // 200.
    return {(inView.x - 0.5f) * size.x, (inView.y - 0.5f) * size.y};
}

Ref<Canvas> RootCanvasOf(const SceneObject& object) {
    const auto canvas = object.GetComponentInParent<Canvas>(Search::IncludeInactive);
    return canvas ? &canvas->RootCanvas() : nullptr;
}

Vector3 SizeOnCanvas(const RectTransform& rect, const Canvas& rootCanvas) {
    return VectorExtensionMethods::DivideElementWise(rect.TransformVector(rect.Size()),
                                                     rootCanvas.GetTransform().LocalScale());
}

} // namespace Qorv::TutorialUtils
