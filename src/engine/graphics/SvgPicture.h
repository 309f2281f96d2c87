#pragma once
// A drawing as it is written in an .svg file. Its root element says all that a sprite needs to know:
//
//     <svg viewBox="0 0 128 128" data-edges="32 32 32 46">
//
// viewBox                the size in reference pixels
// data-edges             what stays unstretched: left, top, right, bottom
// data-pivot             from "0 0" at the lower left to "1 1"; without it the drawing's own origin, or the centre
//                        if the viewBox starts at 0 0
// data-pixels-per-unit   120 without it
// data-zoom              paints it so many times finer, if it is also shown far above its size; below 1 for a large one
//                        of soft light; 1 without it
// data-texture           "clamp" or "repeat" asks for a texture of its own instead of a place in the atlas

#include "engine/graphics/Bitmap.h"
#include "engine/graphics/Texture.h"

namespace Engine {

struct SvgPicture {
    std::string text;
    Vector2 size;
    Vector2 pivot;
    Edges edges;
    float pixelsPerUnit = 0;
    float zoom = 1;
    std::optional<TextureWrap> ownTexture;

    // Throws a FormatException that names what is wrong.
    static SvgPicture Parse(std::string text);

    // Any thread may call. A large picture is painted in bands, side by side.
    std::optional<Bitmap> Rasterise(int width, int height) const;
};

} // namespace Engine
