#pragma once
// A rung in the list of a PeriodicOfferSelectorDefinitionProvider.

#include "framework/offers/variants/IBasePeriodicOfferVariant.h"
#include "game/shop/offers/model/IOffer.h"

namespace Entities {

class IPeriodicOfferVariant : public virtual IBasePeriodicOfferVariant<IOfferDefinition> {
public:
    // The template with the rung's ID, price, reward, marks and doubling.
    static Ref<IOfferDefinition> GetOverrideCopy(const IOfferDefinition& offerTemplate,
                                                 const IPeriodicOfferVariant& variant);

    virtual Ref<ARewardGenerator> RewardGenerator() const = 0;
    virtual const SimpleOfferVisualBundleOverride& VisualBundleOverride() const = 0;
    virtual bool DoubleFirstPurchase() const = 0;
};

} // namespace Entities
