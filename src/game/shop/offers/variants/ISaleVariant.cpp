/*
 * Builds a sale's offer from the base offer's reward generator and claim metadata, and the sale's
 * own ID, price and timer. A sale without a timer gets an empty timer ID, and no availability
 * function is carried over.
 */
#include "game/shop/offers/variants/ISaleVariant.h"

#include "game/shop/offers/model/OfferDefinition.h"

namespace Entities {

Ref<IOfferDefinition> ISaleVariant::GetOverrideCopy(const IOfferDefinition& baseOffer, const ISaleVariant& variant) {
    const OfferVisualBundle& looks = OfferVisualBundle::OrEmpty(baseOffer.VisualBundle());
    return New<Entities::OfferDefinition>(variant.OfferID(), variant.PricingData(), baseOffer.RewardGenerator(),
                                          baseOffer.ClaimMetaData(),
                                          looks.GetOverridenBundle(variant.VisualBundleOverride()),
                                          OfferDynamicData{.DurationTimerID = variant.DurationTimerID().value_or("")},
                                          /*availability=*/nullptr);
}

} // namespace Entities
