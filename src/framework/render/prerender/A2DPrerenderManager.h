/*
 * Measures an object in the world, then scales and shifts it so that its box touches the view's
 * edges in the tighter direction and lies centred before the camera.
 */
#pragma once
// Scales each object until it fills the view of an orthographic camera.

#include "framework/render/prerender/APrerenderManager.h"
#include "framework/render/prerender/BoundsProvider.h"

namespace Qorv {

template <class TObjectProvider, class TInstance, class TService>
class A2DPrerenderManager : public APrerenderManager<TObjectProvider, TInstance, TService> {
public:
    static void Describe(TypeBuilder<A2DPrerenderManager>& type) {
        type.template Base<ABasePrerenderManager>();
        type.Field("AdditiveBounds", &A2DPrerenderManager::AdditiveBounds_);
    }

    bool TryGetObjectBounds(const Component& root, Bounds& bounds) const {
        const bool hasOwn = this->TryGetBounds(root, bounds);
        if (!AdditiveBounds_) return hasOwn;
        if (hasOwn)
            bounds.Encapsulate(AdditiveBounds_->GetBounds());
        else
            bounds = AdditiveBounds_->GetBounds();
        return true;
    }

protected:
    void ScaleToFitCamera(TObjectProvider&, TInstance& instance, Camera& camera) override {
        Transform& transform = instance.GetTransform();
        Bounds bounds;
        const bool isFound = TryGetObjectBounds(transform, bounds);
        const Vector2 view = camera.ViewSizeAt(0);
        // The smaller ratio keeps both sides in view: a view of 4 by 4 and a box of 2 by 1 give
        // min(2, 4) = 2.
        const float scale = std::min(view.x / bounds.size.x, view.y / bounds.size.y);
        // A box without width and height gives no finite scale, so the object is only put at its
        // parent's origin.
        if (!isFound || !std::isfinite(scale)) return transform.LocalPosition(Vector3::Zero());
        // Scaling happens about the pivot, so its distance from the box's centre grows too: 1
        // beside the centre becomes 2 at a scale of 2.
        const Vector3 position = camera.GetTransform().Position() + (transform.Position() - bounds.center) * scale;
        transform.Position({position.XY(), this->TargetRoot_->Position().z});
        transform.LocalScale(transform.LocalScale() * scale);
    }

private:
    Ref<BoundsProvider> AdditiveBounds_; // Shown besides the object's own.
};

} // namespace Qorv
