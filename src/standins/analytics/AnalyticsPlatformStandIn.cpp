/*
 * Answers the dependency check once the analytics mode is due, and reports every outcome but
 * success as a missing dependency.
 */
#include "standins/analytics/AnalyticsPlatformStandIn.h"

#include "engine/reflection/Describe.h"

namespace StandIns {

REGISTER_TYPE(AnalyticsPlatformStandIn);

Task<DependencyStatus> AnalyticsPlatformStandIn::CheckAndFixDependencies() {
    const Outcome outcome = co_await WhenDue(*this, Service::Analytics);
    co_return outcome == Outcome::Success ? DependencyStatus::Available : DependencyStatus::Missing;
}

} // namespace StandIns
