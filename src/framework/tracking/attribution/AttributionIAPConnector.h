#pragma once
// The place for telling the second attribution service of store purchases. There is nothing to start while that service
// isn't connected.

#include "framework/tracking/attribution/AppsFlyerComponents.h"

namespace Qorv {

class AttributionIAPConnector : public AAppsFlyerComponent {
public:
    Task<> Initialize() override { return {}; }
};

} // namespace Qorv
