#pragma once
// How long the game waits for an outside service. What it does then is in docs/framework/loader.md.
//
//     if (!co_await HappensWithin(ServiceTimeoutSeconds, [&] { return connection.IsDone() || IsDestroyed(); }))
//         Debug::LogWarning(Log::I(this) + "The push service doesn't answer. Start-up goes on without it.");

#include "engine/async/HappensWithin.h"

namespace Qorv {

// In real time. Start-up can wait for three silent services in turn, and must be through after fifteen seconds.
inline constexpr double ServiceTimeoutSeconds = 5;

} // namespace Qorv
