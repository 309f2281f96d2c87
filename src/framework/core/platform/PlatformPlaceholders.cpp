/*
 * Registers the placeholder components under their names and describes their fields, so that
 * assets can name and fill them.
 */
#include "framework/core/platform/PlatformPlaceholders.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(PerformanceTunerManager);

void PerformanceTunerManager::Describe(TypeBuilder<PerformanceTunerManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
}

REGISTER_TYPE(CrazyGamesLoginButton);

void CrazyGamesLoginButton::Describe(TypeBuilder<CrazyGamesLoginButton>& type) {
    type.Base<Component>();
    // Described for the sake of assets; this class does nothing with the values.
    type.Field("RestartGameOnLogin", &CrazyGamesLoginButton::RestartGameOnLogin_);
    type.Field("Button", &CrazyGamesLoginButton::Button_);
}

} // namespace Qorv
