/*
 * Walks its records whenever it is shown and gives each controller its offer again, in place of
 * what the controller held before.
 */
#include "game/shop/view/MultiOfferSetter.h"

namespace Entities {

REGISTER_TYPE(MultiOfferSetter);

void MultiOfferRecord::Describe(TypeBuilder<MultiOfferRecord>& type) {
    type.Field("Controller", &MultiOfferRecord::Controller);
    type.Field("Offer", &MultiOfferRecord::Offer);
    type.Field("AlternativeOffers", &MultiOfferRecord::AlternativeOffers);
}

void MultiOfferSetter::Describe(TypeBuilder<MultiOfferSetter>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Controllers", &MultiOfferSetter::Controllers_);
}

void MultiOfferSetter::OnShow() {
    AViewBehaviour::OnShow();
    for (const MultiOfferRecord& record : Controllers_) {
        record.Controller->SetDefinition(record.Offer);
        // The offer is set first because SetAltOffers refreshes at once, and a refresh without a
        // definition gives the display nothing. An empty list clears earlier alternatives.
        if (record.IsMultiOfferController())
            record.Controller.As<MultiOfferController>()->SetAltOffers(record.AlternativeOffers);
    }
}

} // namespace Entities
