/*
 * Holds the mesh of an object in a filter and draws it, one sub-mesh after the other, through the
 * renderer beside it. The filter shows either a mesh shared with others or its own copy, and
 * remembers which. The renderer asks the filter anew each time, so another mesh shows at the next
 * drawing.
 */
#include "engine/rendering/MeshRenderer.h"

#include "engine/reflection/Describe.h"
#include "engine/scene/Transform.h"

namespace Engine {

REGISTER_TYPE(MeshFilter);
void MeshFilter::Describe(TypeBuilder<MeshFilter>& type) {
    type.Base<Component>();
    type.Field("mesh", &MeshFilter::mesh_);
}

void MeshFilter::SharedMesh(Ref<Mesh> value) {
    mesh_ = std::move(value);
    // Forgets an own copy, so that the next call of OwnMesh copies the new mesh.
    source_ = nullptr;
    ownsMesh_ = false;
}

const Ref<Mesh>& MeshFilter::OwnMesh() {
    if (ownsMesh_) return mesh_;
    // The copy is made before the shared mesh moves to source_. Without a mesh the source becomes
    // null and an empty mesh takes its place.
    source_ = std::exchange(mesh_, mesh_ ? mesh_->Copy() : New<Mesh>());
    ownsMesh_ = true;
    return mesh_;
}

REGISTER_TYPE(MeshRenderer);
void MeshRenderer::Describe(TypeBuilder<MeshRenderer>& type) {
    type.Base<Renderer>();
    type.Requires<MeshFilter>();
    type.Field("furtherMaterials", &MeshRenderer::furtherMaterials_);
}

Bounds MeshRenderer::LocalBounds() const {
    const Mesh* mesh = FindMesh();
    return mesh ? mesh->LocalBounds() : Bounds{};
}

void MeshRenderer::Draw(DrawList& list) {
    const Mesh* mesh = FindMesh();
    if (!mesh) return;
    for (int subMesh = 0; subMesh < mesh->SubMeshCount(); ++subMesh) {
        // Made anew for each sub-mesh, so that a further material doesn't carry over to the next.
        DrawStyle style = Style(nullptr);
        // Sub-mesh 1 takes entry 0. With three sub-meshes and one entry, sub-mesh 2 keeps the
        // first material.
        if (subMesh > 0 && subMesh <= int(furtherMaterials_.size()))
            style.material = furtherMaterials_[subMesh - 1].Get();
        list.Add(mesh->vertices, mesh->SubMeshIndices(subMesh), GetTransform().LocalToWorld(), style);
    }
}

const Mesh* MeshRenderer::FindMesh() const {
    const Ref<MeshFilter> filter = GetComponent<MeshFilter>();
    return filter ? filter->SharedMesh().Get() : nullptr;
}

} // namespace Engine
