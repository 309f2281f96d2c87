/*
 * Reads and writes durations for assets and saves. Saves are written under one key but read under
 * two, so older data still loads.
 */
#include "framework/data/values/UTimeSpan.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

UTimeSpan ReadTimeSpan(const JsonValue& json) {
    // The running game is lenient, but an asset check should find the slip.
    if (json.IsString() && !Assets::IsChecking()) return UTimeSpan::FromText(json.AsString());
    TimeSpan duration;
    // Numbers come here even in the running game; text comes here just during an asset check.
    TypeOf<TimeSpan>().FromJson(&duration, json);
    return duration;
}

} // namespace

void UTimeSpan::Describe(TypeBuilder<UTimeSpan>& type) {
    type.Converted(&ReadTimeSpan, &UTimeSpan::ToString);
    type.Saved("TimeSpan", &UTimeSpan::ToString,
               [](UTimeSpan& span, const std::string& text) { span = FromText(text); });
    const auto readOldKey = [](UTimeSpan& span, const std::optional<std::string>& text) {
        // The old key is often absent or null, and must then leave alone what "TimeSpan" has set.
        if (text) span = FromText(*text);
    };
    // The getter yields no value, so the old key stays out of new saves.
    type.Saved(
            "_timeSpan", [](const UTimeSpan&) { return std::optional<std::string>(); }, readOldKey)
        .ReadOnly();
}

UTimeSpan UTimeSpan::FromText(std::string_view text) {
    TimeSpan duration;
    TryParse(text, duration);
    return duration;
}

REGISTER_TYPE_AS("UTimeSpanRange", UTimeSpanRange);

void UTimeSpanRange::Describe(TypeBuilder<UTimeSpanRange>& type) {
    type.Field("Start", &UTimeSpanRange::Start_).Saved();
    type.Field("End", &UTimeSpanRange::End_).Saved();
}

} // namespace Qorv
