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
    return offer && offer->PricingType() == PricingType::Advert;
}

void AdvertWithSkipOfferHandler::TryPurchaseOffer(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context,
                                                  const PurchaseCallback& onResult) {
    const bool skips = ShouldSkip(offer);
    AAdvertOfferHandler::TryPurchaseOffer(offer, context, [&](const Ref<PurchaseContext>& purchase) {
        if (!skips || purchase->HasFailed()) onResult(purchase);
    });
}

bool AdvertWithSkipOfferHandler::ShouldSkip(const Ref<IBaseOffer>& offer) const {
    const Ref<IOffer> gameOffer = offer.As<IOffer>();
    if (gameOffer && gameOffer->AdSkipOverride() == AdSkipOverride::Video) return false;
    return skipitsManager_ && skipitsManager_->HasEnoughCurrency();
}

bool AdvertWithSkipOfferHandler::TryToShowAd(const Ref<PurchaseContext>& context) {
    // A purchase is known by its location. Without one, the player would pay and get nothing.
    if (context->LocationID().empty()) {
        context->SetFailed(OfferPurchaseFailureReason::Unknown);
        return false;
    }
    if (ShouldSkip(CurrentOffer().OfferDefinition)) return TryToSkip(context);
    if (!AAdvertOfferHandler::TryToShowAd(context)) return false;
    context->State(PurchaseState::Success);
    return true;
}

bool AdvertWithSkipOfferHandler::TryToSkip(const Ref<PurchaseContext>& context) {
    if (!skipitsManager_->TryToSpendSkipit(SkipitsManager::TOKENS_PER_SKIP)) {
        context->SetFailed(OfferPurchaseFailureReason::InsufficientFunds);
        return false;
    }
    context->State(PurchaseState::Success);
    Logger::Guard([this] { InvokeOfferPurchased(); }, this);
    // An offer that needs further videos, or whose claim threw, is still held, and no video will close to end that.
    if (CurrentOffer().Context == context) CleanupPurchase();
    return true;
}

} // namespace Entities
