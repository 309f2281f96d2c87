/*
 * Describes GameVersion to the reflection system as a data asset and an IVersion with one field.
 */
#include "framework/core/versions/GameVersion.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(GameVersion);

void GameVersion::Describe(TypeBuilder<GameVersion>& type) {
    type.Base<DataAsset>();
    type.Implements<IVersion>();
    type.Field("Version", &GameVersion::Version_).Was("version");
}

} // namespace Qorv
