/*
 * Hands each frame's touches and mouse state to one Pointer per finger, and answers what lies
 * under a screen point. Update serves the touches before the mouse, and the pointers come back
 * here to find hits, look up handlers, send events and change the selection. The pointers, the
 * last mouse position and the selection are shared by the whole namespace, and Reset empties them
 * together.
 */
#include "engine/events/EventSystem.h"

#include "engine/canvas/Graphic.h"
#include "engine/canvas/Raycaster.h"
#include "engine/events/Pointer.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/rendering/Camera.h"

#include <algorithm>
#include <map>

namespace Engine::EventSystem {
namespace {

// A touch whose fingerId is 0 uses the same Pointer as the mouse.
constexpr int MouseFinger = 0;

std::map<int, Pointer> pointers; // By finger.
Vector2 lastMousePosition;
Ref<SceneObject> selected;

std::vector<CanvasHit> HitGraphics(Vector2 screenPoint) {
    std::vector<CanvasHit> hits;
    Raycaster::RaycastAll(screenPoint, hits);
    return hits;
}

// Colliders that nobody listens to are left out, or a unit's range would shield the coins that lie inside it.
std::vector<Ref<Collider>> HitColliders(Vector2 screenPoint) {
    std::vector<Ref<Collider>> hits;
    const Ref<Camera> camera = Camera::Main();
    if (!camera || !camera->GetPixelRect().Contains(screenPoint)) return hits;

    // For a camera that looks along z this is how far the plane z = 0 lies from it: at z = -10 it
    // is 10.
    const float distanceToPlane = std::abs(camera->GetTransform().Position().z);
    Physics::OverlapPoint(camera->ScreenToWorldPoint({screenPoint, distanceToPlane}).XY(), hits);
    std::erase_if(hits, [&](const Ref<Collider>& hit) {
        return !camera->CullingMask().Contains(hit->GetObject().Layer()) ||
               !FindHandler<IPointerHandler>(&hit->GetObject());
    });
    // A smaller z comes first, so a collider at -1 beats one at 0, and equals keep the order in
    // which physics gave them.
    std::ranges::stable_sort(hits, {}, [](const Ref<Collider>& hit) { return hit->GetTransform().Position().z; });
    return hits;
}

// A mouse that rests costs nothing, and neither does a touch screen between touches.
void FollowMouse() {
    const Vector2 position = Input::PointerPosition();
    // Stored before the check for touches, so that a position that changed during a touch isn't
    // taken for a new move after it.
    const bool hasMoved = std::exchange(lastMousePosition, position) != position;
    if (!Input::Touches().empty()) return;
    if (Input::Wheel() != Vector2::Zero())
        pointers[MouseFinger].TurnWheel(position, Input::Wheel());
    else if (hasMoved)
        pointers[MouseFinger].Hover(position);
}

} // namespace

void RaycastAll(Vector2 screenPoint, std::vector<Ref<SceneObject>>& hits) {
    for (const CanvasHit& hit : HitGraphics(screenPoint))
        hits.emplace_back(&hit.graphic->GetObject());
    for (const Ref<Collider>& collider : HitColliders(screenPoint))
        hits.emplace_back(&collider->GetObject());
}

bool IsOverInterface(Vector2 screenPoint) {
    return !HitGraphics(screenPoint).empty();
}

Ref<SceneObject> Selected() {
    return selected;
}

void Select(const Ref<SceneObject>& object, const PointerEvent* cause) {
    if (object == selected) return;
    const Ref<SceneObject> previous = std::exchange(selected, object);
    ForEachHandler<ISelectionHandler>(previous, [&](ISelectionHandler& handler) { handler.OnDeselect(cause); });
    // A handler of OnDeselect may have called Select itself. That call has already told its own
    // object, so this one must not announce an object that is no longer selected.
    if (object != selected) return;
    ForEachHandler<ISelectionHandler>(object, [&](ISelectionHandler& handler) { handler.OnSelect(cause); });
}

void Update() {
    for (const Touch& touch : Input::Touches())
        pointers[touch.fingerId].Follow(touch);
    FollowMouse();
}

void Reset() {
    pointers.clear();
    lastMousePosition = {};
    selected = nullptr;
}

} // namespace Engine::EventSystem
