#pragma once
// A sale with an ID and a price of its own. A subclass says when it is live.

#include "framework/offers/model/PricingData.h"
#include "framework/offers/variants/AOfferVariant.h"
#include "framework/offers/variants/IBaseSaleVariant.h"

namespace Qorv {

template <class TDefinition>
class ASaleVariant : public AOfferVariant<TDefinition>, public virtual IBaseSaleVariant<TDefinition> {
public:
    static void Describe(TypeBuilder<ASaleVariant>& type) {
        type.template Base<AOfferVariant<TDefinition>>();
        type.template Implements<IBaseSaleVariant<TDefinition>>();
        type.Field("PricingData", &ASaleVariant::PricingData_).Saved("Pricing");
    }

    Ref<Qorv::PricingData> PricingData() const override { return PricingData_; }
    Signal<>& StateChanged() override { return stateChanged_; }

private:
    Ref<Qorv::PricingData> PricingData_;

    Signal<> stateChanged_;
};

} // namespace Qorv
