/*
 * Registers the passive card list, which adds nothing to its base.
 */
#include "game/battle/skills/lists/PassiveCardsViewController.h"

namespace Entities {

REGISTER_TYPE(PassiveCardsViewController);

} // namespace Entities
