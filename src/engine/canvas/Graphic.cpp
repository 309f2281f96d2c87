/*
 * Keeps the triangles of something drawn on a canvas and hands them to the draw list. Drawing asks
 * for the geometry, which is rebuilt only if it has been marked stale: the derived class fills an
 * emptied mesh, then the enabled modifiers on the same object change it in turn. A modifier that
 * is switched on or off marks the mesh stale again.
 */
#include "engine/canvas/Graphic.h"

#include "engine/graphics/DrawList.h"
#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(Graphic);
REGISTER_TYPE(HitArea);
REGISTER_TYPE(MeshModifier);

void Graphic::Describe(TypeBuilder<Graphic>& type) {
    type.Base<UiComponent>();
    type.Field("color", &Graphic::color_);
    type.Field("material", &Graphic::material_);
    type.Field("raycastTarget", &Graphic::raycastTarget_);
    type.Field("hitPadding", &Graphic::hitPadding_);
}

bool Graphic::IsHit(Vector2 localPoint) const {
    // Negated, the inset grows the rectangle: a padding of 8 reaches 8 further out.
    return GetRectTransform().LocalRect().Inset(hitPadding_ * -1).Contains(localPoint);
}

const Geometry& Graphic::GetGeometry() {
    // The flag is lowered before the build, so that a SetVerticesDirty during it holds for the
    // next call.
    if (!std::exchange(isMeshStale_, false)) return mesh_;
    mesh_.Clear();
    OnPopulateMesh(mesh_);
    for (Component* component : GetObject().Components())
        if (auto* modifier = dynamic_cast<MeshModifier*>(component); modifier && modifier->Enabled())
            modifier->ModifyMesh(mesh_);
    return mesh_;
}

void Graphic::Draw(DrawList& list, float alpha) {
    const Color color = color_ * tint_ * Color(1, 1, 1, alpha);
    // Opacity is tested first, so that an invisible graphic doesn't build its mesh.
    if (color.a <= 0 || GetGeometry().IsEmpty()) return;
    list.Add(mesh_, GetTransform().LocalToWorld(),
             {.texture = MainTexture(), .material = material_.Get(), .tint = color});
}

void Graphic::OnEnable() {
    SetVerticesDirty();
    SetLayoutDirty();
}

void Graphic::OnDisable() {
    SetLayoutDirty();
}

void HitArea::Describe(TypeBuilder<HitArea>& type) {
    type.Base<Graphic>();
}

void MeshModifier::Describe(TypeBuilder<MeshModifier>& type) {
    type.Base<UiComponent>();
}

void MeshModifier::SetVerticesDirty() {
    for (const Ref<Graphic>& graphic : GetComponents<Graphic>())
        graphic->SetVerticesDirty();
}

} // namespace Engine
