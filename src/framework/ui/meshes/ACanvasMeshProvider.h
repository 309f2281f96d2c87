#pragma once
// One source of a CanvasMeshRenderer: it knows a mesh and its material, and adds the mesh to the flat one of the
// canvas.

#include "engine/Engine.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"

namespace Qorv {

class ACanvasMeshProvider : public Component {
public:
    static void Describe(TypeBuilder<ACanvasMeshProvider>& type);

    // The first transformation leads from the source's space to that of the canvas, the second turns normals likewise.
    virtual void OnPopulateMesh(Geometry& builder, const Matrix4& transformation, const Matrix4& normalsTransformation,
                                Color tint) = 0;
    virtual Ref<Material> GetMaterial() const = 0;
    virtual void SetMaterial(Ref<Material> material) = 0;
    virtual Ref<Texture> GetMainTexture() const;
    // Takes what its own object shows as the source.
    virtual void Reset() {}

    int UVChannel = 0; // Which coordinates of the source lie on the texture: 0 for `uv`, 1 to 3 for `uv1` to `uv3`.

protected:
    // Leaves out what faces away, and orders the triangles of each sub-mesh from the farthest to the nearest.
    void AddMesh(Geometry& builder, const Mesh& mesh, const Matrix4& transformation,
                 const Matrix4& normalsTransformation) const;
    // What is added from now on has the tint, times the material's own colour.
    void UpdateDrawColor(Color tint);

private:
    void AddVertices(Geometry& builder, const Mesh& mesh, const Matrix4& transformation,
                     const Matrix4& normalsTransformation) const;
    Vector2 UvOf(const Vertex& vertex) const;

    Color32 drawColor_{255, 255, 255, 255};
};

// Normals stay upright on a surface that the transformation stretches.
Matrix4 NormalsTransformationOf(const Matrix4& transformation);

} // namespace Qorv
