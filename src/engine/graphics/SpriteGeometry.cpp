/*
 * Turns a sprite into textured quads. Strips divides each axis on its own into edges and a middle
 * or its tiles, and drops what the layout cuts away or what is known to be transparent. AddSprite
 * then crosses the columns with the rows, one quad for each crossing that is kept. A strip carries
 * its place in the area together with the share of the sprite it shows, so that a cut shortens
 * both alike.
 */
#include "engine/graphics/SpriteGeometry.h"

#include "engine/graphics/Sprite.h"

#include <algorithm>

namespace Engine {
namespace {

// More would overflow a geometry; beyond it the tiles grow.
constexpr int MostTilesInARow = 100;

// Along one axis: a stretch of the area, and the stretch of the sprite, from 0 to 1, that it shows.
struct Strip {
    float from, to;
    float spriteFrom, spriteTo;
    bool isEdge;
};

// A sprite's quads are the crossings of its columns and its rows.
class Strips {
public:
    Strips(const Sprite& sprite, const SpriteLayout& layout, int axis)
        : keptFrom_(layout.area.PointAt(layout.part.Min())[axis]),
          keptTo_(layout.area.PointAt(layout.part.Max())[axis]), visibleFrom_(sprite.VisiblePart().Min()[axis]),
          visibleTo_(sprite.VisiblePart().Max()[axis]) {
        const float from = layout.area.Min()[axis], to = layout.area.Max()[axis];
        if (layout.mode == SpriteMode::Simple) {
            Add({from, to, 0, 1, false});
            return;
        }

        const float size = sprite.Size()[axis];
        const float first = sprite.GetEdges().Min()[axis], last = sprite.GetEdges().Max()[axis];
        // Edges of 10 and 10 in an area 10 wide get min(1, 10 / 20) = 0.5: they meet at 5, and no
        // middle is left. Without edges the division would be by zero.
        const float scale = first + last > 0 ? std::min(layout.pixelSize, (to - from) / (first + last)) : 0;
        const Strip middle{from + first * scale, to - last * scale, first / size, 1 - last / size, false};
        Add({from, middle.from, 0, middle.spriteFrom, true});
        if (layout.mode == SpriteMode::Tiled)
            AddTiles(middle, (size - first - last) * layout.pixelSize);
        else
            Add(middle);
        Add({middle.to, to, middle.spriteTo, 1, true});
    }

    const Strip* begin() const { return strips_; }
    const Strip* end() const { return strips_ + count_; }

private:
    void AddTiles(const Strip& middle, float tileLength) {
        if (tileLength <= 0) return Add(middle);
        // A middle of 1000 would take 200 tiles of 5, so they grow to 10. The loop still checks
        // the count, because rounding could let in one more than strips_ has room for.
        tileLength = std::max(tileLength, (middle.to - middle.from) / MostTilesInARow);
        for (int tile = 0; tile < MostTilesInARow && middle.from + tile * tileLength < middle.to; ++tile) {
            const Strip whole{middle.from + tile * tileLength, middle.from + (tile + 1) * tileLength, middle.spriteFrom,
                              middle.spriteTo, false};
            // With a middle from 10 to 40 and tiles of 20, the second tile ends at 40 instead of
            // 50 and shows only the first half of its stretch of the sprite.
            Add(Cut(whole, whole.from, middle.to));
        }
    }

    void Add(Strip strip) {
        // Written this way round, the test drops NaN as well as empty and reversed stretches.
        if (!(strip.from < strip.to)) return;
        float from = keptFrom_, to = keptTo_;
        // When the visible part lies wholly beside this strip, the two limits meet or cross, and
        // the last test drops it.
        if (visibleFrom_ > strip.spriteFrom) from = std::max(from, PlaceOf(strip, visibleFrom_));
        if (visibleTo_ < strip.spriteTo) to = std::min(to, PlaceOf(strip, visibleTo_));
        strip = Cut(strip, from, to);
        if (strip.from < strip.to) strips_[count_++] = strip;
    }

    static float PlaceOf(const Strip& strip, float spriteShare) {
        return Math::Lerp(strip.from, strip.to, Math::InverseLerp(strip.spriteFrom, strip.spriteTo, spriteShare));
    }

    static Strip Cut(const Strip& strip, float from, float to) {
        // An untouched strip keeps its exact shares, free of rounding.
        if (from <= strip.from && to >= strip.to) return strip;
        const auto spriteAt = [&](float place) {
            return Math::Lerp(strip.spriteFrom, strip.spriteTo, Math::InverseLerp(strip.from, strip.to, place));
        };
        return {std::max(from, strip.from), std::min(to, strip.to), spriteAt(from), spriteAt(to), strip.isEdge};
    }

    float keptFrom_, keptTo_;
    float visibleFrom_, visibleTo_;
    Strip strips_[MostTilesInARow + 2];
    int count_ = 0;
};

} // namespace

void AddSprite(Geometry& geometry, const Sprite& sprite, const SpriteLayout& layout) {
    const Rect uv = sprite.UvRect();
    // Without edges the middle is the whole sprite, and leaving it out would draw nothing.
    const bool skipsCenter = !layout.fillCenter && layout.mode != SpriteMode::Simple && sprite.HasEdges();
    const std::optional<CornerColors>& tints = sprite.VertexColors();
    const Strips columns(sprite, layout, 0), rows(sprite, layout, 1);
    for (const Strip& row : rows) {
        for (const Strip& column : columns) {
            if (skipsCenter && !row.isEdge && !column.isEdge) continue;
            // Corner by corner, because a rectangle's x + width may round differently from its neighbour's x.
            const auto corner = [&](float x, float y, float spriteX, float spriteY) {
                // The tint is read at the corner's place in the sprite, not in the area, so a cut
                // quad takes only its part of the colours and the tiles repeat theirs.
                const Color32 color = tints ? Color32(layout.color * tints->At({spriteX, spriteY})) : layout.color;
                return Vertex{{x, y}, color, {uv.x + uv.width * spriteX, uv.y + uv.height * spriteY}};
            };
            geometry.AddQuad(corner(column.from, row.from, column.spriteFrom, row.spriteFrom),
                             corner(column.from, row.to, column.spriteFrom, row.spriteTo),
                             corner(column.to, row.to, column.spriteTo, row.spriteTo),
                             corner(column.to, row.from, column.spriteTo, row.spriteFrom));
        }
    }
}

} // namespace Engine
