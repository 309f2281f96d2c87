/*
 * Connects a pop-up to its selector: the selector picks the offers, and this class passes them on
 * to the view and reports their IDs.
 */
#include "game/shop/upsell/definitions/OfferUpsellDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/providers/ABaseOfferDefinitionProvider.h"
#include "game/shop/upsell/view/AUpsellingOfferRecordController.h"

namespace Entities {

REGISTER_TYPE_AS("OfferUpsellRecord", OfferUpsellDefinition);

void OfferUpsellDefinition::Describe(TypeBuilder<OfferUpsellDefinition>& type) {
    type.Base<AUpsellDefinition>();
    type.Field("OffersSelector", &OfferUpsellDefinition::OffersSelector_).Saved();
}

void OfferUpsellDefinition::DisplayUpsellRecords(AUpsellingRecordController& view,
                                                 std::vector<std::string>& currentOffers) const {
    // Picked once for both uses, since a random selector could give other offers on a second call.
    // A selector must be set, which IsAnyOfferAvailable checks.
    const std::vector<OfferProviderRef> selection = OffersSelector_->GetOffersToDisplay();
    for (const OfferProviderRef& provider : selection)
        currentOffers.push_back(provider->OfferID());
    // The IDs are reported even if the view is not one for offers.
    if (auto* offersView = dynamic_cast<AUpsellingOfferRecordController*>(&view)) offersView->DisplayOffer(selection);
}

bool OfferUpsellDefinition::IsAnyOfferAvailable() const {
    return OffersSelector_ &&
           std::ranges::any_of(OffersSelector_->UpsellOfferEntries(), &UpsellOfferEntry::IsAvailable);
}

} // namespace Entities
