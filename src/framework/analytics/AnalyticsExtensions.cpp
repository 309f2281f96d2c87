/*
 * Adds common parameters to an event and hands the same event back, so that the chain can go on.
 */
#include "framework/analytics/AnalyticsExtensions.h"

#include "framework/analytics/engagement/IEngagementTimeTracker.h"
#include "framework/core/game/AGame.h"

namespace Qorv::AnalyticsExtensions {

AnalyticsEvent& ParamContext(AnalyticsEvent& event, std::string context) {
    return event.Param("context", std::move(context));
}

AnalyticsEvent& ParamTimeInGame(AnalyticsEvent& event) {
    // Param would append a second entry, so a value that is already there wins.
    if (event.HasParameter(PARAM_TIME_IN_GAME)) return event;
    const std::optional<std::int64_t> seconds = TimeInGame();
    return seconds ? event.Param(PARAM_TIME_IN_GAME, *seconds) : event;
}

std::optional<std::int64_t> TimeInGame() {
    const auto tracker = AGame::Service<IEngagementTimeTracker>();
    // Without a tracker or an eligible user this is empty, and ParamTimeInGame then leaves the
    // event unchanged.
    return tracker && tracker->IsUserEligibleForTracking() ? tracker->TotalUserEngagement() : std::nullopt;
}

} // namespace Qorv::AnalyticsExtensions
