#pragma once
// Shows one offer: whether it is available, and its price in the form that its pricing type asks for. A tap on its
// button hands the offer to its purchase handler. All its parts are optional.
//
// AOfferDisplay<> is any display, and AOfferDisplay<T> one for offers that are a T.

#include "engine/events/AuthoredEvent.h"
#include "engine/reflection/Describe.h"
#include "framework/offers/manager/OfferManager.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
class Text;
} // namespace Engine

namespace Qorv {

class AdvertDisplay;
class AMultiStateBehaviour;
class AToggleableBehaviour;
class CurrencyDisplay;
class ProductPriceDisplay;

template <> class AOfferDisplay<> : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<AOfferDisplay>& type);

    // Also the placement of the offer's video.
    const std::string& LocationID() const { return LocationID_; }
    const Ref<Button>& PurchaseButton() const { return PurchaseButton_; }
    // Dispatched after every attempt. A video or a store purchase has then only begun.
    Signal<Ref<PurchaseContext>>& SignalPurchaseResult() { return purchaseResult_; }

    virtual Ref<IBaseOffer> BaseOffer() const = 0;
    // An offer of another class, or none, is refused with an error.
    virtual void SetInstance(const Ref<IBaseOffer>& offer) = 0;
    virtual void RefreshVisual();
    virtual void OnPurchaseButtonClicked() = 0;

protected:
    void OnCreate() override;
    void OnShow() override;

    void LogWrongOfferType(const Ref<IBaseOffer>& offer, std::string_view requiredType) const;
    void LogMissingHandler(const IBaseOffer& offer) const;

private:
    void ShowAvailability(bool isAvailable);
    void ShowPrice(const IBaseOffer& offer);
    void ShowCurrencyPrices(const IBaseOffer& offer);
    Ref<ICurrencyAmount> PriceForDisplay(std::size_t index, const PricingData::Amounts& prices) const;

    std::string LocationID_;
    Ref<Button> PurchaseButton_;
    Ref<AToggleableBehaviour> AvailableToggle_;
    // This one shows the offer's single price, and the list shows its list of prices.
    Ref<CurrencyDisplay> CurrencyPriceDisplay_;
    // Whether each display takes the price in its own currency, or the one at its index.
    bool PairCurrencyPriceDisplays_ = true;
    std::vector<Ref<CurrencyDisplay>> CurrencyPriceDisplays_;
    Ref<ProductPriceDisplay> ProductPriceDisplay_;
    Ref<AdvertDisplay> AdvertPriceDisplay_;
    Ref<Text> VariablePriceDisplay_;
    // Its states are named after PricingType.
    Ref<AMultiStateBehaviour> PriceTypeState_;

    Signal<Ref<PurchaseContext>> purchaseResult_;
};

template <class TOffer> class AOfferDisplay<TOffer> : public AOfferDisplay<> {
    using Self = AOfferDisplay;

public:
    static void Describe(TypeBuilder<Self>& type) {
        type.template Base<AOfferDisplay<>>();
        type.Field("OnPurchaseSucceeded", &Self::OnPurchaseSucceeded_);
    }

    const Ref<TOffer>& OfferInstance() const { return offerInstance_; }
    // It stays until an offer brings another.
    const Ref<AOfferHandler<TOffer>>& Handler() const { return handler_; }
    Ref<IBaseOffer> BaseOffer() const override { return offerInstance_; }

    void SetInstance(const Ref<IBaseOffer>& offer) override {
        const Ref<TOffer> typed = offer.As<TOffer>();
        if (!typed) return LogWrongOfferType(offer, Engine::TypeName<TOffer>());
        BindOffer(typed);
    }
    // This form also takes none, which empties the display.
    void SetInstance(const std::convertible_to<Ref<TOffer>> auto& offer) { BindOffer(offer); }

    void OnPurchaseButtonClicked() override {
        if (!offerInstance_ || !handler_) return;
        handler_->TryPurchaseOffer(offerInstance_, New<PurchaseContext>(LocationID(), this),
                                   Bind<&Self::OnPurchaseResult>(this));
    }

protected:
    void OnShow() override {
        AOfferDisplay<>::OnShow();
        WatchHandler();
    }
    void OnHide() override {
        AOfferDisplay<>::OnHide();
        UnwatchHandler();
    }

    virtual void OnHandlerStateChanged() { RefreshVisual(); }
    virtual void OnPurchaseResult(const Ref<PurchaseContext>& context) {
        SignalPurchaseResult().Dispatch(context);
        if (!context->HasFailed()) OnPurchaseSucceeded_.Invoke();
    }

private:
    void BindOffer(Ref<TOffer> offer) {
        const auto onChanged = Bind<&Self::HandleOfferStateChanged>(this);
        if (offerInstance_) offerInstance_->OnStateChangedSignal().RemoveListener(onChanged);
        offerInstance_ = std::move(offer);
        if (offerInstance_) {
            offerInstance_->OnStateChangedSignal().AddListener(onChanged);
            FindHandler();
        }
        RefreshVisual();
    }
    void HandleOfferStateChanged() { RefreshVisual(); }

    void FindHandler() {
        const auto offers = AGame::Service<OfferManager>();
        if (!offers || offerInstance_->PricingType() == PricingType::Undefined) return;
        Ref<AOfferHandler<TOffer>> found;
        if (!offers->TryGetPurchaseHandler(offerInstance_, found)) return LogMissingHandler(*offerInstance_);
        UnwatchHandler();
        handler_ = found;
        if (IsVisible()) WatchHandler();
    }
    void WatchHandler() {
        if (handler_) handler_->StateChangedSignal().AddListener(Bind<&Self::OnHandlerStateChanged>(this));
    }
    void UnwatchHandler() {
        if (handler_) handler_->StateChangedSignal().RemoveListener(Bind<&Self::OnHandlerStateChanged>(this));
    }

    // Invoked after every attempt that has not failed, also one that is still pending.
    AuthoredEvent<> OnPurchaseSucceeded_;

    Ref<TOffer> offerInstance_;
    Ref<AOfferHandler<TOffer>> handler_;
};

} // namespace Qorv
