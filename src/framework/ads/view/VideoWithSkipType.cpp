/*
 * Registers the enum's values by name with the reflection system.
 */
#include "framework/ads/view/VideoWithSkipType.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(VideoWithSkipType, Video, Skip, Choice, Disabled);

} // namespace Qorv
