#pragma once
// Provides one offer with a price of its own, and a list of sales that take its place while they are live. Of several
// live ones, the first in the list wins. The provider is an offer too, with the ID and the price of that base offer.

#include "framework/offers/providers/APresetOfferDefinitionProvider.h"
#include "framework/offers/variants/IBaseSaleVariant.h"

namespace Qorv {

template <class TDefinition, std::derived_from<IBaseSaleVariant<TDefinition>> TVariant>
class AOfferDefinitionProvider : public APresetOfferDefinitionProvider<TDefinition, TVariant>,
                                 public virtual IBaseOffer {
    using Presets = APresetOfferDefinitionProvider<TDefinition, TVariant>;

public:
    static void Describe(TypeBuilder<AOfferDefinitionProvider>& type) {
        type.template Base<Presets>();
        type.template Implements<IBaseOffer>();
        type.Field("PricingData", &AOfferDefinitionProvider::PricingData_).Saved("Pricing");
    }

    Ref<Qorv::PricingData> PricingData() const override { return PricingData_; }
    // None until the provider is initialised.
    const Ref<TDefinition>& BaseOfferDefinition() const { return baseOfferDefinition_; }

    void Initialize(const Ref<OfferManager>& manager) override {
        baseOfferDefinition_ = CreateBaseDefinition();
        Presets::Initialize(manager);
    }

    // The sales keep the offers that they have built from the earlier base offer.
    void Reset() override {
        Presets::Reset();
        baseOfferDefinition_ = CreateBaseDefinition();
    }

    Ref<TDefinition> GetCurrentOffer() override {
        for (const Ref<TVariant>& sale : this->Variants())
            if (sale->IsAvailable()) return sale->OfferDefinition();
        return baseOfferDefinition_;
    }

    bool ContainsOffer(std::string_view offerID) const override {
        return (baseOfferDefinition_ && baseOfferDefinition_->OfferID() == offerID) || Presets::ContainsOffer(offerID);
    }

    bool ContainsProduct(std::string_view productID) const override {
        return (PricingData_ && PricingData_->IsProduct(productID)) || this->IsAnyVariantSoldAs(productID);
    }

protected:
    // A new offer at every call, with the provider's ID and pricing.
    virtual Ref<TDefinition> CreateBaseDefinition() = 0;

    Ref<TDefinition> GetOfferTemplate() override { return baseOfferDefinition_; }

    void InitializePreset(const Ref<TVariant>& sale, const Ref<TDefinition>& offerTemplate,
                          const OfferProviderRef& provider) override {
        Presets::InitializePreset(sale, offerTemplate, provider);
        sale->StateChanged().AddListener(Bind<&AOfferDefinitionProvider::OnVariantStateChanged>(this));
    }

    void DisablePreset(const Ref<TVariant>& sale) override {
        sale->StateChanged().RemoveListener(Bind<&AOfferDefinitionProvider::OnVariantStateChanged>(this));
        Presets::DisablePreset(sale);
    }

    Ref<IBaseOffer> FindOffer(typename Presets::OfferPredicate matches) const override {
        if (const Ref<IBaseOffer> offer = baseOfferDefinition_; offer && matches(offer)) return offer;
        return Presets::FindOffer(matches);
    }

private:
    void OnVariantStateChanged() { this->DispatchStateChanged(); }

    Ref<Qorv::PricingData> PricingData_;

    Ref<TDefinition> baseOfferDefinition_;
};

} // namespace Qorv
