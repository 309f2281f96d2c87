#pragma once
// A picture as images and sprite renderers show it: a part of a texture with a size, a pivot and the edges that stay
// unstretched. Every .svg file among the assets is one (see SvgPicture.h); others are made from a texture at run time.
// Sizes are in reference pixels, whatever the resolution of the texture.

#include "engine/graphics/CornerColors.h"
#include "engine/graphics/Texture.h"
#include "engine/math/Rect.h"

#include <memory>
#include <optional>

namespace Engine {

struct SvgPicture;

class Sprite : public DataAsset {
public:
    static void Describe(TypeBuilder<Sprite>& type);

    static constexpr float DefaultPixelsPerUnit = 120;

    explicit Sprite(SvgPicture picture);
    Sprite(Ref<Texture> texture, Rect textureRect, Vector2 pivot, float pixelsPerUnit = DefaultPixelsPerUnit);
    explicit Sprite(const Ref<Texture>& wholeTexture, Vector2 pivot = {0.5f, 0.5f},
                    float pixelsPerUnit = DefaultPixelsPerUnit);
    ~Sprite() override;

    Vector2 Size() const { return size_; }
    // From (0, 0) at the lower left to (1, 1) at the upper right; it may lie outside.
    Vector2 Pivot() const { return pivot_; }
    const Edges& GetEdges() const { return edges_; }
    bool HasEdges() const { return edges_ != Edges{}; }
    float PixelsPerUnit() const { return pixelsPerUnit_; }
    // In world units around the pivot.
    Rect LocalRect() const;

    // A drawing gets its place in a texture when one of these is first asked: what is never shown costs nothing.
    const Ref<Texture>& GetTexture() const;
    Rect TextureRect() const; // In the texture's pixels.
    Rect UvRect() const;
    bool IsPacked() const; // It shares an atlas page with others.

    // The part, from 0 to 1, outside which the sprite is known to be transparent and needn't be drawn.
    Rect VisiblePart() const { return visiblePart_; }

    // Multiply the picture's own colours. An image that shows the sprite already follows when its vertices are dirty.
    const std::optional<CornerColors>& VertexColors() const { return vertexColors_; }
    void VertexColors(std::optional<CornerColors> colors) { vertexColors_ = colors; }

private:
    friend class SpriteAtlas;

    void EnsurePlaced() const;

    Vector2 size_;
    Vector2 pivot_;
    Edges edges_;
    float pixelsPerUnit_;
    Rect visiblePart_{0, 0, 1, 1};
    std::optional<CornerColors> vertexColors_;
    std::unique_ptr<SvgPicture> picture_; // Until it has its place.
    Ref<Texture> texture_;
    Rect textureRect_;
    bool packed_ = false;
};

} // namespace Engine
