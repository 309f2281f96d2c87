/*
 * Registers the config, manager and backend of a switched-off analytics service, and settles the
 * backend's state when it is initialized.
 */
#include "framework/analytics/backends/DevToDevAnalytics.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(DevToDevConfig);
REGISTER_TYPE(DevToDevManager);
REGISTER_TYPE(DevToDevAnalyticsImplementation);

void DevToDevConfig::Describe(TypeBuilder<DevToDevConfig>& type) {
    type.Base<DataAsset>();
    type.Field("AndroidAppID", &DevToDevConfig::AndroidAppID_);
    type.Field("IOSAppID", &DevToDevConfig::IOSAppID_);
    type.Field("WebGLAppID", &DevToDevConfig::WebGLAppID_);
}

void DevToDevManager::Describe(TypeBuilder<DevToDevManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("Config", &DevToDevManager::Config_);
}

Task<> DevToDevAnalyticsImplementation::Initialize() {
    // Set before the base runs, so that Availability() already answers Failed if the base's
    // Initialize asks for it.
    availability_ = AvailabilityState::Failed;
    return AAnalyticsImplementation::Initialize();
}

} // namespace Qorv
