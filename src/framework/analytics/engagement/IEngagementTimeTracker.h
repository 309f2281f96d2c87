#pragma once
// The service that knows how long the game has been open, in seconds, over the whole life of the installation.

#include "framework/core/services/IService.h"
#include "framework/persistence/storage/DirtyFlag.h"

namespace Qorv {

class IEngagementTimeTracker : public virtual IService {
public:
    virtual bool IsUserEligibleForTracking() const = 0;
    // None before the service has loaded, and for a player who isn't tracked.
    virtual std::optional<std::int64_t> TotalUserEngagement() const = 0;
    // Of the time that is not yet recorded. It is -1 while the game is paused, and 0 if it has never run.
    virtual std::int64_t TrackingStartTimestamp() const = 0;
    virtual std::int64_t GetCurrentTimestamp() const = 0;
    // The whole days since the tracking start, which moves on whenever time is recorded.
    virtual int GetCurrentRetentionDays() const = 0;
    virtual DirtyFlag SavingDirtyFlag() const = 0;
    virtual void SavingDirtyFlag(DirtyFlag flag) = 0;
};

namespace Engagement {

// The total; none also without the service.
std::optional<std::int64_t> Time();

} // namespace Engagement
} // namespace Qorv
