/*
 * Registers the settings asset for reflection and binds its two fields to the names under which
 * the asset's data holds them.
 */
#include "framework/tracking/attribution/SingularSettings.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(SingularSettings);

void SingularSettings::Describe(TypeBuilder<SingularSettings>& type) {
    type.Base<DataAsset>();
    type.Field("PatchMessagingActivity", &SingularSettings::PatchMessagingActivity_);
    type.Field("MessagingActivityPath", &SingularSettings::MessagingActivityPath_);
}

} // namespace Qorv
