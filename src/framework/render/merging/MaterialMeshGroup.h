#pragma once
// The merged meshes of one material: what waits to be merged, and the containers that hold the rest. Only the
// MeshMerger uses it.

#include "framework/render/merging/OnMergeAction.h"
#include "framework/render/merging/SubMeshContainer.h"

#include <deque>

namespace Qorv {

class MaterialMeshGroup {
public:
    MaterialMeshGroup(Ref<Material> material, Ref<Transform> parentTransform, MeshContainerFactory containerFactory);

    std::uint16_t ID() const { return id_; }
    const std::deque<SubMeshContainer>& SubMeshContainers() const { return subMeshContainers_; }
    SubMeshContainer& GetNewMaterialGroupContainer();

    MergedMeshID EnqueueMesh(const Ref<MeshFilter>& filter, const Ref<IMeshModification>& modification);
    MergedMeshID EnqueueMesh(const Ref<Mesh>& mesh, const Matrix4& localToWorld,
                             const Ref<IMeshModification>& modification);
    // False if it isn't here any more.
    bool EnqueueMeshRemoval(MergedMeshID mergedMeshID);

    void Apply(const Matrix4& containerWorldToLocal, OnMergeAction onMergeAction);

private:
    MergedMeshID RegisterEnqueuedMesh(EnqueuedMesh addition);
    void Place(const EnqueuedMesh& addition, std::vector<SubMeshContainerUpdater>& updaters);

    static std::uint16_t currentGroupID;

    const std::uint16_t id_ = ++currentGroupID;
    Ref<Material> material_;
    Ref<Transform> parentTransform_;
    MeshContainerFactory containerFactory_;
    std::deque<SubMeshContainer> subMeshContainers_;
    std::vector<EnqueuedMesh> subMeshAdditions_;
    std::unordered_map<std::uint32_t, Ref<SubMeshDetail>> subMeshInfoDictionary_; // Without those removed.
    std::uint32_t currentSubMeshID_ = 0;
    bool dirtyFlag_ = false;
};

} // namespace Qorv
