#pragma once
// A duration, which may be negative, in ticks of 100 nanoseconds.

#include <compare>
#include <cstdint>
#include <limits>
#include <string>
#include <string_view>

namespace Engine {

class TimeSpan {
public:
    static constexpr std::int64_t TicksPerMillisecond = 10'000;
    static constexpr std::int64_t TicksPerSecond = 1000 * TicksPerMillisecond;
    static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr std::int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;
    static const TimeSpan Zero, MinValue, MaxValue;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(std::int64_t ticks) : ticks_(ticks) {}
    constexpr TimeSpan(int hours, int minutes, int seconds) : TimeSpan(0, hours, minutes, seconds) {}
    constexpr TimeSpan(int days, int hours, int minutes, int seconds, int milliseconds = 0)
        : ticks_(days * TicksPerDay + hours * TicksPerHour + minutes * TicksPerMinute + seconds * TicksPerSecond +
                 milliseconds * TicksPerMillisecond) {}

    // To the nearest millisecond. These, sums and products throw OverflowException beyond the range.
    static TimeSpan FromDays(double days);
    static TimeSpan FromHours(double hours);
    static TimeSpan FromMinutes(double minutes);
    static TimeSpan FromSeconds(double seconds);
    static TimeSpan FromMilliseconds(double milliseconds);

    constexpr std::int64_t Ticks() const { return ticks_; }

    // What a clock face would show; all are negative in a negative duration.
    int Days() const { return static_cast<int>(ticks_ / TicksPerDay); }
    int Hours() const { return static_cast<int>(ticks_ / TicksPerHour % 24); }
    int Minutes() const { return static_cast<int>(ticks_ / TicksPerMinute % 60); }
    int Seconds() const { return static_cast<int>(ticks_ / TicksPerSecond % 60); }
    int Milliseconds() const { return static_cast<int>(ticks_ / TicksPerMillisecond % 1000); }

    double TotalDays() const { return static_cast<double>(ticks_) / TicksPerDay; }
    double TotalHours() const { return static_cast<double>(ticks_) / TicksPerHour; }
    double TotalMinutes() const { return static_cast<double>(ticks_) / TicksPerMinute; }
    double TotalSeconds() const { return static_cast<double>(ticks_) / TicksPerSecond; }
    double TotalMilliseconds() const { return static_cast<double>(ticks_) / TicksPerMillisecond; }

    TimeSpan Duration() const { return ticks_ < 0 ? -*this : *this; }

    TimeSpan operator-() const { return TimeSpan() - *this; }
    TimeSpan operator+(TimeSpan other) const;
    TimeSpan operator-(TimeSpan other) const;
    TimeSpan operator*(double factor) const;
    TimeSpan operator/(double divisor) const;
    TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
    TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
    auto operator<=>(const TimeSpan&) const = default;

    // No format, or "c", gives "[-][d.]hh:mm:ss[.fffffff]". A pattern of d, h, m, s, f and F shows no sign.
    std::string ToString(std::string_view format = {}) const;

private:
    std::int64_t ticks_ = 0;
};

inline constexpr TimeSpan TimeSpan::Zero;
inline constexpr TimeSpan TimeSpan::MinValue{std::numeric_limits<std::int64_t>::min()};
inline constexpr TimeSpan TimeSpan::MaxValue{std::numeric_limits<std::int64_t>::max()};

// Reads "[-]d" and "[-][d.]h:m[:s[.f]]". On failure the value becomes zero.
bool TryParse(std::string_view text, TimeSpan& value);

} // namespace Engine
