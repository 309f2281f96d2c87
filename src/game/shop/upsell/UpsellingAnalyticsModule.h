/*
 * Declares the module's handlers, one for the opening of a pop-up and one for its result, along
 * with the names they log under.
 */
#pragma once
// Logs what each pop-up offered, and what was bought in it.

#include "framework/analytics/AAnalyticsModule.h"
#include "game/shop/upsell/UpsellEvents.h"

namespace Entities {

class UpsellingAnalyticsModule : public AAnalyticsModule {
public:
    // These strings are what gets logged, so changing one starts a new name in the collected data.
    static constexpr const char* EVENT_UPSELL_OFFER_OFFERED = "upsell_offer_offered";
    static constexpr const char* EVENT_UPSELL_OFFER_RESULT = "upsell_offer_result";
    static constexpr const char* PARAM_OFFER_IDS = "offer_ids";
    static constexpr const char* PARAM_DURATION_SINCE_LAST = "duration_since_last";

protected:
    void RegisterListeners() override;

private:
    void OnOfferDisplayed(EventUpsellOfferDisplayed displayed);
    void OnOfferResult(EventUpsellOfferResult result);
};

} // namespace Entities
