#pragma once
// A handler that keeps store purchases open says through this which offer each of them is for, so that a delivered
// product grants the very offer that the player tapped.

#include "framework/offers/OfferTypes.h"

namespace Qorv {

template <class TOfferInstance> class IOngoingOfferPurchases {
public:
    virtual ~IOngoingOfferPurchases() = default;
    virtual bool TryGetOngoingPurchase(const std::string& productID, Ref<TOfferInstance>& offer) const = 0;
};

} // namespace Qorv
