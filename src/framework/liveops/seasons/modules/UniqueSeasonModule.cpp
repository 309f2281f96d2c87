/*
 * Describes a module's identity and derives its string key from it.
 */
#include "framework/liveops/seasons/modules/UniqueSeasonModule.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE_AS("UniqueSeasonModule", UniqueSeasonModule);

void UniqueSeasonModule::Describe(TypeBuilder<UniqueSeasonModule>& type) {
    type.Base<ASeasonModule>();
    type.Field("ID", &UniqueSeasonModule::ID_).Saved();
}

std::string UniqueSeasonModule::UniqueID() const {
    // Modules without an ID share this fallback, so the key cannot tell them apart.
    return ID_ ? ID_->UniqueID() : "UNDEFINED";
}

void UniqueSeasonModule::LogMissingSeason() {
    Debug::LogError("Parent season is null, cannot get save data. Maybe the module is not initialized yet?");
}

} // namespace Qorv
