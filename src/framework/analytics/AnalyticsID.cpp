/*
 * Describes the ID to reflection as a wrapper around its one string.
 */
#include "framework/analytics/AnalyticsID.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

void AnalyticsID::Describe(TypeBuilder<AnalyticsID>& type) {
    type.Wraps(&AnalyticsID::ID_);
}

} // namespace Qorv
