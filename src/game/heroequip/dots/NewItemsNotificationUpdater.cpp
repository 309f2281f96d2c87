/*
 * Only registers the type, as the counting is in the header's template.
 */
#include "game/heroequip/dots/NewItemsNotificationUpdater.h"

namespace Entities {

REGISTER_TYPE(NewItemsNotificationUpdater);

} // namespace Entities
