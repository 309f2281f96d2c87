#pragma once
// Moves a perspective camera back until it sees the whole object.

#include "framework/render/prerender/APrerenderManager.h"

namespace Qorv {

template <class TObjectProvider, class TInstance, class TService>
class A3DPrerenderManager : public APrerenderManager<TObjectProvider, TInstance, TService> {
public:
    static void Describe(TypeBuilder<A3DPrerenderManager>& type) {
        type.template Base<ABasePrerenderManager>();
        type.Field("Padding", &A3DPrerenderManager::Padding_);
    }

protected:
    // How far the camera is moved aside, in its own directions.
    virtual Vector3 GetPrerenderOffsets(TObjectProvider& provider, TInstance& instance) const { return {}; }

    void ScaleToFitCamera(TObjectProvider& provider, TInstance& instance, Camera&) override {
        Bounds bounds;
        if (!this->TryGetBounds(instance, bounds)) return instance.GetTransform().LocalPosition(Vector3::Zero());
        const float size = std::max({bounds.size.x, bounds.size.y, bounds.size.z});
        const float slope = std::tan(this->RenderingCamera_->FieldOfView() / 2 * Math::Deg2Rad);
        const float distance = size / 2 + (1 + Padding_) * size / (2 * slope);
        Transform& camera = this->RenderingCamera_->GetTransform();
        camera.Position(bounds.center - camera.TransformDirection(Vector3::Forward()) * distance +
                        camera.TransformDirection(GetPrerenderOffsets(provider, instance)));
    }

private:
    float Padding_ = 0.1f; // As a share of the object's size, from 0 to 1.
};

} // namespace Qorv
