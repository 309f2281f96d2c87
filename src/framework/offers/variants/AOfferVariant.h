#pragma once
// A variant whose ID is written in its asset.

#include "framework/offers/variants/ABaseOfferVariant.h"

namespace Qorv {

template <class TDefinition> class AOfferVariant : public ABaseOfferVariant<TDefinition> {
public:
    static void Describe(TypeBuilder<AOfferVariant>& type) {
        type.template Base<ABaseOfferVariant<TDefinition>>();
        type.Field("VariantID", &AOfferVariant::VariantID_).Saved("ID");
    }

    std::string VariantID() const override { return VariantID_; }

private:
    std::string VariantID_;
};

} // namespace Qorv
