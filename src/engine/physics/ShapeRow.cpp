/*
 * Keeps a layer's shapes sorted by left edge and copies them into groups of four for the vector
 * tests. Entry and lane stay matched by position: entry 6 is lane 2 of quartet 1. The sorted left
 * edges tell a search where to stop, and the running right edges where to start.
 */
#include "engine/physics/ShapeRow.h"

#include <algorithm>
#include <limits>

namespace Engine {

void ShapeRow::Remove(int id) {
    // The others keep their order, so the next sort has little to do.
    std::erase_if(entries_, [id](const Entry& entry) { return entry.id == id; });
}

// By insertion, which costs one comparison for each shape that has kept its place.
void ShapeRow::Sort() {
    for (auto next = entries_.begin(); next != entries_.end(); ++next) {
        const Entry entry = *next;
        auto place = next;
        // Equal left edges do not swap, which spares needless moves.
        for (; place != entries_.begin() && place[-1].area.Left() > entry.area.Left(); --place)
            *place = place[-1];
        *place = entry;
    }
}

void ShapeRow::FillQuartets() {
    // A lane that stays empty has no number for a radius, and so touches nothing.
    quartets_.assign((entries_.size() + Lanes - 1) / Lanes, {.radius = std::numeric_limits<float>::quiet_NaN()});
    float right = std::numeric_limits<float>::lowest();
    for (std::size_t index = 0; index < entries_.size(); ++index) {
        const Area& area = entries_[index].area;
        Quartet& quartet = quartets_[index / Lanes];
        const std::size_t lane = index % Lanes;
        quartet.x[lane] = area.center.x;
        quartet.y[lane] = area.center.y;
        quartet.halfWidth[lane] = area.halfSize.x;
        quartet.halfHeight[lane] = area.halfSize.y;
        quartet.radius[lane] = area.radius;
        quartet.keys[lane] = static_cast<std::int32_t>(entries_[index].key);
        // The smallest of the four, thanks to the sort. Once it lies beyond an area's right edge,
        // all later quartets do too.
        if (lane == 0) quartet.left = area.Left();
        // A wide shape can reach past those that start after it, so the farthest edge so far is
        // carried along: 9 then 3 is stored as 9 and 9. This also gives the rising order that the
        // binary search needs.
        quartet.right = right = std::max(right, area.Right());
    }
}

std::size_t ShapeRow::FirstWithinReach(const Area& area) const {
    // One past the last lane, so that the callers' loops end at once.
    if (quartets_.empty() || area.Left() > quartets_.back().right) return quartets_.size() * Lanes;
    if (area.Left() <= quartets_.front().right) return 0;
    // Skips the quartets that end left of the area. The result is a quartet's first lane, so some
    // shapes from there on may still not touch.
    return Lanes * (std::ranges::lower_bound(quartets_, area.Left(), {}, &Quartet::right) - quartets_.begin());
}

std::uint32_t ShapeRow::FingerprintOf(const Area& area) const {
    // Touch gives all bits or none, so the mask keeps a key whole or makes it 0. If keys 5 and 9
    // touch and 7 does not, the sum is 14, in whatever order they stand.
    Integers sums = 0;
    for (std::size_t index = FirstWithinReach(area) / Lanes;
         index < quartets_.size() && quartets_[index].left <= area.Right(); ++index)
        sums += quartets_[index].Touch(area) & quartets_[index].keys;
    return static_cast<std::uint32_t>(__builtin_reduce_add(sums));
}

} // namespace Engine
