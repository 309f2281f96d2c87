/*
 * Builds the triangles of a sprite, a plain rectangle or a texture. An image starts from its
 * drawing rectangle, which may be narrowed to the sprite's proportions. Straight fills limit the
 * part that is laid out, while fills around the middle lay out the whole and then cut it to a
 * sector. Whether the sprite is stretched as a whole decides its mode, its proportions and its
 * measured size alike.
 */
#include "engine/canvas/Image.h"

#include "engine/canvas/Sector.h"
#include "engine/graphics/DrawList.h"
#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Engine {

REGISTER_ENUM(FillDirection, Right, Left, Up, Down, Clockwise, CounterClockwise);
REGISTER_TYPE(Image);
REGISTER_TYPE(RawImage);

void Image::Describe(TypeBuilder<Image>& type) {
    type.Base<Graphic>();
    type.Field("sprite", &Image::sprite_);
    type.Field("mode", &Image::mode_);
    type.Field("edgeScale", &Image::edgeScale_);
    type.Field("fillCenter", &Image::fillCenter_);
    type.Field("preserveAspect", &Image::preserveAspect_);
    type.Field("fill", &Image::fill_);
    type.Field("fillAmount", &Image::fillAmount_);
    type.Field("fillStart", &Image::fillStart_);
}

void Image::SetSprite(Ref<Sprite> sprite) {
    if (sprite == sprite_) return;
    sprite_ = std::move(sprite);
    SetVerticesDirty();
    SetLayoutDirty();
}

Rect Image::DrawingRect() const {
    const Rect area = GetRectTransform().LocalRect();
    if (!preserveAspect_ || !sprite_ || !IsStretchedWhole()) return area;
    const Vector2 native = sprite_->Size();
    // The smaller ratio fits both sides: a 50 by 50 sprite in an area of 200 by 100 gets min(4, 2)
    // = 2 and becomes 100 by 100, centred.
    const Vector2 size = native * std::min(area.width / native.x, area.height / native.y);
    return {area.Center() - size / 2, size};
}

void Image::SetNativeSize() {
    if (sprite_) GetRectTransform().Size(sprite_->Size());
}

const Texture* Image::MainTexture() const {
    return sprite_ ? sprite_->GetTexture().Get() : nullptr;
}

void Image::Draw(DrawList& list, float alpha) {
    if (list.Shows(GetRectTransform().LocalRect(), GetTransform().LocalToWorld())) Graphic::Draw(list, alpha);
}

LayoutSize Image::Measure(Axis axis) {
    if (!sprite_) return {};
    const float native = sprite_->Size()[axis];
    return IsStretchedWhole() ? LayoutSize{0, native, 0} : LayoutSize{0, native * edgeScale_};
}

void Image::OnPopulateMesh(Geometry& mesh) {
    const Rect area = DrawingRect();
    if (area.IsEmpty() || fillAmount_ <= 0) return;

    const Rect part = FilledPart(fillAmount_);
    if (sprite_) {
        const SpriteMode mode = IsStretchedWhole() ? SpriteMode::Simple : mode_;
        AddSprite(mesh, *sprite_,
                  {.area = area, .mode = mode, .pixelSize = edgeScale_, .fillCenter = fillCenter_, .part = part});
    } else {
        // The part serves as texture coordinates too, so a partial fill cuts and doesn't squeeze.
        mesh.AddQuad(Rect::MinMax(area.PointAt(part.Min()), area.PointAt(part.Max())), part);
    }

    const float sweep = 360 * fillAmount_;
    // The sector is given by its lower angle, so a clockwise one starts at its far end: from 90
    // with an amount of 0.25 it spans 0 to 90, the upper right quarter.
    if (fill_ == FillDirection::Clockwise) CutToSector(mesh, area.Center(), fillStart_ - sweep, sweep);
    if (fill_ == FillDirection::CounterClockwise) CutToSector(mesh, area.Center(), fillStart_, sweep);
}

// In sliced mode this reads sprite_ unchecked, so callers test for a sprite first.
bool Image::IsStretchedWhole() const {
    return mode_ == SpriteMode::Simple || (mode_ == SpriteMode::Sliced && !sprite_->HasEdges());
}

Rect Image::FilledPart(float amount) const {
    switch (fill_) {
    case FillDirection::Right: return {0, 0, amount, 1};
    // Starts at the right side: an amount of 0.25 gives x from 0.75 to 1.
    case FillDirection::Left: return {1 - amount, 0, amount, 1};
    case FillDirection::Up: return {0, 0, 1, amount};
    case FillDirection::Down: return {0, 1 - amount, 1, amount};
    default: return {0, 0, 1, 1};
    }
}

void RawImage::Describe(TypeBuilder<RawImage>& type) {
    type.Base<Graphic>();
    type.Field("texture", &RawImage::texture_);
    type.Field("uv", &RawImage::uvRect_);
}

void RawImage::OnPopulateMesh(Geometry& mesh) {
    mesh.AddQuad(GetRectTransform().LocalRect(), uvRect_);
}

} // namespace Engine
