/*
 * Registers the badge service, whose behaviour comes whole from its template base.
 */
#include "framework/ui/badges/NotificationIconsManager.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(NotificationIconsManager);

} // namespace Qorv
