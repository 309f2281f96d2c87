/*
 * Registers the backend base as a component, and the availability states by name, with no fields
 * of its own.
 */
#include "framework/analytics/backends/AAnalyticsImplementation.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AAnalyticsImplementation);
REGISTER_ENUM(AvailabilityState, Uninitialized, Initialized, Failed);

void AAnalyticsImplementation::Describe(TypeBuilder<AAnalyticsImplementation>& type) {
    type.Base<Component>();
}

} // namespace Qorv
