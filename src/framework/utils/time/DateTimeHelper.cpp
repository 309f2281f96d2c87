#include "framework/utils/time/DateTimeHelper.h"

#include "engine/base/Clock.h"
#include "engine/base/Numbers.h"
#include "engine/base/Strings.h"

namespace Qorv {

REGISTER_ENUM(TimeDisplayFormat, Full, RelevantValues, HighestTwo, HighestOne, Digital);

namespace DateTimeHelper {

std::string ToFormattedString(TimeSpan timeSpan, TimeDisplayFormat format, std::string_view divider) {
    switch (format) {
    case TimeDisplayFormat::Full: return TimeSpanToString(timeSpan, divider);
    case TimeDisplayFormat::RelevantValues: return TimeSpanToStringRelevantValues(timeSpan, divider);
    case TimeDisplayFormat::HighestTwo: return TimeSpanToStringHighest2(timeSpan, divider);
    case TimeDisplayFormat::HighestOne: return TimeSpanToStringHighestOne(timeSpan);
    case TimeDisplayFormat::Digital: return TimeSpanToIntervalDigital(timeSpan);
    }
    throw ArgumentOutOfRangeException(Format("format: {0}", format));
}

std::string TimeSpanToString(TimeSpan timeSpan, std::string_view divider) {
    return Format("{1:D2}d{0}{2:D2}h{0}{3:D2}m{0}{4:D2}s", divider, timeSpan.Days(), timeSpan.Hours(),
                  timeSpan.Minutes(), timeSpan.Seconds());
}

std::string TimeSpanToStringRelevantValues(TimeSpan timeSpan, std::string_view divider) {
    std::vector<std::string> parts;
    if (timeSpan.Days() > 0) parts.push_back(Format("{0}d", timeSpan.Days()));
    if (timeSpan.Hours() > 0) parts.push_back(Format("{0}h", timeSpan.Hours()));
    if (timeSpan.Minutes() > 0) parts.push_back(Format("{0}m", timeSpan.Minutes()));
    if (timeSpan.Seconds() > 0) parts.push_back(Format("{0}s", timeSpan.Seconds()));
    return Strings::Join(divider, parts);
}

std::string TimeSpanToStringHighest2(TimeSpan timeSpan, std::string_view divider) {
    if (timeSpan.Days() > 0) return Format("{0}d{1}{2:D2}h", timeSpan.Days(), divider, timeSpan.Hours());
    if (timeSpan.Hours() > 0) return Format("{0}h{1}{2:D2}m", timeSpan.Hours(), divider, timeSpan.Minutes());
    if (timeSpan.Minutes() > 0) return Format("{0}m{1}{2:D2}s", timeSpan.Minutes(), divider, timeSpan.Seconds());
    return Format("{0}s", timeSpan.Seconds());
}

std::string TimeSpanToStringHighestOne(TimeSpan timeSpan) {
    if (timeSpan.Days() > 0) return Format("{0}d", timeSpan.Days());
    if (timeSpan.Hours() > 0) return Format("{0}h", timeSpan.Hours());
    if (timeSpan.Minutes() > 0) return Format("{0}m", timeSpan.Minutes());
    return Format("{0}s", timeSpan.Seconds());
}

std::string TimeSpanToIntervalDigital(TimeSpan timeSpan, std::string_view divider) {
    if (timeSpan <= TimeSpan::Zero) return "00:00";
    std::string text;
    if (timeSpan.Days() > 0) text += Format("{0:D2}{1}", timeSpan.Days(), divider);
    if (timeSpan.Hours() > 0) text += Format("{0:D2}{1}", timeSpan.Hours(), divider);
    return text + Format("{0:D2}{1}{2:D2}", timeSpan.Minutes(), divider, timeSpan.Seconds());
}

std::string FormatTimeIntervalDigital(float seconds) {
    const int whole = std::max(Numbers::TruncateToInt(seconds), 0);
    return Format(whole < 3600 ? "{1:D2}:{2:D2}" : "{0:D2}:{1:D2}:{2:D2}", whole / 3600, whole / 60 % 60, whole % 60);
}

std::string TimeToString(double seconds, std::string_view divider) {
    return TimeSpanToString(TimeSpan::FromSeconds(seconds), divider);
}

std::string TimeToStringRelevantValues(double seconds, std::string_view divider) {
    return TimeSpanToStringRelevantValues(TimeSpan::FromSeconds(seconds), divider);
}

std::string TimeToStringHighest2(double seconds, std::string_view divider) {
    return TimeSpanToStringHighest2(TimeSpan::FromSeconds(seconds), divider);
}

std::string TimeToStringHighestOne(double seconds) {
    return TimeSpanToStringHighestOne(TimeSpan::FromSeconds(seconds));
}

std::string TimeToIntervalDigital(double seconds, std::string_view divider) {
    return TimeSpanToIntervalDigital(TimeSpan::FromSeconds(seconds), divider);
}

std::string TicksToString(std::int64_t ticks, std::string_view divider) {
    return TimeSpanToString(TimeSpan(ticks), divider);
}

std::string TicksToStringRelevantValues(std::int64_t ticks, std::string_view divider) {
    return TimeSpanToStringRelevantValues(TimeSpan(ticks), divider);
}

std::string TicksToStringHighest2(std::int64_t ticks, std::string_view divider) {
    return TimeSpanToStringHighest2(TimeSpan(ticks), divider);
}

std::string TicksToStringHighestOne(std::int64_t ticks) {
    return TimeSpanToStringHighestOne(TimeSpan(ticks));
}

std::string TicksToIntervalDigital(std::int64_t ticks, std::string_view divider) {
    return TimeSpanToIntervalDigital(TimeSpan(ticks), divider);
}

TimeSpan ToEpochTime(DateTime dateTime) {
    return dateTime - EpochDateTime;
}

std::int64_t ToEpochTimeMilliseconds(DateTime dateTime) {
    return ToEpochTime(dateTime).Ticks() / TimeSpan::TicksPerMillisecond;
}

std::int64_t ToEpochTimeInSeconds(DateTime dateTime) {
    return ToEpochTime(dateTime).Ticks() / TimeSpan::TicksPerSecond;
}

std::int64_t NowInEpochSeconds() {
    return ToEpochTimeInSeconds(Clock::Now());
}

DateTime FromEpochTime(std::int64_t milliseconds) {
    return EpochDateTime.AddMilliseconds(static_cast<double>(milliseconds));
}

} // namespace DateTimeHelper

} // namespace Qorv
