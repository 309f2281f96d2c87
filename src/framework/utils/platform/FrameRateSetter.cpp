#include "framework/utils/platform/FrameRateSetter.h"

#include "engine/app/Application.h"
#include "engine/device/Preferences.h"

namespace Qorv::FrameRateSetter {

void SetTargetFps(int value) {
    Application::TargetFrameRate(value);
    Preferences::SetInt(TargetFpsID, value);
    Preferences::Save();
}

int GetDefaultSavedFPSValue() {
    return Preferences::GetInt(TargetFpsID, DefaultSaveValue);
}

void ApplySavedFps() {
    if (const int saved = GetDefaultSavedFPSValue(); saved > 0) Application::TargetFrameRate(saved);
}

} // namespace Qorv::FrameRateSetter
