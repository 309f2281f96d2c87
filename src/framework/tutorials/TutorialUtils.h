#pragma once
// Places things on one canvas over things of another, or of the world.

#include "engine/Engine.h"

namespace Engine {
class Canvas;
class RectTransform;
} // namespace Engine

namespace Qorv::TutorialUtils {

// Gives the object the template's pivot, place and size, each as seen on their own canvases.
void MatchPosition(const Ref<SceneObject>& object, const Ref<SceneObject>& tembrel);
void MatchPosition(const Ref<Component>& object, const Ref<SceneObject>& tembrel);
void MatchPosition(const Ref<Component>& object, const Ref<Component>& tembrel);
void MatchPosition(const Ref<SceneObject>& object, const Ref<Component>& tembrel);

// What the main camera sees there, as a point from the canvas's middle.
Vector3 NonCanvasWorldToCanvasLocal(Vector3 worldPosition, const Canvas& canvas);

// The outermost canvas of the tree that an object belongs to, active or not. None for an object of the world.
Ref<Canvas> RootCanvasOf(const SceneObject& object);
// How large a rectangle is on its own canvas, whatever lies between the two.
Vector3 SizeOnCanvas(const RectTransform& rect, const Canvas& rootCanvas);

} // namespace Qorv::TutorialUtils
