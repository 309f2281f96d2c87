#pragma once
// A button that sells offers and tells whenever one of them has been used up, so that others can count them.

#include "engine/Engine.h"

namespace Qorv::OlderOffers {

struct OfferConsumedArgs {
    // For a store product, that is the product's ID.
    std::string OfferID;
};

class IOfferConsumer {
public:
    using OfferConsumedEvent = Signal<IOfferConsumer&, const OfferConsumedArgs&>;

    virtual ~IOfferConsumer() = default;
    virtual OfferConsumedEvent& OnOfferConsumedEvent() = 0;
};

} // namespace Qorv::OlderOffers
