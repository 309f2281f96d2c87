/*
 * Supplies the values behind conditions on sessions, playing time and open adverts. A condition on
 * a number fills its out parameter and returns whether there is a value to compare. Those on the
 * seconds since a start share TryAsk, which puts the given question to MonetizationManager.
 */
#include "game/shop/adverts/placements/MonetizationConditions.h"

#include "engine/reflection/Describe.h"
#include "framework/analytics/engagement/IEngagementTimeTracker.h"
#include "framework/analytics/sessions/SessionsCounterHandler.h"
#include "framework/utils/time/DateTimeHelper.h"
#include "game/shop/adverts/placements/MonetizationManager.h"

namespace Entities {
namespace {

// Without the service there is nothing to compare.
bool TryAsk(std::int64_t (MonetizationManager::*question)() const, std::int64_t& seconds) {
    // Without the service the out parameter stays untouched, so only the result tells whether it
    // may be read.
    const auto monetization = AGame::Service<MonetizationManager>();
    if (monetization) seconds = ((*monetization).*question)();
    return static_cast<bool>(monetization);
}

} // namespace

REGISTER_TYPE_AS("NumberOfSessionsCondition", NumberOfSessionsCondition);
REGISTER_TYPE_AS("SecondsFromSessionStartCondition", SecondsFromSessionStartCondition);
REGISTER_TYPE_AS("SecondsFromMatchStartCondition", SecondsFromMatchStartCondition);
REGISTER_TYPE_AS("TotalPlaytimeStartCondition", TotalPlaytimeStartCondition);
REGISTER_TYPE(AdvertOpenCondition);

bool NumberOfSessionsCondition::TryGetValue(std::int64_t& sessions) const {
    sessions = SessionsCounterHandler::SessionsCounter();
    return true;
}

bool SecondsFromSessionStartCondition::TryGetValue(std::int64_t& seconds) const {
    return TryAsk(&MonetizationManager::GetSecondsFromSessionStart, seconds);
}

bool SecondsFromMatchStartCondition::TryGetValue(std::int64_t& seconds) const {
    return TryAsk(&MonetizationManager::GetSecondsFromStartOfCurrentMatch, seconds);
}

bool TotalPlaytimeStartCondition::TryGetValue(std::int64_t& epoch) const {
    const std::optional<std::int64_t> played = Engagement::Time();
    // With 10,000 seconds on the clock and 600 played, the start is 9,400. If no playing time is
    // known this yields the present moment, but the method then returns false.
    epoch = DateTimeHelper::NowInEpochSeconds() - played.value_or(0);
    return played.has_value();
}

bool AdvertOpenCondition::GetValue() const {
    const auto monetization = AGame::Service<MonetizationManager>();
    // Without the service no advert counts as open.
    return monetization && monetization->IsAnyAdVisiblyOpen();
}

} // namespace Entities
