/*
 * Rebuilds one merged mesh in two stages. The constructor counts the vertices that will stay and
 * TryToAddNewMesh reserves room on top of them; ApplyUpdate then packs the kept geometry and
 * merges the waiting additions. The container is held by reference, so it must outlive the
 * updater.
 */
#include "framework/render/merging/SubMeshContainer.h"

#include "engine/base/Logger.h"

namespace Qorv {

// Marked records are left out of the count, so additions can have their room. With 100 vertices
// kept and 50 marked, counting starts at 100.
SubMeshContainerUpdater::SubMeshContainerUpdater(SubMeshContainer& container) : container_(container) {
    for (const Ref<SubMeshDetail>& record : container.SubMeshInfos) {
        if (record->IsMarkedForDeletion)
            needsUpdate_ = true;
        else
            vertexCount_ += record->VertexCount;
    }
}

bool SubMeshContainerUpdater::TryToAddNewMesh(const EnqueuedMesh& addition) {
    // The count in the detail must be filled in beforehand, since no geometry has been merged yet.
    // A sum equal to the limit still fits.
    if (vertexCount_ + addition.Detail->VertexCount > MeshArrays::MaxVertexCount) return false;
    vertexCount_ += addition.Detail->VertexCount;
    additions_.push_back(addition);
    needsUpdate_ = true;
    return true;
}

void SubMeshContainerUpdater::ApplyUpdate(const Matrix4& worldToLocal) {
    if (!needsUpdate_) return;
    MeshArrays arrays(*container_.Filter->SharedMesh());
    KeepExistingMeshes(arrays);
    // A source may be gone by now, or have outgrown its place. The others are merged all the same.
    for (const EnqueuedMesh& addition : additions_)
        Logger::Guard([&] { AddMeshToContainer(addition, worldToLocal, arrays); });
}

void SubMeshContainerUpdater::KeepExistingMeshes(MeshArrays& arrays) {
    for (const Ref<SubMeshDetail>& record : container_.SubMeshInfos) {
        if (record->IsMarkedForDeletion)
            record->IsReleased = true;
        else
            arrays.CopyMeshToCurrentOffset(*record);
    }
    arrays.CutOffUnusedListRange();
    // Erasing waits until the loop above no longer walks the list.
    std::erase_if(container_.SubMeshInfos, [](const Ref<SubMeshDetail>& record) { return record->IsReleased; });
}

void SubMeshContainerUpdater::AddMeshToContainer(const EnqueuedMesh& addition, const Matrix4& worldToLocal,
                                                 MeshArrays& arrays) {
    const auto& [filter, source, localToWorld, modification, record] = addition;
    if (modification)
        modification->Apply(*source, *record, arrays, localToWorld, worldToLocal);
    else
        arrays.AppendMesh(*source, *record, worldToLocal * localToWorld);
    record->IsMerged = true;
    // A merge that throws never gets here, so a failed addition leaves no record in the list.
    container_.SubMeshInfos.push_back(record);
}

} // namespace Qorv
