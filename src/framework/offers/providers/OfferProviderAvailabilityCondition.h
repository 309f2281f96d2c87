#pragma once
// Holds while all, or any, of the listed offer providers are available.

#include "framework/data/logic/ACondition.h"
#include "framework/offers/OfferTypes.h"

namespace Qorv {

class OfferProviderAvailabilityCondition : public ACompoundCondition<OfferProviderRef> {
public:
    static void Describe(TypeBuilder<OfferProviderAvailabilityCondition>& type);

protected:
    const std::vector<OfferProviderRef>& EvaluationCollection() const override { return OfferProviders_; }
    bool EvaluationMethod(const OfferProviderRef& provider) const override;

private:
    std::vector<OfferProviderRef> OfferProviders_;
};

} // namespace Qorv
