/*
 * Builds the offer of one rung. Its ID, price, reward generator and doubling come from the
 * variant, while claim metadata, duration timer and availability stay the template's, and the
 * rung's visual override is applied to the template's bundle.
 */
#include "game/shop/offers/variants/IPeriodicOfferVariant.h"

#include "game/shop/offers/model/OfferDefinition.h"

namespace Entities {

Ref<IOfferDefinition> IPeriodicOfferVariant::GetOverrideCopy(const IOfferDefinition& offerTemplate,
                                                             const IPeriodicOfferVariant& variant) {
    const OfferVisualBundle& looks = OfferVisualBundle::OrEmpty(offerTemplate.VisualBundle());
    return New<Entities::OfferDefinition>(
        variant.OfferID(), variant.PricingData(), variant.RewardGenerator(), offerTemplate.ClaimMetaData(),
        looks.GetOverridenBundle(variant.VisualBundleOverride()),
        OfferDynamicData{offerTemplate.DurationTimerID(), variant.DoubleFirstPurchase()},
        offerTemplate.AvailabilityFunc());
}

} // namespace Entities
