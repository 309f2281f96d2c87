#pragma once
// Sets the frame rate that the engine aims at, and remembers it across restarts.

#include "engine/Engine.h"

#include <limits>

namespace Qorv::FrameRateSetter {

inline constexpr std::string_view TargetFpsID = "TargetFPS";
inline constexpr int DefaultSaveValue = std::numeric_limits<int>::min();

void SetTargetFps(int value);
// DefaultSaveValue if none was ever set.
int GetDefaultSavedFPSValue();
// For the start of the program.
void ApplySavedFps();

} // namespace Qorv::FrameRateSetter
