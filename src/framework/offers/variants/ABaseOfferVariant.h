#pragma once
// The base of all variants. It builds its offer anew each time that its provider enables it.

#include "engine/reflection/Describe.h"
#include "framework/offers/variants/IBaseOfferVariant.h"

namespace Qorv {

template <class TDefinition> class ABaseOfferVariant : public Object, public virtual IBaseOfferVariant<TDefinition> {
public:
    static void Describe(TypeBuilder<ABaseOfferVariant>& type) {
        type.template Implements<IBaseOfferVariant<TDefinition>>();
    }

    const std::string& ParentOfferID() const { return parentOfferID_; }
    std::string OfferID() const final { return parentOfferID_ + "_" + this->VariantID(); }
    Ref<TDefinition> OfferDefinition() const final { return offerDefinition_; }

    void Enable(const std::string&, const Ref<TDefinition>& offerTemplate, const OfferProviderRef&) override {
        parentOfferID_ = offerTemplate->OfferID();
        offerDefinition_ = CreateOfferDefinition(offerTemplate);
    }
    void Disable() override {}
    void Reset() override {}

protected:
    // A new offer that carries this variant's offer ID and pricing.
    virtual Ref<TDefinition> CreateOfferDefinition(const Ref<TDefinition>& offerTemplate) = 0;

private:
    std::string parentOfferID_;
    Ref<TDefinition> offerDefinition_;
};

} // namespace Qorv
