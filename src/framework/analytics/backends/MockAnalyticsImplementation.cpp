/*
 * Registers a silent backend whose availability is a field of its asset, and Initialized unless
 * the asset sets another state.
 */
#include "framework/analytics/backends/MockAnalyticsImplementation.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(MockAnalyticsImplementation);

void MockAnalyticsImplementation::Describe(TypeBuilder<MockAnalyticsImplementation>& type) {
    type.Base<AAnalyticsImplementation>();
    type.Field("Availability", &MockAnalyticsImplementation::Availability_);
}

} // namespace Qorv
