/*
 * Describes the saved choice about the banner's room, and leaves the one made while the game runs
 * out of the data.
 */
#include "framework/ads/banner/AdvertsGlobalData.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AdvertsGlobalData);

void AdvertsGlobalData::Describe(TypeBuilder<AdvertsGlobalData>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("ReserveSpaceForBanner", &AdvertsGlobalData::ReserveSpaceForBanner_);
}

} // namespace Qorv
