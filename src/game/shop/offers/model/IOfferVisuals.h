#pragma once
// The looks of an offer or a provider, read from its visual bundle. Without a bundle the lists are empty, and the
// texts and the product undefined.

#include "game/shop/offers/model/OfferVisualBundle.h"

namespace Entities {

class IOfferVisuals {
public:
    virtual ~IOfferVisuals() = default;

    // May be none.
    virtual Ref<OfferVisualBundle> VisualBundle() const = 0;

    virtual const OrmunLocalizedString& NameLocalized() const { return Looks().NameLocalized(); }
    virtual const OrmunLocalizedString& DescriptionLocalized() const { return Looks().DescriptionLocalized(); }
    const Ref<Sprite>& Icon() const { return Looks().Icon(); }
    const ProductID& AdditionalProductID() const {
        return VisualBundle() ? Looks().AdditionalProductID() : ProductID::UNDEFINED;
    }
    const OfferDecorators& Decorators() const { return Looks().Decorators(); }
    const LocalizationParamPresets& LocalizationParameters() const { return Looks().LocalizationParameters(); }

private:
    const OfferVisualBundle& Looks() const { return OfferVisualBundle::OrEmpty(VisualBundle()); }
};

} // namespace Entities
