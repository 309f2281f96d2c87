/*
 * Swaps the mesh that a filter shows and puts the original back on request. The original is
 * whatever the filter shared at creation, until SetNewOriginalMesh replaces it. The modified mesh
 * is not remembered here but read back from the filter when it is to be destroyed.
 */
#include "framework/render/modification/MeshModificationWrapper.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(MeshModificationWrapper);
void MeshModificationWrapper::Describe(TypeBuilder<MeshModificationWrapper>& type) {
    type.Base<Component>();
    type.Requires<MeshFilter>();
}

void MeshModificationWrapper::OnCreate() {
    meshFilter_ = GetComponent<MeshFilter>();
    originalMesh_ = meshFilter_->SharedMesh();
}

void MeshModificationWrapper::SetNewOriginalMesh(Ref<Mesh> mesh) {
    originalMesh_ = std::move(mesh);
    RestoreOriginalMesh(/*destroyModifiedMesh=*/false);
}

void MeshModificationWrapper::SetModifiedMesh(Ref<Mesh> mesh) {
    meshFilter_->SharedMesh(std::move(mesh));
}

void MeshModificationWrapper::RestoreOriginalMesh(bool destroyModifiedMesh) {
    const Ref<Mesh> modified = meshFilter_->SharedMesh();
    // Comparing with the original lets this be called twice: the second time the original is
    // already shown, and it must survive.
    if (destroyModifiedMesh && modified && modified != originalMesh_) Destroy(modified);
    meshFilter_->SharedMesh(originalMesh_);
}

} // namespace Qorv
