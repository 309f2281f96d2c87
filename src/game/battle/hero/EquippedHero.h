#pragma once
// Who leads the player's army, in a battle of any mode.

#include "engine/Engine.h"

namespace Entities {

class HeroUnitDefinition;

// The unit of the item in the hero's slot. None until the hero is unlocked, and none without the inventory's services.
// The mode chooses her base stats; GetPlayerPresets multiplies them by what she wears.
Ref<HeroUnitDefinition> EquippedHero();

} // namespace Entities
