#pragma once
// Shows a sprite, or without one a plain rectangle in its colour. A sprite that has edges is sliced unless the mode
// says otherwise. Every mode can be filled in part, along a direction or around the middle: the picture is cut, never
// squeezed.

#include "engine/canvas/Graphic.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteGeometry.h"
#include "engine/layout/Layout.h"

namespace Engine {

// Where the filled part grows to.
enum class FillDirection { Right, Left, Up, Down, Clockwise, CounterClockwise };

class Image : public Graphic, public virtual ILayoutElement {
public:
    static void Describe(TypeBuilder<Image>& type);

    const Ref<Sprite>& GetSprite() const { return sprite_; }
    void SetSprite(Ref<Sprite> sprite);
    SpriteMode Mode() const { return mode_; }
    void Mode(SpriteMode mode) { ChangeMesh(mode_, mode); }
    // Enlarges edges and tiles.
    float EdgeScale() const { return edgeScale_; }
    void EdgeScale(float scale) { ChangeMesh(edgeScale_, scale); }
    // Holds for a picture that is stretched as a whole.
    bool PreserveAspect() const { return preserveAspect_; }
    void PreserveAspect(bool preserves) { ChangeMesh(preserveAspect_, preserves); }

    FillDirection Fill() const { return fill_; }
    void Fill(FillDirection direction) { ChangeMesh(fill_, direction); }
    float FillAmount() const { return fillAmount_; }
    void FillAmount(float amount) { ChangeMesh(fillAmount_, Math::Clamp01(amount)); }
    // Where a fill around the middle begins, in degrees: 0 is to the right, 90 the top.
    float FillStart() const { return fillStart_; }
    void FillStart(float degrees) { ChangeMesh(fillStart_, degrees); }

    // The part of the rectangle that the whole picture takes.
    Rect DrawingRect() const;
    void SetNativeSize();

    const Texture* MainTexture() const override;
    // Does nothing outside the screen and its masks, so that a picture is painted when it is scrolled into view.
    void Draw(DrawList& list, float alpha) override;
    LayoutSize Measure(Axis axis) override;

protected:
    void OnPopulateMesh(Geometry& mesh) override;
    // Of a rectangle, as shares of its sides. A fill around the middle is cut out of the whole.
    Rect FilledPart(float amount) const;

private:
    bool IsStretchedWhole() const;

    Ref<Sprite> sprite_;
    SpriteMode mode_ = SpriteMode::Sliced;
    float edgeScale_ = 1;
    bool fillCenter_ = true;
    bool preserveAspect_ = false;
    FillDirection fill_ = FillDirection::Right;
    float fillAmount_ = 1;
    float fillStart_ = 90;
};

// Shows a texture, or a part of it.
class RawImage : public Graphic {
public:
    static void Describe(TypeBuilder<RawImage>& type);

    const Ref<Texture>& GetTexture() const { return texture_; }
    void SetTexture(Ref<Texture> texture) { texture_ = std::move(texture); }
    const Rect& UvRect() const { return uvRect_; }
    void UvRect(const Rect& rect) { ChangeMesh(uvRect_, rect); }

    const Texture* MainTexture() const override { return texture_.Get(); }

protected:
    void OnPopulateMesh(Geometry& mesh) override;

private:
    Ref<Texture> texture_;
    Rect uvRect_{0, 0, 1, 1};
};

} // namespace Engine
