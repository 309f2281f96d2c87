#pragma once
// A rung of a periodic selector's ladder, which can be bought only so often in each period.

#include "framework/offers/variants/IBaseOfferVariant.h"

namespace Qorv {

template <class TDefinition> class IBasePeriodicOfferVariant : public virtual IBaseOfferVariant<TDefinition> {
public:
    virtual int UsageCountLimit() const = 0;
    virtual Ref<Qorv::PricingData> PricingData() const = 0;
    // Never negative.
    virtual int GetRemainingUsagesCount(int currentPurchaseCount) const = 0;
};

} // namespace Qorv
