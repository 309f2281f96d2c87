#pragma once
// Holds the place of revenue tracking for a network that this build doesn't have.

#include "engine/Engine.h"

namespace Qorv {

class IronSourceAdvertisementTracking : public Component {
public:
    void RegisterIronSourceImpressionListener() {}
    void UnregisterIronSourceImpressionListener() {}
};

} // namespace Qorv
