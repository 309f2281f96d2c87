#pragma once
// The times at which a season gives reason for a reminder. A SeasonalityNotificationPreset holds one of these.

#include "engine/base/DateTime.h"
#include "framework/data/values/UTimeSpan.h"

namespace Qorv {

class ISeasonFilter;
class SeasonInstance;
class SeasonModuleID;

class ASeasonNotificationScheduler : public Object {
public:
    // In local time; false if there is nothing to remind of.
    virtual bool GetNextNotificationTime(DateTime& time) const = 0;
};

// A while before the end of the season that is in progress.
class EndOfSeasonNotificationScheduler : public ASeasonNotificationScheduler {
public:
    static void Describe(TypeBuilder<EndOfSeasonNotificationScheduler>& type);

    bool GetNextNotificationTime(DateTime& time) const override;

protected:
    virtual bool SeasonFilter(const SeasonInstance& season) const;

private:
    Ref<ISeasonFilter> SeasonFilter_; // None takes any season.
    UTimeSpan TimeBeforeEndOfSeason_{2, 0, 0, 0};
};

// At the start of a timed module's window. The module is active only inside it, so that time has already come.
class TimedSeasonModuleNotificationScheduler : public ASeasonNotificationScheduler {
public:
    static void Describe(TypeBuilder<TimedSeasonModuleNotificationScheduler>& type);

    bool GetNextNotificationTime(DateTime& time) const override;

private:
    Ref<SeasonModuleID> TimedSeasonModuleId_;
};

} // namespace Qorv
