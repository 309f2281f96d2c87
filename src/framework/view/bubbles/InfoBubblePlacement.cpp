/*
 * Chooses where a bubble's panel goes by measuring how far it leaves the safe area on each side,
 * and turns it away from the side that overflows more.
 */
#include "framework/view/bubbles/InfoBubblePlacement.h"

#include "engine/Engine.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(InfoBubblePlacement, TopMiddle, TopLeft, TopRight, BottomMiddle, BottomLeft, BottomRight);

namespace InfoBubblePlacementExtensions {

using enum InfoBubblePlacement;

bool IsTop(InfoBubblePlacement placement) {
    return placement == TopMiddle || placement == TopLeft || placement == TopRight;
}

bool IsBottom(InfoBubblePlacement placement) {
    return placement == BottomMiddle || placement == BottomLeft || placement == BottomRight;
}

InfoBubblePlacement Fit(InfoBubblePlacement preferred, const Rect& bounds, const Rect& safeArea) {
    const Vector2 below = safeArea.Min() - bounds.Min(), above = bounds.Max() - safeArea.Max();
    // A negative difference is room to spare and counts as 0. In a safe area from 0 to 10, bounds
    // at (8, -1) of size 4 give right 2 and bottom 1, hence TopLeft.
    const float left = std::max(below.x, 0.f), right = std::max(above.x, 0.f);
    const float bottom = std::max(below.y, 0.f), top = std::max(above.y, 0.f);
    const bool overflowsVertically = top > 0 || bottom > 0;
    if (!overflowsVertically && left == 0 && right == 0) return preferred;

    // Without vertical overflow the preferred half stays. Equal overflow at both ends gives the
    // top.
    const bool goesBelow = overflowsVertically ? top > bottom : IsBottom(preferred);
    if (left > right) return goesBelow ? BottomRight : TopRight;
    if (left < right) return goesBelow ? BottomLeft : TopLeft;
    return goesBelow ? BottomMiddle : TopMiddle;
}

} // namespace InfoBubblePlacementExtensions
} // namespace Qorv
