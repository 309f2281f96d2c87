#pragma once
// Merges meshes by their material once, for what stays as it is. It only adds; Clear is the one way back. A MeshMerger
// can also take meshes out again.
//
//     ground->MergeChildrenAndDeactivate();

#include "engine/Engine.h"
#include "engine/base/OrderedMap.h"
#include "framework/render/merging/MaterialMergedGroup.h"

namespace Qorv {

class MergedMesh : public Component {
public:
    static void Describe(TypeBuilder<MergedMesh>& type);

    // Filters without a renderer or without a mesh from an asset file are passed over, those of containers among them.
    MergedMesh& EnqueueFilter(const Ref<MeshFilter>& filter);
    // All filters on the object and on what is active below it.
    MergedMesh& EnqueueFilter(const Ref<SceneObject>& object);
    void MergeEnqueued(OnMergeAction onMergeAction);

    void MergeCustomOldschool(const std::vector<Ref<MeshFilter>>& filters, OnMergeAction onMergeAction);
    void MergeMeshFilters() { MergeCustomOldschool(Filters, OnMergeAction::None); }
    void MergeChildren() { MergeChildrenAnd(OnMergeAction::None); }
    void MergeChildrenAndDisableRenderer() { MergeChildrenAnd(OnMergeAction::DisableRenderer); }
    void MergeChildrenAndDeactivate() { MergeChildrenAnd(OnMergeAction::DeactivateParentGO); }
    void MergeChildrenAndDestroy() { MergeChildrenAnd(OnMergeAction::DestroyParentGO); }

    // Destroys the merged meshes. The sources stay as the merge has left them.
    void Clear();

    std::vector<Ref<MeshFilter>> Filters;
    // Under which object EnqueueFilter puts the merged meshes of a new material, if not under this one.
    bool SpecifyTargetTransform = false;
    Ref<Transform> TargetTransform;

private:
    void MergeChildrenAnd(OnMergeAction onMergeAction);
    void Enqueue(const Ref<MeshFilter>& filter, Transform& parentOfNewGroup);
    Transform& GetTargetTransform() const { return SpecifyTargetTransform ? *TargetTransform : GetTransform(); }

    OrderedMap<Ref<Material>, MaterialMergedGroup> materialGroupDict_;
};

} // namespace Qorv
