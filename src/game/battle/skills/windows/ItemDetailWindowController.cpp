/*
 * Narrows the card window to passive cards; for other items AsOwnKind gives null.
 */
#include "game/battle/skills/windows/ItemDetailWindowController.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(ItemDetailWindowController);

Ref<ICardItemInstance> ItemDetailWindowController::AsOwnKind(const Ref<IItemInstance>& item) const {
    return item.As<IPassiveCardItemInstance>();
}

} // namespace Entities
