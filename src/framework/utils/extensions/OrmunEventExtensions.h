#pragma once
// One line that says whom an authored event calls.

#include "engine/Engine.h"
#include "engine/reflection/MethodCall.h"

namespace Qorv::OrmunEventExtensions {

// " Door: Open,  no target: Ring"
std::string GetSummary(std::span<const MethodCall> calls);

} // namespace Qorv::OrmunEventExtensions
