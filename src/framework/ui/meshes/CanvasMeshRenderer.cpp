/*
 * Flattens the meshes of a list of providers into the geometry of one graphic. UpdateSharedMatrix
 * keeps the rotation and scale that all of them share, and OnPopulateMesh joins it with the
 * placement of each provider, then lets them add their meshes in list order, so that later ones
 * cover earlier ones. The main texture and the light come from the first provider alone. A root
 * can fill the list with what stands under it.
 */
#include "framework/ui/meshes/CanvasMeshRenderer.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/meshes/CanvasMeshProviders.h"

namespace Qorv {
namespace {

// A provider that is already there keeps its settings. Only a new one is Reset, which points it at
// the renderer beside it.
template <class Provider> Ref<ACanvasMeshProvider> GetOrAddProvider(const Component& renderer) {
    if (const Ref<Provider> provider = renderer.GetComponent<Provider>()) return provider;
    const Ref<Provider> provider = renderer.GetObject().AddComponent<Provider>();
    provider->Reset();
    return provider;
}

} // namespace

const PropertyId CanvasMeshRenderer::ShaderPropIDMatCap = "_MatCap";

REGISTER_TYPE(CanvasMeshRenderer);
void CanvasMeshRenderer::Describe(TypeBuilder<CanvasMeshRenderer>& type) {
    type.Base<Graphic>();
    type.Field("RootTransform", &CanvasMeshRenderer::RootTransform_);
    type.Field("EulerRotation", &CanvasMeshRenderer::EulerRotation_);
    type.Field("ExplicitScale", &CanvasMeshRenderer::ExplicitScale_);
    type.Field("MeshProviders", &CanvasMeshRenderer::MeshProviders_);
}

void CanvasMeshRenderer::OnCreate() {
    // A copy, since it takes over the light of what it shows.
    if (GetMaterial()) SetMaterial(GetMaterial()->Copy());
    // An authored list goes before the root, which is searched only if the list is empty.
    if (RootTransform_ && MeshProviders_.empty()) SetupSource(*RootTransform_);
    UpdateSharedMatrix();
}

void CanvasMeshRenderer::ExplicitScale(float scale) {
    ExplicitScale_ = scale;
    UpdateSharedMatrix();
}

void CanvasMeshRenderer::EulerRotation(Vector3 degrees) {
    EulerRotation_ = degrees;
    UpdateSharedMatrix();
}

void CanvasMeshRenderer::RootTransform(Ref<Transform> root) {
    RootTransform_ = std::move(root);
    // A null root leaves the providers in the list, but TransformationOf then ignores where they
    // stand.
    if (RootTransform_) SetupSource(*RootTransform_);
}

void CanvasMeshRenderer::SetupSource(Transform& root) {
    // Drops providers that were put in by hand, too. Skinned meshes go in first, so the plain ones
    // cover them.
    MeshProviders_.clear();
    for (const Ref<SkinnedMeshRenderer>& renderer : root.GetComponentsInChildren<SkinnedMeshRenderer>())
        MeshProviders_.push_back(GetOrAddProvider<CanvasSkinnedMeshProvider>(*renderer));
    for (const Ref<MeshRenderer>& renderer : root.GetComponentsInChildren<MeshRenderer>())
        MeshProviders_.push_back(GetOrAddProvider<CanvasSceneMeshProvider>(*renderer));
    UpdateSharedMatrix();
}

void CanvasMeshRenderer::OnRectChange() {
    UpdateSharedMatrix();
    Graphic::OnRectChange();
}

void CanvasMeshRenderer::UpdateSharedMatrix() {
    const Vector2 size = GetRectTransform().LocalRect().Size();
    // Half the smaller side is the length of one unit: in a rectangle of 100 by 60 it is 30, and
    // 15 at an explicit scale of 0.5.
    const float scale = std::min(size.x, size.y) * 0.5f * ExplicitScale_;
    sharedMatrix_ = Matrix4::TRS({}, Quaternion::Euler(EulerRotation_), Vector3::One() * scale);
    SetVerticesDirty();
}

const Texture* CanvasMeshRenderer::MainTexture() const {
    const bool hasSource = !MeshProviders_.empty() && MeshProviders_.front();
    return hasSource ? MeshProviders_.front()->GetMainTexture().Get() : nullptr;
}

void CanvasMeshRenderer::OnPopulateMesh(Geometry& mesh) {
    TakeOverMatCap();
    for (const Ref<ACanvasMeshProvider>& provider : MeshProviders_) {
        if (!provider) continue;
        const Matrix4 transformation = TransformationOf(*provider);
        // The graphic's own colour is applied while drawing.
        provider->OnPopulateMesh(mesh, transformation, NormalsTransformationOf(transformation), Color::White());
    }
}

void CanvasMeshRenderer::TakeOverMatCap() {
    if (MeshProviders_.empty() || !MeshProviders_.front() || !GetMaterial()) return;
    const Ref<Material> source = MeshProviders_.front()->GetMaterial();
    if (source && source->HasProperty(ShaderPropIDMatCap) && GetMaterial()->HasProperty(ShaderPropIDMatCap))
        GetMaterial()->SetTexture(ShaderPropIDMatCap, source->GetTexture(ShaderPropIDMatCap));
}

Matrix4 CanvasMeshRenderer::TransformationOf(const ACanvasMeshProvider& provider) const {
    if (!RootTransform_) return sharedMatrix_;
    // Read from the right: from the provider to the world, to the root, to the canvas. With the
    // root at x 50 and a part at 49.625, the part stands at -0.375, so moving the whole model
    // changes nothing.
    return sharedMatrix_ * RootTransform_->WorldToLocal() * provider.GetTransform().LocalToWorld();
}

} // namespace Qorv
