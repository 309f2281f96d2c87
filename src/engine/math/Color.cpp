/*
 * Converts colours to and from hex text and HSV. Hex text goes through Color32, so it is exact
 * only to a byte per channel; HSV stays in floats and leaves alpha out.
 */
#include "engine/math/Color.h"

#include <algorithm>
#include <charconv>
#include <cstdio>

namespace Engine {

std::optional<Color> Color::FromHex(std::string_view text) {
    if (text.starts_with('#')) text.remove_prefix(1);
    if (text.size() != 3 && text.size() != 4 && text.size() != 6 && text.size() != 8) return std::nullopt;
    const std::size_t digits = text.size() < 6 ? 1 : 2;
    // Alpha stays 255 if the text names only three channels.
    std::uint8_t channels[4] = {0, 0, 0, 255};
    for (std::size_t index = 0; index < text.size() / digits; ++index) {
        const char* first = text.data() + index * digits;
        // Parsing stops at the first character that is no hex digit, a minus sign included, which
        // leaves the pointer short of the end.
        if (std::from_chars(first, first + digits, channels[index], 16).ptr != first + digits) return std::nullopt;
        // Doubles the digit: 8 becomes 0x88.
        if (digits == 1) channels[index] *= 0x11;
    }
    return Color(Color32(channels[0], channels[1], channels[2], channels[3]));
}

std::string Color::ToHexRgb() const {
    return ToHexRgba().substr(0, 6);
}

std::string Color::ToHexRgba() const {
    const Color32 bytes = *this;
    char text[9];
    std::snprintf(text, sizeof text, "%02X%02X%02X%02X", bytes.r, bytes.g, bytes.b, bytes.a);
    return text;
}

Color Color::FromHsv(Hsv hsv) {
    const auto channel = [&](float shift) {
        // For pure red, hue 0, the shifts give sectors 5, 3 and 1. The first clamps to 0 and keeps
        // the full value; the others reach 1 and lose the saturated share.
        const float sector = Math::Repeat(shift + hsv.hue * 6, 6);
        return hsv.value * (1 - hsv.saturation * Math::Clamp01(std::min(sector, 4 - sector)));
    };
    return {channel(5), channel(3), channel(1)};
}

Hsv Color::ToHsv() const {
    const float value = std::max({r, g, b});
    const float chroma = value - std::min({r, g, b});
    if (chroma == 0 || value == 0) return {0, 0, value};
    // Sectors count from the largest channel: red 0, green 2, blue 4. Magenta gives -1, which
    // Repeat turns into the hue 5/6.
    const float sector = value == r ? (g - b) / chroma : value == g ? 2 + (b - r) / chroma : 4 + (r - g) / chroma;
    return {Math::Repeat(sector / 6, 1), chroma / value, value};
}

} // namespace Engine
