#pragma once
// A mesh in the world: the filter says which mesh, the renderer on the same object with which materials.

#include "engine/rendering/Renderer.h"

namespace Engine {

class MeshFilter : public Component {
public:
    static void Describe(TypeBuilder<MeshFilter>& type);

    const Ref<Mesh>& SharedMesh() const { return mesh_; }
    void SharedMesh(Ref<Mesh> value);
    // At the first call the shared mesh is replaced by a copy, which can be changed without touching others.
    const Ref<Mesh>& OwnMesh();
    // The mesh that was last shared with others, also once a copy is shown in its place.
    const Ref<Mesh>& SourceMesh() const { return ownsMesh_ ? source_ : mesh_; }

private:
    Ref<Mesh> mesh_;
    Ref<Mesh> source_;
    bool ownsMesh_ = false;
};

class MeshRenderer : public Renderer {
public:
    static void Describe(TypeBuilder<MeshRenderer>& type);

    // For the second sub-mesh and those after it. One that has none is drawn with the first material.
    std::vector<Ref<Material>>& FurtherMaterials() { return furtherMaterials_; }

    Bounds LocalBounds() const override;
    void Draw(DrawList& list) override;

private:
    const Mesh* FindMesh() const;

    std::vector<Ref<Material>> furtherMaterials_;
};

} // namespace Engine
