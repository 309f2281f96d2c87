/*
 * Turns a time into the number of its week and back into dates and an ID, by whole division of
 * ticks.
 */
#include "standins/backend/BoardVersion.h"

namespace StandIns {
namespace {

// The calendar's first day is a Monday.
constexpr std::int64_t TicksPerWeek = 7 * TimeSpan::TicksPerDay;

} // namespace

BoardVersion BoardVersion::At(BoardPeriod period, DateTime utc) {
    return {period, period == BoardPeriod::Weekly ? int(utc.Ticks() / TicksPerWeek) : 0};
}

// Writes the ID anew and compares. A Tuesday's date comes back as its Monday's and is refused, as
// is text that is no date. "all-time" is no date either, but matches on a board that never resets.
std::optional<BoardVersion> BoardVersion::WithId(BoardPeriod period, const std::string& id) {
    DateTime day;
    TryParse(id, day);
    const BoardVersion version = At(period, day);
    return version.Id() == id ? std::optional(version) : std::nullopt;
}

std::string BoardVersion::Id() const {
    return period_ == BoardPeriod::Weekly ? Start().ToString("yyyy-MM-dd") : "all-time";
}

DateTime BoardVersion::Start() const {
    return DateTime(number_ * TicksPerWeek, DateTimeKind::Utc);
}

DateTime BoardVersion::End() const {
    return period_ == BoardPeriod::Weekly ? Start().AddTicks(TicksPerWeek) : DateTime::MinValue;
}

} // namespace StandIns
