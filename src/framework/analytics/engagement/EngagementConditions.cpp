/*
 * Gives conditions the retention days and the total play time from the engagement tracker. Each
 * evaluation looks the service up anew, and TryGetValue returns false if it isn't registered.
 */
#include "framework/analytics/engagement/EngagementConditions.h"

#include "engine/reflection/Describe.h"
#include "framework/analytics/engagement/IEngagementTimeTracker.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE_AS("RetentionDaysCondition", RetentionDaysCondition);
REGISTER_TYPE_AS("TotalEngagementTimeCondition", TotalEngagementTimeCondition);

bool RetentionDaysCondition::TryGetValue(int& days) const {
    const auto tracker = AGame::Service<IEngagementTimeTracker>();
    days = tracker ? tracker->GetCurrentRetentionDays() : 0;
    return static_cast<bool>(tracker);
}

void TotalEngagementTimeCondition::Describe(TypeBuilder<TotalEngagementTimeCondition>& type) {
    type.Base<AComparingCondition<TimeSpan>>();
    type.Was("EngagementTimeCondition");
    // The JSON key is "Time", as in "Time": {"TimeSpan": "00:01:00"}.
    type.Field("TimeSpan", &TotalEngagementTimeCondition::TimeSpan_).Saved("Time");
}

bool TotalEngagementTimeCondition::TryGetValue(TimeSpan& total) const {
    // A player who isn't tracked has no total and counts as zero, which still is a valid value
    // while the service exists.
    total = TimeSpan::FromSeconds(static_cast<double>(Engagement::Time().value_or(0)));
    return AGame::IsServiceRegistered<IEngagementTimeTracker>();
}

} // namespace Qorv
