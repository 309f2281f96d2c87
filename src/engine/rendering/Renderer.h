#pragma once
// A drawable in the world that has a material and bounds: the base of sprite, mesh, particle and line renderers.

#include "engine/graphics/DrawList.h"
#include "engine/rendering/Drawable.h"

namespace Engine {

class Renderer : public Drawable {
public:
    static void Describe(TypeBuilder<Renderer>& type);

    // None draws with the default shader.
    const Ref<Material>& SharedMaterial() const { return material_; }
    void SharedMaterial(Ref<Material> value);
    // At the first call the shared material is replaced by a copy, which can be changed without touching others.
    const Ref<Material>& OwnMaterial();

    // Values for this renderer alone: `renderer->Properties().SetFloat("_HueShift", 0.5f)`.
    PropertyBlock& Properties() { return properties_; }
    const PropertyBlock& Properties() const { return properties_; }

    virtual Bounds LocalBounds() const { return {}; }
    Bounds WorldBounds() const;

protected:
    DrawStyle Style(const Texture* texture, Color tint = {1, 1, 1, 1}) const;

private:
    Ref<Material> material_;
    bool ownsMaterial_ = false;
    PropertyBlock properties_;
};

} // namespace Engine
