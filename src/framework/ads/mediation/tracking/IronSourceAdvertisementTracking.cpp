/*
 * Registers a component with the reflection system and adds no behaviour.
 */
#include "framework/ads/mediation/tracking/IronSourceAdvertisementTracking.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(IronSourceAdvertisementTracking);

} // namespace Qorv
