#pragma once
// Where a bubble's panel lies, as seen from what it points at, and the choice of a place at which it fits.

#include "engine/math/Rect.h"

namespace Qorv {

enum class InfoBubblePlacement { TopMiddle, TopLeft, TopRight, BottomMiddle, BottomLeft, BottomRight };

namespace InfoBubblePlacementExtensions {

bool IsTop(InfoBubblePlacement placement);
bool IsBottom(InfoBubblePlacement placement);

// `bounds` is what the bubble covers at the preferred placement. If that leaves the safe area, the answer leads away
// from the sides on which it does.
InfoBubblePlacement Fit(InfoBubblePlacement preferred, const Engine::Rect& bounds, const Engine::Rect& safeArea);

} // namespace InfoBubblePlacementExtensions
} // namespace Qorv
