#include "game/shell/engagement/EngagementTimeTracker.h"

#include "engine/base/Clock.h"
#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(EngagementTimeTracker);

std::int64_t EngagementTimeTracker::GetCurrentTimestamp() const {
    return (Clock::UtcNow() - DateTime::UnixEpoch).Ticks() / TimeSpan::TicksPerSecond;
}

} // namespace Entities
