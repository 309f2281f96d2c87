#include "engine/tween/Gradient.h"

#include <algorithm>

namespace Engine {

Gradient::Gradient(std::vector<GradientKey> keys) : keys_(std::move(keys)) {
    std::ranges::stable_sort(keys_, {}, &GradientKey::time);
}

Gradient::Gradient(Color start, Color end) : keys_{{0, start}, {1, end}} {}

Color Gradient::Evaluate(float time) const {
    if (keys_.empty()) return Color::White();
    const auto next = std::ranges::upper_bound(keys_, time, {}, &GradientKey::time);
    if (next == keys_.begin()) return next->color;
    if (next == keys_.end()) return keys_.back().color;
    const GradientKey& last = *(next - 1);
    return Lerp(last.color, next->color, (time - last.time) / (next->time - last.time));
}

} // namespace Engine
