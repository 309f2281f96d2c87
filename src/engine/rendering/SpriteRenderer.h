#pragma once
// Shows a sprite in the world, with its pivot at the object's position.

#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteGeometry.h"
#include "engine/rendering/Renderer.h"

namespace Engine {

// A shape, itself not shown, for the sprite renderers on and below its object that have a mask interaction.
class SpriteMask : public Component {
public:
    static void Describe(TypeBuilder<SpriteMask>& type);

    const Ref<Sprite>& GetSprite() const { return sprite_; }
    void SetSprite(Ref<Sprite> value) { sprite_ = std::move(value); }

    // False, and nothing is pushed, while it is disabled or has no sprite.
    bool TryPush(DrawList& list) const;

private:
    Ref<Sprite> sprite_;
};

enum class SpriteMaskInteraction { None, VisibleInsideMask, VisibleOutsideMask };

class SpriteRenderer : public Renderer {
public:
    static void Describe(TypeBuilder<SpriteRenderer>& type);

    const Ref<Sprite>& GetSprite() const { return sprite_; }
    void SetSprite(Ref<Sprite> value) { sprite_ = std::move(value); }
    Color GetColor() const { return color_; }
    void SetColor(Color value) { color_ = value; }
    bool FlipX() const { return flipX_; }
    void FlipX(bool value) { flipX_ = value; }
    bool FlipY() const { return flipY_; }
    void FlipY(bool value) { flipY_ = value; }

    SpriteMode Mode() const { return mode_; }
    void Mode(SpriteMode value) { mode_ = value; }
    // In world units; the sprite's own until it is set. A simple sprite always has its own.
    Vector2 Size() const;
    void Size(Vector2 value) { size_ = value; }
    // How many times their size the edges and tiles are drawn.
    float EdgeScale() const { return edgeScale_; }
    void EdgeScale(float value) { edgeScale_ = value; }
    SpriteMaskInteraction MaskInteraction() const { return maskInteraction_; }
    void MaskInteraction(SpriteMaskInteraction value) { maskInteraction_ = value; }

    Bounds LocalBounds() const override;
    void Draw(DrawList& list) override;

private:
    void DrawSprite(DrawList& list) const;
    Rect Area() const;
    Vector2 Mirror() const { return {flipX_ ? -1.0f : 1.0f, flipY_ ? -1.0f : 1.0f}; }

    Ref<Sprite> sprite_;
    Color color_{1, 1, 1, 1};
    bool flipX_ = false, flipY_ = false;
    SpriteMode mode_ = SpriteMode::Simple;
    std::optional<Vector2> size_;
    float edgeScale_ = 1;
    SpriteMaskInteraction maskInteraction_ = SpriteMaskInteraction::None;
};

} // namespace Engine
