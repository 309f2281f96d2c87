#pragma once
// Something that a canvas draws and a pointer can hit. A derived class builds its triangles in OnPopulateMesh; they are
// kept until SetVerticesDirty. Colour and opacity are applied while drawing, so fades and flashes rebuild nothing.

#include "engine/canvas/UiComponent.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"

namespace Engine {

class DrawList;

class Graphic : public UiComponent {
public:
    static void Describe(TypeBuilder<Graphic>& type);

    Color GetColor() const { return color_; }
    virtual void SetColor(Color color) { color_ = color; }
    float Alpha() const { return color_.a; }
    void Alpha(float alpha) { SetColor(color_.WithAlpha(alpha)); }
    // A second colour that multiplies the first; widgets show their state with it.
    Color Tint() const { return tint_; }
    void Tint(Color tint) { tint_ = tint; }
    // None for the default one.
    const Ref<Material>& GetMaterial() const { return material_; }
    void SetMaterial(Ref<Material> material) { material_ = std::move(material); }
    virtual const Texture* MainTexture() const { return nullptr; }

    bool RaycastTarget() const { return raycastTarget_; }
    void RaycastTarget(bool isTarget) { raycastTarget_ = isTarget; }
    // How far around its rectangle it is hit too, for pictures that are smaller than a finger.
    const Edges& HitPadding() const { return hitPadding_; }
    void HitPadding(const Edges& padding) { hitPadding_ = padding; }
    virtual bool IsHit(Vector2 localPoint) const;

    void SetVerticesDirty() { isMeshStale_ = true; }
    // In the rect transform's space, after the mesh modifiers.
    const Geometry& GetGeometry();
    // `alpha` is that of the canvas groups above.
    virtual void Draw(DrawList& list, float alpha);

protected:
    // Gets an empty mesh.
    virtual void OnPopulateMesh(Geometry& mesh) = 0;

    // Overrides call these.
    void OnEnable() override;
    void OnDisable() override;
    void OnRectChange() override { SetVerticesDirty(); }

    template <class T> void ChangeMesh(T& field, const std::type_identity_t<T>& value) {
        if (field == value) return;
        field = value;
        SetVerticesDirty();
    }

private:
    Color color_ = Color::White();
    Color tint_ = Color::White();
    Ref<Material> material_;
    bool raycastTarget_ = true;
    Edges hitPadding_;
    Geometry mesh_;
    bool isMeshStale_ = true;
};

// Catches hits and draws nothing.
class HitArea : public Graphic {
public:
    static void Describe(TypeBuilder<HitArea>& type);

protected:
    void OnPopulateMesh(Geometry& mesh) override {}
};

// Changes the triangles of the graphic on its object after each time they are built, in the order of the components.
class MeshModifier : public UiComponent {
public:
    static void Describe(TypeBuilder<MeshModifier>& type);

    virtual void ModifyMesh(Geometry& mesh) = 0;

protected:
    void SetVerticesDirty();
    void OnEnable() override { SetVerticesDirty(); }
    void OnDisable() override { SetVerticesDirty(); }
};

} // namespace Engine
