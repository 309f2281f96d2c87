#pragma once
// The merged meshes of one material in a MergedMesh, and what waits to be added to each.

#include "framework/render/merging/MeshArrays.h"
#include "framework/render/merging/MeshContainer.h"
#include "framework/render/merging/OnMergeAction.h"

namespace Qorv {

class MaterialMergedGroup {
public:
    MaterialMergedGroup(Ref<Material> material, Ref<Transform> parentTransform)
        : material_(std::move(material)), parentTransform_(std::move(parentTransform)) {}

    const std::vector<Ref<MeshFilter>>& SubMeshContainers() const { return subMeshContainers_; }

    void EnqueueMesh(const Ref<MeshFilter>& filter);
    void AddMeshes(OnMergeAction onMergeAction);

private:
    struct MaterialGroupAddition {
        std::vector<Ref<MeshFilter>> Filters;
        int VertCount = 0;
    };

    int GetFreeContainerIndex(int vertexCount);
    int GetContainerSpace(int index) const;
    static void AddMeshFilterToContainer(const MeshFilter& filter, Mesh& container, const Matrix4& worldToLocal);

    Ref<Material> material_;
    Ref<Transform> parentTransform_;
    std::vector<Ref<MeshFilter>> subMeshContainers_;
    std::vector<MaterialGroupAddition> subMeshAdditions_; // One for each container.
};

} // namespace Qorv
