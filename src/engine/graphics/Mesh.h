#pragma once
// Triangles. Geometry is the plain value that everything drawn builds and hands to a draw list; a Mesh is geometry
// that several objects share.

#include "engine/assets/DataAsset.h"
#include "engine/math/Color.h"
#include "engine/math/Matrix.h"
#include "engine/math/Rect.h"

#include <array>
#include <cstdint>
#include <span>
#include <vector>

namespace Engine {

struct Vertex {
    static void Describe(TypeBuilder<Vertex>& type);

    Vector3 position;
    Color32 color{255, 255, 255, 255}; // With straight alpha.
    Vector2 uv;
    Vector4 uv1, uv2, uv3; // Free for a shader's own use.
    Vector3 normal{0, 0, -1};
    Vector4 tangent{1, 0, 0, -1};
};

using VertexIndex = std::uint16_t;

struct Geometry {
    std::vector<Vertex> vertices;
    std::vector<VertexIndex> indices; // Three for each triangle, which is seen from both sides.

    bool IsEmpty() const { return indices.empty(); }
    // Keeps the memory.
    void Clear();
    void AddTriangle(int a, int b, int c);
    // The corners in their order around the quad.
    void AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d);
    // Adds the corners lower left, upper left, upper right, lower right.
    void AddQuad(const Rect& area, const Rect& uv, Color32 color = {255, 255, 255, 255});
    Bounds LocalBounds() const;
};

// Up to four bones that a vertex follows, with shares that add up to 1.
struct BoneWeight {
    std::array<int, 4> bones{};
    Vector4 shares{1, 0, 0, 0};
};

class Mesh : public DataAsset, public Geometry {
public:
    static void Describe(TypeBuilder<Mesh>& type);

    // Where the indices of each sub-mesh after the first begin. Each is drawn with a material of its own.
    std::vector<int> subMeshStarts;

    // For a SkinnedMeshRenderer: one weight a vertex, and for each bone the way from the mesh's space into its own.
    std::vector<BoneWeight> boneWeights;
    std::vector<Matrix4> bindPoses;

    int SubMeshCount() const { return static_cast<int>(subMeshStarts.size()) + 1; }
    std::span<const VertexIndex> SubMeshIndices(int subMesh) const;
    bool IsMadeAtRunTime() const { return AssetID().empty(); }
    Ref<Mesh> Copy() const;
};

} // namespace Engine
