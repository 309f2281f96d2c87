/*
 * Turns gestures into touch phases and runs frames after each, so that the game handles one before
 * the next arrives. A tap on a component or an object comes down to a screen point, then to a
 * press and a release there.
 */
#include "testing/Gestures.h"

#include "engine/canvas/Canvas.h"
#include "engine/input/Input.h"
#include "engine/rendering/Camera.h"

namespace Engine {

Vector2 ScreenPointOf(const SceneObject& object) {
    // Brings the layout up to date first, or a control that has just been added or moved could
    // give an old position.
    Canvas::UpdateAll();
    const RectTransform* rect = RectTransform::Of(object.GetTransform());
    const Vector3 point = rect ? rect->TransformPoint(rect->LocalRect().Center()) : object.GetTransform().Position();
    const Ref<Canvas> canvas = object.GetComponentInParent<Canvas>(Search::IncludeInactive);
    // Without a camera the point is taken as screen pixels already.
    const Ref<Camera> camera = canvas ? canvas->WorldCamera() : Camera::Main();
    return (camera ? camera->WorldToScreenPoint(point) : point).XY();
}

void Tap(TestWorld& world, Vector2 screenPoint) {
    Press(world, screenPoint);
    Release(world);
}

void Tap(TestWorld& world, const SceneObject& object) {
    Tap(world, ScreenPointOf(object));
}

void Tap(TestWorld& world, const Component& component) {
    Tap(world, component.GetObject());
}

void Drag(TestWorld& world, Vector2 from, Vector2 to, int frames) {
    Press(world, from);
    for (int frame = 1; frame <= frames; ++frame) {
        // Counting from 1 makes the last step land exactly on the target: with 10 frames the
        // finger goes 0.1, 0.2 and so on up to 1 of the way.
        Input::FeedTouch(TouchPhase::Moved, Lerp(from, to, static_cast<float>(frame) / frames));
        world.RunFrames();
    }
}

void Press(TestWorld& world, Vector2 screenPoint) {
    Input::FeedTouch(TouchPhase::Began, screenPoint);
    world.RunFrames();
}

void Release(TestWorld& world) {
    // Lifts the finger where it last was, so a release after a drag ends at the drag's target.
    Input::FeedTouch(TouchPhase::Ended, Input::PointerPosition());
    world.RunFrames();
}

void PressBackKey(TestWorld& world) {
    Input::FeedBackPress();
    world.RunFrames();
    Input::FeedBackRelease();
    world.RunFrames();
}

} // namespace Engine
