/*
 * Merges meshes into one MaterialMergedGroup per material. Filters are first enqueued, which sorts
 * them by the shared material of their renderer, and MergeEnqueued then has each group build its
 * meshes and apply the chosen action to the sources. The MergeChildren methods do both steps in
 * one call, while EnqueueFilter can be chained and leaves the merging for later.
 */
#include "framework/render/merging/MergedMesh.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(MergedMesh);
void MergedMesh::Describe(TypeBuilder<MergedMesh>& type) {
    type.Base<Component>();
    type.Field("Filters", &MergedMesh::Filters);
    type.Field("SpecifyTargetTransform", &MergedMesh::SpecifyTargetTransform);
    type.Field("TargetTransform", &MergedMesh::TargetTransform);
    type.Method<&MergedMesh::MergeMeshFilters>("MergeMeshFilters");
    type.Method<&MergedMesh::MergeChildren>("MergeChildren");
    type.Method<&MergedMesh::MergeChildrenAndDisableRenderer>("MergeChildrenAndDisableRenderer");
    type.Method<&MergedMesh::MergeChildrenAndDeactivate>("MergeChildrenAndDeactivate");
    type.Method<&MergedMesh::MergeChildrenAndDestroy>("MergeChildrenAndDestroy");
    type.Method<&MergedMesh::Clear>("Clear");
}

MergedMesh& MergedMesh::EnqueueFilter(const Ref<MeshFilter>& filter) {
    // A new group goes under the target transform here, whereas MergeCustomOldschool uses this
    // component's own.
    Enqueue(filter, GetTargetTransform());
    return *this;
}

MergedMesh& MergedMesh::EnqueueFilter(const Ref<SceneObject>& object) {
    if (!object) return *this;
    for (const Ref<MeshFilter>& filter : object->GetComponentsInChildren<MeshFilter>())
        EnqueueFilter(filter);
    return *this;
}

void MergedMesh::Enqueue(const Ref<MeshFilter>& filter, Transform& parentOfNewGroup) {
    const Ref<Mesh> mesh = filter ? filter->SharedMesh() : nullptr;
    const Ref<Renderer> renderer = mesh ? filter->GetComponent<Renderer>() : nullptr;
    // Passes over, without an error, a null filter, one that lacks a mesh or renderer, and one
    // whose mesh was made at run time.
    if (!renderer || mesh->IsMadeAtRunTime()) return;
    const Ref<Material>& material = renderer->SharedMaterial();
    // The first argument is the key and the other two build the group, but only if the material
    // has none yet. An existing group therefore keeps its first parent, whichever one is passed
    // later.
    materialGroupDict_.try_emplace(material, material, &parentOfNewGroup).first->second.EnqueueMesh(filter);
}

void MergedMesh::MergeEnqueued(OnMergeAction onMergeAction) {
    RequireKnown(onMergeAction);
    for (auto& [material, group] : materialGroupDict_)
        group.AddMeshes(onMergeAction);
}

void MergedMesh::MergeChildrenAnd(OnMergeAction onMergeAction) {
    MergeCustomOldschool(GetComponentsInChildren<MeshFilter>(), onMergeAction);
}

void MergedMesh::MergeCustomOldschool(const std::vector<Ref<MeshFilter>>& filters, OnMergeAction onMergeAction) {
    // Checked before anything is enqueued, so that an unknown action leaves no filters waiting for
    // a later merge.
    RequireKnown(onMergeAction);
    for (const Ref<MeshFilter>& filter : filters)
        Enqueue(filter, GetTransform());
    // This also merges whatever EnqueueFilter had left waiting, with the same action.
    MergeEnqueued(onMergeAction);
}

void MergedMesh::Clear() {
    for (const auto& [material, group] : materialGroupDict_)
        for (const Ref<MeshFilter>& container : group.SubMeshContainers())
            if (container) Destroy(Ref<SceneObject>(&container->GetObject()));
    // Meshes still waiting in the groups are dropped along with them; the sources are not touched.
    materialGroupDict_.clear();
    Filters.clear();
}

} // namespace Qorv
