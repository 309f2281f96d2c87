/*
 * Decides whether a line may break between two characters. The prohibitions are checked before the
 * permissions and so win over them: even after a space, no line may start with "!".
 */
#include "engine/text/LineBreaking.h"

#include <string_view>

namespace Engine::LineBreaking {
namespace {

constexpr std::u32string_view NeverStartALine =
    U"!%),.:;?]}’”…‥、。，．・：；！？）］｝〕〉》」』】〙〗％ー〜～ゝゞヽヾ々"
    U"ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ\u3099\u309A";
constexpr std::u32string_view NeverEndALine = U"([{‘“（［｛〔〈《「『【〘〖￥＄";
constexpr std::u32string_view Glue = U"\u00A0\u202F\u2060";
constexpr std::u32string_view Hyphens = U"-\u2010–—";

bool IsOneOf(std::u32string_view set, char32_t character) {
    return set.find(character) != set.npos;
}

bool IsWrittenWithoutSpaces(char32_t c) {
    return (c >= 0x2E80 && c <= 0x30FF) || (c >= 0x31F0 && c <= 0x9FFF) || (c >= 0xF900 && c <= 0xFAFF) ||
           (c >= 0xFF00 && c <= 0xFF9F) || (c >= 0x20000 && c <= 0x3FFFF);
}

} // namespace

bool IsAllowedBetween(char32_t before, char32_t after) {
    // A break falls behind a run of spaces, not before or within it.
    if (IsSpace(after) || IsOneOf(Glue, before) || IsOneOf(Glue, after)) return false;
    if (IsOneOf(NeverStartALine, after) || IsOneOf(NeverEndALine, before)) return false;
    if (IsSpace(before) || before == SoftHyphen) return true;
    // Keeps "-5" and "2010-12" whole, while "well-known" may break after its hyphen.
    if (IsOneOf(Hyphens, before)) return after < U'0' || after > U'9';
    return IsWrittenWithoutSpaces(before) || IsWrittenWithoutSpaces(after);
}

bool IsSpace(char32_t character) {
    return IsOneOf(U" \t\r\n\u2009\u200B\u3000", character);
}

} // namespace Engine::LineBreaking
