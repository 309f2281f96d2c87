#pragma once
// Follows an offer provider, and hands its current offer to a display.
//
// ABaseOfferController<> is any controller, ABaseOfferController<T> one for any provider of offers that are a T, and
// ABaseOfferController<TProvider, T> one for providers of that class.

#include "framework/offers/view/AOfferDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

template <> class ABaseOfferController<> : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ABaseOfferController>& type);

    virtual OfferProviderRef BaseOfferDefinitionProvider() const = 0;
    // A provider of another class, or none, is refused with an error.
    virtual void SetDefinition(const OfferProviderRef& provider) = 0;
    virtual void RefreshOffer() = 0;
    // False without a current offer, and true for every price that isn't in a currency.
    virtual bool HasEnoughCurrencyToBuy() const = 0;

protected:
    void OnShow() override;
    void OnHide() override;
    virtual void OnOfferStateChanged() { RefreshOffer(); }

    void WatchProvider();
    void UnwatchProvider();
    void LogWrongProviderType(const OfferProviderRef& provider, std::string_view requiredType) const;
    void LogMissingDisplay() const;
};

template <class TDefProvider, class TOffer>
class ABaseOfferController<TDefProvider, TOffer> : public ABaseOfferController<> {
    using Self = ABaseOfferController;

public:
    static void Describe(TypeBuilder<Self>& type) {
        type.template Base<ABaseOfferController<>>();
        type.Field("OfferAvailableToggle", &Self::OfferAvailableToggle_);
        type.Field("OfferDefinition", &Self::OfferDefinition_);
        type.Field("Display", &Self::Display_);
    }

    const Ref<TDefProvider>& OfferDefinition() const { return OfferDefinition_; }
    OfferProviderRef BaseOfferDefinitionProvider() const override { return OfferDefinition_; }
    const Ref<AToggleableBehaviour>& OfferAvailableToggle() const { return OfferAvailableToggle_; }
    const Ref<AOfferDisplay<>>& Display() const { return Display_; }

    void SetDefinition(const OfferProviderRef& provider) override {
        const Ref<TDefProvider> typed = provider.As<TDefProvider>();
        if (!typed) return LogWrongProviderType(provider, Engine::TypeName<TDefProvider>());
        BindProvider(typed);
    }
    // This form also takes none.
    void SetDefinition(const std::convertible_to<Ref<TDefProvider>> auto& provider) { BindProvider(provider); }

    void RefreshOffer() override {
        const Ref<IBaseOffer> offer = CurrentOffer();
        if (OfferAvailableToggle_) OfferAvailableToggle_->State(offer && offer->IsAvailable());
        if (!OfferDefinition_) return;
        if (!Display_) return LogMissingDisplay();
        Display_->SetInstance(offer);
    }

    bool HasEnoughCurrencyToBuy() const override {
        const Ref<IBaseOffer> offer = CurrentOffer();
        if (!offer) return false;
        return offer->PricingType() != PricingType::VirtualCurrency || AOfferHandler<>::CanAffordPrices(*offer);
    }

private:
    void BindProvider(Ref<TDefProvider> provider) {
        UnwatchProvider();
        OfferDefinition_ = std::move(provider);
        RefreshOffer();
        WatchProvider();
    }
    Ref<IBaseOffer> CurrentOffer() const {
        return OfferDefinition_ ? OfferDefinition_->GetCurrentBaseOffer() : nullptr;
    }

    Ref<AToggleableBehaviour> OfferAvailableToggle_;
    Ref<TDefProvider> OfferDefinition_;
    Ref<AOfferDisplay<>> Display_;
};

template <class TOffer>
class ABaseOfferController<TOffer> : public ABaseOfferController<ABaseOfferDefinitionProvider<TOffer>, TOffer> {};

} // namespace Qorv
