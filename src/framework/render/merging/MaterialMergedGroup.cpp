#include "framework/render/merging/MaterialMergedGroup.h"

#include "engine/Engine.h"
#include "engine/base/Logger.h"

namespace Qorv {

void MaterialMergedGroup::EnqueueMesh(const Ref<MeshFilter>& filter) {
    const std::size_t vertexCount = filter->SharedMesh()->vertices.size();
    MeshArrays::RequireMergeable(vertexCount);
    MaterialGroupAddition& addition = subMeshAdditions_[GetFreeContainerIndex(int(vertexCount))];
    addition.Filters.push_back(filter);
    addition.VertCount += int(vertexCount);
}

// The first with room, also for what waits there. Containers are made as they are needed.
int MaterialMergedGroup::GetFreeContainerIndex(int vertexCount) {
    for (int index = 0;; ++index) {
        if (index == std::ssize(subMeshContainers_)) {
            subMeshContainers_.push_back(CreateMeshContainer(*parentTransform_, material_));
            subMeshAdditions_.emplace_back();
        }
        if (GetContainerSpace(index) >= vertexCount) return index;
    }
}

int MaterialMergedGroup::GetContainerSpace(int index) const {
    const int merged = int(subMeshContainers_[index]->SharedMesh()->vertices.size());
    return MeshArrays::MaxVertexCount - merged - subMeshAdditions_[index].VertCount;
}

void MaterialMergedGroup::AddMeshes(OnMergeAction onMergeAction) {
    const Matrix4 worldToLocal = parentTransform_->WorldToLocal();
    std::vector<Ref<MeshFilter>> merged;
    for (std::size_t index = 0; index < subMeshContainers_.size(); ++index) {
        Mesh& container = *subMeshContainers_[index]->SharedMesh();
        const MaterialGroupAddition addition = std::exchange(subMeshAdditions_[index], {});
        for (const Ref<MeshFilter>& filter : addition.Filters) {
            // A source may be gone by now, or have outgrown its place. The others are merged all the same.
            Logger::Guard([&] {
                AddMeshFilterToContainer(*filter, container, worldToLocal);
                merged.push_back(filter);
            });
        }
    }
    // Only now, since whatever this switches off may enqueue meshes in turn.
    for (const Ref<MeshFilter>& filter : merged)
        CarryOut(onMergeAction, filter);
}

// All vertices of a source follow one bone, whose index tells the sources apart.
void MaterialMergedGroup::AddMeshFilterToContainer(const MeshFilter& filter, Mesh& container,
                                                   const Matrix4& worldToLocal) {
    const Mesh& source = *filter.SharedMesh();
    MeshArrays(container).Append(source, source.indices, worldToLocal * filter.GetTransform().LocalToWorld());
    container.boneWeights.resize(container.vertices.size(), BoneWeight{{int(container.bindPoses.size())}});
    container.bindPoses.emplace_back();
}

} // namespace Qorv
