#include "engine/canvas/RectPlacement.h"

#include "engine/base/Format.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

#include <algorithm>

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

constexpr std::string_view Keys[] = {"anchor", "pivot", "position", "size", "margins"};

template <class T> T ReadOr(const JsonValue& json, T value) {
    if (!json.IsNull()) TypeOf<T>().FromJson(&value, json);
    return value;
}

const NamedAnchor& FindAnchor(const JsonValue& name) {
    const auto* anchor = std::ranges::find(NamedAnchors, name.AsString(), &NamedAnchor::name);
    if (anchor == std::end(NamedAnchors)) name.ThrowExpected(R"(a place such as "top-left", "center" or "fill-top")");
    return *anchor;
}

NamedAnchor ReadAnchor(const JsonValue& rect) {
    const JsonValue& anchor = rect["anchor"];
    if (anchor.IsNull()) return FindAnchor(rect.Find("size") ? "center" : "fill");
    if (anchor.IsString()) return FindAnchor(anchor);
    if (anchor.Size() == 4)
        return {{}, {anchor[0].AsFloat(), anchor[1].AsFloat()}, {anchor[2].AsFloat(), anchor[3].AsFloat()}};
    const Vector2 point = ReadOr(anchor, Vector2());
    return {{}, point, point};
}

void ApplySizeAndMargins(RectPlacement& placement, Axis axis, Vector2 size, const Edges& margins) {
    const float before = margins.Min()[axis];
    const float after = margins.Max()[axis];
    const bool stretches = placement.Stretches(axis);
    placement.sizeDelta[axis] = stretches ? -before - after : size[axis];
    placement.ownSize[axis] = stretches ? 0 : size[axis];
    const float share = stretches ? placement.pivot[axis] : placement.anchorMin[axis];
    placement.anchoredPosition[axis] += Math::Lerp(before, -after, share);
}

RectPlacement Read(const JsonValue& json) {
    for (const JsonMember& member : json.Members())
        if (std::ranges::find(Keys, member.name) == std::end(Keys))
            throw JsonReaderException(Format("A rect has no \"{0}\".", member.name));

    const NamedAnchor anchor = ReadAnchor(json);
    RectPlacement placement{anchor.min, anchor.max};
    const JsonValue& pivot = json["pivot"];
    placement.pivot = pivot.IsString() ? FindAnchor(pivot).min : ReadOr(pivot, placement.AnchorPoint());
    placement.anchoredPosition = ReadOr(json["position"], Vector2());
    for (const Axis axis : {AxisX, AxisY})
        ApplySizeAndMargins(placement, axis, ReadOr(json["size"], Vector2()), ReadOr(json["margins"], Edges()));
    return placement;
}

JsonValue Write(const RectPlacement& placement) {
    const auto pair = [](Vector2 vector) { return JsonValue::Array({vector.x, vector.y}); };
    const Vector2 stretched(placement.Stretches(AxisX), placement.Stretches(AxisY));
    const Vector2 before = -Scale(Scale(placement.sizeDelta, placement.pivot), stretched);
    const Vector2 after = -Scale(placement.sizeDelta, stretched) - before;
    const Vector2 min = placement.anchorMin, max = placement.anchorMax;
    return JsonValue::Object({{"anchor", JsonValue::Array({min.x, min.y, max.x, max.y})},
                              {"pivot", pair(placement.pivot)},
                              {"position", pair(placement.anchoredPosition)},
                              {"size", pair(placement.sizeDelta)},
                              {"margins", JsonValue::Array({before.x, before.y, after.x, after.y})}});
}

} // namespace

void RectPlacement::Describe(TypeBuilder<RectPlacement>& type) {
    type.Converted(&Read, &Write);
}

void RectPlacement::SetOffsets(Vector2 min, Vector2 max) {
    sizeDelta = max - min;
    anchoredPosition = min + Scale(sizeDelta, pivot);
}

} // namespace Engine
