/*
 * Registers the manager and the display of the dots for reflection.
 */
#include "game/common/badges/NotificationDots.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(NotificationDotsManager);
REGISTER_TYPE(NotificationDotDisplay);

} // namespace Entities
