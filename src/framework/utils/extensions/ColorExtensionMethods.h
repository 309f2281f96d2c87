/*
 * Builds new colours from old ones by replacing, scaling or limiting channels. The multiplying
 * functions don't call Clamp themselves, so a caller that needs channels from 0 to 1 applies it
 * afterwards.
 */
#pragma once
// Copies of a colour with some channels changed. What isn't named stays.

#include "engine/Engine.h"

namespace Qorv::ColorExtensionMethods {

// clang-format off
constexpr Color WithR(Color color, float r) { return {r, color.g, color.b, color.a}; }
constexpr Color WithG(Color color, float g) { return {color.r, g, color.b, color.a}; }
constexpr Color WithB(Color color, float b) { return {color.r, color.g, b, color.a}; }
constexpr Color WithA(Color color, float a) { return color.WithAlpha(a); }
constexpr Color WithRGB(Color color, float r, float g, float b) { return {r, g, b, color.a}; }

// The default of 1 for a keeps the alpha as it was.
constexpr Color MultiplyComponents(Color color, float r, float g, float b, float a = 1) { return color * Color(r, g, b, a); }
constexpr Color MultiplyRGB(Color color, float scale) { return color * Color(scale, scale, scale); }
// Scales alpha along with the other channels, unlike MultiplyRGB.
constexpr Color MultiplyRGBA(Color color, float scale) { return color * scale; }
// clang-format on

constexpr Color Clamp(Color color) {
    return {Math::Clamp01(color.r), Math::Clamp01(color.g), Math::Clamp01(color.b), Math::Clamp01(color.a)};
}

} // namespace Qorv::ColorExtensionMethods
