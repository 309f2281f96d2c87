/*
 * Looks the tracker up on each call, so callers need not check for the service themselves.
 */
#include "framework/analytics/engagement/IEngagementTimeTracker.h"

#include "framework/core/game/AGame.h"

namespace Qorv {

std::optional<std::int64_t> Engagement::Time() {
    const auto tracker = AGame::Service<IEngagementTimeTracker>();
    return tracker ? tracker->TotalUserEngagement() : std::nullopt;
}

} // namespace Qorv
