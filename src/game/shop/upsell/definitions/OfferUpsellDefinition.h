/*
 * Leaves the choice of offers to a selector object set in the data, so a new way of picking needs
 * a new selector and no new kind of pop-up.
 */
#pragma once
// A pop-up that shows the offers which its selector picks.

#include "game/shop/upsell/definitions/AUpsellDefinition.h"
#include "game/shop/upsell/definitions/UpsellOfferSelectors.h"

namespace Entities {

class OfferUpsellDefinition : public AUpsellDefinition {
public:
    static void Describe(TypeBuilder<OfferUpsellDefinition>& type);

    const Ref<AUpsellOfferSelector>& OffersSelector() const { return OffersSelector_; }

    void DisplayUpsellRecords(AUpsellingRecordController& view, std::vector<std::string>& currentOffers) const override;
    bool IsAnyOfferAvailable() const override;

private:
    Ref<AUpsellOfferSelector> OffersSelector_;
};

} // namespace Entities
