/*
 * Turns the two rating events into analytics events, one for the window being shown and one for
 * the player's answer.
 */
#include "framework/rating/RateAppAnalyticsModule.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_SUBTYPE(RateAppAnalyticsModule, AAnalyticsModule);

void RateAppAnalyticsModule::RegisterListeners() {
    RegisterEventHandler<EventRateAppShown>(Bind<&RateAppAnalyticsModule::OnShown>(this));
    RegisterEventHandler<EventRateAppResult>(Bind<&RateAppAnalyticsModule::OnResult>(this));
}

void RateAppAnalyticsModule::OnShown(EventRateAppShown) {
    LogEvent(EVENT_RATE_SHOWN);
}

// A window closed without a rating is logged as 0, while four stars are logged as 4.
void RateAppAnalyticsModule::OnResult(EventRateAppResult result) {
    LogEvent(EVENT_RATE_RESULT).Param(PARAM_RATE_RESULT, result.Rating.value_or(0));
}

} // namespace Qorv
