/*
 * Puts a ticket in the place of the video within the base's advert purchase. The base runs the
 * purchase and calls TryToShowAd, which either spends a ticket and completes at once or starts the
 * video. Changes in the player's tickets are passed on as changes of this handler's state.
 */
#include "game/shop/offers/handlers/AdvertWithSkipOfferHandler.h"

#include "framework/offers/skip/SkipitsManager.h"

namespace Entities {

REGISTER_TYPE(AdvertWithSkipOfferHandler);

void AdvertWithSkipOfferHandler::PopulateDependencies(TypeSet& dependencies) const {
    AAdvertOfferHandler::PopulateDependencies(dependencies);
    dependencies.Add<SkipitsManager>();
}

void AdvertWithSkipOfferHandler::Initialize() {
    AAdvertOfferHandler::Initialize();
    // Without the service there are no tickets, and ShouldSkip then leaves each purchase to the
    // video.
    if (!AGame::TryGetService(skipitsManager_)) return;
    skipitsManager_->OnSkipStateChangedChanged().AddListener(Bind<&AdvertWithSkipOfferHandler::OnSkipitsChanged>(this));
}

void AdvertWithSkipOfferHandler::Disable() {
    AAdvertOfferHandler::Disable();
    if (!skipitsManager_) return;
    skipitsManager_->OnSkipStateChangedChanged().RemoveListener(
        Bind<&AdvertWithSkipOfferHandler::OnSkipitsChanged>(this));
}

bool AdvertWithSkipOfferHandler::IsCompatibleWith(const Ref<IBaseOffer>& offer) const {
    // Prices that ask for a video and currency together have another pricing type and aren't taken
    // here.
    return offer && offer->PricingType() == PricingType::Advert;
}

void AdvertWithSkipOfferHandler::TryPurchaseOffer(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context,
                                                  const PurchaseCallback& onResult) {
    AAdvertOfferHandler::TryPurchaseOffer(offer, context, [&](const Ref<PurchaseContext>& purchase) {
        // Spending a ticket completes the purchase, so it is no longer the current one by now. A
        // video that has started still is.
        const bool isVideoRunning = CurrentOffer().Context == purchase;
        if (isVideoRunning || purchase->HasFailed()) onResult(purchase);
    });
}

bool AdvertWithSkipOfferHandler::TryToShowAd(const Ref<PurchaseContext>& context) {
    if (ShouldSkip()) return TryToSkip(context);
    if (!AAdvertOfferHandler::TryToShowAd(context)) return false;
    context->State(PurchaseState::Success);
    return true;
}

bool AdvertWithSkipOfferHandler::ShouldSkip() const {
    const auto offer = CurrentOffer().OfferDefinition.As<IOffer>();
    // Only the choice of the video matters here: with a ticket at hand, no choice and the choice
    // to skip act alike.
    if (offer && offer->AdSkipOverride() == AdSkipOverride::Video) return false;
    return skipitsManager_ && skipitsManager_->HasEnoughCurrency();
}

bool AdvertWithSkipOfferHandler::TryToSkip(const Ref<PurchaseContext>& context) {
    // ShouldSkip has made sure that the manager exists. The ticket is paid before the purchase
    // completes.
    if (!skipitsManager_->TryToSpendSkipit(SkipitsManager::TOKENS_PER_SKIP)) {
        context->SetFailed(OfferPurchaseFailureReason::InsufficientFunds);
        return false;
    }
    CompleteWithoutVideo();
    return true;
}

} // namespace Entities
