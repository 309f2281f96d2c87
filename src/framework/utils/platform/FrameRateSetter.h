#pragma once
// Sets the frame rate that the engine aims at, and remembers it across restarts.

#include "engine/Engine.h"

#include <limits>

namespace Qorv::FrameRateSetter {

inline constexpr std::string_view TargetFpsID = "TargetFPS";
inline constexpr int DefaultSaveValue = std::numeric_limits<int>::min();

int GetTargetFps();
void SetTargetFps(int value);
// After every SetTargetFps, with the rate that the engine has taken.
Signal<int>& OnTargetFpsChanged();
// Applies the rate without saving it, unless one was saved.
void SetDefaultFrameRate(int defaultValue);
// DefaultSaveValue if none was ever set.
int GetDefaultSavedFPSValue();
// For the start of the program.
void ApplySavedFps();

} // namespace Qorv::FrameRateSetter
