/*
 * Collects meshes to add or remove in one group for each material and carries the changes out
 * together in Apply. Enqueuing and removing only set a dirty flag; the late frame callback calls
 * Apply, which does nothing while the flag is off. Groups are made on first use and get a factory
 * that calls back into this merger, so its renderer settings decide the material of their
 * containers.
 */
#include "framework/render/merging/MeshMerger.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(MeshMerger);
void MeshMerger::Describe(TypeBuilder<MeshMerger>& type) {
    type.Base<Component>();
    type.Field("SpecifyTargetTransform", &MeshMerger::SpecifyTargetTransform);
    type.Field("TargetTransform", &MeshMerger::TargetTransform);
    type.Field("MarkMeshDynamic", &MeshMerger::MarkMeshDynamic);
    type.Field("AutoApply", &MeshMerger::AutoApply);
    type.Field("ApplyWorldToLocalMatrix", &MeshMerger::ApplyWorldToLocalMatrix);
    type.Field("RendererSettings", &MeshMerger::RendererSettings);
    type.Field("CustomSettings", &MeshMerger::CustomSettings);
}

MergedMeshID MeshMerger::EnqueueFilter(const Ref<MeshFilter>& filter, const Ref<IMeshModification>& modification) {
    const Ref<Mesh>& mesh = filter->SharedMesh();
    const Ref<Renderer> renderer = filter->GetComponent<Renderer>();
    // Refused before the flag is set and a group is made, so such a filter causes no work later.
    if (!mesh || mesh->IsMadeAtRunTime() || !renderer) return MergedMeshID::GetInvalid();
    dirtyFlag_ = true;
    return GroupOf(renderer->SharedMaterial()).EnqueueMesh(filter, modification);
}

MergedMeshID MeshMerger::EnqueueMesh(const Ref<Material>& material, const Ref<Mesh>& mesh, const Matrix4& localToWorld,
                                     const Ref<IMeshModification>& modification) {
    dirtyFlag_ = true;
    return GroupOf(material).EnqueueMesh(mesh, localToWorld, modification);
}

bool MeshMerger::EnqueueMeshRemoval(MergedMeshID mergedMeshID) {
    for (auto& [material, group] : materialGroupDict_)
        if (group.ID() == mergedMeshID.GroupID() && group.EnqueueMeshRemoval(mergedMeshID)) return dirtyFlag_ = true;
    return false;
}

void MeshMerger::InitializeMaterialMergedMesh(const Ref<Material>& material) {
    // A material that already has a group is left alone, so calling this twice makes one
    // container.
    if (!materialGroupDict_.contains(material)) GroupOf(material).GetNewMaterialGroupContainer();
}

MaterialMeshGroup& MeshMerger::GroupOf(const Ref<Material>& material) {
    if (MaterialMeshGroup* group = materialGroupDict_.Find(material)) return *group;
    // The factory holds a pointer to this merger, whose settings it reads whenever a container is
    // made.
    const auto factory = [this](Transform& parentTransform, const Ref<Material>& ownMaterial) {
        return DefaultMeshContainerFactory(parentTransform, ownMaterial);
    };
    // The containers go below this object even if TargetTransform is specified; that one only
    // chooses the space of the vertices.
    return materialGroupDict_.try_emplace(material, material, &GetTransform(), factory).first->second;
}

// The first custom entry for the material wins, and the general settings serve where there is
// none. They are read when the container is made, so later changes to them don't reach containers
// that exist.
Ref<MeshFilter> MeshMerger::DefaultMeshContainerFactory(Transform& parentTransform,
                                                        const Ref<Material>& material) const {
    const auto isForIt = [&](const MaterialRendererSettings& custom) { return custom.TargetMaterial == material; };
    const auto custom = std::find_if(CustomSettings.begin(), CustomSettings.end(), isForIt);
    const Qorv::RendererSettings& settings = custom == CustomSettings.end() ? RendererSettings : custom->Settings;
    return CreateMeshContainer(parentTransform, settings.ChangeMaterial ? settings.NewMaterial : material);
}

void MeshMerger::OnLateFrame() {
    if (AutoApply) Apply();
}

void MeshMerger::Apply(OnMergeAction onMergeAction) {
    if (!dirtyFlag_) return;
    // Comes before the flag is cleared, so that an unknown action leaves the changes waiting for
    // the next Apply. With nothing waiting, the action isn't checked.
    RequireKnown(onMergeAction);
    // Takes world positions into the target's space. With the identity they keep their world
    // coordinates, and the container's own placement then comes on top when drawn.
    const Matrix4 containerWorldToLocal =
        ApplyWorldToLocalMatrix ? GetTargetTransform().WorldToLocal() : Matrix4::Identity();
    // Cleared before the groups run, so a change enqueued meanwhile sets it again and isn't
    // forgotten.
    dirtyFlag_ = false;
    for (auto& [material, group] : materialGroupDict_)
        group.Apply(containerWorldToLocal, onMergeAction);
}

const Transform& MeshMerger::GetTargetTransform() const {
    // TargetTransform must be set once SpecifyTargetTransform is on, for it is followed without a
    // check.
    return SpecifyTargetTransform ? *TargetTransform : GetTransform();
}

std::vector<Ref<MeshFilter>> MeshMerger::GetMergedMeshForMaterial(const Ref<Material>& material,
                                                                  std::vector<Ref<MeshFilter>> destList) const {
    // Null is a valid key here, as meshes may be enqueued without a material.
    const std::string name = material ? material->Name() : "none";
    Debug::LogError("searched " + name);
    if (const MaterialMeshGroup* group = materialGroupDict_.Find(material)) {
        Debug::LogError("Found " + name);
        Debug::LogError(Format("containers {0}", group->SubMeshContainers().size()));
        for (const SubMeshContainer& container : group->SubMeshContainers())
            destList.push_back(container.Filter);
    }
    Debug::LogError(Format("destList {0}", destList.size()));
    return destList;
}

std::vector<Ref<MeshFilter>> MeshMerger::GetMergedMeshes(std::vector<Ref<MeshFilter>> destList) const {
    for (const auto& [material, group] : materialGroupDict_)
        for (const SubMeshContainer& container : group.SubMeshContainers())
            destList.push_back(container.Filter);
    return destList;
}

} // namespace Qorv
