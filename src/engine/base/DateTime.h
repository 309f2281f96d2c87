#pragma once
// A date and a time of day, in ticks of 100 nanoseconds since the first midnight of year 1, and the kind of clock it
// was read from. Comparisons and differences look at the ticks alone: bring both sides to one kind first. The present
// comes from Clock.

#include "engine/base/TimeSpan.h"

namespace Engine {

enum class DateTimeKind { Unspecified, Utc, Local };
enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

// Whatever would lead outside the years 1 to 9999, or to a day that does not exist, throws
// ArgumentOutOfRangeException.
class DateTime {
public:
    static const DateTime MinValue, MaxValue, UnixEpoch;

    constexpr DateTime() = default;
    constexpr explicit DateTime(std::int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified)
        : ticks_(ticks), kind_(kind) {
        if (ticks < 0 || ticks > MaxTicks) ThrowOutOfRange();
    }
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
             DateTimeKind kind = DateTimeKind::Unspecified);

    static int DaysInMonth(int year, int month);

    std::int64_t Ticks() const { return ticks_; }
    DateTimeKind Kind() const { return kind_; }
    int Year() const;
    int Month() const;
    int Day() const;
    int DayOfYear() const;
    Engine::DayOfWeek DayOfWeek() const;
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    int Millisecond() const { return TimeOfDay().Milliseconds(); }
    DateTime Date() const { return *this - TimeOfDay(); }
    TimeSpan TimeOfDay() const { return TimeSpan(ticks_ % TimeSpan::TicksPerDay); }

    DateTime WithKind(DateTimeKind kind) const { return DateTime(ticks_, kind); }

    // An unspecified time counts as being of the other kind. The results stop at the ends of the range.
    DateTime ToUniversalTime() const;
    DateTime ToLocalTime() const;

    DateTime AddTicks(std::int64_t ticks) const { return DateTime(ticks_ + ticks, kind_); }
    DateTime AddMilliseconds(double milliseconds) const { return *this + TimeSpan::FromMilliseconds(milliseconds); }
    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
    DateTime AddMinutes(double minutes) const { return *this + TimeSpan::FromMinutes(minutes); }
    DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
    DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
    DateTime AddMonths(int months) const; // ends on the month's last day where that is shorter
    DateTime AddYears(int years) const { return AddMonths(12 * years); }

    DateTime operator+(TimeSpan span) const { return AddTicks(span.Ticks()); }
    DateTime operator-(TimeSpan span) const { return AddTicks(-span.Ticks()); }
    DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    DateTime& operator-=(TimeSpan span) { return *this = *this - span; }
    TimeSpan operator-(DateTime other) const { return TimeSpan(ticks_ - other.ticks_); }
    bool operator==(const DateTime& other) const { return ticks_ == other.ticks_; }
    std::strong_ordering operator<=>(const DateTime& other) const { return ticks_ <=> other.ticks_; }

    // No format gives "MM/dd/yyyy HH:mm:ss", and "o" the ISO 8601 form that loses nothing; "s", "u", "d", "g", "t" and
    // "T" are shorter standard forms. A pattern knows y, M, d, H, h, m, s, f, F, t, z and K.
    std::string ToString(std::string_view format = {}) const;

private:
    static constexpr std::int64_t MaxTicks = 3'652'059 * TimeSpan::TicksPerDay - 1;

    [[noreturn]] static void ThrowOutOfRange();

    std::int64_t ticks_ = 0;
    DateTimeKind kind_ = DateTimeKind::Unspecified;
};

inline constexpr DateTime DateTime::MinValue;
inline constexpr DateTime DateTime::MaxValue{MaxTicks};
inline constexpr DateTime DateTime::UnixEpoch{719'162 * TimeSpan::TicksPerDay, DateTimeKind::Utc};

// Reads "yyyy-MM-dd" or "MM/dd/yyyy", then perhaps a time of day, then perhaps a zone: "Z" gives a UTC time, an offset
// the same moment in local time. On failure the value becomes MinValue.
bool TryParse(std::string_view text, DateTime& value);

} // namespace Engine
