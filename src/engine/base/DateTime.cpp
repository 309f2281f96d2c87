/*
 * Translates between a bare tick count and calendar dates, zones and text. Calendar parts are
 * worked out by std::chrono from the days since 1970. Conversions between UTC and local time ask
 * Clock for the zone's offset and stop at the ends of the range. ToString turns a standard letter
 * into a pattern and supplies the fields through a callback, while TryParse reads the parts in the
 * order of the text and judges success at the end.
 */
#include "engine/base/DateTime.h"

#include "engine/base/Clock.h"
#include "engine/base/Exceptions.h"
#include "engine/base/TimeText.h"

#include <algorithm>
#include <chrono>

namespace Engine {
namespace {

using TimeText::Padded;

// Month names are looked up with the month minus 1, day names with the value of DayOfWeek, so both
// orders matter.
constexpr const char* MonthNames[] = {"January", "February", "March",     "April",   "May",      "June",
                                      "July",    "August",   "September", "October", "November", "December"};
constexpr const char* DayNames[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};

// The month has to be tested before DaysInMonth, which throws on a bad one; ReadDate needs a plain
// no.
bool Exists(int year, int month, int day) {
    return year >= 1 && year <= 9999 && month >= 1 && month <= 12 && day >= 1 &&
           day <= DateTime::DaysInMonth(year, month);
}

std::chrono::year_month_day CalendarDay(DateTime time) {
    // Taking the date first leaves a whole number of days. Otherwise noon on 31 December 1969,
    // half a day before the epoch, could be cut to day 0 and come out as 1 January 1970.
    return std::chrono::sys_days(std::chrono::days((time.Date() - DateTime::UnixEpoch).Days()));
}

DateTime Clamped(std::int64_t ticks, DateTimeKind kind) {
    return DateTime(std::clamp<std::int64_t>(ticks, 0, DateTime::MaxValue.Ticks()), kind);
}

// The ticks may lie just outside the range, so that the first and the last date survive a trip through UTC.
DateTime LocalTimeAt(std::int64_t utcTicks) {
    // Only the moment used to look up the offset is clamped beforehand; the sum starts from the
    // true ticks. In a zone of -03:30 the last local moment of 9999 lies 3.5 hours past the range
    // in UTC, yet comes back exactly.
    return Clamped(utcTicks + Clock::ZoneOffsetAt(Clamped(utcTicks, DateTimeKind::Utc)).Ticks(), DateTimeKind::Local);
}

// The zone's rules go by UTC, which is what we are looking for: a first guess comes near enough to ask again.
TimeSpan OffsetOfLocalTime(DateTime local) {
    // Say a zone goes from +1 to +2 hours at 01:00 UTC. Local 01:30 that day, taken as UTC, is
    // past the change and finds +2. The guess is then 23:30 UTC the evening before, which finds
    // the right +1.
    const auto guess = local.Ticks() - Clock::ZoneOffsetAt(local).Ticks();
    return Clock::ZoneOffsetAt(Clamped(guess, DateTimeKind::Utc));
}

std::string_view PatternOf(std::string_view format) {
    // A single character is always a standard format, so a pattern of one letter, such as "h", is
    // refused below.
    if (format.size() > 1) return format;
    switch (format.empty() ? 'G' : format.front()) {
    case 'G': return "MM/dd/yyyy HH:mm:ss";
    case 'g': return "MM/dd/yyyy HH:mm";
    case 'd': return "MM/dd/yyyy";
    case 'T': return "HH:mm:ss";
    case 't': return "HH:mm";
    case 'O':
    case 'o': return "yyyy-MM-ddTHH:mm:ss.fffffffK";
    case 's': return "yyyy-MM-ddTHH:mm:ss";
    case 'u': return "yyyy-MM-dd HH:mm:ssZ";
    default: throw FormatException("'" + std::string(format) + "' is no format for a date.");
    }
}

std::string NumberOrName(int number, std::string name, int count) {
    // For February, counts 1 to 4 give "2", "02", "Feb" and "February".
    return count <= 2 ? Padded(number, count) : count == 3 ? name.substr(0, 3) : name;
}

std::string ZoneText(DateTime time, int count) {
    // An unspecified time counts as local here, as it does in ToUniversalTime.
    const auto offset = time.Kind() == DateTimeKind::Utc ? TimeSpan::Zero : OffsetOfLocalTime(time);
    return (offset < TimeSpan::Zero ? "-" : "+") + offset.ToString(count == 1 ? "h" : count == 2 ? "hh" : "hh:mm");
}

std::optional<std::string> FieldText(DateTime time, char letter, int count) {
    switch (letter) {
    case 'y': return Padded(count <= 2 ? time.Year() % 100 : time.Year(), count);
    case 'M': return NumberOrName(time.Month(), MonthNames[time.Month() - 1], count);
    case 'd': return NumberOrName(time.Day(), DayNames[static_cast<int>(time.DayOfWeek())], count);
    case 'H': return Padded(time.Hour(), count);
    // Maps 0 to 12, 12 to 12 and 13 to 1.
    case 'h': return Padded((time.Hour() + 11) % 12 + 1, count);
    case 'm': return Padded(time.Minute(), count);
    case 's': return Padded(time.Second(), count);
    case 't': return std::string(time.Hour() < 12 ? "AM" : "PM").substr(0, count);
    case 'z': return ZoneText(time, count);
    case 'K':
        // An unspecified time gets no zone text, so reading it back leaves it unspecified.
        if (time.Kind() == DateTimeKind::Local) return ZoneText(time, 3);
        return time.Kind() == DateTimeKind::Utc ? "Z" : "";
    default: return {};
    }
}

// The first separator decides the order: a dash means year, month, day, a slash month, day, year.
// The second must match it, so "2024-05/06" fails. A day that doesn't exist gives an empty result,
// because the constructor would throw.
std::optional<DateTime> ReadDate(TimeText::Reader& reader) {
    const int first = reader.Number(9999);
    const bool yearFirst = reader.Skip("-");
    if (!yearFirst) reader.Expect("/");
    const int second = reader.Number(31);
    reader.Expect(yearFirst ? "-" : "/");
    const int third = reader.Number(9999);
    const auto [year, month, day] = yearFirst ? std::tuple(first, second, third) : std::tuple(third, first, second);
    if (!Exists(year, month, day)) return {};
    return DateTime(year, month, day);
}

std::optional<TimeSpan> ReadZoneOffset(TimeText::Reader& reader) {
    if (reader.Skip("+")) return TimeSpan(reader.TimeOfDay(reader.Number(14)));
    // The minus covers hours and minutes together: "-03:30" is minus three and a half hours.
    if (reader.Skip("-")) return TimeSpan(-reader.TimeOfDay(reader.Number(14)));
    return {};
}

} // namespace

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind) : kind_(kind) {
    const bool onTheClock = hour >= 0 && hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60;
    if (!Exists(year, month, day) || !onTheClock) ThrowOutOfRange();
    const auto days = std::chrono::sys_days(std::chrono::year(year) / month / day).time_since_epoch().count();
    // The days are negative before 1970, and adding the epoch moves the count to year 1: 1 January
    // of year 1 is day -719162 and ends at tick 0.
    ticks_ = UnixEpoch.ticks_ + TimeSpan(static_cast<int>(days), hour, minute, second).Ticks();
}

void DateTime::ThrowOutOfRange() {
    throw ArgumentOutOfRangeException("There is no such moment in the years 1 to 9999.");
}

int DateTime::DaysInMonth(int year, int month) {
    if (month < 1 || month > 12) ThrowOutOfRange();
    return static_cast<int>(static_cast<unsigned>((std::chrono::year(year) / month / std::chrono::last).day()));
}

int DateTime::Year() const {
    return static_cast<int>(CalendarDay(*this).year());
}

int DateTime::Month() const {
    return static_cast<int>(static_cast<unsigned>(CalendarDay(*this).month()));
}

int DateTime::Day() const {
    return static_cast<int>(static_cast<unsigned>(CalendarDay(*this).day()));
}

int DateTime::DayOfYear() const {
    return (*this - DateTime(Year(), 1, 1)).Days() + 1;
}

DayOfWeek DateTime::DayOfWeek() const {
    return static_cast<Engine::DayOfWeek>(std::chrono::weekday(CalendarDay(*this)).c_encoding());
}

DateTime DateTime::ToUniversalTime() const {
    return kind_ == DateTimeKind::Utc ? *this : Clamped(ticks_ - OffsetOfLocalTime(*this).Ticks(), DateTimeKind::Utc);
}

DateTime DateTime::ToLocalTime() const {
    return kind_ == DateTimeKind::Local ? *this : LocalTimeAt(ticks_);
}

DateTime DateTime::AddMonths(int months) const {
    // Counts months from year 0, so that carrying into another year is plain division. For 31
    // January 2024 plus one month the total is 24289, which gives year 2024, month 2, and the day
    // drops to 29.
    const int total = Year() * 12 + Month() - 1 + months;
    const int year = total / 12, month = total % 12 + 1;
    // The constructor takes whole seconds only, so the time of day is added afterwards to keep its
    // fraction.
    return DateTime(year, month, std::min(Day(), DaysInMonth(year, month))).WithKind(kind_) + TimeOfDay();
}

std::string DateTime::ToString(std::string_view format) const {
    return TimeText::Write(PatternOf(format), ticks_,
                           [this](char letter, int count) { return FieldText(*this, letter, count); });
}

bool TryParse(std::string_view text, DateTime& value) {
    // Set before anything is read, so that a failure leaves MinValue behind.
    value = DateTime::MinValue;
    TimeText::Reader reader(text);
    const auto date = ReadDate(reader);
    const auto timeOfDay = reader.Skip("T") || reader.Skip(" ") ? reader.TimeOfDay(reader.Number(23)) : 0;
    const bool isUtc = reader.Skip("Z");
    const auto offset = isUtc ? std::nullopt : ReadZoneOffset(reader);
    if (!date || !reader.Succeeded()) return false;

    value = date->AddTicks(timeOfDay).WithKind(isUtc ? DateTimeKind::Utc : DateTimeKind::Unspecified);
    // Until here the value is the time as written in the foreign zone. Taking off the offset gives
    // UTC ticks, which may lie outside the range and therefore go to LocalTimeAt unclamped.
    if (offset) value = LocalTimeAt(value.Ticks() - offset->Ticks());
    return true;
}

} // namespace Engine
