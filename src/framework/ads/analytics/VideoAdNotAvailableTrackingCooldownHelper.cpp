/*
 * Remembers when each location was last reported, and refuses it while that entry lasts.
 */
#include "framework/ads/analytics/VideoAdNotAvailableTrackingCooldownHelper.h"

#include "engine/base/Clock.h"

#include <algorithm>

namespace Qorv {

bool VideoAdNotAvailableTrackingCooldownHelper::ShouldReport(const std::string& locationId) {
    const Engine::DateTime now = Engine::Clock::UtcNow();
    // The comparison is strict: after exactly 15 seconds an entry still blocks.
    std::erase_if(entries_, [&](const CooldownEntry& entry) { return now - entry.Time > cooldownDuration_; });
    if (std::ranges::find(entries_, locationId, &CooldownEntry::LocationId) != entries_.end()) return false;
    // A refusal adds no entry, so repeated taps don't prolong the silence.
    entries_.push_back({locationId, now});
    return true;
}

} // namespace Qorv
