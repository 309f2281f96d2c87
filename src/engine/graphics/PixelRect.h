#pragma once
// A rectangle of whole pixels; x and y are its lower left corner.

#include "engine/base/Numbers.h"
#include "engine/math/Rect.h"

#include <algorithm>

namespace Engine {

struct PixelRect {
    int x = 0, y = 0, width = 0, height = 0;

    // Each side goes to the nearest pixel, so rectangles that touch still do.
    static PixelRect Rounded(const Rect& rect) {
        const int left = Numbers::RoundToInt(rect.x), bottom = Numbers::RoundToInt(rect.y);
        return {left, bottom, Numbers::RoundToInt(rect.XMax()) - left, Numbers::RoundToInt(rect.YMax()) - bottom};
    }

    Rect ToRect() const { return {float(x), float(y), float(width), float(height)}; }
    bool IsEmpty() const { return width <= 0 || height <= 0; }

    PixelRect Intersection(const PixelRect& other) const {
        const int left = std::max(x, other.x), bottom = std::max(y, other.y);
        return {left, bottom, std::max(std::min(x + width, other.x + other.width) - left, 0),
                std::max(std::min(y + height, other.y + other.height) - bottom, 0)};
    }

    // For a rectangle that has no negative corner.
    PixelRect GrownToMultiplesOf(int step) const {
        const int left = x / step * step, bottom = y / step * step;
        return {left, bottom, (x + width + step - 1) / step * step - left,
                (y + height + step - 1) / step * step - bottom};
    }

    bool operator==(const PixelRect&) const = default;
};

} // namespace Engine
