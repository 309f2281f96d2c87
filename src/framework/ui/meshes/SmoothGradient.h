#pragma once
// An image whose corners each have a colour, which run into each other. They multiply the picture and its own colour.

#include "engine/canvas/Image.h"

namespace Qorv {

class SmoothGradient : public Image {
public:
    static void Describe(TypeBuilder<SmoothGradient>& type);

    // Gives a sprite the same gradient, wherever it is shown.
    void UpdateVertexSpriteColor(const Ref<Sprite>& sprite) const { UpdateVertexSpriteColor(sprite, Corners()); }
    static void UpdateVertexSpriteColor(const Ref<Sprite>& sprite, const CornerColors& corners);

    // After a change, call SetVerticesDirty().
    Color32 TopLeftColor{0, 0, 0, 0};
    Color32 TopRightColor{0, 0, 0, 0};
    Color32 BottomLeftColor{0, 0, 0, 255};
    Color32 BottomRightColor{0, 0, 0, 255};

protected:
    void OnPopulateMesh(Geometry& mesh) override;

private:
    CornerColors Corners() const { return {TopLeftColor, TopRightColor, BottomLeftColor, BottomRightColor}; }
};

} // namespace Qorv
