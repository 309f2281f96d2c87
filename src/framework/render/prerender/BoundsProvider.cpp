/*
 * Keeps a box in the object's own space and hands it out as an upright box in the world. The world
 * box is worked out on first use and kept, and both setters replace it before they dispatch the
 * signal, so listeners read the new values. AutoDetectBounds measures the renderers and ends in
 * the local setter.
 */
#include "framework/render/prerender/BoundsProvider.h"

#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Ribbon.h"
#include "engine/reflection/Describe.h"
#include "framework/data/values/TransformSnapshot.h"
#include "framework/utils/extensions/TransformExtensions.h"

namespace Qorv {
namespace {

std::array<Vector3, 8> GetCorners(const Bounds& box) {
    const Vector3 min = box.Min(), max = box.Max();
    return {min,
            {max.x, min.y, min.z},
            {max.x, max.y, min.z},
            {min.x, max.y, min.z},
            {min.x, min.y, max.z},
            {max.x, min.y, max.z},
            max,
            {min.x, max.y, max.z}};
}

Bounds TransformBox(const Bounds& box, const Matrix4& transformation) {
    std::optional<Bounds> enclosing;
    // All eight corners are needed: for a cube of 2 turned by 45 degrees about z, min and max
    // alone end up at the same x and give a width of 0, while all corners give 2.83.
    for (const Vector3 corner : GetCorners(box)) {
        const Vector3 point = transformation.MultiplyPoint(corner);
        if (!enclosing) enclosing = Bounds{point};
        enclosing->Encapsulate(point);
    }
    return *enclosing;
}

} // namespace

REGISTER_TYPE(BoundsProvider);
void BoundsProvider::Describe(TypeBuilder<BoundsProvider>& type) {
    type.Base<Component>();
    type.Field("Center", &BoundsProvider::Center_);
    type.Field("Size", &BoundsProvider::Size_);
}

Bounds BoundsProvider::GetBounds() {
    if (!globalBounds_) globalBounds_ = RecalculateGlobalBounds();
    return *globalBounds_;
}

void BoundsProvider::SetBounds(const Bounds& bounds) {
    const Bounds local = GlobalToLocalBounds(bounds);
    Center_ = local.center;
    Size_ = local.size;
    // Kept as given, because turning there and back widens a box: at 45 degrees, a square of 2
    // would come back as one of 4.
    globalBounds_ = bounds;
    boundsChangedSignal_.Dispatch();
}

void BoundsProvider::LocalBounds(const Bounds& bounds) {
    Center_ = bounds.center;
    Size_ = bounds.size;
    globalBounds_ = RecalculateGlobalBounds();
    boundsChangedSignal_.Dispatch();
}

Bounds BoundsProvider::RecalculateGlobalBounds() const {
    return TransformBox(LocalBounds(), GetTransform().LocalToWorld());
}

Bounds BoundsProvider::GlobalToLocalBounds(const Bounds& bounds) const {
    return TransformBox(bounds, GetTransform().WorldToLocal());
}

// While the object stands upright at the world's origin, the boxes of its renderers in the world are those in its own
// space.
void BoundsProvider::AutoDetectBounds() {
    Transform& transform = GetTransform();
    const TransformSnapshot placement(transform);
    // Read before the object is detached, which loses them.
    const Ref<Transform> parent = transform.Parent();
    const int siblingIndex = transform.SiblingIndex();
    transform.SetParent(nullptr);
    TransformExtensions::Reset(transform);

    std::optional<Bounds> box;
    for (const Ref<Renderer>& renderer : GetComponentsInChildren<Renderer>()) {
        if (!box)
            box = renderer->WorldBounds();
        else if (!renderer.As<ParticleSystem>() && !renderer.As<TrailRenderer>())
            box->Encapsulate(renderer->WorldBounds());
    }

    // The index counts among the parent's children, so the parent comes first.
    transform.SetParent(parent);
    transform.SiblingIndex(siblingIndex);
    placement.ApplyTo(transform);
    // Without renderers the box stays as it was and no signal is sent.
    if (box) LocalBounds(*box);
}

} // namespace Qorv
