#pragma once
// The game's sales. Each sells the reward of its provider's own offer at another price, and with other marks. A sale
// ignores whether that offer is available, and never doubles a first purchase.

#include "framework/offers/variants/AOneTimeSaleVariant.h"
#include "framework/offers/variants/APeriodicSaleVariant.h"
#include "framework/offers/variants/TriggeredSaleOfferVariant.h"
#include "game/shop/offers/variants/ISaleVariant.h"

namespace Entities {

// TSchedule is the framework's sale that says when it is live.
template <class TSchedule> class AGameSaleVariant : public TSchedule, public virtual ISaleVariant {
public:
    static void Describe(TypeBuilder<AGameSaleVariant>& type) {
        type.template Base<TSchedule>();
        type.template Implements<ISaleVariant>();
        type.Field("VisualBundleOverride", &AGameSaleVariant::VisualBundleOverride_).Saved("Visual");
    }

    const SimpleOfferVisualBundleOverride& VisualBundleOverride() const override { return VisualBundleOverride_; }

protected:
    Ref<IOfferDefinition> CreateOfferDefinition(const Ref<IOfferDefinition>& baseOffer) override {
        return GetOverrideCopy(*baseOffer, *this);
    }

private:
    SimpleOfferVisualBundleOverride VisualBundleOverride_;
};

class OneTimeSaleVariant : public AGameSaleVariant<AOneTimeSaleVariant<IOfferDefinition>> {};
class PeriodicSaleVariant : public AGameSaleVariant<APeriodicSaleVariant<IOfferDefinition>> {};
class TriggeredSaleVariant : public AGameSaleVariant<TriggeredSaleOfferVariant<IOfferDefinition>> {};

} // namespace Entities
