/*
 * Rewrites texture coordinates through one hook, Rewrite, which each concrete modification fills
 * in. In a merge the mesh is appended first and its vertices are then rewritten inside the merged
 * arrays; without a merge, Reset first restores the coordinates of the source. The place handed to
 * Rewrite is in container space in a merge, and otherwise comes from the optional local-to-world
 * matrix.
 */
#include "framework/render/modification/MeshModifications.h"

#include "framework/render/merging/SubMeshDetail.h"

namespace Qorv {

void AMeshModification::Apply(const Mesh& mesh, SubMeshDetail& record, MeshArrays& arrays,
                              const Matrix4& transform) const {
    arrays.AppendMesh(mesh, record, transform);
    // Only the range of this record is visited, so meshes merged earlier keep their coordinates.
    for (Vertex& vertex : arrays.VerticesOf(record))
        Rewrite(vertex, PlaceOf(transform));
}

Vector2 AMeshModification::PlaceOf(const Matrix4& transform) {
    return {transform.Translation().x, transform.Translation().z};
}

void MeshUV2Modification::ThrowNotImplemented() {
    throw NotImplementedException("This modification only works in a merge.");
}

void AMeshUVModification::Apply(const Mesh& source, Mesh& destination,
                                const std::optional<Matrix4>& localToWorld) const {
    // Starting from the source keeps scale and offset from piling up on a separate destination. If
    // both are the same mesh this changes nothing, and a second call scales the scaled values
    // again.
    Reset(source, destination);
    // Without a matrix the place is zero.
    const Vector2 place = localToWorld ? PlaceOf(*localToWorld) : Vector2();
    for (Vertex& vertex : destination.vertices)
        Rewrite(vertex, place);
}

void AMeshUVModification::Apply(MeshFilter& filter) const {
    const Ref<Mesh> source = filter.SourceMesh();
    Apply(*source, *filter.OwnMesh(), filter.GetTransform().LocalToWorld());
}

void AMeshUVModification::Reset(const Mesh& source, Mesh& destination) const {
    // Checked before anything is written, so a mismatch leaves the destination as it was.
    if (source.vertices.size() != destination.vertices.size())
        throw ArgumentException("The two meshes have different vertices.");
    for (std::size_t index = 0; index < source.vertices.size(); ++index)
        destination.vertices[index].uv = source.vertices[index].uv;
}

void AMeshUVModification::Reset(MeshFilter& filter) const {
    const Ref<Mesh> source = filter.SourceMesh();
    Reset(*source, *filter.OwnMesh());
}

void MeshUVModification::Rewrite(Vertex& vertex, Vector2) const {
    vertex.uv = Scale(vertex.uv, UVScale) + UVOffset;
}

void MeshUVScaleModification::Rewrite(Vertex& vertex, Vector2) const {
    vertex.uv = Scale(vertex.uv, UVScale);
    vertex.uv2 = {UVOffset, 0};
}

void MeshUV1AndUV2Modification::Apply(const Mesh& mesh, SubMeshDetail& record, MeshArrays& arrays,
                                      const Matrix4& transform) const {
    // A temporary with the same scale and offset does the merge, because its ApplyOffset starts
    // out true. This object stays unchanged, and its own setting still counts for direct use.
    if (!ApplyOffset) return MeshUV1AndUV2Modification(UVScale, UVOffset).Apply(mesh, record, arrays, transform);
    AMeshUVModification::Apply(mesh, record, arrays, transform);
}

void MeshUV1AndUV2Modification::Rewrite(Vertex& vertex, Vector2 place) const {
    vertex.uv = Scale(vertex.uv, UVScale) + (ApplyOffset ? UVOffset : Vector2());
    vertex.uv1 = {place, 0};
}

void MeshUV123Modification::Rewrite(Vertex& vertex, Vector2 place) const {
    vertex.uv = Scale(vertex.uv, UVScale);
    vertex.uv1 = {place, 0};
    // Only x of the offset is used. With an offset of (0.5, 0) and a YOffset of 9, the shader gets
    // (0.5, 9).
    vertex.uv2 = {UVOffset.x, YOffset, 0, 0};
}

} // namespace Qorv
