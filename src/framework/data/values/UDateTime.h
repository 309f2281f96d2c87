#pragma once
// A date and time that definitions and saves hold. Asset files write it as a text, "2024-03-01T10:15:00Z"; saves wrap
// that text in an object. Unlike a DateTime, it equals only a value of the same kind.

#include "engine/Engine.h"
#include "engine/base/DateTime.h"

#include <optional>

namespace Qorv {

class UDateTime {
public:
    UDateTime() = default;
    UDateTime(DateTime value) : value_(value) {}

    // Text that is no date reads as the earliest one.
    static UDateTime FromText(std::string_view text);
    std::string ToText() const { return value_.ToString("o"); }
    // So does an absent value.
    static DateTime ValueOf(const std::optional<UDateTime>& date) { return date ? date->value_ : DateTime::MinValue; }

    DateTime Value() const { return value_; }
    operator DateTime() const { return value_; }
    DateTime UTC() const { return value_.ToUniversalTime(); }
    DateTime Local() const { return value_.ToLocalTime(); }

    int CompareTo(DateTime other) const { return (value_ > other) - (value_ < other); }
    bool operator==(const UDateTime& other) const {
        return value_ == other.value_ && value_.Kind() == other.value_.Kind();
    }
    std::string ToString() const { return value_.ToString(); }

    static void Describe(TypeBuilder<UDateTime>& type);

private:
    DateTime value_ = DateTime::UnixEpoch;
};

// DateTime itself has WithKind.
namespace DateTimeExtensions {

// A time of unspecified kind is taken to be UTC already.
DateTime ConvertToUtc(DateTime time);
// Both ends belong to the interval.
bool IsInInterval(DateTime time, DateTime start, DateTime end);
DateTime OnMidnight(DateTime time);

} // namespace DateTimeExtensions
} // namespace Qorv
