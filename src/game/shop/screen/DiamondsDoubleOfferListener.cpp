/*
 * Shows a badge as long as an offer has never been purchased, and claims the offer's reward a
 * second time once a purchase of it goes through. Showing the view picks the offer, sets the badge
 * and starts listening to purchases; hiding it ends both. The offer kept in offer_ ties these
 * steps together, and has to stay set while the listener is registered.
 */
#include "game/shop/screen/DiamondsDoubleOfferListener.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/shop/offers/handlers/OfferUtility.h"
#include "game/shop/offers/manager/LocalOfferManager.h"
#include "game/shop/view/OfferDisplay.h"

namespace Entities {

REGISTER_TYPE(DiamondsDoubleOfferListener);

void DiamondsDoubleOfferListener::Describe(TypeBuilder<DiamondsDoubleOfferListener>& type) {
    type.Base<AViewBehaviour>();
    type.Field("OfferDisplay", &DiamondsDoubleOfferListener::OfferDisplay_).Required();
    type.Field("Toggle", &DiamondsDoubleOfferListener::Toggle_).Required();
    type.Field("CurrencyDisplay", &DiamondsDoubleOfferListener::CurrencyDisplay_);
}

void DiamondsDoubleOfferListener::OnShow() {
    AViewBehaviour::OnShow();
    const Ref<IOffer> offer = OfferDisplay_->OfferInstance();
    const auto offers = LocalOfferManager::Find();
    // Leaving here skips the listener too, so a purchase made while the badge is off for this
    // reason earns nothing extra.
    if (!offer || !offers || offers->IsOfferPurchased(offer->OfferID(), Purchased::Ever)) return Toggle_->State(false);

    if (CurrencyDisplay_)
        CurrencyDisplay_->SetAmount(OfferUtility::FirstCurrencyTotal(offer->GenerateReward(Simplify::Yes)));
    Toggle_->State(true);
    offers->OfferPurchased().AddListener(Bind<&DiamondsDoubleOfferListener::OnOfferPurchased>(this));
    offer_ = offer;
}

void DiamondsDoubleOfferListener::OnHide() {
    AViewBehaviour::OnHide();
    // The listener goes first, as its handler dereferences offer_.
    StopListening();
    offer_ = nullptr;
}

void DiamondsDoubleOfferListener::OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context) {
    // Purchases of other offers arrive here as well, hence the comparison. An undefined or failed
    // purchase returns before the badge changes, so the promise still stands for the next try.
    if (offer.As<IOffer>() != offer_ || context->State() == PurchaseState::Undefined || context->HasFailed()) return;
    Toggle_->State(false);
    // A refused claim keeps the listener, so another purchase of the same offer tries again,
    // although the badge is already off.
    if (TryGrantAgain()) StopListening();
}

// The display may already have moved on to another offer, such as a ladder's next rung, which wasn't the promise.
bool DiamondsDoubleOfferListener::TryGrantAgain() const {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    return claimer && claimer->TryClaim(offer_->GenerateReward(Simplify::Yes), offer_->ClaimMetaData());
}

void DiamondsDoubleOfferListener::StopListening() {
    if (const auto offers = AGame::Service<OfferManager>())
        offers->OfferPurchased().RemoveListener(Bind<&DiamondsDoubleOfferListener::OnOfferPurchased>(this));
}

} // namespace Entities
