#pragma once
// An occurrence of a season that a preset proposes.

#include "engine/base/DateTime.h"
#include "framework/liveops/seasons/SeasonIdentifier.h"

namespace Qorv {

struct SeasonPrototype {
    Ref<SeasonIdentifier> ID;
    DateTime StartDate; // UTC.
    TimeSpan Duration;
};

} // namespace Qorv
