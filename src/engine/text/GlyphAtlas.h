#pragma once
// Keeps the distance field of every glyph that has been drawn, on shared texture pages. One field serves all sizes,
// outlines and shadows.

#include "engine/math/Rect.h"
#include "engine/objects/Ref.h"

#include <cstdint>
#include <map>

namespace Engine {

class Texture;
class Typeface;

struct GlyphPicture {
    Ref<Texture> page; // None for a glyph without ink.
    Rect area;         // Around the glyph's origin, in em.
    Rect uv;
};

class GlyphAtlas {
public:
    static GlyphAtlas& Shared();

    const GlyphPicture& PictureOf(const Typeface& face, uint32_t glyph);

private:
    GlyphPicture Add(const Typeface& face, uint32_t glyph);
    void MakeRoom(int width, int height);

    std::map<std::pair<const Typeface*, uint32_t>, GlyphPicture> pictures_;
    Ref<Texture> page_;
    int x_ = 0, y_ = 0, rowHeight_ = 0;
};

} // namespace Engine
