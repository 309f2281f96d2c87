/*
 * Turns the two pop-up events of the bus into analytics events. The handlers copy the fields over
 * unchanged, so the format of the lists is settled by whoever raises the event.
 */
#include "game/shop/upsell/UpsellingAnalyticsModule.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(UpsellingAnalyticsModule);

void UpsellingAnalyticsModule::RegisterListeners() {
    RegisterEventHandler<EventUpsellOfferDisplayed>(Bind<&UpsellingAnalyticsModule::OnOfferDisplayed>(this));
    RegisterEventHandler<EventUpsellOfferResult>(Bind<&UpsellingAnalyticsModule::OnOfferResult>(this));
}

void UpsellingAnalyticsModule::OnOfferDisplayed(EventUpsellOfferDisplayed displayed) {
    LogEvent(EVENT_UPSELL_OFFER_OFFERED)
        .Param(PARAM_OFFER_IDS, displayed.OfferIds)
        .Param(PARAM_DURATION_SINCE_LAST, displayed.DurationSinceLast);
}

// Carries the same offer parameter as the displayed event, so that the two can be matched.
void UpsellingAnalyticsModule::OnOfferResult(EventUpsellOfferResult result) {
    LogEvent(EVENT_UPSELL_OFFER_RESULT).Param(PARAM_OFFER_IDS, result.OfferIds).Param("result", result.Result);
}

} // namespace Entities
