/*
 * Keeps a renderer's material and works out its world box. OwnMaterial copies the shared material
 * once and notes that in a flag; SharedMaterial clears the flag, so the next OwnMaterial copies
 * again.
 */
#include "engine/rendering/Renderer.h"

#include "engine/reflection/Describe.h"
#include "engine/scene/Transform.h"

namespace Engine {

REGISTER_TYPE(Renderer);
void Renderer::Describe(TypeBuilder<Renderer>& type) {
    type.Base<Drawable>();
    type.Field("material", &Renderer::material_);
}

void Renderer::SharedMaterial(Ref<Material> value) {
    material_ = std::move(value);
    ownsMaterial_ = false;
}

const Ref<Material>& Renderer::OwnMaterial() {
    if (!ownsMaterial_) material_ = material_ ? material_->Copy() : New<Material>();
    ownsMaterial_ = true;
    return material_;
}

Bounds Renderer::WorldBounds() const {
    const Matrix4& localToWorld = GetTransform().LocalToWorld();
    const Bounds local = LocalBounds();
    Bounds world{localToWorld.MultiplyPoint(local.center)};
    for (int axis = 0; axis < 3; ++axis) {
        const Vector3 side = localToWorld.columns[axis].XYZ() * local.size[axis];
        // Adds the absolute extents of the three turned sides: a 2 by 1 box turned by 90 degrees
        // becomes 1 by 2.
        world.size += Max(side, -side);
    }
    return world;
}

DrawStyle Renderer::Style(const Texture* texture, Color tint) const {
    return {texture, material_.Get(), properties_.IsEmpty() ? nullptr : &properties_, tint};
}

} // namespace Engine
