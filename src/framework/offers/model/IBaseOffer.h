#pragma once
// An offer as the purchase code sees it: something with an ID and a price that can or cannot be bought now. What it
// gives and how it looks is the game's business.

#include "framework/offers/OfferTypes.h"
#include "framework/offers/model/PricingData.h"

namespace Qorv {

// What offers and their providers have in common, so that a provider that is an offer too has it only once.
class IOfferStatus {
public:
    virtual ~IOfferStatus() = default;

    virtual const std::string& OfferID() const = 0;
    virtual bool IsAvailable() const = 0;
    // Dispatched when the availability or the content may have changed.
    virtual Signal<>& OnStateChangedSignal() = 0;
};

class IBaseOffer : public virtual IOfferStatus {
public:
    // May be none, as for an instance whose offer has left the game. The four below then read as undefined or empty.
    virtual Ref<Qorv::PricingData> PricingData() const = 0;

    Qorv::PricingType PricingType() const;
    Qorv::ProductID ProductID() const;
    Ref<ICurrencyAmount> Price() const;
    PricingData::Amounts Prices() const;
};

// An offer whose reward has been rolled already.
class IBaseOfferInstance {
public:
    virtual ~IBaseOfferInstance() = default;

    virtual Ref<IBaseOffer> BaseOfferDefinition() const = 0;
    virtual Ref<IRewardInstance> RewardInstance() const = 0;
};

} // namespace Qorv
