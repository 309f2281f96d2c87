/*
 * Bends a mesh by its bones: Pose copies the mesh and moves its vertices by weighted mixes of the
 * matrices from BoneMatrices. Drawing, baking and bounds all pose anew, so they agree with the
 * bones' present places, and asking for the bounds costs as much as posing.
 */
#include "engine/rendering/SkinnedMeshRenderer.h"

#include "engine/reflection/Describe.h"
#include "engine/scene/Transform.h"

namespace Engine {
namespace {

// Sums the bones' matrices by their shares: with 0.75 on a bone at rest and 0.25 on one moved by
// 4, the vertex moves by 1. The shares have to add up to 1, as the sum isn't normalized.
Matrix4 Blend(const std::vector<Matrix4>& bones, const BoneWeight& weight) {
    Matrix4 blend{{{}, {}, {}, {}}};
    for (int influence = 0; influence < std::ssize(weight.bones); ++influence) {
        const auto bone = static_cast<std::size_t>(weight.bones[influence]);
        // A negative index becomes huge in the cast, so one comparison sends it to the identity
        // too.
        const Matrix4 matrix = bone < bones.size() ? bones[bone] : Matrix4::Identity();
        for (int column = 0; column < 4; ++column)
            blend.columns[column] = blend.columns[column] + matrix.columns[column] * weight.shares[influence];
    }
    return blend;
}

} // namespace

REGISTER_TYPE(SkinnedMeshRenderer);
void SkinnedMeshRenderer::Describe(TypeBuilder<SkinnedMeshRenderer>& type) {
    type.Base<Renderer>();
    type.Field("mesh", &SkinnedMeshRenderer::mesh_);
    type.Field("bones", &SkinnedMeshRenderer::bones_);
}

void SkinnedMeshRenderer::BakeMesh(Mesh& baked) const {
    Pose(baked);
    // Pose fills only the Geometry part of the mesh.
    baked.subMeshStarts = mesh_ ? mesh_->subMeshStarts : std::vector<int>();
}

Bounds SkinnedMeshRenderer::LocalBounds() const {
    Geometry posed;
    Pose(posed);
    return posed.LocalBounds();
}

void SkinnedMeshRenderer::Draw(DrawList& list) {
    static Geometry posed; // Its memory serves all renderers.
    Pose(posed);
    list.Add(posed, GetTransform().LocalToWorld(), Style(nullptr));
}

void SkinnedMeshRenderer::Pose(Geometry& posed) const {
    if (!mesh_) return posed.Clear();
    posed = *mesh_;
    const std::vector<Matrix4> bones = BoneMatrices();
    // Vertices beyond the last weight stay at rest.
    for (std::size_t index = 0; index < std::min(posed.vertices.size(), mesh_->boneWeights.size()); ++index) {
        const Matrix4 bend = Blend(bones, mesh_->boneWeights[index]);
        Vertex& vertex = posed.vertices[index];
        vertex.position = bend.MultiplyPoint(vertex.position);
        vertex.normal = bend.MultiplyVector(vertex.normal).Normalized();
        vertex.tangent = {bend.MultiplyVector(vertex.tangent.XYZ()).Normalized(), vertex.tangent.w};
    }
}

// Each from the mesh's space at rest to this object's space now.
std::vector<Matrix4> SkinnedMeshRenderer::BoneMatrices() const {
    const Matrix4 toLocal = GetTransform().WorldToLocal();
    std::vector<Matrix4> matrices(std::min(bones_.size(), mesh_->bindPoses.size()));
    // Read from the right: the bind pose leads from the mesh to the bone's space, the bone to the
    // world, and toLocal to this object.
    for (std::size_t bone = 0; bone < matrices.size(); ++bone)
        if (bones_[bone]) matrices[bone] = toLocal * bones_[bone]->LocalToWorld() * mesh_->bindPoses[bone];
    return matrices;
}

} // namespace Engine
