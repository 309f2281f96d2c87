#pragma once
// Draws many small meshes as a few large ones, one for each material, so that they cost a single batch. Meshes may come
// and go at any time; all changes of a frame are applied together at its end. What has been merged doesn't follow its
// source any more: remove it and enqueue it again to move it.
//
//     const MergedMeshID tree = merger->EnqueueFilter(treeFilter);
//     merger->EnqueueMeshRemoval(tree);
//
// MergedMesh is for what is merged once and stays.

#include "engine/base/OrderedMap.h"
#include "framework/render/merging/MaterialMeshGroup.h"
#include "framework/render/merging/RendererSettings.h"

namespace Qorv {

class MeshMerger : public Component {
public:
    static void Describe(TypeBuilder<MeshMerger>& type);

    // Invalid if the filter has no renderer, or no mesh from an asset file. The meshes of containers are never merged.
    MergedMeshID EnqueueFilter(const Ref<MeshFilter>& filter, const Ref<IMeshModification>& modification = nullptr);
    MergedMeshID EnqueueMesh(const Ref<Material>& material, const Ref<Mesh>& mesh, const Matrix4& localToWorld,
                             const Ref<IMeshModification>& modification = nullptr);
    // False if this merger doesn't hold it.
    bool EnqueueMeshRemoval(MergedMeshID mergedMeshID);

    // Makes the container of a material ahead.
    void InitializeMaterialMergedMesh(const Ref<Material>& material);
    // Each frame does so by itself unless `AutoApply` is off.
    void Apply(OnMergeAction onMergeAction = OnMergeAction::None);

    // These add the containers to a list.
    std::vector<Ref<MeshFilter>> GetMergedMeshForMaterial(const Ref<Material>& material,
                                                          std::vector<Ref<MeshFilter>> destList = {}) const;
    std::vector<Ref<MeshFilter>> GetMergedMeshes(std::vector<Ref<MeshFilter>> destList = {}) const;

    // The space of the merged vertices, in place of this object's own. The containers stay below this object.
    bool SpecifyTargetTransform = false;
    Ref<Transform> TargetTransform;
    bool MarkMeshDynamic = true; // For a renderer that keeps meshes in the graphics card. Ours doesn't yet.
    bool AutoApply = true;
    bool ApplyWorldToLocalMatrix = true; // Otherwise the vertices stay where they are in the world.
    Qorv::RendererSettings RendererSettings;
    std::vector<MaterialRendererSettings> CustomSettings;

private:
    void OnLateFrame() override;

    MaterialMeshGroup& GroupOf(const Ref<Material>& material);
    Ref<MeshFilter> DefaultMeshContainerFactory(Transform& parentTransform, const Ref<Material>& material) const;
    const Transform& GetTargetTransform() const;

    OrderedMap<Ref<Material>, MaterialMeshGroup> materialGroupDict_;
    bool dirtyFlag_ = false;
};

} // namespace Qorv
