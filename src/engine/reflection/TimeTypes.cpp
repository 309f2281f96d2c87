// Dates and durations stand in all files as texts: "2024-03-01T10:15:00Z" and "1.02:03:04". A duration may also be
// authored as a number of seconds.

#include "engine/base/DateTime.h"
#include "engine/base/TimeSpan.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

namespace Engine {
namespace {

DateTime ReadDate(const JsonValue& json) {
    DateTime date;
    if (!json.IsString() || !TryParse(json.AsString(), date))
        json.ThrowExpected("a date like \"2024-03-01T10:15:00Z\"");
    return date;
}

TimeSpan ReadDuration(const JsonValue& json) {
    if (json.IsNumber()) return TimeSpan::FromSeconds(json.AsDouble());
    TimeSpan duration;
    if (!json.IsString() || !TryParse(json.AsString(), duration)) json.ThrowExpected("a duration like \"1.02:03:04\"");
    return duration;
}

void Describe(TypeBuilder<DateTime>& type) {
    type.Converted(ReadDate, [](DateTime date) { return date.ToString("yyyy-MM-ddTHH:mm:ss.FFFFFFFK"); });
}

void Describe(TypeBuilder<TimeSpan>& type) {
    type.Converted(ReadDuration, [](TimeSpan duration) { return duration.ToString(); });
}

} // namespace

REGISTER_VALUE(DateTime, Describe);
REGISTER_VALUE(TimeSpan, Describe);

} // namespace Engine
