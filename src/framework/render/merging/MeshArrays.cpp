/*
 * Keeps the vertex and index lists of one merged mesh packed without gaps. Three running offsets
 * say where the next mesh goes, and each placed mesh has its start and counts written to its
 * record. A rewrite first moves the remaining meshes down in order, then cuts off the tail, then
 * appends, so that the offsets match the ends of the lists when appending starts.
 */
#include "framework/render/merging/MeshArrays.h"

#include "framework/render/merging/SubMeshDetail.h"

namespace Qorv {

void MeshArrays::RequireMergeable(std::size_t vertexCount) {
    if (vertexCount > MaxVertexCount) throw ArgumentException("Model is too large (>65,535)");
}

void MeshArrays::Append(const Mesh& source, std::span<const VertexIndex> triangles, const Matrix4& transform) {
    // The loops below read the source while they grow this mesh's lists, which would invalidate
    // the iterators if both were the same.
    if (&source == &mesh_) throw ArgumentException("A mesh can't be merged into itself");
    const std::size_t first = mesh_.vertices.size();
    // Checked with the sum and before the first push, so a refused source leaves both lists as
    // they were.
    RequireMergeable(first + source.vertices.size());
    // Indices count from the source's own first vertex. With 4 vertices already here, index 2
    // becomes 6.
    for (const VertexIndex index : triangles)
        mesh_.indices.push_back(VertexIndex(first + index));
    for (Vertex vertex : source.vertices) {
        vertex.position = transform.MultiplyPoint(vertex.position);
        vertex.normal = transform.MultiplyVector(vertex.normal);
        mesh_.vertices.push_back(vertex);
    }
}

void MeshArrays::AppendMesh(const Mesh& source, SubMeshDetail& record, const Matrix4& transform) {
    const std::span<const VertexIndex> triangles = source.SubMeshIndices(0);
    Append(source, triangles, transform);
    // Comes after Append, so that a throw there leaves the record and offsets alone.
    Place(record, source.vertices.size(), triangles.size());
    // The transform may scale, which changes the length of the normals.
    for (Vertex& vertex : VerticesOf(record))
        vertex.normal = vertex.normal.Normalized();
}

std::span<Vertex> MeshArrays::VerticesOf(const SubMeshDetail& record) {
    return std::span(mesh_.vertices).subspan(record.VertexStart, record.VertexCount);
}

void MeshArrays::CopyMeshToCurrentOffset(SubMeshDetail& record) {
    // If a mesh of 4 vertices and 6 indices before this one has gone, its vertices move from 4 to
    // 0 and its index 5 becomes 1.
    if (record.VertexStart != vertexOffset_) {
        CopyDownwards(mesh_.vertices, record.VertexStart, vertexOffset_, record.VertexCount);
        CopyDownwardsAndAdd(mesh_.indices, record.IndexStart, triangleOffset_, record.IndexCount,
                            vertexOffset_ - record.VertexStart);
    }
    // Needed even where nothing moved, since the offsets must step past this mesh before the next
    // one is handled.
    Place(record, record.VertexCount, record.IndexCount);
}

void MeshArrays::Place(SubMeshDetail& record, std::size_t vertexCount, std::size_t indexCount) {
    record.SetValues(record.PathID, vertexOffset_, int(vertexCount), triangleOffset_, int(indexCount), meshOffset_);
    vertexOffset_ += record.VertexCount;
    triangleOffset_ += record.IndexCount;
    ++meshOffset_;
}

void MeshArrays::CutOffUnusedListRange() {
    mesh_.vertices.resize(vertexOffset_);
    mesh_.indices.resize(triangleOffset_);
}

void MeshArrays::RequireDownwards(int from, int to) {
    if (from < to) throw ArgumentException();
}

// The value is added also where nothing moves: the mesh before may have had vertices and no triangles.
void MeshArrays::CopyDownwardsAndAdd(std::vector<VertexIndex>& list, int from, int to, int count, int valueToAdd) {
    // Items are copied front to back, so a target behind the start could overwrite items not yet
    // read.
    RequireDownwards(from, to);
    std::transform(list.begin() + from, list.begin() + from + count, list.begin() + to,
                   [valueToAdd](VertexIndex index) { return VertexIndex(index + valueToAdd); });
}

} // namespace Qorv
