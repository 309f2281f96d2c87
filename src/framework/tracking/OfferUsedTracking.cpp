/*
 * Subscribes on creation to the offer consumer it finds through GetComponent, and turns each
 * consumed offer into one analytics event that carries the offer's ID.
 */
#include "framework/tracking/OfferUsedTracking.h"

#include "engine/reflection/Describe.h"
#include "framework/analytics/IAnalytics.h"
#include "framework/core/game/AGame.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(OfferUsedTracking);

void OfferUsedTracking::Describe(TypeBuilder<OfferUsedTracking>& type) {
    type.Base<Component>();
}

void OfferUsedTracking::OnCreate() {
    const auto button = GetComponent<OlderOffers::IOfferConsumer>();
    // Without a consumer there is nothing to subscribe to, and the component stays idle.
    if (!button) return Debug::LogWarning(Log::I(this) + "IOfferConsumer not found");
    button->OnOfferConsumedEvent().AddListener(Bind<&OfferUsedTracking::OnOfferConsumed>(this));
}

void OfferUsedTracking::OnOfferConsumed(OlderOffers::IOfferConsumer&, const OlderOffers::OfferConsumedArgs& arguments) {
    // Looked up anew for each offer; one used while there is no analytics service isn't recorded.
    if (const auto analytics = AGame::Service<IAnalytics>())
        analytics->LogEvent(OfferConsumedID).Param("offer", arguments.OfferID);
}

} // namespace Qorv
