/*
 * Sets or clears its own pause flag in TimeScale before it passes the network's pause or resume on
 * to the base loader.
 */
#include "game/shop/adverts/AdInMoManagerLoader.h"

#include "engine/reflection/Describe.h"
#include "game/battle/world/TimeScale.h"

namespace Entities {

REGISTER_TYPE(AdInMoManagerLoader);

void AdInMoManagerLoader::CallbackPauseGame() {
    TimeScale::IsPausedByAdinmo(true);
    Qorv::AdInMoManagerLoader::CallbackPauseGame();
}

void AdInMoManagerLoader::CallbackResumeGame() {
    TimeScale::IsPausedByAdinmo(false);
    Qorv::AdInMoManagerLoader::CallbackResumeGame();
}

} // namespace Entities
