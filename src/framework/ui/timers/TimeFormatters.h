#pragma once
// The assets that give a timer its text, with units in the player's language. A view holds a Ref<ATimeFormatter>; the
// common ones are in assets/formatters/.

#include "engine/base/TimeSpan.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Qorv {

enum class TimePart { Days, Hours, Minutes, Seconds };

class ATimeFormatter : public DataAsset {
public:
    static void Describe(TypeBuilder<ATimeFormatter>& type);

    virtual std::string Format(TimeSpan timeSpan) const = 0;
};

// "01:02:03"
class DigitalTimeFormatter : public ATimeFormatter {
public:
    static void Describe(TypeBuilder<DigitalTimeFormatter>& type);

    std::string Format(TimeSpan timeSpan) const override;

private:
    std::string Divider_ = ":";
};

// What the two formatters with units share.
class AUnitTimeFormatter : public ATimeFormatter {
public:
    static void Describe(TypeBuilder<AUnitTimeFormatter>& type);

protected:
    void AppendPart(std::string& text, TimePart part, std::int64_t number, bool leadingZero) const;

private:
    std::string UnitText(TimePart part) const;

    std::string Divider_ = " ";
    std::string PartSuffix_; // Between a number and its unit.
    ConditionalLocalizedString DaysText_{"d"}, HoursText_{"h"}, MinutesText_{"m"}, SecondsText_{"s"};
};

// So many parts, from the largest that isn't 0: "2d 3h", "1h 0m", "42s".
class HighestNTimeFormatter : public AUnitTimeFormatter {
public:
    static void Describe(TypeBuilder<HighestNTimeFormatter>& type);

    std::string Format(TimeSpan timeSpan) const override;

private:
    int PartsCount_ = 2;
    bool LeadingZero_ = false;
};

// The parts that are enabled. The largest of them takes in all that lies above it: "26h 3m".
class ToggleableTimeFormatter : public AUnitTimeFormatter {
public:
    static void Describe(TypeBuilder<ToggleableTimeFormatter>& type);

    std::string Format(TimeSpan timeSpan) const override;

private:
    bool EnableDays_ = true, LeadingZeroDays_ = false, HideIfZeroDays_ = false;
    bool EnableHours_ = true, LeadingZeroHours_ = false, HideIfZeroHours_ = false;
    bool EnableMinutes_ = true, LeadingZeroMinutes_ = false, HideIfZeroMinutes_ = false;
    bool EnableSeconds_ = true, LeadingZeroSeconds_ = false, HideIfZeroSeconds_ = false;
};

} // namespace Qorv
