/*
 * Passes gameplay events to the portal's module, if one is set, and pauses or resumes all sound
 * through the audio listener.
 */
#include "framework/ads/placeholders/ABaseWebGLManager.h"

#include "engine/audio/AudioSource.h"

namespace Qorv {

void ABaseWebGLManager::GameplayStart() {
    if (module_) module_->GameplayStart();
}

void ABaseWebGLManager::GameplayStop() {
    if (module_) module_->GameplayStop();
}

void ABaseWebGLManager::OnGamePausedHandler() {
    // Of nested pauses only the first acts: two pauses take the count to 2, and sound returns at
    // the second resume, when it is back at 0.
    if (++pauseCounter_ <= 1) OnGamePaused();
}

void ABaseWebGLManager::OnGameResumedHandler() {
    if (--pauseCounter_ <= 0) OnGameResumed();
}

void ABaseWebGLManager::OnAdVisibilityChanged(bool isVisible) {
    if (isVisible) return OnGamePaused();
    OnGameResumed();
}

void ABaseWebGLManager::OnGamePaused() {
    AudioListener::Paused(true);
}

void ABaseWebGLManager::OnGameResumed() {
    AudioListener::Paused(false);
}

} // namespace Qorv
