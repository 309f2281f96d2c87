#pragma once
// Draws models flat into the user interface, so that they appear in a window without a camera. The sources cover each
// other in the order of their list. The mesh is built anew every frame, so moving and animated models are followed.
//
//     {"$type": "CanvasMeshRenderer", "MeshProviders": ["#Chest"], "EulerRotation": [20, 30, 0]}
//
// At a scale of 1, a model with a radius of one unit fills the smaller side of the rectangle.

#include "engine/canvas/Graphic.h"
#include "framework/ui/meshes/ACanvasMeshProvider.h"

namespace Qorv {

class CanvasMeshRenderer : public Graphic {
public:
    static void Describe(TypeBuilder<CanvasMeshRenderer>& type);

    static const PropertyId ShaderPropIDMatCap;

    float ExplicitScale() const { return ExplicitScale_; }
    void ExplicitScale(float scale);
    // In degrees.
    Vector3 EulerRotation() const { return EulerRotation_; }
    void EulerRotation(Vector3 degrees);

    std::vector<Ref<ACanvasMeshProvider>>& MeshProviders() { return MeshProviders_; }
    // The sources then stand as they stand under this object. Setting one makes all that it shows the sources.
    const Ref<Transform>& RootTransform() const { return RootTransform_; }
    void RootTransform(Ref<Transform> root);
    void SetupSource(Transform& root);

    const Texture* MainTexture() const override;

protected:
    void OnCreate() override;
    void OnRectChange() override;
    void OnPopulateMesh(Geometry& mesh) override;

private:
    void OnFrame() override { SetVerticesDirty(); }

    void UpdateSharedMatrix();
    void TakeOverMatCap();
    Matrix4 TransformationOf(const ACanvasMeshProvider& provider) const;

    Ref<Transform> RootTransform_;
    Vector3 EulerRotation_;
    float ExplicitScale_ = 1;
    std::vector<Ref<ACanvasMeshProvider>> MeshProviders_;
    Matrix4 sharedMatrix_;
};

} // namespace Qorv
