#pragma once
// The core of the outside platform that brings analytics, crash reports, push messages and remote configuration.

#include "framework/core/services/IService.h"

namespace Qorv {

enum class DependencyStatus { Available, Disabled, Invalid, Missing, Permission, UpdateRequired, Updating, Other };

class IAnalyticsPlatform : public virtual IService {
public:
    // Looks for what the platform needs on the device, and repairs it where it can.
    virtual Task<DependencyStatus> CheckAndFixDependencies() = 0;
};

} // namespace Qorv
