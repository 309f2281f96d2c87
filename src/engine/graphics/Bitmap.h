#pragma once
// Pixels on their way into or out of a texture: four premultiplied bytes each, the lowest row first. Unlike a texture,
// a bitmap may be used on any thread.

#include "engine/graphics/PixelRect.h"
#include "engine/math/Color.h"

#include <optional>
#include <span>
#include <string>
#include <vector>

namespace Engine {

struct Bitmap {
    int width = 0, height = 0;
    std::vector<std::uint8_t> bytes;

    static Bitmap Blank(int width, int height);
    static std::optional<Bitmap> FromPngOrJpeg(std::span<const std::uint8_t> file);
    static std::optional<Bitmap> FromSvg(std::string_view text);
    // An area, with even sides, of rows that are `rowWidth` pixels wide, at half its size.
    static Bitmap Halve(std::span<const std::uint8_t> rows, int rowWidth, PixelRect area);

    // With the outermost pixels repeated `margin` times to the left and below, and up to the new size opposite.
    Bitmap Extruded(int margin, int newWidth, int newHeight) const;
    // The box around all pixels that aren't transparent.
    PixelRect VisibleArea() const;
    std::string ToPng() const;
};

Color32 Premultiplied(Color color);
Color Unpremultiplied(Color32 pixel);

} // namespace Engine
