/*
 * Collects drawables, sorts them from back to front and lets them write their triangles into a
 * draw list. For a camera, members of a sorting group go into the group's own queue and the rest
 * into the outermost one, which is flushed here. Overlays all go into the outermost queue.
 */
#include "engine/rendering/DrawQueue.h"

#include "engine/base/Logger.h"
#include "engine/rendering/Camera.h"
#include "engine/rendering/SortingGroup.h"
#include "engine/scene/Scene.h"

#include <algorithm>

namespace Engine {
namespace {

// Shared by all cameras and the overlays, which works because each flush leaves it empty.
DrawQueue outermost;

} // namespace

void DrawQueue::DrawSeenBy(const Camera& camera, DrawList& list) {
    const Matrix4 view = camera.WorldToCameraMatrix();
    // The view matrix's third row is the camera's z axis in the world, and the camera looks
    // against it. Taken from the matrix, it also fits one that has been set.
    const Vector3 forward = -Vector3(view(2, 0), view(2, 1), view(2, 2));
    const Ref<Scene>& onlyScene = camera.OnlyScene();
    for (Drawable* drawable : Drawable::All()) {
        if (drawable->IsOverlay() || !drawable->IsSeenBy(camera)) continue;
        if (onlyScene && drawable->GetObject().GetScene() != onlyScene) continue;
        SortingGroup* group = drawable->Group();
        // Leaves out the camera's position, which would shift all distances alike and not change
        // their order.
        const float distance = Dot(forward, drawable->GetTransform().LocalToWorld().Translation());
        (group ? group->members_ : outermost).Add(*drawable, distance);
    }
    outermost.Flush(list);
}

void DrawQueue::DrawOverlays(DrawList& list) {
    for (Drawable* drawable : Drawable::All()) {
        // With equal distances, only layer, order and time of enabling decide.
        if (drawable->IsOverlay()) outermost.Add(*drawable, 0);
    }
    outermost.Flush(list);
}

void DrawQueue::Add(Drawable& drawable, float distance) {
    if (std::isnan(distance)) distance = 0; // It would break the sort.
    entries_.push_back({drawable.sortingLayer_, drawable.sortingOrder_, distance, drawable.enabledAt_, &drawable});
}

void DrawQueue::Flush(DrawList& list) {
    // Greater distances come first, so that nearer pieces are drawn over them. The time of
    // enabling differs between drawables and settles ties, so the sort needn't be stable.
    std::sort(entries_.data(), entries_.data() + entries_.size(), [](const Entry& a, const Entry& b) {
        if (a.layer != b.layer) return a.layer < b.layer;
        if (a.order != b.order) return a.order < b.order;
        if (a.distance != b.distance) return a.distance > b.distance;
        return a.enabledAt < b.enabledAt;
    });
    for (const Entry& entry : entries_)
        Logger::Guard([&] { entry.drawable->Draw(list); }, entry.drawable);
    entries_.clear();
}

} // namespace Engine
