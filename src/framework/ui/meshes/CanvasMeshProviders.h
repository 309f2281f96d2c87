#pragma once
// The sources that there are for a CanvasMeshRenderer. A renderer that is only a source should be disabled, or the
// cameras draw it too.

#include "engine/rendering/MeshRenderer.h"
#include "engine/rendering/SkinnedMeshRenderer.h"
#include "framework/ui/meshes/ACanvasMeshProvider.h"

namespace Qorv {

// A mesh that no object of the scene has.
class CanvasMeshProvider : public ACanvasMeshProvider {
public:
    static void Describe(TypeBuilder<CanvasMeshProvider>& type);

    const Ref<Mesh>& GetMesh() const { return Mesh_; }
    void SetMesh(Ref<Mesh> mesh) { Mesh_ = std::move(mesh); }

    void OnPopulateMesh(Geometry& builder, const Matrix4& transformation, const Matrix4& normalsTransformation,
                        Color tint) override;
    Ref<Material> GetMaterial() const override { return Material_; }
    void SetMaterial(Ref<Material> material) override { Material_ = std::move(material); }

private:
    Ref<Mesh> Mesh_;
    Ref<Material> Material_;
};

// The base of those that take over a renderer of the scene.
template <class TRenderer> class ARendererMeshProvider : public ACanvasMeshProvider {
public:
    Ref<Material> GetMaterial() const override { return MeshRenderer_ ? MeshRenderer_->SharedMaterial() : nullptr; }
    void SetMaterial(Ref<Material> material) override {
        if (MeshRenderer_) MeshRenderer_->SharedMaterial(std::move(material));
    }

protected:
    Ref<TRenderer> MeshRenderer_;
};

// A plain mesh of the scene.
class CanvasSceneMeshProvider : public ARendererMeshProvider<MeshRenderer> {
public:
    static void Describe(TypeBuilder<CanvasSceneMeshProvider>& type);

    const Ref<MeshFilter>& GetMeshFilter() const { return MeshFilter_; }
    void SetMeshFilter(Ref<MeshFilter> filter) { MeshFilter_ = std::move(filter); }

    void OnPopulateMesh(Geometry& builder, const Matrix4& transformation, const Matrix4& normalsTransformation,
                        Color tint) override;
    void Reset() override;

private:
    Ref<MeshFilter> MeshFilter_;
};

// A skinned mesh in its present pose.
class CanvasSkinnedMeshProvider : public ARendererMeshProvider<SkinnedMeshRenderer> {
public:
    static void Describe(TypeBuilder<CanvasSkinnedMeshProvider>& type);

    const Ref<SkinnedMeshRenderer>& GetMeshRenderer() const { return MeshRenderer_; }
    void SetMeshRenderer(Ref<SkinnedMeshRenderer> renderer) { MeshRenderer_ = std::move(renderer); }

    void OnPopulateMesh(Geometry& builder, const Matrix4& transformation, const Matrix4& normalsTransformation,
                        Color tint) override;
    // Also brings the object to its natural size.
    void Reset() override;
};

// All the meshes under an object or a template, in one material.
class CanvasMultiMeshProvider : public ACanvasMeshProvider {
public:
    static void Describe(TypeBuilder<CanvasMultiMeshProvider>& type);

    void OnPopulateMesh(Geometry& builder, const Matrix4& transformation, const Matrix4& normalsTransformation,
                        Color tint) override;
    Ref<Material> GetMaterial() const override { return Material_; }
    void SetMaterial(Ref<Material> material) override { Material_ = std::move(material); }

private:
    Ref<Transform> TembrelToRender_;
    Ref<Material> Material_;
};

} // namespace Qorv
