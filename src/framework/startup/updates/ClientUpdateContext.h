#pragma once
// What the update window is opened with.

#include "framework/core/versions/Version.h"

namespace Qorv {

struct ClientUpdateContext {
    Version CurrentVersion;
    Version RequiredVersion;
    Version RecommendedVersion;
    Action<> UpdateCallback; // Leads to the store. It may be empty.
};

} // namespace Qorv
