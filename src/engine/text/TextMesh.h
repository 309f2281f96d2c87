#pragma once
// Turns a laid-out text into triangles, layer by layer: all shadows, all outlines, all faces, then the inline sprites.
// So a thick outline never bites into the letter beside it.

#include "engine/graphics/CornerColors.h"
#include "engine/graphics/DrawList.h"

#include <climits>

namespace Engine {

class ShapedText;
class TextLayout;

// Outline, shadow and glow are left out while their colours are clear.
struct TextPaint {
    Color color = Color::White(); // Of letters outside colour tags. Its opacity is left to the drawing's tint.
    Color face = Color::White();  // Tints all letters.
    CornerColors gradient;        // Tints each letter from corner to corner.
    Color outline;
    float outlineWidth = 0; // Of the stroke, half of which lies under the letter. 0: a fifth of the size, at least 5.
    Color shadow;
    Vector2 shadowOffset{0, -3};
    Color glow;
    int visibleCharacters = INT_MAX;
};

// Knows which stretches of a text's triangles are drawn from which texture.
class TextMesh {
public:
    // `corner` is where the lower left corner of the layout's box lies.
    void Build(const ShapedText& text, const TextLayout& layout, const TextPaint& paint, Vector2 corner,
               Geometry& geometry);

    // The style's material counts only if it has the shader "Glyph".
    void Draw(DrawList& list, const Geometry& geometry, const Matrix4& localToWorld, DrawStyle style) const;

private:
    class Builder;

    struct Stretch {
        Ref<Texture> texture;
        bool isGlyphs = false;
        std::size_t firstIndex = 0;
    };

    std::vector<Stretch> stretches_;
};

} // namespace Engine
