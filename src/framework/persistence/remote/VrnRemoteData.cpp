/*
 * Registers the three types for reflection and describes the config's fields, three of them with a
 * saved name of their own.
 */
#include "framework/persistence/remote/VrnRemoteData.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(VrnManager);
REGISTER_SUBTYPE(VrnRemoteDataProvider, ARemoteDataProvider);
REGISTER_TYPE(VrnRemoteDataConfig);

void VrnRemoteDataConfig::Describe(TypeBuilder<VrnRemoteDataConfig>& type) {
    type.Base<DataAsset>();
    type.Field("BucketId", &VrnRemoteDataConfig::BucketId_);
    type.Field("EntryOverrides", &VrnRemoteDataConfig::EntryOverrides_).Saved("entryOvr");
    // While this switch is off, ReleaseBadge() gives "latest", whatever the override below holds.
    type.Field("OverrideReleaseBadge", &VrnRemoteDataConfig::OverrideReleaseBadge_).Saved("overrideReleaseBadge");
    type.Field("ReleaseBadgeOverride", &VrnRemoteDataConfig::ReleaseBadgeOverride_).Saved("releaseBadgeOvr");
}

} // namespace Qorv
