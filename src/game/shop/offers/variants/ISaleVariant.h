#pragma once
// A sale in the list of an OfferDefinitionProvider.

#include "framework/offers/variants/IBaseSaleVariant.h"
#include "game/shop/offers/model/IOffer.h"

namespace Entities {

class ISaleVariant : public virtual IBaseSaleVariant<IOfferDefinition> {
public:
    // The base offer with the sale's ID, price, marks and timer.
    static Ref<IOfferDefinition> GetOverrideCopy(const IOfferDefinition& baseOffer, const ISaleVariant& variant);

    virtual const SimpleOfferVisualBundleOverride& VisualBundleOverride() const = 0;
};

} // namespace Entities
