/*
 * Registers the connector for reflection as a kind of AAppsFlyerComponent.
 */
#include "framework/tracking/attribution/AttributionIAPConnector.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_SUBTYPE(AttributionIAPConnector, AAppsFlyerComponent);

} // namespace Qorv
