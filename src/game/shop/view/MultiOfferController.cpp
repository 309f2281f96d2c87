/*
 * Chooses between the controller's own offer and its alternatives, then hands the choice to the
 * display. RefreshOffer asks ChooseOffer, which turns to BestAlternative just when IsTooExpensive
 * says so, and falls back on the own offer when no alternative can be had.
 */
#include "game/shop/view/MultiOfferController.h"

#include "framework/currency/global/ICurrencyManager.h"
#include "framework/utils/logging/Debug.h"

namespace Entities {

REGISTER_TYPE(MultiOfferController);

void PricingVariant::Describe(TypeBuilder<PricingVariant>& type) {
    type.Field("OfferDefinition", &PricingVariant::OfferDefinition);
    type.Field("Priority", &PricingVariant::Priority);
}

void MultiOfferController::Describe(TypeBuilder<MultiOfferController>& type) {
    type.Base<OfferController>();
    type.Field("AltOffers", &MultiOfferController::AltOffers_).Was("BackOffers");
}

void MultiOfferController::SetAltOffers(std::vector<PricingVariant> altOffers) {
    AltOffers_ = std::move(altOffers);
    RefreshOffer();
}

void MultiOfferController::RefreshOffer() {
    const Ref<IBaseOffer> offer = OfferDefinition() ? ChooseOffer() : nullptr;
    // This comes before the return below, so that a controller without a definition still switches
    // its toggle off.
    if (OfferAvailableToggle()) OfferAvailableToggle()->State(offer && offer->IsAvailable());
    if (!OfferDefinition()) return;
    if (!Display()) return Debug::LogErrorFormat("Missing offer display at controller '{0}'!", GetObject().Name());
    Display()->SetInstance(offer);
}

Ref<IBaseOffer> MultiOfferController::ChooseOffer() const {
    const Ref<IBaseOffer> alternative = IsTooExpensive() ? BestAlternative() : nullptr;
    return alternative ? alternative : OfferDefinition()->GetCurrentBaseOffer();
}

// This asks for the provider's own price, whatever a sale may cost.
bool MultiOfferController::IsTooExpensive() const {
    const auto regular = OfferDefinition().As<IBaseOffer>();
    // An offer without a price, or priced in anything but virtual currency, never counts as too
    // expensive, so its alternatives stay out of sight.
    if (!regular || regular->PricingType() != PricingType::VirtualCurrency || !regular->Price()) return false;
    const auto wallet = AGame::Service<ICurrencyManager>();
    // Without a currency manager nothing can be compared, and the own offer is kept.
    return wallet && !wallet->HasEnoughCurrency(regular->Price());
}

Ref<IBaseOffer> MultiOfferController::BestAlternative() const {
    const PricingVariant* best = nullptr;
    for (const PricingVariant& variant : AltOffers_) {
        if (!variant.OfferDefinition || !variant.OfferDefinition->IsAvailable()) continue;
        // The strict comparison lets the earlier of two equals stand: priorities 2, 1, 2 choose
        // the second variant, and the first once the second is unavailable.
        if (!best || variant.Priority < best->Priority) best = &variant;
    }
    return best ? best->OfferDefinition->GetCurrentBaseOffer() : nullptr;
}

} // namespace Entities
