/*
 * Builds triangles as vertices and 16-bit indices, and describes meshes for asset files. Quads go
 * through AddTriangle, which guards the index range, and sub-meshes are slices of one index list.
 */
#include "engine/graphics/Mesh.h"

#include "engine/base/Exceptions.h"
#include "engine/reflection/Describe.h"

#include <limits>

namespace Engine {

void Geometry::Clear() {
    vertices.clear();
    indices.clear();
}

void Geometry::AddTriangle(int a, int b, int c) {
    // A larger number would wrap round when narrowed: 65,536 would become 0 and join the triangle
    // to the wrong vertex.
    constexpr int Highest = std::numeric_limits<VertexIndex>::max();
    if (a > Highest || b > Highest || c > Highest) throw OverflowException("A geometry has room for 65,536 vertices.");
    indices.insert(indices.end(), {VertexIndex(a), VertexIndex(b), VertexIndex(c)});
}

void Geometry::AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d) {
    const int first = int(vertices.size());
    // The braces copy the four corners first, so they may refer to vertices of this same geometry.
    // With four vertices already there, the triangles are 4, 5, 6 and 6, 7, 4.
    vertices.insert(vertices.end(), {a, b, c, d});
    AddTriangle(first, first + 1, first + 2);
    AddTriangle(first + 2, first + 3, first);
}

void Geometry::AddQuad(const Rect& area, const Rect& uv, Color32 color) {
    AddQuad({area.Min(), color, uv.Min()}, {{area.x, area.YMax()}, color, {uv.x, uv.YMax()}},
            {area.Max(), color, uv.Max()}, {{area.XMax(), area.y}, color, {uv.XMax(), uv.y}});
}

Bounds Geometry::LocalBounds() const {
    if (vertices.empty()) return {};
    // Starts from a real vertex, since empty bounds would draw the origin in.
    Bounds bounds{vertices.front().position};
    for (const Vertex& vertex : vertices)
        bounds.Encapsulate(vertex.position);
    return bounds;
}

REGISTER_TYPE(Vertex);
void Vertex::Describe(TypeBuilder<Vertex>& type) {
    type.Field("position", &Vertex::position);
    type.Field("color", &Vertex::color);
    type.Field("uv", &Vertex::uv);
    type.Field("normal", &Vertex::normal);
}

REGISTER_TYPE(Mesh);
void Mesh::Describe(TypeBuilder<Mesh>& type) {
    type.Base<DataAsset>();
    type.Field("vertices", &Mesh::vertices);
    type.Field("indices", &Mesh::indices);
    type.Field("subMeshStarts", &Mesh::subMeshStarts);
}

std::span<const VertexIndex> Mesh::SubMeshIndices(int subMesh) const {
    // With starts {6, 12} and 18 indices, sub-mesh 1 is 6 to 12 and sub-mesh 2 is 12 to 18. A
    // number out of range makes at() throw, and a negative start turns into a huge one that the
    // check below refuses. The span holds until the indices change.
    const std::size_t start = subMesh == 0 ? 0 : subMeshStarts.at(subMesh - 1);
    const std::size_t end = subMesh + 1 == SubMeshCount() ? indices.size() : subMeshStarts.at(subMesh);
    if (start > end || end > indices.size()) throw InvalidDataException("A sub-mesh lies outside the indices.");
    return std::span(indices).subspan(start, end - start);
}

Ref<Mesh> Mesh::Copy() const {
    const Ref<Mesh> copy = New<Mesh>();
    static_cast<Geometry&>(*copy) = *this;
    copy->subMeshStarts = subMeshStarts;
    copy->boneWeights = boneWeights;
    copy->bindPoses = bindPoses;
    return copy;
}

} // namespace Engine
