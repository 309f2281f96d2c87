/*
 * Collects the meshes to add and remove for one material and carries them all out together in
 * Apply. Each mesh has one SubMeshDetail, shared between the waiting entry and the dictionary, so
 * a removal only has to mark it. Apply drops the marked additions, places the others in
 * containers, updates every container and last of all performs the merge action on the sources. A
 * dirty flag lets it return at once when nothing has changed.
 */
#include "framework/render/merging/MaterialMeshGroup.h"

namespace Qorv {

std::uint16_t MaterialMeshGroup::currentGroupID = 0;

MaterialMeshGroup::MaterialMeshGroup(Ref<Material> material, Ref<Transform> parentTransform,
                                     MeshContainerFactory containerFactory)
    : material_(std::move(material)), parentTransform_(std::move(parentTransform)),
      containerFactory_(std::move(containerFactory)) {}

SubMeshContainer& MaterialMeshGroup::GetNewMaterialGroupContainer() {
    // The reference stays valid as more containers are added, since a deque does not move its
    // elements when it grows at the end.
    return subMeshContainers_.emplace_back(SubMeshContainer{containerFactory_(*parentTransform_, material_)});
}

MergedMeshID MaterialMeshGroup::EnqueueMesh(const Ref<MeshFilter>& filter, const Ref<IMeshModification>& modification) {
    // Mesh and matrix are read here, at the time of enqueueing, and not when Apply runs.
    return RegisterEnqueuedMesh({filter, filter->SharedMesh(), filter->GetTransform().LocalToWorld(), modification});
}

MergedMeshID MaterialMeshGroup::EnqueueMesh(const Ref<Mesh>& mesh, const Matrix4& localToWorld,
                                            const Ref<IMeshModification>& modification) {
    return RegisterEnqueuedMesh({nullptr, mesh, localToWorld, modification});
}

MergedMeshID MaterialMeshGroup::RegisterEnqueuedMesh(EnqueuedMesh addition) {
    const Mesh& mesh = *addition.Source;
    const Ref<IMeshModification>& modification = addition.MeshModification;
    addition.Detail = New<SubMeshDetail>();
    addition.Detail->VertexCount = modification ? modification->GetFinalVertexCount(mesh) : int(mesh.vertices.size());
    // No container would ever have room for more.
    MeshArrays::RequireMergeable(std::max(mesh.vertices.size(), std::size_t(addition.Detail->VertexCount)));

    const MergedMeshID id(id_, ++currentSubMeshID_);
    addition.Detail->MergedMeshID = id;
    subMeshInfoDictionary_.emplace(id.ID(), addition.Detail);
    subMeshAdditions_.push_back(std::move(addition));
    dirtyFlag_ = true;
    return id;
}

bool MaterialMeshGroup::EnqueueMeshRemoval(MergedMeshID mergedMeshID) {
    const auto found = subMeshInfoDictionary_.find(mergedMeshID.ID());
    if (found == subMeshInfoDictionary_.end()) return false;
    found->second->MarkForDeletion();
    // Forgetting the ID makes a second removal of the same mesh return false.
    subMeshInfoDictionary_.erase(found);
    return dirtyFlag_ = true;
}

void MaterialMeshGroup::Apply(const Matrix4& containerWorldToLocal, OnMergeAction onMergeAction) {
    // The flag is cleared and the list emptied before any work, so that whatever is enqueued
    // during the merge action waits for the next Apply.
    if (!std::exchange(dirtyFlag_, false)) return;
    // What was removed again while it waited is never merged.
    std::vector<EnqueuedMesh> additions = std::exchange(subMeshAdditions_, {});
    std::erase_if(additions, [](const EnqueuedMesh& addition) { return addition.Detail->IsMarkedForDeletion; });

    // Existing containers get an updater even if nothing is added to them, because meshes may have
    // been removed.
    std::vector<SubMeshContainerUpdater> updaters(subMeshContainers_.begin(), subMeshContainers_.end());
    for (const EnqueuedMesh& addition : additions)
        Place(addition, updaters);
    for (SubMeshContainerUpdater& updater : updaters)
        updater.ApplyUpdate(containerWorldToLocal);
    // Only now, since whatever this switches off may enqueue and remove meshes in turn.
    for (const EnqueuedMesh& addition : additions)
        if (addition.Detail->IsMerged) CarryOut(onMergeAction, addition.Filter);
}

// Into the first container with room, or a new one.
void MaterialMeshGroup::Place(const EnqueuedMesh& addition, std::vector<SubMeshContainerUpdater>& updaters) {
    for (SubMeshContainerUpdater& updater : updaters)
        if (updater.TryToAddNewMesh(addition)) return;
    // The result is not looked at: the size was already checked when the mesh was registered, and
    // this container is new.
    updaters.emplace_back(GetNewMaterialGroupContainer()).TryToAddNewMesh(addition);
}

} // namespace Qorv
