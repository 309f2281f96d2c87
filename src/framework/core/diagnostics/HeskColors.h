#pragma once
// Colours for debug views that are easy to tell apart. The game's own are in the style guide.

#include "engine/Engine.h"

namespace Qorv::HeskColors {

inline constexpr Color Red{0.9f, 0.05f, 0.05f};
inline constexpr Color Orange{0.9f, 0.45f, 0.05f};
inline constexpr Color Yellow{1, 1, 0};
inline constexpr Color Lime{0.65f, 0.9f, 0.05f};
inline constexpr Color Green{0.29f, 0.9f, 0.05f};
inline constexpr Color Cyan{0, 1, 0.75f};
inline constexpr Color Aqua{0.05f, 0.75f, 0.9f};
inline constexpr Color Blue{0.05f, 0.26f, 0.9f};
inline constexpr Color Purple{0.65f, 0.15f, 1};
inline constexpr Color Magenta{0.95f, 0.05f, 0.85f};
inline constexpr Color Pink{1, 0, 0.5f};
inline constexpr Color White{1, 1, 1};
inline constexpr Color LightGrey{0.75f, 0.75f, 0.75f};
inline constexpr Color Grey{0.5f, 0.5f, 0.5f};
inline constexpr Color DarkGrey{0.25f, 0.25f, 0.25f};
inline constexpr Color Black{0, 0, 0};
inline constexpr Color Error{1, 0.32f, 0.29f};
inline constexpr Color Warning{1, 0.75f, 0.02f};

// One of `count` hues at even distances.
inline Color GetRainbowColor(int index, int count) {
    if (index < 0 || index >= count) return Red;
    return Color::FromHsv({static_cast<float>(index) / static_cast<float>(count), 0.95f, 1});
}

} // namespace Qorv::HeskColors
