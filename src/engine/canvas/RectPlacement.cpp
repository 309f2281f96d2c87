/*
 * Turns the short form of a placement into anchors, pivot, position and size. Anchors are read
 * from names or numbers, and once a form is complete, Resolve works out each axis by itself,
 * depending on whether the anchors lie apart on it. The result is relative to the parent's
 * rectangle, so no actual size of the parent is needed.
 */
#include "engine/canvas/RectPlacement.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

namespace Engine {
namespace {

struct NamedAnchor {
    std::string_view name;
    Vector2 min, max;
};

constexpr NamedAnchor NamedAnchors[] = {
    {"top-left", {0, 1}, {0, 1}},    {"top", {0.5f, 1}, {0.5f, 1}},          {"top-right", {1, 1}, {1, 1}},
    {"left", {0, 0.5f}, {0, 0.5f}},  {"center", {0.5f, 0.5f}, {0.5f, 0.5f}}, {"right", {1, 0.5f}, {1, 0.5f}},
    {"bottom-left", {0, 0}, {0, 0}}, {"bottom", {0.5f, 0}, {0.5f, 0}},       {"bottom-right", {1, 0}, {1, 0}},
    {"fill", {0, 0}, {1, 1}},        {"fill-top", {0, 1}, {1, 1}},           {"fill-width", {0, 0.5f}, {1, 0.5f}},
    {"fill-bottom", {0, 0}, {1, 0}}, {"fill-left", {0, 0}, {0, 1}},          {"fill-height", {0.5f, 0}, {0.5f, 1}},
    {"fill-right", {1, 0}, {1, 1}},
};

RectAnchor ReadAnchor(const JsonValue& json) {
    if (json.IsArray() && (json.Size() == 2 || json.Size() == 4)) {
        const auto pointAt = [&](std::size_t index) {
            return Vector2(json[index].AsFloat(), json[index + 1].AsFloat());
        };
        // With two numbers both calls start at index 0 and give the same point; with four the
        // second starts at index 2.
        return {pointAt(0), pointAt(json.Size() - 2)};
    }
    for (const NamedAnchor& anchor : NamedAnchors)
        if (json.IsString() && json.AsString() == anchor.name) return {anchor.min, anchor.max};
    json.ThrowExpected(R"(a place such as "top-left", "center", "fill-top" or [0.5, 0.2])");
}

// Names aren't restored: "top-left" is written as [0, 1, 0, 1], which reads back as the same
// anchor.
JsonValue WriteAnchor(const RectAnchor& anchor) {
    return JsonValue::Array({anchor.min.x, anchor.min.y, anchor.max.x, anchor.max.y});
}

} // namespace

void RectPlacement::Describe(TypeBuilder<RectPlacement>& type) {
    type.Field("anchorMin", &RectPlacement::anchorMin);
    type.Field("anchorMax", &RectPlacement::anchorMax);
    type.Field("pivot", &RectPlacement::pivot);
    type.Field("anchoredPosition", &RectPlacement::anchoredPosition);
    type.Field("sizeDelta", &RectPlacement::sizeDelta);
    type.Field("ownSize", &RectPlacement::ownSize);
}

// The inverse of OffsetMin and OffsetMax. With a centred pivot, (10, 20) and (110, 70) give a size
// delta of (100, 50) and a position of (60, 45).
void RectPlacement::SetOffsets(Vector2 min, Vector2 max) {
    sizeDelta = max - min;
    anchoredPosition = min + Scale(sizeDelta, pivot);
}

void RectAnchor::Describe(TypeBuilder<RectAnchor>& type) {
    type.Converted(&ReadAnchor, &WriteAnchor);
}

RectPlacement RectForm::Resolve(Vector2 position) const {
    RectPlacement placement;
    // Without an anchor, a size alone means centred; with neither, the default placement stays,
    // which fills the parent.
    if (anchor || size) {
        placement.anchorMin = anchor ? anchor->min : Vector2(0.5f, 0.5f);
        placement.anchorMax = anchor ? anchor->max : Vector2(0.5f, 0.5f);
    }
    for (const Axis axis : {AxisX, AxisY}) {
        const float before = margins.Min()[axis];
        const float after = margins.Max()[axis];
        const float place = placement.anchorMin[axis];
        const bool stretches = placement.Stretches(axis);
        const bool isAtEdge = !stretches && (place == 0 || place == 1);

        // Unless the form names a pivot, a rectangle anchored to a side gets its pivot there, so
        // that it lies inside the parent. Only the first point of a pivot counts.
        placement.pivot[axis] = pivot ? pivot->min[axis] : isAtEdge ? place : 0.5f;
        placement.ownSize[axis] = size && !stretches ? (*size)[axis] : 0;
        // On a stretched axis the margins set the size and a given size is ignored. Margins of 10
        // and 30 give a delta of -40 and, with a pivot of 0.5, a position of -10: the offsets are
        // then 10 and -30.
        placement.sizeDelta[axis] = stretches ? -before - after : placement.ownSize[axis];
        // Without stretching, the anchor weighs the margins: at 1 only the far one counts and
        // pushes inwards, at 0 only the near one.
        placement.anchoredPosition[axis] =
            position[axis] + Math::Lerp(before, -after, stretches ? placement.pivot[axis] : place);
    }
    return placement;
}

} // namespace Engine
