/*
 * Collects the graphics under a screen point from the enabled canvases and sorts them from the
 * viewer backwards. Each canvas that sorts itself is walked on its own, parents before children,
 * with the point converted into the space of each rectangle that has graphics or a mask. Hits are
 * appended to the caller's list, and entries that were there before are neither sorted nor
 * removed.
 */
#include "engine/canvas/Raycaster.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasNode.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Masks.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"

#include <algorithm>
#include <tuple>

namespace Engine {
namespace {

// Walks one canvas in the order in which it is drawn.
struct CanvasSearch {
    Vector2 screenPoint;
    Ref<Canvas> canvas;
    Ref<Camera> camera;
    std::vector<CanvasHit>& hits;

    void SearchTree(Transform& transform, const CanvasNode& node) {
        if (!node.isShown || !node.takesHits) return;
        const RectTransform* rect = node.hasGraphics || node.mask ? RectTransform::Of(transform) : nullptr;
        const std::optional<Vector2> point = rect ? rect->ScreenToLocal(screenPoint, camera.Get()) : std::nullopt;
        if (point) SearchGraphics(transform.GetObject(), *point);

        // Comes after the object's own graphics: a mask limits only what is below it. If the point
        // can't be converted, everything below is skipped too.
        if (node.mask && !(point && node.mask->Area().Contains(*point))) return;
        // A child canvas that sorts itself is left out here, as RaycastAll starts a walk of its
        // own for it; otherwise it would be hit twice.
        for (Transform* child : transform.Children())
            if (const CanvasNode childNode(child->GetObject()); !childNode.sortsItself) SearchTree(*child, childNode);
    }

    void SearchGraphics(const SceneObject& object, Vector2 point) {
        for (Component* component : object.Components()) {
            auto* graphic = dynamic_cast<Graphic*>(component);
            if (graphic && graphic->Enabled() && graphic->RaycastTarget() && graphic->IsHit(point)) {
                hits.push_back({graphic, canvas, camera});
                // One hit per object is enough, even if it has several graphics.
                return;
            }
        }
    }
};

// The walk of a canvas starts at its own object, so hidden or unhittable objects above it have to
// be looked for here.
bool IsReachable(const Canvas& canvas) {
    for (Ref<Transform> above = canvas.GetTransform().Parent(); above; above = above->Parent())
        if (const CanvasNode node(above->GetObject()); !node.isShown || !node.takesHits) return false;
    return true;
}

void SearchCanvas(Canvas& canvas, Vector2 screenPoint, std::vector<CanvasHit>& hits) {
    if (!canvas.SortsItself() || !IsReachable(canvas)) return;
    Ref<Camera> camera = canvas.WorldCamera();
    if (!camera && !canvas.IsOverlay()) camera = Camera::Main();
    // With a camera the point must lie in its part of the screen. Without one only an overlay can
    // be hit.
    if (camera ? !camera->GetPixelRect().Contains(screenPoint) : !canvas.IsOverlay()) return;
    CanvasSearch{screenPoint, &canvas, camera, hits}.SearchTree(canvas.GetTransform(), CanvasNode(canvas.GetObject()));
}

// Grows towards the viewer.
auto HeightOf(const CanvasHit& hit) {
    // Compared from left to right: an overlay beats any canvas with a camera, whatever their
    // sorting orders. Overlays share a dummy camera order, so that their layers decide. With all
    // else equal, a z of 2 gives -2 and beats a z of 5.
    return std::tuple(!hit.camera, hit.camera ? hit.camera->DrawingOrder() : std::pair(0.0f, 0),
                      hit.canvas->SortingLayer(), hit.canvas->SortingOrder(), -hit.canvas->GetTransform().Position().z);
}

} // namespace

REGISTER_TYPE(Raycaster);

void Raycaster::Describe(TypeBuilder<Raycaster>& type) {
    type.Base<Component>();
}

void Raycaster::RaycastAll(Vector2 screenPoint, std::vector<CanvasHit>& hits) {
    // An index, since an iterator would not survive the list's growth.
    const auto earlier = std::ssize(hits);
    for (Canvas* canvas : Canvas::AllEnabled())
        SearchCanvas(*canvas, screenPoint, hits);

    // Sorted by insertion, which keeps the order within a canvas and, unlike std::stable_sort, allocates nothing.
    const auto first = hits.begin() + earlier;
    const auto isAbove = [](const CanvasHit& a, const CanvasHit& b) { return HeightOf(a) > HeightOf(b); };
    // For equal heights lower_bound finds the front of the group, so the hit walked last goes
    // first: a parent and then its child, found in that order, end up as child, parent.
    for (auto hit = first; hit != hits.end(); ++hit)
        std::rotate(std::lower_bound(first, hit, *hit, isAbove), hit, hit + 1);
}

void Raycaster::Raycast(Vector2 screenPoint, std::vector<CanvasHit>& hits) const {
    const auto earlier = std::ssize(hits);
    RaycastAll(screenPoint, hits);
    const auto isElsewhere = [&](const CanvasHit& hit) {
        return !hit.graphic->GetTransform().IsChildOf(GetTransform());
    };
    hits.erase(std::remove_if(hits.begin() + earlier, hits.end(), isElsewhere), hits.end());
}

} // namespace Engine
