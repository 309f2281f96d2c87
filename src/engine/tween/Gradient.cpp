/*
 * Blends colours between keys sorted by time and converts gradients to and from JSON. Reading
 * accepts bare colours or pairs, while writing produces pairs with explicit times.
 */
#include "engine/tween/Gradient.h"

#include <algorithm>

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

namespace Engine {

namespace {

Gradient ReadGradient(const JsonValue& json) {
    std::vector<GradientKey> keys;
    for (const JsonValue& item : json.Items()) {
        const bool hasTime = item.IsArray() && item.Size() == 2;
        // The number of keys so far is this item's index: three colours land on 0, 0.5 and 1. The
        // lower bound of 1 puts a single colour at 0 instead of dividing by zero.
        const float evenTime = static_cast<float>(keys.size()) / std::max(json.Size() - 1.0f, 1.0f);
        keys.push_back({hasTime ? item[0].AsFloat() : evenTime});
        TypeOf<Color>().FromJson(&keys.back().color, hasTime ? item[1] : item);
    }
    return Gradient(std::move(keys));
}

JsonValue WriteGradient(const Gradient& gradient) {
    JsonValue json = JsonValue::Array();
    for (const GradientKey& key : gradient.Keys())
        json.Add(JsonValue::Array({key.time, TypeOf<Color>().ToJson(&key.color)}));
    return json;
}

} // namespace

void Gradient::Describe(TypeBuilder<Gradient>& type) {
    type.Converted(ReadGradient, WriteGradient);
}

Gradient::Gradient(std::vector<GradientKey> keys) : keys_(std::move(keys)) {
    // Evaluate's binary search needs this order.
    std::ranges::stable_sort(keys_, {}, &GradientKey::time);
}

Gradient::Gradient(Color start, Color end) : keys_{{0, start}, {1, end}} {}

Color Gradient::Evaluate(float time) const {
    if (keys_.empty()) return Color::White();
    // The next key is strictly later than the time, so the division below never meets a zero span.
    const auto next = std::ranges::upper_bound(keys_, time, {}, &GradientKey::time);
    if (next == keys_.begin()) return next->color;
    if (next == keys_.end()) return keys_.back().color;
    const GradientKey& last = *(next - 1);
    return Lerp(last.color, next->color, (time - last.time) / (next->time - last.time));
}

} // namespace Engine
