/*
 * Holds a colour as four floats or four bytes and converts between the two, as well as to hex text
 * and HSV. Float arithmetic doesn't clamp, so results may leave 0 to 1 until the conversion to
 * Color32 brings each channel back into range. Both conversions are implicit, so either type can
 * be passed where the other is wanted, but going to bytes rounds.
 */
#pragma once
// Colours with straight alpha: Color for arithmetic, from 0 to 1, and Color32 for vertices and pixels.

#include "engine/math/Math.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// Each from 0 to 1.
struct Hsv {
    // The hue is a share of the full circle, not degrees: green is 1/3.
    float hue = 0, saturation = 0, value = 0;
};

struct Color {
    // An unset colour is fully transparent, whereas one built from three channels is opaque.
    float r = 0, g = 0, b = 0, a = 0;

    constexpr Color() = default;
    constexpr Color(float r, float g, float b, float a = 1) : r(r), g(g), b(b), a(a) {}

    static constexpr Color Clear() { return {0, 0, 0, 0}; }
    static constexpr Color White() { return {1, 1, 1}; }
    static constexpr Color Gray() { return {0.5f, 0.5f, 0.5f}; }
    static constexpr Color Black() { return {0, 0, 0}; }
    static constexpr Color Red() { return {1, 0, 0}; }
    static constexpr Color Green() { return {0, 1, 0}; }
    static constexpr Color Blue() { return {0, 0, 1}; }
    // Slightly warmer than 1, 1, 0; as hex text it is FFEB04.
    static constexpr Color Yellow() { return {1, 0.92f, 0.016f}; }
    static constexpr Color Cyan() { return {0, 1, 1}; }
    static constexpr Color Magenta() { return {1, 0, 1}; }

    // RGB, RGBA, RRGGBB or RRGGBBAA, with or without a leading "#".
    static std::optional<Color> FromHex(std::string_view text);
    // In capitals, without "#".
    std::string ToHexRgb() const;
    std::string ToHexRgba() const;

    static Color FromHsv(Hsv hsv);
    // Alpha is lost on the way: FromHsv gives 1, so restore it with WithAlpha.
    Hsv ToHsv() const;

    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    // The weights add up to 1, so white gives 1. Alpha doesn't count.
    constexpr float Grayscale() const { return 0.299f * r + 0.587f * g + 0.114f * b; }

    constexpr bool operator==(const Color&) const = default;
    friend constexpr Color operator+(Color x, Color y) { return {x.r + y.r, x.g + y.g, x.b + y.b, x.a + y.a}; }
    // Alpha takes part in the arithmetic: white minus red has alpha 0.
    friend constexpr Color operator-(Color x, Color y) { return {x.r - y.r, x.g - y.g, x.b - y.b, x.a - y.a}; }
    friend constexpr Color operator*(Color x, Color y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }
    // This scales alpha too, so halving an opaque colour also makes it half transparent.
    friend constexpr Color operator*(Color x, float by) { return {x.r * by, x.g * by, x.b * by, x.a * by}; }
    constexpr Color& operator*=(Color other) { return *this = *this * other; }
};

struct Color32 {
    std::uint8_t r = 0, g = 0, b = 0, a = 0;

    constexpr Color32() = default;
    constexpr Color32(std::uint8_t r, std::uint8_t g, std::uint8_t b, std::uint8_t a = 255) : r(r), g(g), b(b), a(a) {}
    constexpr Color32(Color color) : r(ToByte(color.r)), g(ToByte(color.g)), b(ToByte(color.b)), a(ToByte(color.a)) {}
    // Converting a byte to a float and back gives the same byte.
    constexpr operator Color() const { return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }

    constexpr bool operator==(const Color32&) const = default;

private:
    static constexpr std::uint8_t ToByte(float share) {
        // The comparisons come before the cast because casting a float outside the byte's range is
        // undefined; NaN fails both and gives 0. Adding a half rounds, so 0.5 becomes 128.
        return share >= 1 ? 255 : share > 0 ? static_cast<std::uint8_t>(share * 255 + 0.5f) : 0;
    }
};

constexpr Color LerpUnclamped(Color from, Color to, float t) {
    // Each channel blends by itself, alpha included. Halfway from Clear to White is therefore a
    // half transparent grey, not a half transparent white.
    return from + (to - from) * t;
}
constexpr Color Lerp(Color from, Color to, float t) {
    return LerpUnclamped(from, to, Math::Clamp01(t));
}

} // namespace Engine
