/*
 * Makes a piece of RichText from the arguments and joins it to the text with "/", directly or
 * through the overload that takes the colour as a string.
 */
#include "framework/utils/logging/HT.h"

namespace Qorv::HT {

RichText Color(const RichText& text, std::string_view color) {
    return text / RichText::Color(color);
}

RichText Color(const RichText& text, Engine::Color color) {
    // The "#" is put in front here because the other overload writes its string into the tag
    // unchanged.
    return Color(text, "#" + color.ToHexRgba());
}

RichText Size(const RichText& text, int size) {
    return text / RichText::Size(size);
}

RichText Size(const RichText& text, std::string_view size) {
    return text / RichText::Size(size);
}

RichText VextraSprite(const RichText& text, std::string_view spriteName, std::string_view color) {
    return text / RichText::VextraSprite(spriteName, color);
}

RichText VextraSprite(const RichText& text, std::string_view spriteName, Engine::Color color) {
    return VextraSprite(text, spriteName, "#" + color.ToHexRgba());
}

} // namespace Qorv::HT
