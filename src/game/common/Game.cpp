/*
 * Gives static access to the open count, the played versions and the vibration setting, which live
 * in variables of the running Game. Describe makes those variables known to reflection, and the
 * questions about a first open are answered from the count and the list.
 */
#include "game/common/Game.h"

#include "engine/reflection/Describe.h"
#include "framework/core/versions/GameVersion.h"
#include "game/common/PersistentVersionListVariable.h"

namespace Entities {

REGISTER_TYPE(Game);

void Game::Describe(TypeBuilder<Game>& type) {
    type.Base<AGame>();
    type.Field("AppOpenCountVariable", &Game::AppOpenCountVariable_);
    type.Field("PlayedVersionsVariable", &Game::PlayedVersionsVariable_);
    type.Field("ToggleVibrationsVariable", &Game::ToggleVibrationsVariable_);
}

bool Game::VibrationsEnabled() {
    // Instance is not checked, so this and the other static accessors need a Game to be running.
    return Instance()->ToggleVibrationsVariable_->GetValue();
}

void Game::VibrationsEnabled(bool enabled) {
    Instance()->ToggleVibrationsVariable_->SetValue(enabled);
}

int Game::AppOpenCount() {
    return Instance()->AppOpenCountVariable_->GetValue();
}

void Game::AppOpenCount(int count) {
    Instance()->AppOpenCountVariable_->SetValue(count);
}

bool Game::TryRegisterPlayedVersion(const Version& version) {
    return Instance()->PlayedVersionsVariable_->TryRegisterPlayedVersion(version);
}

bool Game::HasPlayedVersion(const Version& version) {
    return Instance()->PlayedVersionsVariable_->HasPlayedVersion(version);
}

bool Game::IsFirstOpenInCurrentVersion() {
    // With a count of 0 the list isn't consulted; later, the answer turns false once the current
    // version is registered.
    return IsFirstOpen() || !HasPlayedVersion(GameVersion()->Version());
}

bool Game::IsFirstOpen() {
    // Holds until the count is set, so ask before raising it.
    return AppOpenCount() == 0;
}

} // namespace Entities
