#pragma once
// A rung with a price and a limit of its own. One that is paid with the points of a variable has no limit but those.

#include "framework/offers/model/PricingData.h"
#include "framework/offers/variants/AOfferVariant.h"
#include "framework/offers/variants/IBasePeriodicOfferVariant.h"

namespace Qorv {

template <class TDefinition>
class ABasePeriodicOfferVariant : public AOfferVariant<TDefinition>,
                                  public virtual IBasePeriodicOfferVariant<TDefinition> {
public:
    static void Describe(TypeBuilder<ABasePeriodicOfferVariant>& type) {
        type.template Base<AOfferVariant<TDefinition>>();
        type.template Implements<IBasePeriodicOfferVariant<TDefinition>>();
        type.Field("PricingData", &ABasePeriodicOfferVariant::PricingData_).Saved("Pricing");
        type.Field("UsageCountLimit", &ABasePeriodicOfferVariant::UsageCountLimit_).Saved("UseCount");
    }

    int UsageCountLimit() const override { return UsageCountLimit_; }
    Ref<Qorv::PricingData> PricingData() const override { return PricingData_; }

    int GetRemainingUsagesCount(int currentPurchaseCount) const override {
        if (!PricingData_ || PricingData_->PricingType() != PricingType::Variable)
            return std::max(UsageCountLimit() - currentPurchaseCount, 0);
        const Ref<AVariable<int>>& points = PricingData_->Variable();
        return points ? std::max<int>(points->GetValue(), 0) : 0;
    }

private:
    Ref<Qorv::PricingData> PricingData_;
    int UsageCountLimit_ = 1;
};

} // namespace Qorv
