/*
 * Converts between UTF-8 bytes, characters and UTF-16 units, putting the replacement character
 * where the input is broken. Next and Append handle one character, and the conversions of whole
 * texts are loops over these two. Lengths come from converting the text and counting, while
 * FirstCharacters and FirstUtf16Units walk it until a budget is spent. Questions of case and
 * letters go to one character table that is shared by the whole process.
 */
#include "engine/base/Unicode.h"

#include <algorithm>
#include <bit>
#include <clocale>
#include <cwctype>

namespace Engine::Unicode {
namespace {

constexpr char32_t FirstHighSurrogate = 0xD800, FirstLowSurrogate = 0xDC00, LastSurrogate = 0xDFFF;
constexpr char32_t FirstOfTwoUnits = 0x10000, LastCharacter = 0x10FFFF;

// Surrogates are halves of UTF-16 pairs and no characters by themselves, so they are refused along
// with values past the end of Unicode.
bool IsValid(char32_t character) {
    return character <= LastCharacter && (character < FirstHighSurrogate || character > LastSurrogate);
}

bool IsContinuation(char byte) {
    return (byte & 0xC0) == 0x80;
}

int ByteCount(char32_t character) {
    return character < 0x80 ? 1 : character < 0x800 ? 2 : character < FirstOfTwoUnits ? 3 : 4;
}

int UnitCount(char32_t character) {
    return character < FirstOfTwoUnits ? 1 : 2;
}

// The end trails the next position by one character, so the one that overdraws the budget is left
// out whole. With two units for "a" and U+1F600, the "a" leaves 1, the second takes it to -1, and
// the end still stands at 1. A budget of zero or less gives an empty text.
std::string_view FirstWithin(std::string_view text, int budget, int (*costOf)(char32_t)) {
    std::size_t end = 0;
    for (std::size_t next = 0; next < text.size(); end = next) {
        budget -= costOf(Next(text, next));
        if (budget < 0) break;
    }
    return text.substr(0, end);
}

// The system's character tables, whatever locale the process runs in.
locale_t Tables() {
    // Made at the first use and kept for the life of the process. The plain C locale steps in
    // where C.UTF-8 cannot be opened.
    static const locale_t tables = [] {
        const locale_t unicode = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
        return unicode ? unicode : newlocale(LC_CTYPE_MASK, "C", nullptr);
    }();
    return tables;
}

} // namespace

char32_t Next(std::string_view text, std::size_t& position) {
    const auto lead = static_cast<unsigned char>(text[position++]);
    // The leading one bits give the length of the sequence: none for ASCII, two to four for longer
    // ones. A single one bit marks a continuation byte that has no start.
    const int length = std::countl_one(lead);
    if (length == 0) return lead;
    if (length == 1 || length > 4) return Replacement;
    char32_t character = lead & (0x7F >> length);
    for (int index = 1; index < length; ++index) {
        // The byte that does not fit is left unread, so a sequence cut short does not swallow the
        // character after it.
        if (position == text.size() || !IsContinuation(text[position])) return Replacement;
        character = character << 6 | (text[position++] & 0x3F);
    }
    // Comparing the lengths refuses overlong forms: C0 80 would decode to 0, which takes one byte
    // and not two.
    return IsValid(character) && ByteCount(character) == length ? character : Replacement;
}

void Append(std::string& text, char32_t character) {
    if (!IsValid(character)) character = Replacement;
    const int length = ByteCount(character);
    // The cast below keeps the low byte of this mark: C0, E0 or F0 for two to four bytes. U+00E9
    // becomes C0 | 03 = C3, then 80 | 29 = A9.
    const char32_t leadMark = length == 1 ? 0 : 0xFF00 >> length;
    text += static_cast<char>(leadMark | character >> 6 * (length - 1));
    for (int index = length - 2; index >= 0; --index)
        text += static_cast<char>(0x80 | (character >> 6 * index & 0x3F));
}

std::u32string Decode(std::string_view text) {
    std::u32string characters;
    for (std::size_t position = 0; position < text.size();)
        characters += Next(text, position);
    return characters;
}

std::string Encode(std::u32string_view characters) {
    std::string text;
    for (const char32_t character : characters)
        Append(text, character);
    return text;
}

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    for (const char32_t character : Decode(text)) {
        if (UnitCount(character) == 1) {
            units += static_cast<char16_t>(character);
            continue;
        }
        // U+1F600 less 0x10000 is 0xF600, whose upper bits 0x3D give D83D and whose low ten bits
        // 0x200 give DE00. The subtraction leaves the low ten bits alone, so the second unit does
        // without it.
        units += static_cast<char16_t>(FirstHighSurrogate + ((character - FirstOfTwoUnits) >> 10));
        units += static_cast<char16_t>(FirstLowSurrogate + (character & 0x3FF));
    }
    return units;
}

std::string FromUtf16(std::u16string_view units) {
    std::string text;
    for (std::size_t index = 0; index < units.size(); ++index) {
        char32_t character = units[index];
        // A surrogate without its partner is passed on as it is, and Append replaces it.
        const bool startsPair = (character & 0xFC00) == FirstHighSurrogate && index + 1 < units.size() &&
                                (units[index + 1] & 0xFC00) == FirstLowSurrogate;
        if (startsPair) character = FirstOfTwoUnits + ((character & 0x3FF) << 10 | (units[++index] & 0x3FF));
        Append(text, character);
    }
    return text;
}

int CharacterCount(std::string_view text) {
    return static_cast<int>(Decode(text).size());
}

int Utf16Length(std::string_view text) {
    return static_cast<int>(ToUtf16(text).size());
}

std::string_view FirstCharacters(std::string_view text, int count) {
    return FirstWithin(text, count, [](char32_t) { return 1; });
}

std::string_view FirstUtf16Units(std::string_view text, int count) {
    return FirstWithin(text, count, UnitCount);
}

std::string_view FirstBytes(std::string_view text, std::size_t count) {
    // Cutting in front of a continuation byte would split a character, so the cut moves back to
    // where that character starts.
    while (count > 0 && count < text.size() && IsContinuation(text[count]))
        --count;
    return text.substr(0, count);
}

// One character gives one character, so a letter whose upper case is written with several cannot
// be expanded here.
char32_t ToUpper(char32_t character) {
    return towupper_l(character, Tables());
}

char32_t ToLower(char32_t character) {
    return towlower_l(character, Tables());
}

bool IsUpper(char32_t character) {
    return iswupper_l(character, Tables());
}

bool IsLower(char32_t character) {
    return iswlower_l(character, Tables());
}

bool IsLetterOrDigit(char32_t character) {
    return iswalnum_l(character, Tables());
}

bool IsWhiteSpace(char32_t character) {
    // This does not depend on the tables, and the no-break spaces U+00A0 and U+202F count too.
    constexpr std::u32string_view Others = U" \x85\u00A0\u1680\u2028\u2029\u202F\u205F\u3000";
    return (character >= '\t' && character <= '\r') || (character >= 0x2000 && character <= 0x200A) ||
           Others.find(character) != Others.npos;
}

} // namespace Engine::Unicode
