#pragma once
// Where a rectangle lies in its parent's, and the short form in which files say so (see docs/engine/canvas.md).

#include "engine/math/Rect.h"

#include <optional>

namespace Engine {

template <class T> class TypeBuilder;

// Not scoped, so that it indexes vectors.
enum Axis { AxisX, AxisY };

struct RectPlacement {
    static void Describe(TypeBuilder<RectPlacement>& type);

    // Two points of the parent, from (0, 0) at its lower left to (1, 1) at its upper right.
    Vector2 anchorMin{0, 0};
    Vector2 anchorMax{1, 1};
    // The point of the rectangle, in the same terms, that is its origin.
    Vector2 pivot{0.5f, 0.5f};
    // From the pivot's counterpart between the anchors to the pivot.
    Vector2 anchoredPosition;
    // How much larger the rectangle is than the box between the anchors.
    Vector2 sizeDelta;
    // The size that data or code gave it, which a layout group respects. 0 leaves it to the group.
    Vector2 ownSize;

    bool Stretches(Axis axis) const { return anchorMin[axis] != anchorMax[axis]; }
    Vector2 AnchorPoint() const { return anchorMin + Scale(anchorMax - anchorMin, pivot); }

    // From each anchor to its corner.
    Vector2 OffsetMin() const { return anchoredPosition - Scale(sizeDelta, pivot); }
    Vector2 OffsetMax() const { return anchoredPosition + Scale(sizeDelta, Vector2::One() - pivot); }
    void SetOffsets(Vector2 min, Vector2 max);

    bool operator==(const RectPlacement&) const = default;
};

// Written as a name such as "top-left" or "fill", as a point [x, y], or as a box [left, bottom, right, top].
struct RectAnchor {
    static void Describe(TypeBuilder<RectAnchor>& type);

    Vector2 min, max;

    bool operator==(const RectAnchor&) const = default;
};

// What a file has said. It is resolved once all is read, so that a file can change single values of a template's.
struct RectForm {
    std::optional<RectAnchor> anchor;
    std::optional<RectAnchor> pivot;
    std::optional<Vector2> size;
    Edges margins;

    RectPlacement Resolve(Vector2 position) const;

    bool operator==(const RectForm&) const = default;
};

} // namespace Engine
