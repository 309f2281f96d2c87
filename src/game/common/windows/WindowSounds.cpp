/*
 * Compares each new window state with the last one to choose a sound.
 */
#include "game/common/windows/WindowSounds.h"

#include "engine/reflection/Describe.h"
#include "game/common/sound/SoundManager.h"

namespace Entities {

REGISTER_TYPE(WindowSounds);

void WindowSounds::Describe(TypeBuilder<WindowSounds>& type) {
    type.Base<AWindowAttachedBehaviour>();
    type.Field("OpenSound", &WindowSounds::OpenSound_);
    type.Field("CloseSound", &WindowSounds::CloseSound_);
}

void WindowSounds::OnWindowStateChanged(WindowState state) {
    // The old state is swapped out first, so it is kept up to date even when nothing plays.
    const WindowState before = std::exchange(lastState_, state);
    if (state == WindowState::Opening && before != state) SoundManager::Play(OpenSound_);
    // A window that starts closing before it was fully opened makes no closing sound.
    if (state == WindowState::Closing && before == WindowState::Opened) SoundManager::Play(CloseSound_);
}

} // namespace Entities
