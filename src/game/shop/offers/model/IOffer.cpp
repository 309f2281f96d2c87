/*
 * Names the advert choices and the saved fields of an offer's dynamic data.
 */
#include "game/shop/offers/model/IOffer.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_ENUM(AdSkipOverride, NoOverride, Video, Skip);

void OfferDynamicData::Describe(TypeBuilder<OfferDynamicData>& type) {
    type.Saved("DurationTimer", &OfferDynamicData::DurationTimerID);
    type.Saved("DoubleFirstPurchase", &OfferDynamicData::DoubleFirstPurchase);
}

const OfferDynamicData& OfferDynamicData::Default() {
    // A static, so the returned reference stays valid after the call.
    static const OfferDynamicData plain;
    return plain;
}

} // namespace Entities
