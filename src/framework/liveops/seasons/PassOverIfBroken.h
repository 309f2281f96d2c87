#pragma once
// Seasons may come from remote data. One that is broken costs a line in the log, and neither the others nor the start.

#include "engine/base/FunctionRef.h"

#include <string>

namespace Qorv {

void PassOverIfBroken(const std::string& name, FunctionRef<void()> work);

} // namespace Qorv
