/*
 * Offers the tags and presets of RichText as plain functions, so that a log line is built by
 * nesting calls, the innermost first. Each takes its text by const reference and returns a new
 * value, so one text can serve in several lines. The functions without further arguments are
 * inline and use the shared constants of RichText.
 */
#pragma once
// Wraps a text in one rich-text tag, or appends one piece to it: HT::Red(HT::Bold(name)).

#include "engine/math/Color.h"
#include "framework/utils/logging/RichText.h"

namespace Qorv::HT {

// The string goes into the tag as it stands, "red" as <color=red>, so it must be a form that the
// display understands.
RichText Color(const RichText& text, std::string_view color);
RichText Color(const RichText& text, Engine::Color color);
// 14 becomes <size=14>. The overload for strings can carry more than a bare number, since it is
// not checked.
RichText Size(const RichText& text, int size);
RichText Size(const RichText& text, std::string_view size);
// Unlike a colour or a size, a sprite has no closing tag: it is a single piece that encloses
// nothing.
RichText VextraSprite(const RichText& text, std::string_view spriteName, std::string_view color);
RichText VextraSprite(const RichText& text, std::string_view spriteName, Engine::Color color);

// clang-format off
inline RichText Bold(const RichText& text) { return text / RichText::BOLD; }
inline RichText Italic(const RichText& text) { return text / RichText::ITALIC; }
inline RichText Underline(const RichText& text) { return text / RichText::UNDERLINE; }
inline RichText Strikethrough(const RichText& text) { return text / RichText::STRIKETHROUGH; }
// Brackets are ordinary characters, so they show even where tags are not interpreted.
inline RichText BctRound(const RichText& text) { return text / RichText::ROUND_BRACKET; }
inline RichText BctCurly(const RichText& text) { return text / RichText::CURLY_BRACKET; }
inline RichText BctSquare(const RichText& text) { return text / RichText::SQUARE_BRACKET; }
// With "b" this gives "<b>", the same characters as the opening tag of Bold.
inline RichText BctAngle(const RichText& text) { return text / RichText::ANGLE_BRACKET; }

// These four add plain text rather than a pair, so the order of the calls is the order of the
// characters: Slash(Space(text)) ends in a blank and then a slash.
inline RichText Space(const RichText& text) { return text / RichText::SPACE; }
inline RichText Slash(const RichText& text) { return text / RichText::SLASH; }
inline RichText Backslash(const RichText& text) { return text / RichText::BACKSLASH; }
inline RichText NewLine(const RichText& text) { return text / RichText::NEW_LINE; }

// The colours are fixed tags of eight hex digits, of which the last two are ff, full opacity. Aqua
// and Cyan are both #00ffffff, Fuchsia and Magenta both #ff00ffff.
inline RichText Aqua(const RichText& text) { return text / RichText::AQUA; }
inline RichText Black(const RichText& text) { return text / RichText::BLACK; }
inline RichText Blue(const RichText& text) { return text / RichText::BLUE; }
inline RichText Brown(const RichText& text) { return text / RichText::BROWN; }
inline RichText Cyan(const RichText& text) { return text / RichText::CYAN; }
inline RichText Darkblue(const RichText& text) { return text / RichText::DARKBLUE; }
inline RichText Fuchsia(const RichText& text) { return text / RichText::FUCHSIA; }
// The darker green, #008000ff; the full one is Lime, #00ff00ff.
inline RichText Green(const RichText& text) { return text / RichText::GREEN; }
inline RichText Grey(const RichText& text) { return text / RichText::GREY; }
inline RichText Lightblue(const RichText& text) { return text / RichText::LIGHTBLUE; }
inline RichText Lime(const RichText& text) { return text / RichText::LIME; }
inline RichText Magenta(const RichText& text) { return text / RichText::MAGENTA; }
inline RichText Maroon(const RichText& text) { return text / RichText::MAROON; }
inline RichText Navy(const RichText& text) { return text / RichText::NAVY; }
inline RichText Olive(const RichText& text) { return text / RichText::OLIVE; }
inline RichText Orange(const RichText& text) { return text / RichText::ORANGE; }
inline RichText Purple(const RichText& text) { return text / RichText::PURPLE; }
inline RichText Red(const RichText& text) { return text / RichText::RED; }
inline RichText Silver(const RichText& text) { return text / RichText::SILVER; }
inline RichText Teal(const RichText& text) { return text / RichText::TEAL; }
inline RichText White(const RichText& text) { return text / RichText::WHITE; }
inline RichText Yellow(const RichText& text) { return text / RichText::YELLOW; }
// clang-format on

} // namespace Qorv::HT
