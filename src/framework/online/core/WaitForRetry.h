#pragma once
// For a step of start-up that can't do without the back-end, and tries again until it gets through.

#include "engine/Engine.h"

namespace Qorv {

// Shows the failure in the error window and ends when that has closed. Without such a window it pauses.
Task<> WaitForRetry(std::string failureReason);

} // namespace Qorv
