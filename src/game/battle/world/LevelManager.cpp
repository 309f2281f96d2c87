/*
 * Signals only real changes of the playing flag, which is already switched when the listeners run.
 */
#include "game/battle/world/LevelManager.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(LevelManager);

void LevelManager::StartLevel() {
    if (!std::exchange(isPlaying_, true)) onLevelStarted_.Dispatch();
}

void LevelManager::FinishLevel() {
    if (std::exchange(isPlaying_, false)) onLevelFinished_.Dispatch();
}

} // namespace Entities
