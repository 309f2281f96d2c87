#pragma once
// Plays the core of the analytics platform. Its dependencies are there, unless the mode of "analytics" says fail.

#include "framework/core/platform/IAnalyticsPlatform.h"
#include "framework/core/services/AService.h"
#include "standins/StandIns.h"

namespace StandIns {

class AnalyticsPlatformStandIn : public AService<IAnalyticsPlatform>, public virtual IAnalyticsPlatform {
public:
    Task<DependencyStatus> CheckAndFixDependencies() override;
};

} // namespace StandIns
