/*
 * Makes cards for the providers that DisplayOffer hands over one by one. One class copies the
 * templates set up for that provider, the other fills its single template with the provider's
 * current offer, and both go through AddCard so that the base can hide the card later.
 */
#include "game/shop/upsell/view/UpsellRecordControllers.h"

#include "game/shop/view/OfferController.h"
#include "game/shop/view/OfferDisplay.h"

namespace Entities {

REGISTER_TYPE(DefinedUpsellRecordController);
REGISTER_TYPE(DynamicUpsellingRecordController);

void DefinedUpsellRecordController::Describe(TypeBuilder<DefinedUpsellRecordController>& type) {
    type.Base<AUpsellingOfferRecordController>();
    type.Field("OfferControllers", &DefinedUpsellRecordController::OfferControllers_);
}

void DefinedUpsellRecordController::AddCardsFor(const OfferProviderRef& provider) {
    // The copy gets the definition, and the template stays as it was. Two templates for one
    // provider give two cards.
    for (const Ref<OfferController>& card : OfferControllers_)
        if (card->BaseOfferDefinitionProvider() == provider) AddCard(card, provider)->SetDefinition(provider);
}

void DynamicUpsellingRecordController::Describe(TypeBuilder<DynamicUpsellingRecordController>& type) {
    type.Base<AUpsellingOfferRecordController>();
    type.Field("OfferDisplay", &DynamicUpsellingRecordController::OfferDisplay_);
}

void DynamicUpsellingRecordController::AddCardsFor(const OfferProviderRef& provider) {
    // A provider without a current offer gets no card. The card is tied to this offer, not to the
    // provider.
    if (const Ref<IBaseOffer> offer = provider->GetCurrentBaseOffer())
        AddCard(OfferDisplay_, offer)->SetInstance(offer);
}

} // namespace Entities
