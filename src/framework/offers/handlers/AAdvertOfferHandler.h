#pragma once
// Sells offers for rewarded videos, and perhaps currency on top. It holds one purchase at a time, which it knows by the
// location of its video. Each purchase shows one video, so an offer that costs three is bought three times.
//
// The caller's callback only says that the video has started. The reward comes with OfferPurchased.

#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/core/game/AGame.h"
#include "framework/core/services/AService.h"
#include "framework/offers/caches/OfferGlobalData.h"
#include "framework/offers/handlers/AOfferHandler.h"
#include "framework/utils/extensions/QuindleExtensions.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

template <class TOfferInstance> class AAdvertOfferHandler : public AOfferHandler<TOfferInstance> {
    using Self = AAdvertOfferHandler;

public:
    static void Describe(TypeBuilder<Self>& type) {
        type.template Base<AOfferHandler<>>();
        type.Field("OnCloseDispatchDelay", &Self::OnCloseDispatchDelay_);
    }

    void PopulateDependencies(TypeSet& dependencies) const override {
        AOfferHandler<>::PopulateDependencies(dependencies);
        dependencies.Add<IAds>();
    }

    void Initialize() override {
        AOfferHandler<>::Initialize();
        if (!AGame::TryGetService(adsManager_))
            return Debug::LogWarning(Log::I(this) + "There is no advert service, so no video can be shown.", this);
        adsManager_->OnRewardedVideoAvailabilityChangeSignal().AddListener(Bind<&Self::OnVideoStateChanged>(this));
        adsManager_->OnRewardedVideoVisibleChangeSignal().AddListener(Bind<&Self::OnVideoVisibilityChanged>(this));
        adsManager_->OnRewardedVideoFailedToDisplaySignal().AddListener(Bind<&Self::OnVideoFailedToDisplay>(this));
    }

    void Disable() override {
        AOfferHandler<>::Disable();
        if (!adsManager_) return;
        StopAwaitingCompletion();
        adsManager_->OnRewardedVideoAvailabilityChangeSignal().RemoveListener(Bind<&Self::OnVideoStateChanged>(this));
        adsManager_->OnRewardedVideoVisibleChangeSignal().RemoveListener(Bind<&Self::OnVideoVisibilityChanged>(this));
        adsManager_->OnRewardedVideoFailedToDisplaySignal().RemoveListener(Bind<&Self::OnVideoFailedToDisplay>(this));
    }

    bool IsCompatibleWith(const Ref<IBaseOffer>& offer) const override {
        return offer && (offer->PricingType() == PricingType::Advert || CostsCurrency(*offer));
    }

    void TryPurchaseOffer(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context,
                          const PurchaseCallback& onResult) override {
        const Ref<PurchaseContext> purchase = this->BeginPurchase(offer, context);
        if (!purchase->HasFailed()) StartPurchase(offer, purchase);
        onResult(purchase);
    }

protected:
    // True if the video has started, or if an override has put something in its place. Otherwise the context fails.
    virtual bool TryToShowAd(const Ref<PurchaseContext>& context) {
        if (adsManager_) {
            adsManager_->OnRewardedVideoCompletedSignal().AddListener(Bind<&Self::OnVideoCompleted>(this));
            if (adsManager_->ShowRewardedVideoIfReady(context->LocationID())) {
                context->State(PurchaseState::Pending);
                return true;
            }
            StopAwaitingCompletion();
        }
        context->SetFailed(OfferPurchaseFailureReason::VideoNotLoaded);
        return false;
    }

    // Grants the reward and calls back once: with the context on success, and otherwise with none or a failed one.
    virtual void TryClaimReward(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context,
                                const PurchaseCallback& onClaimed) = 0;

    // Empty while no purchase is held.
    const OfferData& CurrentOffer() const { return currentOffer_; }
    const Ref<IAds>& AdsManager() const { return adsManager_; }

    // Counts one video for the purchase that is held. After the offer's last, it has the reward granted and ends the
    // purchase; after an earlier one, the purchase stays held.
    void InvokeOfferPurchased() {
        const OfferData purchase = currentOffer_;
        if (!purchase.OfferDefinition) return;
        if (!CountVideo(*purchase.OfferDefinition)) return this->InvokeStateChanged();

        const auto onClaimed = [purchase](Self& self, const Ref<PurchaseContext>& claimed) {
            if (claimed && !claimed->HasFailed()) self.Complete(purchase);
            // A claim that answers late must not end a purchase that has begun since.
            const Ref<PurchaseContext>& held = self.currentOffer_.Context;
            if (!held || held == purchase.Context) self.CleanupPurchase();
        };
        TryClaimReward(purchase.OfferDefinition, purchase.Context, Bind(this, onClaimed));
    }
    using AOfferHandler<>::InvokeOfferPurchased;

    // Counts and ends the purchase that is held, after something else than a video has paid for it.
    void CompleteWithoutVideo() {
        const Ref<PurchaseContext> purchase = currentOffer_.Context;
        purchase->State(PurchaseState::Success);
        Logger::Guard([this] { InvokeOfferPurchased(); }, this);
        // An offer that needs further videos, or whose claim threw, is still held, and no video will close to end that.
        if (currentOffer_.Context == purchase) CleanupPurchase();
    }

    void CleanupPurchase() {
        Hold({});
        this->InvokeStateChanged();
    }

private:
    static bool CostsCurrency(const IBaseOffer& offer) {
        return offer.PricingType() == PricingType::AdvertVirtualCurrency;
    }
    static int VideosNeeded(const IBaseOffer& offer) { return offer.PricingData()->AdvertCount(); }
    static Ref<IOfferAdWatchedCache> WatchedCounts() {
        const auto stores = OfferGlobalData::Instance();
        return stores ? stores->OfferAdWatchedCache() : nullptr;
    }

    void StartPurchase(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& purchase) {
        if (CostsCurrency(*offer) && !this->CanAffordPrices(*offer))
            return purchase->SetFailed(OfferPurchaseFailureReason::InsufficientFunds);
        if (!currentLocationID_.empty())
            return purchase->SetFailed(OfferPurchaseFailureReason::ExistingPurchasePending);
        // The purchase is known by its location. Without one, the player would pay and get nothing.
        if (purchase->LocationID().empty()) return purchase->SetFailed(OfferPurchaseFailureReason::Unknown);
        if (VideosNeeded(*offer) > 1 && !WatchedCounts()) {
            Debug::LogErrorFormat("{0}'{1}' costs several videos, but no store counts them.", Log::I(this),
                                  offer->OfferID());
            return purchase->SetFailed(OfferPurchaseFailureReason::Unknown);
        }
        if (!this->CanGrant(offer)) return purchase->SetFailed(OfferPurchaseFailureReason::ClaimingRewardFailed);
        Hold({offer, purchase});
        TryToShowAd(purchase);
        if (purchase->HasFailed()) CleanupPurchase();
    }

    void Hold(OfferData purchase) {
        // Left running, the wait that follows one video would end the purchase of the next.
        closing_.Stop();
        currentLocationID_ = purchase.Context ? purchase.Context->LocationID() : std::string();
        currentOffer_ = std::move(purchase);
    }

    void OnVideoCompleted(const std::string& locationID, const Ref<IAdInfo>&) {
        if (locationID.empty() || currentLocationID_.empty()) return;
        if (locationID == currentLocationID_) {
            StopAwaitingCompletion();
            return InvokeOfferPurchased();
        }
        // Another place's late report must not cost the player what their own video earns.
        Debug::LogErrorFormat("Advert location IDs dont match! current {0}, received: {1}", currentLocationID_,
                              locationID);
        this->InvokeStateChanged();
    }

    void StopAwaitingCompletion() {
        adsManager_->OnRewardedVideoCompletedSignal().RemoveListener(Bind<&Self::OnVideoCompleted>(this));
    }

    // True if that was the last one.
    static bool CountVideo(const IBaseOffer& offer) {
        if (VideosNeeded(offer) <= 1) return true;
        const Ref<IOfferAdWatchedCache> counts = WatchedCounts();
        counts->IncrementWatchedCount(offer.OfferID());
        if (counts->GetWatchedCount(offer.OfferID()) < VideosNeeded(offer)) return false;
        counts->ResetWatchedCount(offer.OfferID());
        return true;
    }

    void Complete(const OfferData& purchase) {
        const Ref<IBaseOffer>& offer = purchase.OfferDefinition;
        if (CostsCurrency(*offer)) this->SpendPrices(offer->Price(), offer->Prices());
        InvokeOfferPurchased(offer, purchase.Context);
    }

    // Some networks report the completion only after the video has closed, so the purchase is held a little longer.
    void OnVideoVisibilityChanged(const std::string& locationID, const Ref<IAdInfo>&, bool isVisible) {
        if (isVisible || locationID != currentLocationID_ || closing_.IsRunning()) return;
        if (OnCloseDispatchDelay_ <= 0) return CleanupPurchase();
        closing_ = QuindleExtensions::InvokeAfterTime(this, Bind<&Self::VideoFinished>(this), OnCloseDispatchDelay_);
    }
    void VideoFinished() { CleanupPurchase(); }
    void OnVideoFailedToDisplay(const std::string&, const Ref<IAdInfo>&) { CleanupPurchase(); }
    void OnVideoStateChanged(bool) { this->InvokeStateChanged(); }

    // In seconds of game time.
    float OnCloseDispatchDelay_ = 0.5f;

    Ref<IAds> adsManager_;
    // Empty while the handler is idle.
    std::string currentLocationID_;
    OfferData currentOffer_;
    RoutineHandle closing_;
};

} // namespace Qorv
