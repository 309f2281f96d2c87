#pragma once
// Points at an offer across saves, by its provider and its ID. The offer is looked up at the first use, so a save may
// be read before the providers have built their offers.

#include "engine/reflection/Describe.h"
#include "framework/offers/providers/OfferDefinitionsTranslator.h"

namespace Qorv {

template <class TDefinition> class OfferDefinitionReference {
public:
    static void Describe(TypeBuilder<OfferDefinitionReference>& type) {
        type.Field("Provider", &OfferDefinitionReference::Provider_).Saved();
        type.Field("OfferID", &OfferDefinitionReference::OfferID_).Saved("Offer");
        type.template BeforeDeserialize<&OfferDefinitionReference::ForgetDefinition>();
    }

    // The reference has no provider if none of the listed ones holds the offer.
    static OfferDefinitionReference GenerateReference(const std::string& offerID) {
        return {FindProvider(offerID), offerID};
    }
    static OfferDefinitionReference GenerateReference(const Ref<TDefinition>& definition) {
        if (!definition) return {};
        return {FindProvider(definition->OfferID()), definition};
    }

    OfferDefinitionReference() = default;
    OfferDefinitionReference(OfferProviderRef provider, std::string offerID)
        : Provider_(std::move(provider)), OfferID_(std::move(offerID)) {}
    OfferDefinitionReference(OfferProviderRef provider, const Ref<TDefinition>& definition)
        : Provider_(std::move(provider)), OfferID_(definition->OfferID()), definition_(definition) {}

    const OfferProviderRef& Provider() const { return Provider_; }
    const std::string& OfferID() const { return OfferID_; }

    // None while the provider doesn't hold the offer. A miss is tried again at the next call.
    const Ref<TDefinition>& Definition() const {
        if (!definition_ && Provider_) Provider_->TryGetOffer(OfferID_, definition_);
        return definition_;
    }
    operator Ref<TDefinition>() const { return Definition(); }

private:
    static OfferProviderRef FindProvider(std::string_view offerID) {
        OfferProviderRef provider;
        if (const auto translator = OfferDefinitionsTranslator::Instance())
            translator->TryGetOfferProvider(offerID, provider);
        return provider;
    }
    void ForgetDefinition() { definition_ = nullptr; }

    OfferProviderRef Provider_;
    std::string OfferID_;
    mutable Ref<TDefinition> definition_;
};

} // namespace Qorv
