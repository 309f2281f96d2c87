#pragma once
// A selector lists the offers that a pop-up may show, and picks among those that are available.

#include "framework/offers/OfferTypes.h"

namespace Entities {

struct UpsellOfferEntry {
    static void Describe(TypeBuilder<UpsellOfferEntry>& type);

    bool IsAvailable() const;

    OfferProviderRef Offer;
    float Weight = 1;
};

class AUpsellOfferSelector : public Object {
public:
    using Entries = std::vector<UpsellOfferEntry>;

    static void Describe(TypeBuilder<AUpsellOfferSelector>& type);

    int SimultaneousOffers() const { return SimultaneousOffers_; }
    const Entries& UpsellOfferEntries() const { return UpsellOfferEntries_; }

    std::vector<OfferProviderRef> GetOffersToDisplay() const;

protected:
    virtual std::vector<OfferProviderRef> GetOffersToSelect(Entries availableOffers, int numberOfOffers) const = 0;

private:
    int SimultaneousOffers_ = 1;
    Entries UpsellOfferEntries_;
};

// Draws one offer by weight. Any further ones are those that follow it in the list, as far as the list goes.
class RandomUpsellOfferSelector : public AUpsellOfferSelector {
protected:
    std::vector<OfferProviderRef> GetOffersToSelect(Entries availableOffers, int numberOfOffers) const override;
};

// Takes the packs of the latest ages, and passes over any other offer.
class LatestChapterPackSelector : public AUpsellOfferSelector {
protected:
    std::vector<OfferProviderRef> GetOffersToSelect(Entries availableOffers, int numberOfOffers) const override;
};

} // namespace Entities
