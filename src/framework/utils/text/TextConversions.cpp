#include "framework/utils/text/TextConversions.h"

#include "engine/base/Strings.h"
#include "engine/base/Unicode.h"

namespace Qorv {
namespace {

struct Numeral {
    int value;
    std::string_view letters;
};

constexpr Numeral Numerals[] = {{1000, "M"}, {900, "CM"}, {500, "D"}, {400, "CD"}, {100, "C"}, {90, "XC"}, {50, "L"},
                                {40, "XL"},  {10, "X"},   {9, "IX"},  {5, "V"},    {4, "IV"},  {1, "I"}};

int ValueOfLetter(char letter) {
    const auto numeral = std::ranges::find(Numerals, std::string_view(&letter, 1), &Numeral::letters);
    if (numeral == std::end(Numerals)) throw KeyNotFoundException(Format("'{0}' is no Roman numeral.", letter));
    return numeral->value;
}

bool IsAnyOf(std::string_view text, std::initializer_list<std::string_view> words) {
    return std::ranges::any_of(words, [&](std::string_view word) { return Strings::EqualsIgnoreCase(text, word); });
}

} // namespace

bool BooleanHelper::TryParseBoolean(std::string_view text, bool& result) {
    if (text.ends_with('\n')) text.remove_suffix(1);
    result = IsAnyOf(text, {"1", "true", "t", "yes", "y", "on"});
    return result || IsAnyOf(text, {"0", "false", "f", "no", "n", "off", ""});
}

bool BooleanHelper::ToBoolean(std::string_view text) {
    bool result = false;
    if (!TryParseBoolean(text, result)) throw FormatException(Format("ConfigValue '{0}' is not a boolean value", text));
    return result;
}

Color ColorHelper::ConvertStringToColor(std::string_view hex) {
    const std::string digits = Strings::Replace(hex, "#", "");
    if (digits.size() < 6) throw ArgumentOutOfRangeException(Format("'{0}' is too short for a colour.", hex));
    if (const auto color = Color::FromHex(digits.size() == 8 ? digits : digits.substr(0, 6))) return *color;
    throw FormatException(Format("'{0}' is not a hexadecimal colour.", hex));
}

int HashHelper::GetDeterministicHashCode(std::string_view text) {
    if (text.empty()) return 0;
    std::uint32_t hash = 17;
    for (const char16_t unit : Unicode::ToUtf16(text))
        hash = hash * 31 + unit;
    return static_cast<int>(hash);
}

std::string RomanNumberConverter::ToRoman(int number) {
    std::string roman;
    for (const auto& [value, letters] : Numerals)
        for (; number >= value; number -= value)
            roman += letters;
    return roman;
}

int RomanNumberConverter::FromRoman(std::string_view roman) {
    int total = 0, previous = 0;
    for (const char letter : roman) {
        const int value = ValueOfLetter(letter);
        // A smaller letter before this one was added, and should have been taken away.
        total += previous < value ? value - 2 * previous : value;
        previous = value;
    }
    return total;
}

} // namespace Qorv
