/*
 * Registers the condition under the name by which data refers to it.
 */
#include "game/progression/share/SharingAllowedOnPlatformCondition.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE_AS("SharingAllowedOnPlatformCondition", SharingAllowedOnPlatformCondition);

} // namespace Entities
