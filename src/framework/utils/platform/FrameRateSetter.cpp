/*
 * Hands the frame rate to the engine and keeps the wish in the preferences, where DefaultSaveValue
 * stands for "never set".
 */
#include "framework/utils/platform/FrameRateSetter.h"

#include "engine/app/Application.h"
#include "engine/device/Preferences.h"

namespace Qorv::FrameRateSetter {

int GetTargetFps() {
    return Application::TargetFrameRate();
}

void SetTargetFps(int value) {
    Application::TargetFrameRate(value);
    Preferences::SetInt(TargetFpsID, value);
    Preferences::Save();
    OnTargetFpsChanged().Dispatch(GetTargetFps());
}

Signal<int>& OnTargetFpsChanged() {
    static Signal<int> signal;
    return signal;
}

// Any saved value keeps the default out, even one that ApplySavedFps passes over.
void SetDefaultFrameRate(int defaultValue) {
    if (GetDefaultSavedFPSValue() == DefaultSaveValue) Application::TargetFrameRate(defaultValue);
}

int GetDefaultSavedFPSValue() {
    return Preferences::GetInt(TargetFpsID, DefaultSaveValue);
}

// The test for a positive rate skips both DefaultSaveValue and a saved 0 or -1.
void ApplySavedFps() {
    if (const int saved = GetDefaultSavedFPSValue(); saved > 0) Application::TargetFrameRate(saved);
}

} // namespace Qorv::FrameRateSetter
