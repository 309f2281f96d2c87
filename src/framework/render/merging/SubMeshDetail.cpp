/*
 * Recycles the records that describe merged meshes. A record comes from GetMergedSubMeshInfo, is
 * filled and used by its caller, and returns through Dispose to one idle list that all callers
 * share.
 */
#include "framework/render/merging/SubMeshDetail.h"

#include "engine/reflection/Describe.h"
#include "engine/reflection/RebootSteps.h"

namespace Qorv {
namespace {

std::vector<Ref<SubMeshDetail>> idleRecords;
CLEAR_ON_REBOOT(0, idleRecords);

} // namespace

void MergedMeshID::Describe(TypeBuilder<MergedMeshID>& type) {
    type.Field("_groupId", &MergedMeshID::groupId_);
    type.Field("_id", &MergedMeshID::id_);
}

Ref<SubMeshDetail> SubMeshDetail::GetMergedSubMeshInfo() {
    if (idleRecords.empty()) return New<SubMeshDetail>();
    // The record given back last comes out first. Its fields are reset here and not in Dispose, so
    // an idle record keeps its old values and stays marked as released.
    const Ref<SubMeshDetail> record = idleRecords.back();
    idleRecords.pop_back();
    *record = SubMeshDetail();
    return record;
}

void SubMeshDetail::Dispose() {
    IsReleased = true;
    idleRecords.emplace_back(this);
}

void SubMeshDetail::SetValues(DoubleShortID pathID, int vertexStart, int vertexCount, int indexStart, int indexCount,
                              int meshIndex) {
    PathID = pathID;
    VertexStart = vertexStart;
    VertexCount = vertexCount;
    IndexStart = indexStart;
    IndexCount = indexCount;
    MeshIndex = meshIndex;
}

} // namespace Qorv
