#pragma once
// Rewrites the vertices and triangles of a merged mesh in place: sources are appended at its end, and what follows a
// removed one moves down. So a change costs little, however much has been merged already.

#include "engine/graphics/Mesh.h"

#include <algorithm>

namespace Qorv {

using namespace Engine;

class SubMeshDetail;

class MeshArrays {
public:
    // All that 16-bit indices can name.
    static constexpr int MaxVertexCount = 65'535;
    static void RequireMergeable(std::size_t vertexCount);

    explicit MeshArrays(Mesh& mesh) : mesh_(mesh) {}

    // Throws, before anything has changed, if the source doesn't fit.
    void Append(const Mesh& source, std::span<const VertexIndex> triangles, const Matrix4& transform);
    // The first sub-mesh, with normals of length 1. The record learns where it went.
    void AppendMesh(const Mesh& source, SubMeshDetail& record, const Matrix4& transform);
    std::span<Vertex> VerticesOf(const SubMeshDetail& record);

    // Called in their order for all meshes that stay, this closes the gaps between them. Then the rest is cut off. Both
    // come before the first append.
    void CopyMeshToCurrentOffset(SubMeshDetail& record);
    void CutOffUnusedListRange();

    // Moves items of a list towards its start. The ranges may overlap.
    template <class T> static void CopyDownwards(std::vector<T>& list, int from, int to, int count) {
        RequireDownwards(from, to);
        if (from != to) std::copy_n(list.begin() + from, count, list.begin() + to);
    }
    static void CopyDownwardsAndAdd(std::vector<VertexIndex>& list, int from, int to, int count, int valueToAdd);

private:
    static void RequireDownwards(int from, int to);
    void Place(SubMeshDetail& record, std::size_t vertexCount, std::size_t indexCount);

    Mesh& mesh_;
    // Where the next mesh goes.
    int vertexOffset_ = 0;
    int triangleOffset_ = 0;
    int meshOffset_ = 0;
};

} // namespace Qorv
