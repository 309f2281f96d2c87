#pragma once
// A provider whose offers come from a list of variants, each built from a template that the subclass supplies. The
// template itself is none of its offers. TVariant is an IBaseOfferVariant<TDefinition>.

#include "engine/reflection/Describe.h"
#include "framework/offers/providers/ABaseOfferDefinitionProvider.h"
#include "framework/offers/variants/IBaseOfferVariant.h"
#include "framework/utils/logging/Debug.h"

#include <algorithm>
#include <ranges>
#include <span>

namespace Qorv {

template <class TDefinition, std::derived_from<IBaseOfferVariant<TDefinition>> TVariant>
class APresetOfferDefinitionProvider : public ABaseOfferDefinitionProvider<TDefinition> {
public:
    static void Describe(TypeBuilder<APresetOfferDefinitionProvider>& type) {
        type.template Base<ABaseOfferDefinitionProvider<>>();
        type.Field("Variants", &APresetOfferDefinitionProvider::Variants_).Saved().Replace();
    }

    void Initialize(const Ref<OfferManager>& manager) override {
        ABaseOfferDefinitionProvider<>::Initialize(manager);
        for (const Ref<TVariant>& variant : Variants())
            InitializePreset(variant, GetOfferTemplate(), this);
    }
    void Disable() override {
        for (const Ref<TVariant>& variant : Variants())
            DisablePreset(variant);
        ABaseOfferDefinitionProvider<>::Disable();
    }
    void Reset() override {
        ABaseOfferDefinitionProvider<>::Reset();
        for (const Ref<TVariant>& variant : Variants())
            variant->Reset();
    }

    bool ContainsOffer(std::string_view offerID) const override {
        if (!Variants_) Debug::LogErrorFormat(this, "Offer with ID: {0} has null variant", offerID);
        return std::ranges::any_of(Variants(), [&](const auto& variant) { return variant->OfferID() == offerID; });
    }

protected:
    using OfferPredicate = ABaseOfferDefinitionProvider<>::OfferPredicate;

    // Asked anew for each variant.
    virtual Ref<TDefinition> GetOfferTemplate() = 0;

    virtual void InitializePreset(const Ref<TVariant>& variant, const Ref<TDefinition>& offerTemplate,
                                  const OfferProviderRef& provider) {
        variant->Enable(this->OfferID(), offerTemplate, provider);
    }
    virtual void DisablePreset(const Ref<TVariant>& variant) { variant->Disable(); }

    Ref<IBaseOffer> FindOffer(OfferPredicate matches) const override {
        for (const Ref<TVariant>& variant : Variants())
            if (const Ref<IBaseOffer> offer = variant->OfferDefinition(); offer && matches(offer)) return offer;
        return nullptr;
    }

    // For variants that have a PricingData(). It reads what is authored, so it works before they are enabled.
    bool IsAnyVariantSoldAs(std::string_view productID) const {
        return std::ranges::any_of(Variants(), [&](const auto& variant) {
            const Ref<PricingData> pricing = variant->PricingData();
            return pricing && pricing->IsProduct(productID);
        });
    }

    // A view of the list without its empty entries.
    auto Variants() const {
        using Entries = std::span<const Ref<TVariant>>;
        const Entries entries = Variants_ ? Entries(*Variants_) : Entries();
        return entries | std::views::filter([](const Ref<TVariant>& variant) { return bool(variant); });
    }

private:
    // Remote data can take the list away altogether, which is a mistake in that data.
    std::optional<std::vector<Ref<TVariant>>> Variants_{std::in_place};
};

} // namespace Qorv
