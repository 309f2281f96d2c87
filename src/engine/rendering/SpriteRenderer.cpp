/*
 * Draws a sprite as quads around its pivot, cut by a mask if one applies. Draw settles the mask,
 * then DrawSprite builds the quads from Area and mirrors them by the matrix. LocalBounds uses the
 * same Area and Mirror, so the bounds follow what is drawn.
 */
#include "engine/rendering/SpriteRenderer.h"

#include "engine/reflection/Describe.h"
#include "engine/scene/Transform.h"

namespace Engine {
namespace {

// Building a few quads anew is quicker than keeping them, and knowing when they are stale, for each renderer.
const Geometry& QuadsOf(const Sprite& sprite, const SpriteLayout& layout) {
    // Shared by masks and sprites: the next call overwrites it, so the result has to be used at
    // once.
    static Geometry geometry;
    geometry.Clear();
    AddSprite(geometry, sprite, layout);
    return geometry;
}

} // namespace

REGISTER_TYPE(SpriteMask);
void SpriteMask::Describe(TypeBuilder<SpriteMask>& type) {
    type.Base<Component>();
    type.Field("sprite", &SpriteMask::sprite_);
}

bool SpriteMask::TryPush(DrawList& list) const {
    if (!Enabled() || !sprite_) return false;
    list.PushMask(QuadsOf(*sprite_, {sprite_->LocalRect()}), GetTransform().LocalToWorld(),
                  sprite_->GetTexture().Get());
    return true;
}

REGISTER_ENUM(SpriteMaskInteraction, None, VisibleInsideMask, VisibleOutsideMask);
REGISTER_ENUM(SpriteMode, Simple, Sliced, Tiled);

REGISTER_TYPE(SpriteRenderer);
void SpriteRenderer::Describe(TypeBuilder<SpriteRenderer>& type) {
    type.Base<Renderer>();
    type.Field("sprite", &SpriteRenderer::sprite_);
    type.Field("color", &SpriteRenderer::color_);
    type.Field("flipX", &SpriteRenderer::flipX_);
    type.Field("flipY", &SpriteRenderer::flipY_);
    type.Field("mode", &SpriteRenderer::mode_);
    type.Field("size", &SpriteRenderer::size_);
    type.Field("edgeScale", &SpriteRenderer::edgeScale_);
    type.Field("maskInteraction", &SpriteRenderer::maskInteraction_);
}

Vector2 SpriteRenderer::Size() const {
    // A size that was set is kept in Simple mode, and counts again once the mode changes.
    if (size_ && mode_ != SpriteMode::Simple) return *size_;
    // 200 by 100 pixels at 100 per unit measure 2 by 1.
    return sprite_ ? sprite_->Size() / sprite_->PixelsPerUnit() : Vector2::Zero();
}

Bounds SpriteRenderer::LocalBounds() const {
    if (!sprite_) return {};
    const Rect area = Area();
    // The pivot is the origin, so a flip moves only the centre, say from (0.5, 0) to (-0.5, 0),
    // and the size stays positive.
    return {Scale(area.Center(), Mirror()), area.Size()};
}

void SpriteRenderer::Draw(DrawList& list) {
    if (!sprite_ || !sprite_->GetTexture()) return;
    if (maskInteraction_ == SpriteMaskInteraction::None) return DrawSprite(list);

    const Ref<SpriteMask> mask = GetComponentInParent<SpriteMask>();
    const bool isMasked = mask && mask->TryPush(list);
    // Without a usable mask nothing counts as inside: VisibleInsideMask draws nothing,
    // VisibleOutsideMask the whole sprite. The pop below depends on the same flag, which keeps it
    // paired with the push.
    if (isMasked || maskInteraction_ == SpriteMaskInteraction::VisibleOutsideMask) DrawSprite(list);
    if (isMasked) list.PopMask();
}

void SpriteRenderer::DrawSprite(DrawList& list) const {
    const Sprite& sprite = *sprite_;
    DrawStyle style = Style(sprite.GetTexture().Get(), color_);
    style.outsideMask = maskInteraction_ == SpriteMaskInteraction::VisibleOutsideMask;
    const Matrix4& localToWorld = GetTransform().LocalToWorld();
    // The mirroring applies before the object's matrix and so happens about the pivot, along the
    // object's own axes.
    list.Add(QuadsOf(sprite, {Area(), mode_, edgeScale_ / sprite.PixelsPerUnit()}),
             flipX_ || flipY_ ? localToWorld * Matrix4::Scale({Mirror(), 1}) : localToWorld, style);
}

Rect SpriteRenderer::Area() const {
    const Vector2 size = Size();
    // A 2 by 1 sprite with its pivot at (0.5, 0) starts at (-1, 0). Callers check sprite_ first.
    return {-Scale(size, sprite_->Pivot()), size};
}

} // namespace Engine
