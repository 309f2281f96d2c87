#pragma once
// A sale, whose offer takes the place of its provider's own while it is live.

#include "framework/offers/variants/IBaseOfferVariant.h"

namespace Qorv {

template <class TDefinition> class IBaseSaleVariant : public virtual IBaseOfferVariant<TDefinition> {
public:
    // True while the sale is live.
    virtual bool IsAvailable() const = 0;
    virtual Ref<Qorv::PricingData> PricingData() const = 0;
    // The timer that runs while the sale is live, if it has one.
    virtual std::optional<std::string> DurationTimerID() const = 0;
    // Dispatched whenever the sale may have begun or ended.
    virtual Signal<>& StateChanged() = 0;
    // One line, for tools.
    virtual std::string GetSummary() const = 0;
};

} // namespace Qorv
