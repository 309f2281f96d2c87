#pragma once
// Anchor and pivot presets for rect transforms, and their places on the screen and in the world.

#include "engine/Engine.h"
#include "engine/canvas/RectTransform.h"

namespace Qorv {

// clang-format off
enum class AnchorPresets {
    TopLeft, TopCenter, TopRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    BottomLeft, BottonCenter, BottomRight,
    BottomStretch, // Leaves the anchors as they are.
    VertStretchLeft, VertStretchRight, VertStretchCenter,
    HorStretchTop, HorStretchMiddle, HorStretchBottom,
    StretchAll,
};

enum class PivotPresets {
    TopLeft, TopCenter, TopRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    BottomLeft, BottomCenter, BottomRight,
};
// clang-format on

namespace RectTransformExtensions {

void SetAnchor(RectTransform& source, AnchorPresets allign, int offsetX = 0, int offsetY = 0);
void SetPivot(RectTransform& source, PivotPresets preset);
void ResetOffset(RectTransform& source);
void SetToFillParent(const Ref<RectTransform>& rect);

// These three are for an overlay canvas, and count from the upper left with y downwards.
Rect ToScreenSpaceRect(const RectTransform& rect);
Rect RectTransformToScreenSpace(const RectTransform& rect);
Vector2 PointLocalToScreenSpace(const RectTransform& rect, Vector2 point);

// From the lower left: the point as shares of the size, and in the rectangle's units.
Vector3 PointRelativeLocalToWorldSpace(const RectTransform& rect, Vector3 point);
Vector3 PointLocalToWorldSpace(const RectTransform& rect, Vector3 point);

// Through the camera of its canvas, or else the main one, or else any.
Rect GetScreenRect(const RectTransform& rect);

Vector3 GetPivotInWorldSpace(const RectTransform& source);
// The rectangle stays where it is.
void SetPivotInWorldSpace(RectTransform& source, Vector3 pivot);

} // namespace RectTransformExtensions
} // namespace Qorv
