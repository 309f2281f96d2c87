/*
 * Converts dates to and from text for assets and saves, and adds helpers for plain DateTime
 * values. Assets go through ReadDateTime, which can reject bad text, while saves go through
 * FromText, which accepts it.
 */
#include "framework/data/values/UDateTime.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

UDateTime ReadDateTime(const JsonValue& json) {
    // Parsing comes first in the condition because it also fills the date; the check matters just
    // when it fails.
    DateTime date;
    // The running game is lenient, but an asset check should find the slip.
    if (!TryParse(json.AsString(), date) && Assets::IsChecking()) json.ThrowExpected("a date");
    return date;
}

} // namespace

REGISTER_TYPE_AS("UDateTime", UDateTime);

void UDateTime::Describe(TypeBuilder<UDateTime>& type) {
    type.Converted(&ReadDateTime, &UDateTime::ToText);
    type.Saved(
        "_dateTime", [](const UDateTime& date) { return TypeOf<DateTime>().ToText(&date.value_); },
        [](UDateTime& date, const std::string& text) { date = FromText(text); });
}

UDateTime UDateTime::FromText(std::string_view text) {
    DateTime date;
    TryParse(text, date);
    return date;
}

DateTime DateTimeExtensions::ConvertToUtc(DateTime time) {
    // An unspecified time changes only its label: 10:15 stays 10:15.
    return time.Kind() == DateTimeKind::Unspecified ? time.WithKind(DateTimeKind::Utc) : time.ToUniversalTime();
}

bool DateTimeExtensions::IsInInterval(DateTime time, DateTime start, DateTime end) {
    if (start > end) Debug::LogError("Start time is after end time!");
    // With the ends reversed no time can meet both conditions, so the result is false.
    return start <= time && time <= end;
}

DateTime DateTimeExtensions::OnMidnight(DateTime time) {
    return time.Date();
}

} // namespace Qorv
