/*
 * Draws one special offer with its reward, discount and prices, and guides the offer's timer
 * through a purchase. SetOffer stores the offer and draws it, looking up the store product by the
 * offer's ID. A click on the purchase button marks the purchase as running and pauses the timer.
 * The result clears the mark, and then either resumes the timer or reports the sale to the manager
 * and signals success to listeners such as the shop panel.
 */
#include "framework/offers/special/view/SpecialOfferDisplay.h"

#include "engine/base/Unicode.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/offers/special/ASpecialOffersManager.h"
#include "framework/offers/special/view/PriceFormat.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "framework/purchasing/view/IAPPurchaseDisplay.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/timers/TimerViews.h"
#include "framework/utils/logging/Debug.h"

#include <cmath>

namespace Qorv {
namespace {

// The price without its discount, rounded to just below a whole number as prices are.
std::int64_t FullPriceMicros(std::int64_t priceMicros, int percentDiscount) {
    constexpr std::int64_t Unit = 1'000'000, Cent = Unit / 100;
    // A discount of 100 percent would divide by zero below, and a larger one would give a negative
    // price.
    if (percentDiscount >= 100) return priceMicros;
    // At 4990000 micros and 50 percent this is 9.98, which rounds to 10 and, less a cent, gives
    // 9.99. The result is never below the price paid: 5.20 without a discount would become 4.99,
    // so 5.20 is kept.
    const double units = static_cast<double>(priceMicros) * 100 / ((100.0 - percentDiscount) * Unit);
    // Halves go to the even number.
    return std::max(static_cast<std::int64_t>(std::nearbyint(units)) * Unit - Cent, priceMicros);
}

} // namespace

REGISTER_TYPE(SpecialOfferDisplay);

void SpecialOfferDisplay::Describe(TypeBuilder<SpecialOfferDisplay>& type) {
    using Self = SpecialOfferDisplay;
    type.Base<AViewBehaviour>();
    type.Field("RewardInstanceDisplay", &Self::RewardInstanceDisplay_);
    type.Field("TimerView", &Self::TimerView_);
    type.Field("PurchaseButton", &Self::PurchaseButton_);
    type.Field("IAPPurchaseButton", &Self::IAPPurchaseButton_);
    type.Field("OfferName", &Self::OfferName_);
    type.Field("OriginalPriceDisplay", &Self::OriginalPriceDisplay_);
    type.Field("DiscountedPriceDisplay", &Self::DiscountedPriceDisplay_);
    type.Field("DiscountPercentageDisplay", &Self::DiscountPercentageDisplay_);
    type.Field("OriginalPriceGO", &Self::OriginalPriceGO_);
    type.Method<&Self::OnPurchaseResult>("OnPurchaseResult");
}

void SpecialOfferDisplay::OnShow() {
    AViewBehaviour::OnShow();
    const auto manager = AGame::Service<ASpecialOffersManager>();
    if (TimerView_ && manager && manager->SpecialOfferTimer())
        TimerView_->BaseTimerController(manager->SpecialOfferTimer());
    if (PurchaseButton_) PurchaseButton_->OnClick().AddUnique(Bind<&SpecialOfferDisplay::OnPurchaseClicked>(this));
}

void SpecialOfferDisplay::OnHide() {
    AViewBehaviour::OnHide();
    if (PurchaseButton_) PurchaseButton_->OnClick().Remove(Bind<&SpecialOfferDisplay::OnPurchaseClicked>(this));
}

void SpecialOfferDisplay::SetOffer(const Ref<ISpecialOfferRewardPack>& pack) {
    // Set before Draw, which uses the offer without testing it, as do the methods it calls.
    currentOffer_ = pack;
    isPurchaseInProgress_ = false;
    if (!pack) return;
    Draw();
    if (const auto manager = AGame::Service<ASpecialOffersManager>())
        manager->RegisterSpecialOfferShown(pack->OfferID());
}

void SpecialOfferDisplay::OnPurchaseClicked() {
    // Marked before the timer is paused, so that a listener called by the pause already finds the
    // purchase running. The shop panel reads the mark when the timer expires.
    isPurchaseInProgress_ = true;
    if (const auto manager = AGame::Service<ASpecialOffersManager>()) manager->PauseTimer();
}

void SpecialOfferDisplay::OnPurchaseResult(const Ref<StoreProduct>& product, bool isSuccessful, PurchaseFailureReason) {
    // Cleared before the timer resumes, so that an expiry reported from then on refreshes the shop
    // panel again.
    isPurchaseInProgress_ = false;
    const auto manager = AGame::Service<ASpecialOffersManager>();
    if (!manager) return;
    // A failed purchase only lets the time run on; the result signal stays silent.
    if (!isSuccessful) return manager->ResumeTimer();
    if (!currentOffer_) return;
    // The manager learns of the sale before the signal goes out, because the shop panel answers
    // the signal by asking the manager for the offer's state.
    manager->OnSpecialOfferBought(currentOffer_, product);
    resultSignal_.Dispatch(true);
}

void SpecialOfferDisplay::Draw() {
    ShowReward();
    // Before the purchase display, which switches it off again while the store is busy.
    if (PurchaseButton_) PurchaseButton_->Interactable(true);
    if (IAPPurchaseButton_) {
        IAPPurchaseButton_->ProductID(currentOffer_->OfferID());
        IAPPurchaseButton_->Enabled(true);
    }

    const auto store = AGame::Service<IPurchasingManager>();
    const Ref<StoreProduct> product = store ? store->GetProduct(currentOffer_->OfferID()) : nullptr;
    if (OriginalPriceGO_) OriginalPriceGO_->SetActive(bool(product));
    // Reward, name and discount are drawn by now, and the price labels keep their former text.
    if (!product) return Debug::LogErrorFormat("Product {0} not found!", currentOffer_->OfferID());
    ShowPrices(product->Metadata);
}

void SpecialOfferDisplay::ShowReward() {
    if (RewardInstanceDisplay_) RewardInstanceDisplay_->ShowOnly(currentOffer_->RewardInstance());
    if (DiscountPercentageDisplay_)
        DiscountPercentageDisplay_->Content(Format("-{0}%", currentOffer_->PercentDiscount()));
    const auto manager = AGame::Service<ASpecialOffersManager>();
    const auto definition = manager ? manager->TryGetOfferByID(currentOffer_->OfferID()) : nullptr;
    // Without a definition for the ID, the label keeps the name it had.
    if (OfferName_ && definition) OfferName_->Content(definition->OfferName());
}

void SpecialOfferDisplay::ShowPrices(const ProductMetadata& product) {
    const PriceFormat* format = PriceFormat::Find(product.CurrencyCode);
    // An unlisted currency and a symbol that the label can't write end the same way, with the code
    // after the number, as in 4.99 EUR. The choice is made once for both prices, so they share one
    // style.
    if (format && !CanWrite(*format)) format = nullptr;
    const auto show = [&](const Ref<Text>& label, std::int64_t micros) {
        if (!label) return;
        label->Content(format ? format->Apply(micros)
                              : Format("{0:0.00} {1}", static_cast<double>(micros) / 1e6, product.CurrencyCode));
    };
    show(DiscountedPriceDisplay_, product.LocalizedPriceMicros);
    // The store gives only the price to be paid, so the full one is worked out from the offer's
    // discount.
    show(OriginalPriceDisplay_, FullPriceMicros(product.LocalizedPriceMicros, currentOffer_->PercentDiscount()));
}

// Asks the discounted price's label for each character of the symbol; without that label there is
// nothing to ask, and the format is accepted.
bool SpecialOfferDisplay::CanWrite(const PriceFormat& format) const {
    if (!DiscountedPriceDisplay_) return true;
    // The loop has no step of its own, since Next moves the position past the character it reads.
    // The euro sign takes three bytes in UTF-8 but is one character to look up.
    for (std::size_t position = 0; position < format.Symbol.size();)
        if (!DiscountedPriceDisplay_->HasCharacter(Unicode::Next(format.Symbol, position))) return false;
    return true;
}

} // namespace Qorv
