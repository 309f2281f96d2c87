/*
 * Describes the three fields that name the offer stores. Two accept a variable of whatever kind,
 * and the accessor's cast decides whether it serves; the third is tied to one class.
 */
#include "framework/offers/caches/OfferGlobalData.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/caches/PeriodicOfferCacheVariable.h"

namespace Qorv {

REGISTER_TYPE(OfferGlobalData);

void OfferGlobalData::Describe(TypeBuilder<OfferGlobalData>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("AdWatchedCountVariable", &OfferGlobalData::AdWatchedCountVariable_);
    type.Field("OfferInstanceCacheVariable", &OfferGlobalData::OfferInstanceCacheVariable_);
    type.Field("PeriodicOfferCache", &OfferGlobalData::PeriodicOfferCache_);
}

} // namespace Qorv
