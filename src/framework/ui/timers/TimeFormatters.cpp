/*
 * Writes a time span as text, either in digital form through DateTimeHelper or as numbers with
 * units. The two formatters with units differ only in which parts they choose; both take their
 * numbers from TotalOf and ComponentOf and leave the writing to AppendPart. Format changes nothing
 * in the asset, so one asset can serve many views.
 */
#include "framework/ui/timers/TimeFormatters.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/time/DateTimeHelper.h"

namespace Qorv {
namespace {

using enum TimePart;

std::int64_t TotalOf(TimeSpan timeSpan, TimePart part) {
    // In the order of TimePart, whose value is the index. A change to one needs the same change to
    // the other.
    constexpr std::int64_t Lengths[] = {TimeSpan::TicksPerDay, TimeSpan::TicksPerHour, TimeSpan::TicksPerMinute,
                                        TimeSpan::TicksPerSecond};
    // Whole units, cut towards zero: 90 minutes are 1 hour, -90 minutes are -1 hour, and 59.9
    // seconds are 59.
    return timeSpan.Ticks() / Lengths[static_cast<int>(part)];
}

// What the larger parts leave to this one.
std::int64_t ComponentOf(TimeSpan timeSpan, TimePart part) {
    // For 1d 2h 3m 4s the minutes are 1563 in all, and 1563 % 60 leaves 3. Days have nothing above
    // them and stay whole. A negative span gives negative remainders.
    const std::int64_t total = TotalOf(timeSpan, part);
    return part == Days ? total : total % (part == Hours ? 24 : 60);
}

} // namespace

REGISTER_TYPE(ATimeFormatter);
void ATimeFormatter::Describe(TypeBuilder<ATimeFormatter>& type) {
    type.Base<DataAsset>();
}

REGISTER_TYPE(DigitalTimeFormatter);
void DigitalTimeFormatter::Describe(TypeBuilder<DigitalTimeFormatter>& type) {
    type.Base<ATimeFormatter>();
    // The names given to Field are the keys in the asset files, so renaming one means changing the
    // assets as well.
    type.Field("Divider", &DigitalTimeFormatter::Divider_);
}

std::string DigitalTimeFormatter::Format(TimeSpan timeSpan) const {
    return DateTimeHelper::TimeSpanToIntervalDigital(timeSpan, Divider_);
}

REGISTER_TYPE(AUnitTimeFormatter);
void AUnitTimeFormatter::Describe(TypeBuilder<AUnitTimeFormatter>& type) {
    type.Base<ATimeFormatter>();
    type.Field("Divider", &AUnitTimeFormatter::Divider_);
    type.Field("PartSuffix", &AUnitTimeFormatter::PartSuffix_);
    type.Field("DaysText", &AUnitTimeFormatter::DaysText_);
    type.Field("HoursText", &AUnitTimeFormatter::HoursText_);
    type.Field("MinutesText", &AUnitTimeFormatter::MinutesText_);
    type.Field("SecondsText", &AUnitTimeFormatter::SecondsText_);
}

void AUnitTimeFormatter::AppendPart(std::string& text, TimePart part, std::int64_t number, bool leadingZero) const {
    // Depends on the text so far, not on the part, so parts that were left out leave no stray
    // divider behind.
    if (!text.empty()) text += Divider_;
    // "D2" pads to two digits, so 7 becomes "07".
    text += ToText(number, leadingZero ? "D2" : "") + PartSuffix_ + UnitText(part);
}

std::string AUnitTimeFormatter::UnitText(TimePart part) const {
    switch (part) {
    case Days: return DaysText_;
    case Hours: return HoursText_;
    case Minutes: return MinutesText_;
    case Seconds: return SecondsText_;
    }
    // Reached only by a value outside the enum. Engine::Format has to be qualified, because inside
    // this class Format means the method that takes a time span.
    throw ArgumentOutOfRangeException(Engine::Format("part: {0}", static_cast<int>(part)));
}

REGISTER_TYPE(HighestNTimeFormatter);
void HighestNTimeFormatter::Describe(TypeBuilder<HighestNTimeFormatter>& type) {
    type.Base<AUnitTimeFormatter>();
    type.Field("PartsCount", &HighestNTimeFormatter::PartsCount_);
    type.Field("LeadingZero", &HighestNTimeFormatter::LeadingZero_);
}

std::string HighestNTimeFormatter::Format(TimeSpan timeSpan) const {
    std::string text;
    int shown = 0;
    for (const TimePart part : {Days, Hours, Minutes, Seconds}) {
        // Asks for the total, not the remainder, so a zero below a larger part still counts: 1h 0m
        // 5s gives "1h 0m", not "1h 5s". Seconds always count, so an empty span gives "0s".
        const bool isReached = part == Seconds || TotalOf(timeSpan, part) > 0;
        // The count goes up only for parts that are reached, as && skips the rest. With two parts,
        // 2d 3h 4m 5s stops after "2d 3h"; with four, 7 seconds still give a single part.
        if (isReached && shown++ < PartsCount_) AppendPart(text, part, ComponentOf(timeSpan, part), LeadingZero_);
    }
    return text;
}

REGISTER_TYPE(ToggleableTimeFormatter);
void ToggleableTimeFormatter::Describe(TypeBuilder<ToggleableTimeFormatter>& type) {
    type.Base<AUnitTimeFormatter>();
    type.Field("EnableDays", &ToggleableTimeFormatter::EnableDays_);
    type.Field("LeadingZeroDays", &ToggleableTimeFormatter::LeadingZeroDays_);
    type.Field("HideIfZeroDays", &ToggleableTimeFormatter::HideIfZeroDays_);
    type.Field("EnableHours", &ToggleableTimeFormatter::EnableHours_);
    type.Field("LeadingZeroHours", &ToggleableTimeFormatter::LeadingZeroHours_);
    type.Field("HideIfZeroHours", &ToggleableTimeFormatter::HideIfZeroHours_);
    type.Field("EnableMinutes", &ToggleableTimeFormatter::EnableMinutes_);
    type.Field("LeadingZeroMinutes", &ToggleableTimeFormatter::LeadingZeroMinutes_);
    type.Field("HideIfZeroMinutes", &ToggleableTimeFormatter::HideIfZeroMinutes_);
    type.Field("EnableSeconds", &ToggleableTimeFormatter::EnableSeconds_);
    type.Field("LeadingZeroSeconds", &ToggleableTimeFormatter::LeadingZeroSeconds_);
    type.Field("HideIfZeroSeconds", &ToggleableTimeFormatter::HideIfZeroSeconds_);
}

std::string ToggleableTimeFormatter::Format(TimeSpan timeSpan) const {
    std::string text;
    bool isLargest = true;
    const auto append = [&](TimePart part, bool leadingZero, bool hideIfZero) {
        // The first enabled part takes the total and uses up the flag, even if it is then hidden.
        // Nothing is lost by that: a total of 0 hours means less than an hour, so the minutes left
        // over are all the minutes there are.
        const auto number = std::exchange(isLargest, false) ? TotalOf(timeSpan, part) : ComponentOf(timeSpan, part);
        // If all enabled parts are zero and hidden, the text is empty.
        if (number != 0 || !hideIfZero) AppendPart(text, part, number, leadingZero);
    };
    // The calls have to run from the largest part to the smallest, since the first one takes the
    // total. A part disabled further down is left out, not carried over: without hours, 1d 2h 3m
    // gives "1d 3m".
    if (EnableDays_) append(Days, LeadingZeroDays_, HideIfZeroDays_);
    if (EnableHours_) append(Hours, LeadingZeroHours_, HideIfZeroHours_);
    if (EnableMinutes_) append(Minutes, LeadingZeroMinutes_, HideIfZeroMinutes_);
    if (EnableSeconds_) append(Seconds, LeadingZeroSeconds_, HideIfZeroSeconds_);
    return text;
}

} // namespace Qorv
