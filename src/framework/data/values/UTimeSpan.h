#pragma once
// Durations that definitions and saves hold. Asset files write one as "1.02:03:04" or as a number of seconds; saves
// wrap the text in an object.

#include "engine/Engine.h"
#include "engine/base/TimeSpan.h"

namespace Qorv {

class UTimeSpan {
public:
    UTimeSpan() = default;
    UTimeSpan(TimeSpan value) : value_(value) {}
    explicit UTimeSpan(std::int64_t ticks) : value_(ticks) {}
    UTimeSpan(int hours, int minutes, int seconds) : value_(hours, minutes, seconds) {}
    UTimeSpan(int days, int hours, int minutes, int seconds, int milliseconds = 0)
        : value_(days, hours, minutes, seconds, milliseconds) {}

    // Text that is no duration reads as zero.
    static UTimeSpan FromText(std::string_view text);
    std::string ToString() const { return value_.ToString(); }

    TimeSpan Value() const { return value_; }
    operator TimeSpan() const { return value_; }

    int CompareTo(TimeSpan other) const { return (value_ > other) - (value_ < other); }
    bool operator==(const UTimeSpan&) const = default;

    static void Describe(TypeBuilder<UTimeSpan>& type);

private:
    TimeSpan value_;
};

class UTimeSpanRange {
public:
    UTimeSpanRange() = default;
    explicit UTimeSpanRange(TimeSpan both) : Start_(both), End_(both) {}
    UTimeSpanRange(TimeSpan start, TimeSpan end) : Start_(start), End_(end) {}

    TimeSpan Start() const { return Start_; }
    void Start(TimeSpan start) { Start_ = start; }
    TimeSpan End() const { return End_; }
    void End(TimeSpan end) { End_ = end; }
    TimeSpan Duration() const { return End() - Start(); }
    // Both ends belong to the range.
    bool IsInRange(TimeSpan duration) const { return Start() <= duration && duration <= End(); }

    static void Describe(TypeBuilder<UTimeSpanRange>& type);

private:
    UTimeSpan Start_;
    UTimeSpan End_;
};

} // namespace Qorv
