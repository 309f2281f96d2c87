#pragma once
// The mark that promises a bonus until an offer has been bought for the first time.

#include "game/shop/offers/decorators/OfferDecoratorConfig.h"
#include "game/shop/offers/model/OfferVisualBundle.h"

namespace Entities {

struct FirstTimePurchaseDecoratorContext : ADecoratorContext {
    // It isn't authored: the provider or variant that doubles the first purchase fills it in.
    std::string OfferID;
};

class FirstTimePurchaseDecorator : public OfferDecoratorWithContext<FirstTimePurchaseDecoratorContext> {
public:
    // Tells the first such mark in the list which offer it is about.
    static void AssignOffer(const OfferDecorators& decorators, const std::string& offerID);
};

} // namespace Entities
