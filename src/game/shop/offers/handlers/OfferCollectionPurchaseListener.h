#pragma once
// Grants the reward of an offer whose product the store has delivered.

#include "framework/offers/handlers/AOfferCollectionPurchaseListener.h"
#include "game/shop/offers/model/IOffer.h"

namespace Entities {

class OfferCollectionPurchaseListener : public AOfferCollectionPurchaseListener<IOffer> {
protected:
    bool ApplyPurchase(const Ref<IOffer>& offer) override;
};

} // namespace Entities
