#pragma once
// A rung of a ladder with a price, a limit and a reward of its own, and what it shares with other kinds of rung.

#include "framework/offers/variants/ABasePeriodicOfferVariant.h"
#include "game/shop/offers/decorators/FirstTimePurchaseDecorator.h"
#include "game/shop/offers/variants/IPeriodicOfferVariant.h"

namespace Entities {

// Adds the reward and the looks to one of the framework's variants.
template <class TVariant> class AGamePeriodicVariant : public TVariant, public virtual IPeriodicOfferVariant {
    using Self = AGamePeriodicVariant;

public:
    static void Describe(TypeBuilder<Self>& type) {
        type.template Base<TVariant>();
        type.template Implements<IPeriodicOfferVariant>();
        type.Field("RewardGenerator", &Self::RewardGenerator_).Saved("Reward");
        type.Field("VisualBundleOverride", &Self::VisualBundleOverride_).Saved("Visual");
        type.Field("DoubleFirstPurchase", &Self::DoubleFirstPurchase_).Saved();
    }

    Ref<ARewardGenerator> RewardGenerator() const override { return RewardGenerator_; }
    const SimpleOfferVisualBundleOverride& VisualBundleOverride() const override { return VisualBundleOverride_; }
    bool DoubleFirstPurchase() const override { return DoubleFirstPurchase_; }

protected:
    Ref<IOfferDefinition> CreateOfferDefinition(const Ref<IOfferDefinition>& offerTemplate) override {
        // The template's marks are shared by all rungs, so only one of the rung's own can stand for its offer.
        if (DoubleFirstPurchase_)
            FirstTimePurchaseDecorator::AssignOffer(VisualBundleOverride_.Decorators, this->OfferID());
        return GetOverrideCopy(*offerTemplate, *this);
    }

private:
    Ref<ARewardGenerator> RewardGenerator_;
    SimpleOfferVisualBundleOverride VisualBundleOverride_;
    bool DoubleFirstPurchase_ = false;
};

class PeriodicOfferVariant : public AGamePeriodicVariant<ABasePeriodicOfferVariant<IOfferDefinition>> {};

} // namespace Entities
