/*
 * Turns presets into anchors and pivots, and converts between a rectangle's own units, the overlay
 * screen and the world. The presets go through PointOf, which serves both enums by their numeric
 * order. The conversions start from the pivot, since that is where a rectangle's position lies,
 * and then correct for the corner that the caller counts from.
 */
#include "framework/utils/extensions/RectTransformExtensions.h"

#include "engine/canvas/Canvas.h"
#include "engine/device/Screen.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"

namespace Qorv {

REGISTER_ENUM(AnchorPresets, TopLeft, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft,
              BottonCenter, BottomRight, BottomStretch, VertStretchLeft, VertStretchRight, VertStretchCenter,
              HorStretchTop, HorStretchMiddle, HorStretchBottom, StretchAll);
REGISTER_ENUM(PivotPresets, TopLeft, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft,
              BottomCenter, BottomRight);

namespace RectTransformExtensions {
namespace {

// Both kinds of preset begin with the same nine points, row by row from the top.
std::optional<Vector2> PointOf(int preset) {
    // The later anchor presets stretch or leave the anchors alone, so no single point stands for
    // them.
    if (preset < 0 || preset > 8) return std::nullopt;
    // Columns run left to right and rows top to bottom, while y grows upwards. MiddleRight is 5:
    // column 2, row 1 from the bottom, halved to (1, 0.5).
    return Vector2Int(preset % 3, 2 - preset / 3).ToVector2() / 2;
}

std::optional<RectAnchor> AnchorsOf(AnchorPresets preset) {
    if (const std::optional<Vector2> point = PointOf(static_cast<int>(preset))) return RectAnchor{*point, *point};
    switch (preset) {
    case AnchorPresets::VertStretchLeft: return RectAnchor{{0, 0}, {0, 1}};
    case AnchorPresets::VertStretchRight: return RectAnchor{{1, 0}, {1, 1}};
    case AnchorPresets::VertStretchCenter: return RectAnchor{{0.5f, 0}, {0.5f, 1}};
    case AnchorPresets::HorStretchTop: return RectAnchor{{0, 1}, {1, 1}};
    case AnchorPresets::HorStretchMiddle: return RectAnchor{{0, 0.5f}, {1, 0.5f}};
    case AnchorPresets::HorStretchBottom: return RectAnchor{{0, 0}, {1, 0}};
    case AnchorPresets::StretchAll: return RectAnchor{{0, 0}, {1, 1}};
    default: return std::nullopt;
    }
}

// In unscaled units with y downwards: size (40, 20) and pivot (0.5, 0) give (20, 20).
Vector2 PivotFromUpperLeft(const RectTransform& rect) {
    return Scale(rect.Size(), {rect.Pivot().x, 1 - rect.Pivot().y});
}

Ref<Camera> CameraFor(const RectTransform& rect) {
    const Ref<Canvas> canvas = rect.GetComponentInParent<Canvas>();
    if (canvas && canvas->WorldCamera()) return canvas->WorldCamera();
    return Camera::Main() ? Camera::Main() : Scene::FindComponent<Camera>();
}

} // namespace

void SetAnchor(RectTransform& source, AnchorPresets allign, int offsetX, int offsetY) {
    // The offset is applied even when the preset leaves the anchors as they are.
    source.AnchoredPosition(Vector2Int(offsetX, offsetY).ToVector2());
    if (const std::optional<RectAnchor> anchors = AnchorsOf(allign)) {
        source.AnchorMin(anchors->min);
        source.AnchorMax(anchors->max);
    }
}

void SetPivot(RectTransform& source, PivotPresets preset) {
    if (const std::optional<Vector2> point = PointOf(static_cast<int>(preset))) source.Pivot(*point);
}

void ResetOffset(RectTransform& source) {
    source.OffsetMin({});
    source.OffsetMax({});
}

void SetToFillParent(const Ref<RectTransform>& rect) {
    if (!rect) return;
    // The offsets settle x and y below; this also clears z, which their two-dimensional values
    // don't carry.
    rect->LocalPosition({});
    SetAnchor(*rect, AnchorPresets::StretchAll);
    // Zero offsets put the corners on the anchors, which are the parent's corners after the
    // stretch.
    ResetOffset(*rect);
    rect->LocalScale(Vector3::One());
}

Rect ToScreenSpaceRect(const RectTransform& rect) {
    return {PointLocalToScreenSpace(rect, {}), Scale(rect.Size(), rect.LossyScale().XY())};
}

Rect RectTransformToScreenSpace(const RectTransform& rect) {
    return ToScreenSpaceRect(rect);
}

Vector2 PointLocalToScreenSpace(const RectTransform& rect, Vector2 point) {
    // World y grows upwards and screen y downwards, so y is taken from the screen height.
    const Vector2 pivot(rect.Position().x, Screen::Size().y - rect.Position().y);
    return pivot + Scale(point - PivotFromUpperLeft(rect), rect.LossyScale().XY());
}

Vector3 PointRelativeLocalToWorldSpace(const RectTransform& rect, Vector3 point) {
    // For a size of (40, 20), the share (0.5, 0.5) becomes the point (20, 10). The factor 1 keeps
    // z as given.
    return PointLocalToWorldSpace(rect, Scale(point, Vector3(rect.Size(), 1)));
}

Vector3 PointLocalToWorldSpace(const RectTransform& rect, Vector3 point) {
    // Local space has its origin at the pivot. Adding the lower left corner turns a point counted
    // from that corner into a local one.
    return rect.TransformPoint(point + rect.LocalRect().Min());
}

Rect GetScreenRect(const RectTransform& rect) {
    const Ref<Camera> camera = CameraFor(rect);
    const auto onScreen = [&](Vector2 corner) { return camera->WorldToScreenPoint(rect.TransformPoint(corner)).XY(); };
    return Rect::MinMax(onScreen(rect.LocalRect().Min()), onScreen(rect.LocalRect().Max()));
}

Vector3 GetPivotInWorldSpace(const RectTransform& source) {
    return source.Position();
}

void SetPivotInWorldSpace(RectTransform& source, Vector3 pivot) {
    const Rect area = source.LocalRect();
    const Vector2 local = source.InverseTransformPoint(pivot).XY();
    // Worked out before the pivot changes, because local coordinates are counted from the old one.
    // Dropping z first keeps the new pivot on the rectangle's plane.
    const Vector3 position = source.TransformPoint(local);
    // The pivot is a share of the area: local x 20 in an area from -20 with width 40 gives 1. A
    // point outside the rectangle gives shares below 0 or above 1.
    source.Pivot({(local.x - area.x) / area.width, (local.y - area.y) / area.height});
    // The new pivot has to lie at the world point it was computed from, or the rectangle would
    // shift.
    source.Position(position);
}

} // namespace RectTransformExtensions
} // namespace Qorv
