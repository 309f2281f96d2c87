#pragma once
// A merged mesh, what waits to be added to it, and the work that brings it up to date. Only the MeshMerger uses these.

#include "framework/render/merging/MeshContainer.h"
#include "framework/render/merging/SubMeshDetail.h"
#include "framework/render/modification/IMeshModification.h"

namespace Qorv {

struct EnqueuedMesh {
    Ref<MeshFilter> Filter; // None for a bare mesh.
    Ref<const Mesh> Source;
    Matrix4 LocalToWorldMatrix;
    Ref<IMeshModification> MeshModification;
    Ref<SubMeshDetail> Detail;
};

struct SubMeshContainer {
    Ref<MeshFilter> Filter;
    std::vector<Ref<SubMeshDetail>> SubMeshInfos; // In the order of their geometry.
};

class SubMeshContainerUpdater {
public:
    explicit SubMeshContainerUpdater(SubMeshContainer& container);

    // False if there is no room, with what is to be removed gone.
    bool TryToAddNewMesh(const EnqueuedMesh& addition);
    void ApplyUpdate(const Matrix4& worldToLocal);

private:
    void KeepExistingMeshes(MeshArrays& arrays);
    void AddMeshToContainer(const EnqueuedMesh& addition, const Matrix4& worldToLocal, MeshArrays& arrays);

    SubMeshContainer& container_;
    std::vector<EnqueuedMesh> additions_;
    int vertexCount_ = 0; // After the update.
    bool needsUpdate_ = false;
};

} // namespace Qorv
