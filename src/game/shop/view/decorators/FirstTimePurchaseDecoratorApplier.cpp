/*
 * Shows the first-purchase bonus from two sides. Each redraw asks the offer manager whether the
 * offer was ever bought and sets the toggle by the answer, while a purchase event turns the toggle
 * off without waiting for a redraw. The bonus amount isn't computed here: it is passed on whenever
 * the source display reports a change.
 */
#include "game/shop/view/decorators/FirstTimePurchaseDecoratorApplier.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/shop/offers/manager/LocalOfferManager.h"

namespace Entities {

REGISTER_TYPE(FirstTimePurchaseDecoratorApplier);

void FirstTimePurchaseDecoratorApplier::Describe(TypeBuilder<FirstTimePurchaseDecoratorApplier>& type) {
    type.Base<AOfferDecoratorWithContextApplier<>>();
    type.Field("ToggleableBehaviour", &FirstTimePurchaseDecoratorApplier::ToggleableBehaviour_);
    type.Field("SourcePriceDisplay", &FirstTimePurchaseDecoratorApplier::SourcePriceDisplay_);
    type.Field("TargetPriceDisplay", &FirstTimePurchaseDecoratorApplier::TargetPriceDisplay_);
}

void FirstTimePurchaseDecoratorApplier::ApplyContext(FirstTimePurchaseDecoratorContext& context) {
    const auto offers = LocalOfferManager::Find();
    if (!offers) return;
    // The listener is added once, with the first context. If the manager was missing,
    // firstContext_ is still empty and the next redraw tries again.
    if (!firstContext_) {
        firstContext_ = &context;
        offers->OfferPurchased().AddListener(Bind<&FirstTimePurchaseDecoratorApplier::RefreshVisuals>(this));
    }
    if (ToggleableBehaviour_) ToggleableBehaviour_->State(!offers->IsOfferPurchased(context.OfferID, Purchased::Ever));
    // Redraws come here repeatedly, so the binding is added as unique and one change isn't
    // mirrored twice.
    if (SourcePriceDisplay_)
        SourcePriceDisplay_->OnCurrencyAmountChange().AddUnique(Bind<&FirstTimePurchaseDecoratorApplier::Mirror>(this));
}

void FirstTimePurchaseDecoratorApplier::RefreshVisuals(const Ref<IBaseOffer>& purchased, const Ref<PurchaseContext>&) {
    // The event comes for purchases of other offers too, and those must leave this mark alone.
    if (!firstContext_ || purchased->OfferID() != firstContext_->OfferID) return;
    if (ToggleableBehaviour_) ToggleableBehaviour_->State(false);
    if (SourcePriceDisplay_)
        SourcePriceDisplay_->OnCurrencyAmountChange().Remove(Bind<&FirstTimePurchaseDecoratorApplier::Mirror>(this));
}

void FirstTimePurchaseDecoratorApplier::Mirror(const Ref<ICurrencyAmount>&, const Ref<ICurrencyAmount>& amount) {
    if (TargetPriceDisplay_) TargetPriceDisplay_->SetAmount(amount);
}

} // namespace Entities
