/*
 * Wraps rich text in colour, size and sprite styles. The overloads that take an Engine::Color turn
 * it into hex text and pass it to the overload that takes a string, so both ways of giving a
 * colour end in the same style.
 */
#include "utils/logging/HT.h"

#include "engine/base/Format.h"

namespace Qorv::HT {
namespace {

std::string ColorText(Engine::Color32 color) {
    // Two hex digits per channel with alpha last: 255, 128, 0, 255 becomes "#FF8000FF".
    return Engine::Format("#{0:X2}{1:X2}{2:X2}{3:X2}", color.r, color.g, color.b, color.a);
}

} // namespace

RichText Color(const RichText& text, std::string_view color) {
    return text / RichText::Color(color);
}

RichText Color(const RichText& text, Engine::Color color) {
    return Color(text, ColorText(color));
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
    return VextraSprite(text, spriteName, ColorText(color));
}

} // namespace Qorv::HT
