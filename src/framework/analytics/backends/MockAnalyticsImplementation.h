#pragma once
// A backend that sends nothing, and is as ready as its asset says.

#include "framework/analytics/backends/ASilentAnalyticsImplementation.h"

namespace Qorv {

class MockAnalyticsImplementation : public ASilentAnalyticsImplementation {
public:
    static void Describe(TypeBuilder<MockAnalyticsImplementation>& type);

    AvailabilityState Availability() const override { return Availability_; }

protected:
    AvailabilityState Availability_ = AvailabilityState::Initialized;
};

} // namespace Qorv
