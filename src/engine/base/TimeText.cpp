/*
 * Writes times by consuming a pattern run by run, and reads them by consuming a text from the
 * left. The writer handles literals and fractions itself and asks the caller's function about
 * other characters. The reader records a failure and carries on with usable numbers, so callers
 * need to check Succeeded just once, after the last read.
 */
#include "engine/base/TimeText.h"

#include "engine/base/Strings.h"
#include "engine/base/TimeSpan.h"

#include <algorithm>

namespace Engine::TimeText {
namespace {

// A tick is a ten-millionth of a second.
constexpr int FractionDigits = 7;

// A quarter of a second is 2500000 ticks: "ff" shows "25", and "FFFF" cuts to "2500" and then
// drops the zeros.
void AppendFraction(std::string& text, std::int64_t ticks, char letter, int count) {
    auto digits = Padded(ticks % TimeSpan::TicksPerSecond, FractionDigits).substr(0, count);
    if (letter == 'F') digits.erase(digits.find_last_not_of('0') + 1);
    // With F and no fraction the point already written goes too, so "s.FF" shows three seconds as
    // "3".
    if (digits.empty() && text.ends_with('.')) text.pop_back();
    text += digits;
}

} // namespace

std::string Write(std::string_view pattern, std::int64_t ticks, const FieldWriter& field) {
    std::string text;
    while (!pattern.empty()) {
        const char letter = pattern.front();
        auto length = std::min(pattern.find_first_not_of(letter), pattern.size());
        if (letter == '\\' || letter == '\'' || letter == '"') {
            // A backslash takes one character, a quote everything up to its partner. Without a
            // partner the rest of the pattern is literal, and the minimum below keeps the length
            // within it.
            const auto literal = pattern.substr(1, letter == '\\' ? 1 : pattern.find(letter, 1) - 1);
            text += literal;
            length = std::min(literal.size() + (letter == '\\' ? 1 : 2), pattern.size());
        } else if (letter == 'f' || letter == 'F') {
            // A percent sign is skipped without output.
            AppendFraction(text, ticks, letter, static_cast<int>(length));
        } else if (letter != '%') {
            text += field(letter, static_cast<int>(length)).value_or(std::string(length, letter));
        }
        pattern.remove_prefix(length);
    }
    return text;
}

// Drops the sign, as the fields of a negative duration are negative too.
std::string Padded(std::int64_t number, int digits) {
    return Strings::PadLeft(std::to_string(std::abs(number)), digits, '0');
}

Reader::Reader(std::string_view text) : rest_(Strings::TrimView(text)) {}

bool Reader::Skip(std::string_view expected) {
    if (!rest_.starts_with(expected)) return false;
    rest_.remove_prefix(expected.size());
    return true;
}

void Reader::Expect(std::string_view expected) {
    if (!Skip(expected)) failed_ = true;
}

int Reader::Number(int max) {
    int number = 0;
    // Fails on missing digits, on more than an int can hold and on numbers above the maximum.
    if (TryParse(Digits(), number) && number <= max) return number;
    failed_ = true;
    return 0;
}

std::int64_t Reader::TimeOfDay(int hour) {
    // Checked here because a caller may have read the hour with a larger limit, before knowing
    // that it was one.
    if (hour > 23) failed_ = true;
    Expect(":");
    auto ticks = hour * TimeSpan::TicksPerHour + Number(59) * TimeSpan::TicksPerMinute;
    if (!Skip(":")) return ticks;
    ticks += Number(59) * TimeSpan::TicksPerSecond;
    if (!Skip(".")) return ticks;
    // Padding on the right turns the digits into ticks: ".5" becomes 5000000. Digits after the
    // seventh are ignored.
    return ticks + Parse<int>(Strings::PadRight(Digits().substr(0, FractionDigits), FractionDigits, '0'));
}

std::string_view Reader::Digits() {
    const auto digits = rest_.substr(0, rest_.find_first_not_of("0123456789"));
    if (digits.empty()) failed_ = true;
    rest_.remove_prefix(digits.size());
    return digits;
}

} // namespace Engine::TimeText
