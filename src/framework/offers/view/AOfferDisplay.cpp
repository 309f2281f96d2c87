/*
 * Brings the widgets of a display in line with its offer. RefreshVisual does all of it: it reads
 * the offer anew through BaseOffer, sets the state for the pricing type and the availability, and
 * then passes the price to the widget for that type. It relies on nothing from an earlier call, so
 * subclasses can call it after every change. Each widget is checked before use, since a display
 * may be authored without it.
 */
#include "framework/offers/view/AOfferDisplay.h"

#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/offers/view/AdvertDisplay.h"
#include "framework/offers/view/ProductPriceDisplay.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

void AOfferDisplay<>::Describe(TypeBuilder<AOfferDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("LocationID", &AOfferDisplay::LocationID_);
    type.Field("PurchaseButton", &AOfferDisplay::PurchaseButton_);
    type.Field("AvailableToggle", &AOfferDisplay::AvailableToggle_);
    type.Field("CurrencyPriceDisplay", &AOfferDisplay::CurrencyPriceDisplay_);
    type.Field("PairCurrencyPriceDisplays", &AOfferDisplay::PairCurrencyPriceDisplays_);
    type.Field("CurrencyPriceDisplays", &AOfferDisplay::CurrencyPriceDisplays_);
    type.Field("ProductPriceDisplay", &AOfferDisplay::ProductPriceDisplay_);
    type.Field("AdvertPriceDisplay", &AOfferDisplay::AdvertPriceDisplay_);
    type.Field("VariablePriceDisplay", &AOfferDisplay::VariablePriceDisplay_);
    type.Field("PriceTypeState", &AOfferDisplay::PriceTypeState_);
}

void AOfferDisplay<>::OnCreate() {
    AViewBehaviour::OnCreate();
    // Added at creation and not in OnShow, so that a display shown several times still answers a
    // tap once.
    if (PurchaseButton_) PurchaseButton_->OnClick().Add(Bind<&AOfferDisplay::OnPurchaseButtonClicked>(this));
}

void AOfferDisplay<>::OnShow() {
    AViewBehaviour::OnShow();
    RefreshVisual();
}

void AOfferDisplay<>::RefreshVisual() {
    const Ref<IBaseOffer> offer = BaseOffer();
    // Without an offer the display is just marked unavailable. The price widgets and the pricing
    // state keep what they last showed.
    if (!offer) return ShowAvailability(false);
    if (PriceTypeState_) PriceTypeState_->ApplyState(offer->PricingType());
    ShowAvailability(offer->IsAvailable());
    ShowPrice(*offer);
}

void AOfferDisplay<>::ShowAvailability(bool isAvailable) {
    if (AvailableToggle_) AvailableToggle_->State(isAvailable);
    if (PurchaseButton_) PurchaseButton_->Interactable(isAvailable);
}

// At most one of these branches applies. For a type without a branch, such as Undefined, no price
// is written, and just the pricing state tells it apart.
void AOfferDisplay<>::ShowPrice(const IBaseOffer& offer) {
    const PricingType type = offer.PricingType();
    if (type == PricingType::VirtualCurrency) ShowCurrencyPrices(offer);
    if (type == PricingType::RealCurrency && ProductPriceDisplay_) ProductPriceDisplay_->SetProduct(offer.ProductID());
    // The offer's ID goes along with the count, because the advert display looks up by it how many
    // videos have been watched.
    if (type == PricingType::Advert && AdvertPriceDisplay_)
        AdvertPriceDisplay_->SetOffer(offer.OfferID(), offer.PricingData()->AdvertCount());
    if (type == PricingType::Variable && VariablePriceDisplay_)
        VariablePriceDisplay_->Content(std::to_string(offer.PricingData()->VariablePrice()));
}

void AOfferDisplay<>::ShowCurrencyPrices(const IBaseOffer& offer) {
    if (CurrencyPriceDisplay_) CurrencyPriceDisplay_->SetAmount(offer.Price());
    const PricingData::Amounts prices = offer.Prices();
    for (std::size_t index = 0; index < CurrencyPriceDisplays_.size(); ++index)
        if (const Ref<CurrencyDisplay>& display = CurrencyPriceDisplays_[index])
            display->SetAmount(PriceForDisplay(index, prices));
}

// A display without a price shows 0 of the currency that it had.
Ref<ICurrencyAmount> AOfferDisplay<>::PriceForDisplay(std::size_t index, const PricingData::Amounts& prices) const {
    const CurrencyDisplay& display = *CurrencyPriceDisplays_[index];
    // Take displays for gems and coins, and prices of 50 coins and 3 gems. Paired, the gems
    // display gets 3 gems and the coins display 50 coins, whatever the order. By index, the first
    // display gets the 50 coins. If two prices share a currency, pairing takes the first for each
    // display of that currency.
    if (PairCurrencyPriceDisplays_) {
        for (const Ref<ICurrencyAmount>& price : prices)
            if (price && price->CurrencyDefinition() == display.CurrencyDefinition()) return price;
    } else if (index < prices.size() && prices[index]) {
        return prices[index];
    }
    // Reached when no currency matches, when the list of prices is too short, or when its entry is
    // empty. A zero amount replaces the price of an earlier offer, which would otherwise stay
    // visible.
    return display.CurrentAmount()->Multiply(0);
}

void AOfferDisplay<>::LogWrongOfferType(const Ref<IBaseOffer>& offer, std::string_view requiredType) const {
    // The type name comes from Object, so the interface is cast first. Without an offer the name
    // is left empty.
    Debug::LogErrorFormat("[OfferDisplay] Cannot set Instance of type '{0}' to display requiring type '{1}' on '{2}'",
                          offer ? offer.As<Object>()->TypeName() : "", requiredType, GetObject().Path());
}

void AOfferDisplay<>::LogMissingHandler(const IBaseOffer& offer) const {
    Debug::LogErrorFormat("[Offer Display] Cannot find purchase handler for offer '{0}' on '{1}'", offer.OfferID(),
                          GetObject().Path());
}

} // namespace Qorv
