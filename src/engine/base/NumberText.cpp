/*
 * Writes numbers as text and reads them back. A finite value becomes decimal Digits first, so that
 * rounding and padding work on characters and not on binary fractions. StandardFormat then
 * recognises a letter with an optional precision; any other format is a picture, which Picture
 * splits into tokens and fills from left to right. The writers take their Digits by value because
 * they round and shift them on the way. Reading trims the text and leaves the rest to from_chars,
 * which ignores the locale.
 */
#include "engine/base/NumberText.h"

#include "engine/base/Strings.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <limits>
#include <optional>
#include <vector>

namespace Engine {
namespace {

// A number as 0.digits × 10^scale, without trailing zeros. Zero has no digits.
struct Digits {
    bool negative = false;
    std::string digits;
    // Where the point stands, counted from the first digit: 1234.5 is "12345" with scale 4, and
    // 0.05 is "5" with scale -1.
    int scale = 0;

    // Places outside the stored digits read as zeros, which is how the writers pad on both sides.
    char At(int index) const { return index >= 0 && index < std::ssize(digits) ? digits[index] : '0'; }
    int Exponent() const { return digits.empty() ? 0 : scale - 1; }
    std::string Sign() const { return negative ? "-" : ""; }

    // Zero keeps scale 0; with scale 2, a zero percentage would be written as "00".
    void Shift(int places) { scale += digits.empty() ? 0 : places; }

    // A number that has lost all its digits also loses its sign and scale, so -0.004 with two
    // decimals reads "0.00" without a minus.
    void Normalize() {
        digits.erase(digits.find_last_not_of('0') + 1);
        if (digits.empty()) *this = {};
    }

    // Keeps the first count digits and rounds a half away from zero. The count may be 0, where 0.6
    // still rounds up to 1, or negative, where nothing is left.
    void RoundTo(int count) {
        if (count >= std::ssize(digits)) return;
        const bool up = At(count) >= '5';
        digits.resize(std::max(count, 0));
        if (up) {
            // Nines that the carry passes would become trailing zeros, which aren't stored: "1299"
            // shrinks to "12" and then becomes "13".
            digits.erase(digits.find_last_not_of('9') + 1);
            if (digits.empty()) {
                // Only nines were left, so the carry makes a new first digit: 9.99 to two digits
                // turns from "999" with scale 1 into "1" with scale 2.
                digits = "0";
                ++scale;
            }
            ++digits.back();
        }
        Normalize();
    }

    std::string Between(int first, int last) const {
        std::string text;
        for (int index = first; index < last; ++index)
            text += At(index);
        return text;
    }
};

Digits DigitsOfInteger(std::uint64_t magnitude, bool negative) {
    Digits number{negative, std::to_string(magnitude)};
    // Taken before Normalize drops the zeros: 1500 becomes "15" but keeps scale 4.
    number.scale = static_cast<int>(number.digits.size());
    number.Normalize();
    return number;
}

// With no count, as few digits as tell the value from its neighbours.
template <class Real> Digits DigitsOfReal(Real value, std::optional<int> count) {
    // A precision has two digits at most, so the longest text is that of E99: 100 digits, a point
    // and an exponent of up to five characters.
    char buffer[128];
    const auto form = std::chars_format::scientific;
    // to_chars counts only the digits after the point, hence one less.
    const auto written = count ? std::to_chars(buffer, std::end(buffer), std::abs(value), form, *count - 1)
                               : std::to_chars(buffer, std::end(buffer), std::abs(value), form);
    const std::string_view text(buffer, written.ptr);
    const auto mark = text.find('e');
    // The exponent belongs to a form with one digit before the point, the scale to one with none:
    // 1.2345e+03 has scale 4.
    Digits number{value < 0, std::string(text.substr(0, mark)), Parse<int>(text.substr(mark + 1)) + 1};
    std::erase(number.digits, '.');
    number.Normalize();
    return number;
}

struct StandardFormat {
    char letter = 'G';
    bool lowerCase = false;
    std::optional<int> precision;

    static std::optional<StandardFormat> From(std::string_view format) {
        if (format.empty()) return StandardFormat{};
        const auto letter = static_cast<unsigned char>(format.front());
        const auto rest = format.substr(1);
        // Returns nothing for a picture such as "0.0". A lone letter counts as a standard format
        // even if no writer knows it, and is refused later.
        if (!std::isalpha(letter) || rest.size() > 2 || rest.find_first_not_of("0123456789") != rest.npos) return {};
        return StandardFormat{static_cast<char>(std::toupper(letter)), std::islower(letter) != 0,
                              rest.empty() ? std::nullopt : std::optional(Parse<int>(rest))};
    }
};

std::string Grouped(std::string whole) {
    // Works from the right, so earlier commas don't disturb later positions: 1234567 becomes
    // 1234,567 and then 1,234,567.
    for (auto at = std::ssize(whole) - 3; at > 0; at -= 3)
        whole.insert(at, 1, ',');
    return whole;
}

std::string Fixed(Digits number, int decimals, bool grouped = false) {
    // Has to come before the scale is read, since a carry can change it: 9.99 with one decimal
    // becomes 10.0.
    number.RoundTo(number.scale + decimals);
    const auto whole = number.scale > 0 ? number.Between(0, number.scale) : "0";
    const auto fraction = decimals > 0 ? "." + number.Between(number.scale, number.scale + decimals) : "";
    return number.Sign() + (grouped ? Grouped(whole) : whole) + fraction;
}

std::string ExponentText(int exponent, int minDigits, bool withPlus) {
    const auto sign = exponent < 0 ? "-" : withPlus ? "+" : "";
    return sign + Strings::PadLeft(std::to_string(std::abs(exponent)), minDigits, '0');
}

std::string Scientific(Digits number, int decimals, bool lowerCase, int exponentDigits) {
    // Rounding comes before the exponent is taken: 9.99 with one decimal is 1.0E+01, not 10.0E+00.
    number.RoundTo(decimals + 1);
    const int exponent = number.Exponent();
    number.Shift(-exponent);
    return Fixed(number, decimals) + (lowerCase ? "e" : "E") + ExponentText(exponent, exponentDigits, true);
}

std::string General(Digits number, int precision, bool lowerCase) {
    number.RoundTo(precision);
    const int count = static_cast<int>(number.digits.size());
    // With 15 digits, 1E+14 has scale 15 and is written out, while 1E+15 has scale 16 and takes an
    // exponent. At the small end 0.0001, with scale -3, is the last power of ten written out.
    if (number.scale > precision || number.scale < -3) return Scientific(number, count - 1, lowerCase, 2);
    return Fixed(number, std::max(count - number.scale, 0));
}

std::string WriteStandard(Digits number, const StandardFormat& format, int generalPrecision) {
    const int decimals = format.precision.value_or(2);
    switch (format.letter) {
    case 'F': return Fixed(number, decimals);
    case 'N': return Fixed(number, decimals, true);
    case 'P': number.Shift(2); return Fixed(number, decimals, true) + " %";
    case 'E': return Scientific(number, format.precision.value_or(6), format.lowerCase, 3);
    case 'G':
    // Both a missing precision and G0 fail this comparison and take the general one.
    case 'R': return General(number, format.precision > 0 ? *format.precision : generalPrecision, format.lowerCase);
    // Real numbers end up here with D and X as well, which only FormatInteger handles.
    default: throw FormatException(Format("'{0}' is no format for this number.", format.letter));
    }
}

// One section of a picture format.
class Picture {
public:
    // Reads up to the next ";" and leaves the rest in the format.
    explicit Picture(std::string_view& format) {
        // ReadToken takes a quoted text whole, so a ";" inside it ends no section. For a quote
        // that is never closed it returns more than there is, hence the limit.
        while (!format.empty() && format.front() != ';')
            format.remove_prefix(std::min(ReadToken(format), format.size()));
        if (!format.empty()) format.remove_prefix(1);
        // Commas that no whole place followed divide by a thousand each: "0,,.0M" shifts 1500000
        // by -6 and shows 1.5M.
        shift_ -= 3 * openCommas_;
    }

    bool IsEmpty() const { return tokens_.empty(); }

    std::string Write(Digits number) const {
        number.Shift(shift_);
        // With an exponent, the places of the picture are all the digits there are; without one,
        // only the decimals are limited.
        number.RoundTo((hasExponent_ ? wholePlaces_ : number.scale) + fractionPlaces_);
        // Leaves as many digits before the point as the picture has whole places. For "0.00e0",
        // 99960 is rounded to "1" with scale 6, so the exponent is 5.
        const int exponent = hasExponent_ && !number.digits.empty() ? number.scale - wholePlaces_ : 0;
        number.Shift(-exponent);

        const int decimals = std::max(forcedFraction_, static_cast<int>(number.digits.size()) - number.scale);
        // Counts the whole digits still to come. Forced places beyond the number read as zeros: 7
        // in "00" starts at 2 and gives 07.
        int unwritten = std::max(number.scale, forcedWhole_);
        int placesLeft = wholePlaces_;
        int decimalsWritten = 0;
        auto text = number.Sign();
        // The first whole place also takes the digits for which the picture has no place: 1234 in
        // "0-00" gives 12-34.
        const auto writeWholeDownTo = [&](int place) {
            for (; unwritten > place; --unwritten) {
                text += number.At(number.scale - unwritten);
                // A comma follows a digit when a multiple of three whole digits is still to come.
                if (grouped_ && unwritten > 1 && unwritten % 3 == 1) text += ',';
            }
        };
        for (const auto& [kind, literal, exponentDigits, withPlus] : tokens_) {
            if (kind == Kind::WholeDigit) writeWholeDownTo(--placesLeft);
            // A picture like ".0" has no whole place, so the whole digits are written here.
            if (kind == Kind::Point) writeWholeDownTo(0);
            if (kind == Kind::Point && decimals > 0) text += '.';
            if (kind == Kind::FractionDigit && decimalsWritten < decimals)
                text += number.At(number.scale + decimalsWritten++);
            text += literal;
            if (kind == Kind::Exponent) text += ExponentText(exponent, exponentDigits, withPlus);
        }
        return text;
    }

private:
    enum class Kind { Literal, WholeDigit, Point, FractionDigit, Exponent };
    struct Token {
        Kind kind;
        // Points into the format text, which therefore has to outlive the picture.
        std::string_view literal;
        int exponentDigits = 0;
        bool withPlus = false;
    };

    // These return the number of characters read.
    std::size_t ReadToken(std::string_view format) {
        switch (const char symbol = format.front()) {
        case '0':
        case '#': AddPlace(symbol == '0'); return 1;
        case '.':
            if (!std::exchange(hasPoint_, true)) tokens_.push_back({Kind::Point});
            return 1;
        // Counts only after a whole place and before the point; elsewhere a comma is dropped.
        case ',': openCommas_ += wholePlaces_ > 0 && !hasPoint_; return 1;
        // Multiplies by a hundred and stays in the text, unlike an escaped or quoted sign.
        case '%': shift_ += 2; return AddLiteral(format.substr(0, 1));
        case '\\': return 1 + AddLiteral(format.substr(1, 1));
        case '\'':
        case '"': return 2 + AddLiteral(format.substr(1, format.find(symbol, 1) - 1));
        case 'e':
        case 'E': return ReadExponent(format);
        default: return AddLiteral(format.substr(0, 1));
        }
    }

    std::size_t AddLiteral(std::string_view text) {
        tokens_.push_back({Kind::Literal, text});
        return text.size();
    }

    std::size_t ReadExponent(std::string_view format) {
        const auto sign = format.substr(1, 1);
        const std::size_t start = sign == "+" || sign == "-" ? 2 : 1;
        const auto end = std::min(format.find_first_not_of('0', start), format.size());
        // Without a zero behind it, the letter is ordinary text.
        if (end == start) return AddLiteral(format.substr(0, 1));
        hasExponent_ = true;
        tokens_.push_back({Kind::Exponent, format.substr(0, 1), static_cast<int>(end - start), sign == "+"});
        return end;
    }

    void AddPlace(bool forced) {
        tokens_.push_back({hasPoint_ ? Kind::FractionDigit : Kind::WholeDigit});
        if (hasPoint_) {
            ++fractionPlaces_;
            // A zero forces the places before it too: "0.#0" always shows two decimals.
            if (forced) forcedFraction_ = fractionPlaces_;
            return;
        }
        ++wholePlaces_;
        // Whole places are forced from the first zero onwards: "#0#" forces two.
        if (forced || forcedWhole_ > 0) ++forcedWhole_;
        // A comma between two whole places groups the digits and no longer scales, as in "#,0".
        if (std::exchange(openCommas_, 0) > 0) grouped_ = true;
    }

    std::vector<Token> tokens_;
    int wholePlaces_ = 0, forcedWhole_ = 0, fractionPlaces_ = 0, forcedFraction_ = 0;
    int shift_ = 0;
    int openCommas_ = 0; // those that no whole place has followed yet
    bool hasPoint_ = false, hasExponent_ = false, grouped_ = false;
};

std::string WritePicture(Digits number, std::string_view format) {
    // The order matters: each picture takes its section off the front of the same format and
    // leaves the rest to the next.
    const Picture positive(format), negative(format), zero(format);
    if (number.digits.empty() && !zero.IsEmpty()) return zero.Write(number);
    if (!number.negative || negative.IsEmpty()) return positive.Write(number);
    // The negative section brings its own marks: -3 in "+0;(0)" becomes (3), without a minus. With
    // no such section, the positive one writes the minus itself.
    number.negative = false;
    return negative.Write(number);
}

std::string Hexadecimal(std::uint64_t bits, const StandardFormat& format) {
    char buffer[16];
    const std::string_view text(buffer, std::to_chars(buffer, std::end(buffer), bits, 16).ptr);
    const auto padded = Strings::PadLeft(text, format.precision.value_or(0), '0');
    return format.lowerCase ? padded : Strings::ToUpper(padded);
}

std::string FormatInteger(const Digits& number, std::uint64_t bits, std::string_view format) {
    const auto standard = StandardFormat::From(format);
    if (!standard) return WritePicture(number, format);
    if (standard->letter == 'X') return Hexadecimal(bits, *standard);
    // The general precision is the integer's full length, so plain G doesn't fall back on an
    // exponent.
    if (standard->letter != 'D') return WriteStandard(number, *standard, std::max(number.scale, 1));
    // A start before the first digit yields the leading zeros: 5 with D3 has scale 1 and is read
    // from -2 to 1, as 005.
    const int count = std::max({standard->precision.value_or(0), number.scale, 1});
    return number.Sign() + number.Between(number.scale - count, number.scale);
}

template <class Real> std::string FormatReal(Real value, std::string_view format, int readableDigits) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
    const auto standard = StandardFormat::From(format);
    if (!standard) return WritePicture(DigitsOfReal(value, readableDigits), format);

    const bool general = standard->letter == 'G' || standard->letter == 'R';
    // The limit hides binary noise: 0.1 + 0.2 counts as 0.3 in a picture or a fixed format. Plain
    // G lifts it and shows 0.30000000000000004; a higher precision in G or E raises it.
    std::optional count = readableDigits;
    if (general && !standard->precision) count.reset();
    if (general && standard->precision > readableDigits) count = standard->precision;
    if (standard->letter == 'E' && standard->precision >= readableDigits) count = *standard->precision + 1;
    const auto number = DigitsOfReal(value, count);
    // The shortest form may have up to 17 digits, and General mustn't round those away again.
    return WriteStandard(number, *standard, std::max(readableDigits, static_cast<int>(number.digits.size())));
}

template <class Number> bool ReadNumber(std::string_view text, Number& value) {
    text = Strings::TrimView(text);
    // from_chars accepts no plus. "+-1" keeps its own, or it would pass as -1.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // Text left over is a failure, and so is a number out of range, which from_chars reports as an
    // error.
    const bool valid = error == std::errc() && end == text.data() + text.size();
    if (!valid) value = 0;
    return valid;
}

template <class Real> bool ReadReal(std::string_view text, Real& value) {
    // Commas are dropped only in the whole part, so "1,234.5" is read and "1.2,3" is refused.
    const auto wholeEnd = std::min(text.find_first_of(".eE"), text.size());
    return ReadNumber(Strings::Replace(text.substr(0, wholeEnd), ",", "") += text.substr(wholeEnd), value);
}

} // namespace

std::string FormatNumber(std::int64_t value, std::string_view format, std::size_t size) {
    if (format.empty()) return std::to_string(value);
    const auto bits = static_cast<std::uint64_t>(value);
    // The size is that of the original type in bytes, from 1 to 8. It cuts the sign extension off,
    // so an int of -1 is ffffffff in hexadecimal.
    const auto mask = ~std::uint64_t{0} >> (64 - 8 * size);
    // Negating the unsigned bits gives the right magnitude even for the lowest value, which has no
    // positive counterpart.
    return FormatInteger(DigitsOfInteger(value < 0 ? 0 - bits : bits, value < 0), bits & mask, format);
}

std::string FormatNumber(std::uint64_t value, std::string_view format) {
    return FormatInteger(DigitsOfInteger(value, false), value, format);
}

std::string FormatNumber(float value, std::string_view format) {
    return FormatReal(value, format, 7);
}

std::string FormatNumber(double value, std::string_view format) {
    return FormatReal(value, format, 15);
}

bool TryParse(std::string_view text, bool& value) {
    text = Strings::TrimView(text);
    // Unreadable text also leaves false here; only the result tells the two apart.
    value = Strings::EqualsIgnoreCase(text, "true");
    return value || Strings::EqualsIgnoreCase(text, "false");
}

// clang-format off
bool TryParse(std::string_view text, std::int32_t& value) { return ReadNumber(text, value); }
// For unsigned types from_chars takes no minus, so "-1" is refused and not wrapped round.
bool TryParse(std::string_view text, std::uint32_t& value) { return ReadNumber(text, value); }
bool TryParse(std::string_view text, std::int64_t& value) { return ReadNumber(text, value); }
bool TryParse(std::string_view text, std::uint64_t& value) { return ReadNumber(text, value); }
bool TryParse(std::string_view text, float& value) { return ReadReal(text, value); }
bool TryParse(std::string_view text, double& value) { return ReadReal(text, value); }
// clang-format on

void ThrowUnreadable(std::string_view text, const std::type_info& wanted) {
    throw FormatException(Format("'{0}' is no {1}.", text, TypeName(wanted)));
}

} // namespace Engine
