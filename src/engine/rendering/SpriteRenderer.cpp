#include "engine/rendering/SpriteRenderer.h"

#include "engine/reflection/Describe.h"
#include "engine/scene/Transform.h"

namespace Engine {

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
}

Vector2 SpriteRenderer::Size() const {
    if (size_ && mode_ != SpriteMode::Simple) return *size_;
    return sprite_ ? sprite_->Size() / sprite_->PixelsPerUnit() : Vector2::Zero();
}

Bounds SpriteRenderer::LocalBounds() const {
    if (!sprite_) return {};
    const Rect area = Area();
    return {Scale(area.Center(), Mirror()), area.Size()};
}

void SpriteRenderer::Draw(DrawList& list) {
    const Sprite* sprite = sprite_.Get();
    if (!sprite || !sprite->GetTexture()) return;

    // Building a few quads anew is quicker than keeping them, and knowing when they are stale, for each renderer.
    static Geometry geometry;
    geometry.Clear();
    AddSprite(geometry, *sprite, {.area = Area(), .mode = mode_, .pixelSize = edgeScale_ / sprite->PixelsPerUnit()});

    const Matrix4& localToWorld = GetTransform().LocalToWorld();
    list.Add(geometry, flipX_ || flipY_ ? localToWorld * Matrix4::Scale({Mirror(), 1}) : localToWorld,
             Style(sprite->GetTexture().Get(), color_));
}

Rect SpriteRenderer::Area() const {
    const Vector2 size = Size();
    return {-Scale(size, sprite_->Pivot()), size};
}

} // namespace Engine
