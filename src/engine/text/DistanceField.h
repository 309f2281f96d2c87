#pragma once
// The picture of a glyph in which each texel says how far it lies from the outline. Cut at one level it gives the
// letter, at a lower one a perfectly round outline, and both are sharp at any size.

#include "engine/text/Typeface.h"

#include <cstdint>
#include <span>
#include <vector>

namespace Engine {

struct DistanceField {
    static constexpr float TexelsPerEm = 56;
    static constexpr int TexelsOutside = 13; // The distance of level 0, and the margin around the glyph.
    static constexpr int TexelsInside = 5;   // The distance of level 1.
    static constexpr float LevelsPerTexel = 1.f / (TexelsOutside + TexelsInside);

    // The level, from 0 to 1, of the points that lie so many em outside the glyph.
    static float LevelAt(float distance);

    DistanceField(std::span<const OutlineSegment> outline, float addedWeight);

    int left = 0, bottom = 0; // From the glyph's origin, in texels.
    int width = 0, height = 0;
    std::vector<uint8_t> levels; // The lowest row first.
};

} // namespace Engine
