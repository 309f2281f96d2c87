#pragma once
// The game's engagement clock: it tracks every player, in seconds since 1970, and needs both persistent variables.

#include "framework/analytics/engagement/AEngagementTimeTracker.h"

namespace Entities {

class EngagementTimeTracker : public AEngagementTimeTracker {
public:
    bool IsUserEligibleForTracking() const override { return true; }
    std::int64_t GetCurrentTimestamp() const override;

protected:
    Ref<IEngagementTimeSO> Data() const override { throw InvalidOperationException("Use variables"); }
    Ref<IDirtyFlag> RootSaveObject() const override { throw InvalidOperationException("Use variables"); }
};

} // namespace Entities
