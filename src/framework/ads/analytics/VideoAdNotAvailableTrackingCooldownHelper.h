#pragma once
// Keeps a player who taps a failing video again and again from flooding analytics: each location is reported at most
// once in 15 seconds, counted from its last report.

#include "engine/base/DateTime.h"

#include <string>
#include <vector>

namespace Qorv {

class VideoAdNotAvailableTrackingCooldownHelper {
public:
    // A yes counts as the report.
    bool ShouldReport(const std::string& locationId);

private:
    struct CooldownEntry {
        std::string LocationId;
        Engine::DateTime Time;
    };

    std::vector<CooldownEntry> entries_;
    Engine::TimeSpan cooldownDuration_ = Engine::TimeSpan::FromSeconds(15);
};

} // namespace Qorv
