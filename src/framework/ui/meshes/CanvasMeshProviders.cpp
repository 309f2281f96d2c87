/*
 * Each provider finds its mesh in another place (a field, a filter, the present pose of a skinned
 * renderer, or all filters under an object) and hands it to AddMesh of the base. UpdateDrawColor
 * comes before AddMesh, since a tint counts only for what is added after it. A provider whose
 * source is unset returns early and leaves the geometry as it was.
 */
#include "framework/ui/meshes/CanvasMeshProviders.h"

#include "engine/reflection/Describe.h"

#include <ranges>

namespace Qorv {

REGISTER_TYPE(CanvasMeshProvider);
void CanvasMeshProvider::Describe(TypeBuilder<CanvasMeshProvider>& type) {
    type.Base<ACanvasMeshProvider>();
    type.Field("Mesh", &CanvasMeshProvider::Mesh_);
    type.Field("Material", &CanvasMeshProvider::Material_);
}

void CanvasMeshProvider::OnPopulateMesh(Geometry& builder, const Matrix4& transformation,
                                        const Matrix4& normalsTransformation, Color tint) {
    if (!Mesh_) return;
    UpdateDrawColor(tint);
    AddMesh(builder, *Mesh_, transformation, normalsTransformation);
}

REGISTER_TYPE(CanvasSceneMeshProvider);
void CanvasSceneMeshProvider::Describe(TypeBuilder<CanvasSceneMeshProvider>& type) {
    type.Base<ACanvasMeshProvider>();
    type.Field("MeshFilter", &CanvasSceneMeshProvider::MeshFilter_);
    type.Field("MeshRenderer", &CanvasSceneMeshProvider::MeshRenderer_);
}

void CanvasSceneMeshProvider::OnPopulateMesh(Geometry& builder, const Matrix4& transformation,
                                             const Matrix4& normalsTransformation, Color tint) {
    if (!MeshFilter_ || !MeshFilter_->SharedMesh()) return;
    UpdateDrawColor(tint);
    AddMesh(builder, *MeshFilter_->SharedMesh(), transformation, normalsTransformation);
}

// Either reference may be null if the object lacks that component: without a filter nothing is
// added, and without a renderer GetMaterial() returns null.
void CanvasSceneMeshProvider::Reset() {
    MeshFilter_ = GetComponent<MeshFilter>();
    MeshRenderer_ = GetComponent<MeshRenderer>();
}

REGISTER_TYPE(CanvasSkinnedMeshProvider);
void CanvasSkinnedMeshProvider::Describe(TypeBuilder<CanvasSkinnedMeshProvider>& type) {
    type.Base<ACanvasMeshProvider>();
    type.Field("MeshRenderer", &CanvasSkinnedMeshProvider::MeshRenderer_);
}

void CanvasSkinnedMeshProvider::OnPopulateMesh(Geometry& builder, const Matrix4& transformation,
                                               const Matrix4& normalsTransformation, Color tint) {
    if (!MeshRenderer_) return;
    static const Ref<Mesh> pose = New<Mesh>(); // Its memory serves all providers.
    // Each call bakes over what the last one left, so the pose must be added to the geometry
    // before another skinned provider is asked.
    MeshRenderer_->BakeMesh(*pose);
    UpdateDrawColor(tint);
    AddMesh(builder, *pose, transformation, normalsTransformation);
}

void CanvasSkinnedMeshProvider::Reset() {
    MeshRenderer_ = GetComponent<SkinnedMeshRenderer>();
    // This changes the scene object itself: the scale authored on it is lost once
    // CanvasMeshRenderer::SetupSource adds the provider.
    GetTransform().LocalScale(Vector3::One());
}

REGISTER_TYPE(CanvasMultiMeshProvider);
void CanvasMultiMeshProvider::Describe(TypeBuilder<CanvasMultiMeshProvider>& type) {
    type.Base<ACanvasMeshProvider>();
    type.Field("TembrelToRender", &CanvasMultiMeshProvider::TembrelToRender_);
    type.Field("Material", &CanvasMultiMeshProvider::Material_);
}

void CanvasMultiMeshProvider::OnPopulateMesh(Geometry& builder, const Matrix4& transformation,
                                             const Matrix4& normalsTransformation, Color tint) {
    if (!TembrelToRender_) return;
    UpdateDrawColor(tint);
    // What comes first in the hierarchy covers the rest.
    for (const Ref<MeshFilter>& filter :
         TembrelToRender_->GetComponentsInChildren<MeshFilter>() | std::views::reverse) {
        if (!filter->SharedMesh()) continue;
        // Stands on the right below, so that a vertex goes from its part to the world first and
        // through the given transformation after that. Normals take the same order with matrices
        // of their own.
        const Matrix4& placement = filter->GetTransform().LocalToWorld();
        AddMesh(builder, *filter->SharedMesh(), transformation * placement,
                normalsTransformation * NormalsTransformationOf(placement));
    }
}

} // namespace Qorv
