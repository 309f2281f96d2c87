/*
 * Registers the row's cell class, so that files can name it.
 */
#include "framework/inventory/displays/lists/InventoryItemsSection.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(InventoryItemsRowDisplay);

} // namespace Qorv
