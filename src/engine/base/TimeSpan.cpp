/*
 * Computes durations with range checks and converts them to and from text. The factories all end
 * in FromMilliseconds; sums are formed in 128 bits and products in double, and both are checked
 * before they become 64-bit ticks. Text goes through TimeText, with the fields supplied from here.
 */
#include "engine/base/TimeSpan.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Numbers.h"
#include "engine/base/TimeText.h"

#include <cmath>

namespace Engine {
namespace {

// Takes 128 bits so that the sum or product itself can't overflow before it is compared with the
// limits.
TimeSpan Checked(__int128 ticks) {
    if (ticks < TimeSpan::MinValue.Ticks() || ticks > TimeSpan::MaxValue.Ticks())
        throw OverflowException("The duration is too long.");
    return TimeSpan(static_cast<std::int64_t>(ticks));
}

} // namespace

TimeSpan TimeSpan::FromDays(double days) {
    // The quotient is the whole number of milliseconds in a day, 86,400,000, so 1.5 days become
    // 129,600,000.
    return FromMilliseconds(days * (TicksPerDay / TicksPerMillisecond));
}

TimeSpan TimeSpan::FromHours(double hours) {
    return FromMilliseconds(hours * (TicksPerHour / TicksPerMillisecond));
}

TimeSpan TimeSpan::FromMinutes(double minutes) {
    return FromMilliseconds(minutes * (TicksPerMinute / TicksPerMillisecond));
}

TimeSpan TimeSpan::FromSeconds(double seconds) {
    return FromMilliseconds(seconds * (TicksPerSecond / TicksPerMillisecond));
}

TimeSpan TimeSpan::FromMilliseconds(double milliseconds) {
    // Halves go away from zero here: 1.5 ms becomes 2 ms, or 20,000 ticks. The conversion throws
    // for NaN and for what exceeds 64 bits, and Checked covers the multiplication.
    return Checked(__int128{Numbers::ToLongChecked(std::round(milliseconds))} * TicksPerMillisecond);
}

TimeSpan TimeSpan::operator+(TimeSpan other) const {
    return Checked(__int128{ticks_} + other.ticks_);
}

TimeSpan TimeSpan::operator-(TimeSpan other) const {
    return Checked(__int128{ticks_} - other.ticks_);
}

TimeSpan TimeSpan::operator*(double factor) const {
    return TimeSpan(Numbers::ToLongChecked(static_cast<double>(ticks_) * factor));
}

TimeSpan TimeSpan::operator/(double divisor) const {
    // A divisor of zero gives infinity or NaN, and both end in an OverflowException.
    return TimeSpan(Numbers::ToLongChecked(static_cast<double>(ticks_) / divisor));
}

std::string TimeSpan::ToString(std::string_view format) const {
    if (format.empty() || format == "c") {
        // The sign is put in as literal text because the fields are written without one. Minus 90
        // seconds gives "-hh:mm:ss" and so "-00:01:30"; 36 hours give "1.12:00:00". The built
        // pattern is never empty or "c", so the call below goes one level deep.
        const auto pattern = std::string(ticks_ < 0 ? "-" : "") + (Days() != 0 ? "d." : "") + "hh:mm:ss" +
                             (ticks_ % TicksPerSecond != 0 ? ".fffffff" : "");
        return ToString(pattern);
    }
    return TimeText::Write(format, ticks_, [this](char letter, int count) -> std::optional<std::string> {
        switch (letter) {
        case 'd': return TimeText::Padded(Days(), count);
        case 'h': return TimeText::Padded(Hours(), count);
        case 'm': return TimeText::Padded(Minutes(), count);
        case 's': return TimeText::Padded(Seconds(), count);
        default: return {};
        }
    });
}

bool TryParse(std::string_view text, TimeSpan& value) {
    TimeText::Reader reader(text);
    const int sign = reader.Skip("-") ? -1 : 1;
    const int first = reader.Number(TimeSpan::MaxValue.Days());
    // The first number counts as days until the next character decides: "5" is five days, "5.2:30"
    // has days and hours, and in "5:30" it turns out to be the hour.
    __int128 ticks = __int128{first} * TimeSpan::TicksPerDay;
    if (reader.Skip("."))
        ticks += reader.TimeOfDay(reader.Number(23));
    else if (!reader.AtEnd())
        ticks = reader.TimeOfDay(first);
    ticks *= sign;
    // The sign is applied before this check, because the lowest value has no positive counterpart:
    // "-10675199.02:48:05.4775808" is valid, but not without its minus.
    const bool valid = reader.Succeeded() && ticks == static_cast<std::int64_t>(ticks);
    value = valid ? Checked(ticks) : TimeSpan::Zero;
    return valid;
}

} // namespace Engine
