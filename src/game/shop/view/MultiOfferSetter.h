#pragma once
// Gives several controllers their offers when it is shown, so that one place in a template says what is sold where.

#include "game/shop/view/MultiOfferController.h"

namespace Entities {

struct MultiOfferRecord {
    static void Describe(TypeBuilder<MultiOfferRecord>& type);

    bool IsMultiOfferController() const { return Controller.Is<MultiOfferController>(); }

    Ref<OfferController> Controller;
    OfferProviderRef Offer;
    // Only a MultiOfferController takes these.
    std::vector<PricingVariant> AlternativeOffers;
};

class MultiOfferSetter : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<MultiOfferSetter>& type);

protected:
    void OnShow() override;

private:
    std::vector<MultiOfferRecord> Controllers_;
};

} // namespace Entities
