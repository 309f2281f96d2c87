/*
 * Decides by an offer's pricing type whether the player can pay for it. A price in virtual
 * currency is compared with the player's balance, while the other kinds are answered by flags that
 * Describe exposes to the asset and that are false unless set there.
 */
#include "game/heroequip/dots/AffordabilityStrategies.h"

#include "engine/reflection/Describe.h"
#include "game/common/currency/CurrencyManager.h"
#include "game/shop/offers/providers/OfferDefinitionProvider.h"

namespace Entities {

REGISTER_TYPE(AAffordabilityStrategy);
REGISTER_TYPE(OfferAffordabilityStrategy);

void OfferAffordabilityStrategy::Describe(TypeBuilder<OfferAffordabilityStrategy>& type) {
    type.Base<AAffordabilityStrategy>();
    type.Field("Offer", &OfferAffordabilityStrategy::Offer_);
    type.Field("AllowFree", &OfferAffordabilityStrategy::AllowFree_);
    type.Field("AllowAdvert", &OfferAffordabilityStrategy::AllowAdvert_);
    type.Field("AllowRealCurrency", &OfferAffordabilityStrategy::AllowRealCurrency_);
}

// The currency passed in is not used, since the offer's price brings its own. A strategy without
// an offer, or a pricing type that has no case here, gives false.
bool OfferAffordabilityStrategy::CanAfford(CurrencyManager& currencyManager, const CurrencyRef&) const {
    if (!Offer_) return false;
    switch (Offer_->PricingType()) {
    case PricingType::VirtualCurrency: return currencyManager.HasEnoughCurrency(Offer_->Price());
    case PricingType::RealCurrency: return AllowRealCurrency_;
    case PricingType::Advert: return AllowAdvert_;
    case PricingType::Free: return AllowFree_;
    default: return false;
    }
}

} // namespace Entities
