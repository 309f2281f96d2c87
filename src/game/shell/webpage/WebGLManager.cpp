/*
 * Counts the page's pauses and resumes, and stops or restarts the clock and the sound together.
 */
#include "game/shell/webpage/WebGLManager.h"

#include "engine/audio/AudioSource.h"
#include "engine/reflection/Describe.h"
#include "game/battle/world/TimeScale.h"

namespace Entities {

REGISTER_TYPE(WebGLManager);

void WebGLManager::Describe(TypeBuilder<WebGLManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Method<&WebGLManager::OnGamePaused>("OnGamePaused");
    type.Method<&WebGLManager::OnGameResumed>("OnGameResumed");
}

Task<> WebGLManager::LoadRoutine(Action<float>) {
    co_return;
}

void WebGLManager::OnGamePaused() {
    // Not an equality: after a stray resume the count is -1, so the next pause only reaches 0 and
    // still has to stop the game.
    if (++pauseCounter_ <= 1) IsPaused(true);
}

void WebGLManager::OnGameResumed() {
    if (--pauseCounter_ <= 0) IsPaused(false);
}

void WebGLManager::IsPaused(bool paused) {
    TimeScale::IsPausedByWebglManager(paused);
    AudioListener::Paused(paused);
}

} // namespace Entities
