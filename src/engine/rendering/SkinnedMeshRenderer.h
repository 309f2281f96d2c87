#pragma once
// A mesh that bends with its bones, which are transforms anywhere in the scene. The mesh says which vertex follows
// which bone; one without weights is drawn as it is.

#include "engine/rendering/Renderer.h"

namespace Engine {

class SkinnedMeshRenderer : public Renderer {
public:
    static void Describe(TypeBuilder<SkinnedMeshRenderer>& type);

    const Ref<Mesh>& SharedMesh() const { return mesh_; }
    void SharedMesh(Ref<Mesh> value) { mesh_ = std::move(value); }
    // In the order of the mesh's bind poses. What follows a missing bone stays where it is.
    std::vector<Ref<Transform>>& Bones() { return bones_; }

    // Replaces the mesh's triangles with those of the present pose, in this object's space.
    void BakeMesh(Mesh& baked) const;

    Bounds LocalBounds() const override;
    void Draw(DrawList& list) override;

private:
    void Pose(Geometry& posed) const;
    std::vector<Matrix4> BoneMatrices() const;

    Ref<Mesh> mesh_;
    std::vector<Ref<Transform>> bones_;
};

} // namespace Engine
