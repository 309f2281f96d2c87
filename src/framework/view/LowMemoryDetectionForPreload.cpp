/*
 * Subscribes to the low-memory notice on start and answers it by turning off both preload
 * switches, unless the user's stored choice forbids it.
 */
#include "framework/view/LowMemoryDetectionForPreload.h"

#include "engine/app/Application.h"
#include "engine/assets/AssetStore.h"
#include "engine/device/Preferences.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {
namespace {

constexpr std::string_view UserOverrideKey = "Preload_UserOverride";

} // namespace

REGISTER_TYPE(LowMemoryDetectionForPreload);

bool LowMemoryDetectionForPreload::PreloadUserOverride() {
    // Only a stored 1 counts as insisting.
    return Preferences::GetInt(UserOverrideKey) == 1;
}

void LowMemoryDetectionForPreload::PreloadUserOverride(bool insists) {
    // The bool is stored as 1 or 0, which is what the getter compares with.
    Preferences::SetInt(UserOverrideKey, insists);
    Preferences::Save();
}

void LowMemoryDetectionForPreload::OnStart() {
    Application::OnLowMemory().Add(Bind<&LowMemoryDetectionForPreload::OnLowMemory>(this));
}

void LowMemoryDetectionForPreload::OnLowMemory() {
    // Checked at each notice, so a changed choice counts without a restart. Insisting also skips
    // the release below.
    if (PreloadUserOverride())
        return Debug::LogWarning("Low memory detected! User had overriden the preload setting. -> No action");
    Debug::LogWarning("Low memory detected! Setting preloads to false.");
    WindowManager::PreloadUserTurnedOn(false);
    ScreenManager::PreloadUserTurnedOn(false);
    // Last, so that anything the switches gave up can be released as well.
    AssetStore::ReleaseUnreferenced();
}

} // namespace Qorv
