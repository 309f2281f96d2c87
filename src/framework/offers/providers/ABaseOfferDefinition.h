#pragma once
// The base of the offers that providers build when they are initialised. It is a small run-time object, not an asset,
// and it never dispatches its own signal: whoever owns the offer does.

#include "framework/offers/model/IBaseOffer.h"

namespace Qorv {

using OfferAvailability = Callback<bool()>;

class ABaseOfferDefinition : public Object, public virtual IBaseOffer {
public:
    const std::string& OfferID() const override { return offerID_; }
    // Never none.
    Ref<Qorv::PricingData> PricingData() const override { return pricingData_; }
    Signal<>& OnStateChangedSignal() override { return stateChanged_; }
    // Without a function the offer is always available; once the function's target is gone, it never is.
    bool IsAvailable() const override;
    const OfferAvailability& BaseAvailabilityFunc() const { return availability_; }

protected:
    // A function made with Bind holds its target weakly, since that is usually the offer's owner.
    ABaseOfferDefinition(std::string offerID, const Ref<Qorv::PricingData>& pricingData,
                         const OfferAvailability& availability);

private:
    std::string offerID_;
    Ref<Qorv::PricingData> pricingData_;
    OfferAvailability availability_;
    Signal<> stateChanged_;
};

} // namespace Qorv
