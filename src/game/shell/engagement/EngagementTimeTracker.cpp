/*
 * Supplies the engagement tracker's timestamps from the engine's clock in UTC, so the device's
 * time zone does not shift them.
 */
#include "game/shell/engagement/EngagementTimeTracker.h"

#include "engine/base/Clock.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/time/DateTimeHelper.h"

namespace Entities {

REGISTER_TYPE(EngagementTimeTracker);

std::int64_t EngagementTimeTracker::GetCurrentTimestamp() const {
    return DateTimeHelper::ToEpochTimeInSeconds(Clock::UtcNow());
}

} // namespace Entities
