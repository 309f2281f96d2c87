#pragma once
// One entry in a preset provider's list: a sale, or a rung of a ladder. It is stored in place in the provider's asset,
// and turns the provider's template into an offer of its own.

#include "framework/offers/OfferTypes.h"

namespace Qorv {

template <class TDefinition> class IBaseOfferVariant {
public:
    virtual ~IBaseOfferVariant() = default;

    // The provider's ID, "_" and the variant's ID.
    virtual std::string OfferID() const = 0;
    virtual std::string VariantID() const = 0;
    // None until the variant is enabled. It must carry the variant's offer ID and pricing, by which it is looked up.
    virtual Ref<TDefinition> OfferDefinition() const = 0;

    virtual void Enable(const std::string& baseOfferID, const Ref<TDefinition>& offerTemplate,
                        const OfferProviderRef& provider) = 0;
    virtual void Disable() = 0;
    virtual void Reset() = 0;
};

} // namespace Qorv
