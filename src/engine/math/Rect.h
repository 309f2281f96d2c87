/*
 * Does the arithmetic of flat and solid boxes with small constexpr values. Rect stores a corner
 * and a size, Bounds a centre and a full size, and both derive their far corners on demand.
 * Intersection, Union and Encapsulate work on corners and convert back through MinMax. Edges is
 * what Rect::Inset takes off the sides. Nothing sorts corners or rejects negative sizes.
 */
#pragma once
// Upright rectangles and boxes, and the widths of the four sides of a margin or a border.

#include "engine/math/Vector.h"

namespace Engine {

// The field order, left, bottom, right, top, matters to brace initialization. Min and Max pair up
// widths here; they are not positions.
struct Edges {
    float left = 0, bottom = 0, right = 0, top = 0;

    static constexpr Edges All(float width) { return {width, width, width, width}; }

    constexpr Vector2 Min() const { return {left, bottom}; }
    constexpr Vector2 Max() const { return {right, top}; }
    constexpr float Horizontal() const { return left + right; }
    constexpr float Vertical() const { return bottom + top; }
    // The total taken from each axis: {1, 2, 3, 4} gives (4, 6).
    constexpr Vector2 Size() const { return Min() + Max(); }

    constexpr bool operator==(const Edges&) const = default;
    constexpr Edges operator*(float factor) const {
        return {left * factor, bottom * factor, right * factor, top * factor};
    }
};

// x and y are the lower left corner.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    constexpr Rect() = default;
    constexpr Rect(float x, float y, float width, float height) : x(x), y(y), width(width), height(height) {}
    constexpr Rect(Vector2 min, Vector2 size) : Rect(min.x, min.y, size.x, size.y) {}
    // Expects min at or below max on both axes; otherwise the size turns negative and IsEmpty
    // holds.
    static constexpr Rect MinMax(Vector2 min, Vector2 max) { return {min, max - min}; }

    constexpr float XMin() const { return x; }
    constexpr float YMin() const { return y; }
    constexpr float XMax() const { return x + width; }
    constexpr float YMax() const { return y + height; }
    constexpr Vector2 Min() const { return {x, y}; }
    constexpr Vector2 Max() const { return {XMax(), YMax()}; }
    constexpr Vector2 Size() const { return {width, height}; }
    constexpr Vector2 Center() const { return PointAt({0.5f, 0.5f}); }
    constexpr bool IsEmpty() const { return width <= 0 || height <= 0; }

    // (0, 0) is the lower left corner, (1, 1) the upper right one.
    constexpr Vector2 PointAt(Vector2 share) const { return Min() + Scale(Size(), share); }

    // The right and the top edge are outside.
    constexpr bool Contains(Vector2 point) const {
        // Of two rectangles that share an edge, just one claims a point on it. Without width or
        // height nothing is inside.
        return point.x >= x && point.x < XMax() && point.y >= y && point.y < YMax();
    }
    constexpr bool Overlaps(const Rect& other) const {
        // The comparisons are strict, so rectangles that merely touch don't overlap.
        return other.XMax() > x && other.x < XMax() && other.YMax() > y && other.y < YMax();
    }

    // A 10 by 10 rectangle at the origin with edges {1, 2, 3, 4} becomes (1, 2, 6, 4). Edges wider
    // than the rectangle leave a negative size.
    constexpr Rect Inset(const Edges& edges) const { return {Min() + edges.Min(), Size() - edges.Size()}; }
    constexpr Rect Intersection(const Rect& other) const {
        // Engine:: is needed, as the members Min and Max hide the free functions.
        const Vector2 min = Engine::Max(Min(), other.Min());
        // The outer Max keeps the size from going negative: for x from 0 to 2 and from 5 to 6,
        // both ends become 5 and the width 0.
        return MinMax(min, Engine::Max(min, Engine::Min(Max(), other.Max())));
    }
    constexpr Rect Union(const Rect& other) const {
        // Empty rectangles count too: a default one pulls the result to the origin.
        return MinMax(Engine::Min(Min(), other.Min()), Engine::Max(Max(), other.Max()));
    }

    constexpr bool operator==(const Rect&) const = default;
};

struct Bounds {
    // size is the full width, not half. The default is a single point at the origin, which
    // Encapsulate would keep inside, so start from the first point instead.
    Vector3 center, size;

    static constexpr Bounds MinMax(Vector3 min, Vector3 max) { return {(min + max) / 2, max - min}; }

    constexpr Vector3 Extents() const { return size / 2; }
    constexpr Vector3 Min() const { return center - Extents(); }
    constexpr Vector3 Max() const { return center + Extents(); }

    constexpr Vector3 ClosestPoint(Vector3 point) const { return Engine::Max(Min(), Engine::Min(Max(), point)); }
    // Clamping leaves inside points unchanged. Unlike in Rect, the upper faces belong to the box.
    constexpr bool Contains(Vector3 point) const { return ClosestPoint(point) == point; }
    // For upright boxes it is enough to test the point of this box nearest to the other's centre.
    // Touching counts.
    constexpr bool Intersects(const Bounds& other) const { return other.Contains(ClosestPoint(other.center)); }

    constexpr void Encapsulate(Vector3 point) { *this = MinMax(Engine::Min(Min(), point), Engine::Max(Max(), point)); }
    constexpr void Encapsulate(const Bounds& other) {
        *this = MinMax(Engine::Min(Min(), other.Min()), Engine::Max(Max(), other.Max()));
    }

    constexpr bool operator==(const Bounds&) const = default;
};

} // namespace Engine
