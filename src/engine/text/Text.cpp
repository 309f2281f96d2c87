/*
 * Sets the words of a TextBlock into a rectangle on a canvas. Layouts come from the block's cache,
 * and the mesh is built in the rectangle's own coordinates. Drawing adds the tint and the opacity.
 */
#include "engine/text/Text.h"

#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(Text);
void Text::Describe(TypeBuilder<Text>& type) {
    type.Base<Graphic>();
    type.Base<TextBlock>();
}

void Text::SetColor(Color color) {
    // Compared before the base class takes the new colour. A change of alpha alone leaves the
    // vertices as they are.
    if (color.WithAlpha(1) != GetColor().WithAlpha(1)) SetVerticesDirty();
    Graphic::SetColor(color);
}

const TextLayout& Text::GetLayout() {
    return LayoutIn(GetRectTransform().Size());
}

std::optional<std::string> Text::LinkAt(Vector2 screenPoint, const Camera* camera) {
    const std::optional<Vector2> point = GetRectTransform().ScreenToLocal(screenPoint, camera);
    if (!point) return std::nullopt;
    // The layout counts from the lower left corner: in a rectangle whose Min is (-100, -50), the
    // local point (0, 0) becomes (100, 50).
    const std::optional<int> character = GetLayout().CharacterAt(*point - GetRectTransform().LocalRect().Min());
    return character ? Shaped().Source().StyleAt(*character).link : std::nullopt;
}

LayoutSize Text::Measure(Axis axis) {
    const bool asksForWidth = axis == AxisX;
    const Vector2 box(asksForWidth ? 0 : GetRectTransform().Size().x, 0);
    // A layout of its own, so that the cached one survives. The height is measured for the present
    // width, which must be settled first.
    const Vector2 extent = TextLayout(Shaped(), OptionsFor(box)).Extent();
    return {.min = 0, .preferred = asksForWidth ? extent.x : extent.y};
}

void Text::Draw(DrawList& list, float alpha) {
    const Color tint = Tint() * Color(1, 1, 1, Alpha() * alpha);
    if (tint.a <= 0) return;
    const Geometry& geometry = GetGeometry();
    BuiltMesh().Draw(list, geometry, GetTransform().LocalToWorld(), {.material = GetMaterial().Get(), .tint = tint});
}

void Text::OnPopulateMesh(Geometry& mesh) {
    BuildMesh(GetRectTransform().LocalRect(), GetColor(), mesh);
}

void Text::OnTextChange(TextChange change) {
    SetVerticesDirty();
    if (change == TextChange::Extent) SetLayoutDirty();
}

} // namespace Engine
