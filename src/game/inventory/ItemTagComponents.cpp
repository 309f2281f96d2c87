/*
 * Registers the tag components by name, so that assets can use them.
 */
#include "game/inventory/ItemTagComponents.h"

namespace Entities {

REGISTER_TYPE(NewItemTagging);
REGISTER_TYPE(ItemTagRemoverOnClick);
REGISTER_TYPE(ItemTagToggleDisplay);
REGISTER_TYPE(MirrorItemWithDefinitionTagDisplay);

} // namespace Entities
