/*
 * Builds the child object that shows a merged mesh, giving it a material and a new mesh of its own
 * to be filled later.
 */
#include "framework/render/merging/MeshContainer.h"

#include "engine/Engine.h"

namespace Qorv {

Ref<MeshFilter> CreateMeshContainer(Transform& parent, const Ref<Material>& material) {
    const Ref<SceneObject> container = SceneObject::Create("Merged mesh");
    container->GetTransform().SetParent(&parent, Keep::LocalPlacement);
    const Ref<MeshRenderer> renderer = container->AddComponent<MeshRenderer>();
    renderer->SharedMaterial(material);
    // The renderer brought this filter along when it was added.
    const Ref<MeshFilter> filter = container->GetComponent<MeshFilter>();
    filter->SharedMesh(New<Mesh>());
    filter->SharedMesh()->Name(parent.Name());
    return filter;
}

} // namespace Qorv
