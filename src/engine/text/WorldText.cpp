/*
 * Builds the text's mesh lazily: changes mark it stale, and the next call for bounds or drawing
 * rebuilds it through GetGeometry.
 */
#include "engine/text/WorldText.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "engine/scene/Transform.h"

namespace Engine {

REGISTER_TYPE(WorldText);
void WorldText::Describe(TypeBuilder<WorldText>& type) {
    type.Base<Renderer>();
    type.Base<TextBlock>();
    type.Field("color", &WorldText::color_);
    type.Field("box", &WorldText::box_);
}

void WorldText::SetColor(Color color) {
    if (color.WithAlpha(1) != color_.WithAlpha(1)) isStale_ = true;
    color_ = color;
}

Bounds WorldText::LocalBounds() const {
    // Asking for bounds may rebuild the mesh, which a const method couldn't do without the cast.
    return const_cast<WorldText*>(this)->GetGeometry().LocalBounds();
}

void WorldText::Draw(DrawList& list) {
    const Geometry& geometry = GetGeometry();
    BuiltMesh().Draw(list, geometry, GetTransform().LocalToWorld(), Style(nullptr, Color(1, 1, 1, color_.a)));
}

const Geometry& WorldText::GetGeometry() {
    if (!std::exchange(isStale_, false)) return geometry_;
    BuildMesh(Rect(-box_ / 2, box_), color_, geometry_);
    // Scales reference pixels to world units, just once per build: repeating it on a cached mesh
    // would shrink the text with every call.
    for (Vertex& vertex : geometry_.vertices)
        vertex.position /= Sprite::DefaultPixelsPerUnit;
    return geometry_;
}

} // namespace Engine
