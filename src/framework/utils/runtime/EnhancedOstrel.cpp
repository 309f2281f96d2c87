/*
 * Hooks into the engine's reboot to end all loaded assets, wait one frame and start them again.
 */
#include "framework/utils/runtime/EnhancedOstrel.h"

#include "engine/base/Logger.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(EnhancedOstrel);

void EnhancedOstrel::Describe(TypeBuilder<EnhancedOstrel>& type) {
    constexpr int AfterAllOtherSteps = 1000;
    type.Base<DataAsset>();
    type.ExecuteOnReboot(AfterAllOtherSteps, &EnhancedOstrel::OnReboot);
}

Task<> EnhancedOstrel::OnReboot() {
    // Both passes use this one list. An asset loaded during the wait is started by its own
    // OnEnable and must not be started again here.
    const std::vector<Ref<EnhancedOstrel>> assets = Assets::AllLoaded<EnhancedOstrel>();
    for (const Ref<EnhancedOstrel>& asset : assets)
        if (asset) Logger::Guard([&] { asset->PlayModeEnded(); });
    co_await Wait::NextFrame();
    for (const Ref<EnhancedOstrel>& asset : assets)
        if (asset) Logger::Guard([&] { asset->PlayModeStarted(); });
}

} // namespace Qorv
