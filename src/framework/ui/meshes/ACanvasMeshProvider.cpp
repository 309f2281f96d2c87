/*
 * Draws meshes into the flat geometry of a canvas by adding their triangles from far to near.
 * AddMesh projects the vertices first, then drops, sorts and adds the triangles of each sub-mesh.
 * The vertices copy the colour that UpdateDrawColor worked out, so call that before AddMesh. Calls
 * of AddMesh must not overlap, since all providers share the two lists below.
 */
#include "framework/ui/meshes/ACanvasMeshProvider.h"

#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

struct Triangle {
    VertexIndex v1, v2, v3; // Within the source mesh.
    float z;                // The sum of its corners': the greater, the farther.
};

// All providers share these, so that drawing a model every frame allocates nothing.
std::vector<Vector3> positions; // With their depth, which the vertices on the canvas don't have.
std::vector<Triangle> triangles;

// Leaves out those that face away.
void SortTriangles(std::span<const VertexIndex> indices) {
    triangles.clear();
    // Written as index + 2 because size() - 2 would wrap round for a list of fewer than two. One
    // or two indices left over at the end are ignored.
    for (std::size_t index = 0; index + 2 < indices.size(); index += 3) {
        const VertexIndex v1 = indices[index], v2 = indices[index + 1], v3 = indices[index + 2];
        const Vector3 p1 = positions.at(v1), p2 = positions.at(v2), p3 = positions.at(v3);
        // The sign tells which way the corners run. (0,0), (0,1), (1,0) give 0 * 0 - 1 * 1 = -1
        // and stay; in reverse they give 1 and are left out. A triangle seen edge-on gives 0 and
        // stays.
        if (Cross(p2 - p1, p3 - p1).z <= 0) triangles.push_back({v1, v2, v3, p1.z + p2.z + p3.z});
    }
    // The farthest go first, so that nearer ones are drawn over them. Depths of 1, 2 and 3 sum to
    // 6 and come before 1, 1 and 1.
    std::ranges::sort(triangles, std::greater(), &Triangle::z);
}

} // namespace

REGISTER_TYPE(ACanvasMeshProvider);
void ACanvasMeshProvider::Describe(TypeBuilder<ACanvasMeshProvider>& type) {
    type.Base<Component>();
    type.Field("UVChannel", &ACanvasMeshProvider::UVChannel);
}

Ref<Texture> ACanvasMeshProvider::GetMainTexture() const {
    const Ref<Material> material = GetMaterial();
    return material ? material->MainTexture() : nullptr;
}

void ACanvasMeshProvider::UpdateDrawColor(Color tint) {
    const Ref<Material> material = GetMaterial();
    drawColor_ = material ? tint * material->GetColor(Material::ColorId) : tint;
}

void ACanvasMeshProvider::AddMesh(Geometry& builder, const Mesh& mesh, const Matrix4& transformation,
                                  const Matrix4& normalsTransformation) const {
    // The builder may already hold vertices, while the mesh counts its own from 0: with 10 there,
    // index 2 becomes 12.
    const int first = int(builder.vertices.size());
    AddVertices(builder, mesh, transformation, normalsTransformation);
    for (int subMesh = 0; subMesh < mesh.SubMeshCount(); ++subMesh) {
        SortTriangles(mesh.SubMeshIndices(subMesh));
        for (const Triangle& triangle : triangles)
            builder.AddTriangle(first + triangle.v1, first + triangle.v2, first + triangle.v3);
    }
}

void ACanvasMeshProvider::AddVertices(Geometry& builder, const Mesh& mesh, const Matrix4& transformation,
                                      const Matrix4& normalsTransformation) const {
    positions.clear();
    for (const Vertex& source : mesh.vertices) {
        // Kept in the order of the mesh's vertices, so that one index fits both lists.
        const Vector3 position = positions.emplace_back(transformation.ProjectPoint(source.position));
        builder.vertices.push_back({.position = position.XY(),
                                    .color = drawColor_,
                                    .uv = UvOf(source),
                                    .normal = normalsTransformation.MultiplyVector(source.normal),
                                    .tangent = transformation * source.tangent});
    }
}

Vector2 ACanvasMeshProvider::UvOf(const Vertex& vertex) const {
    switch (UVChannel) {
    case 0: return vertex.uv;
    case 1: return {vertex.uv1.x, vertex.uv1.y};
    case 2: return {vertex.uv2.x, vertex.uv2.y};
    case 3: return {vertex.uv3.x, vertex.uv3.y};
    default: return {};
    }
}

Matrix4 NormalsTransformationOf(const Matrix4& transformation) {
    // The transposed inverse keeps normals upright on a surface that is scaled unevenly. With x
    // doubled, the direction (1,-1) becomes (2,-1) and its normal (1,1) becomes (0.5,1): 2 * 0.5 -
    // 1 = 0.
    const Matrix4 inverse = transformation.Inverse();
    Matrix4 transposed;
    for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 4; ++column)
            transposed(row, column) = inverse(column, row);
    return transposed;
}

} // namespace Qorv
