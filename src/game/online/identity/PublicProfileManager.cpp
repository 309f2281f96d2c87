/*
 * Relays the player's name, the fall-back name and the signal of a change from the
 * AuthenticationManager, to which loading fetches the reference. The same load sends the fall-back
 * name for a player who hasn't changed theirs.
 */
#include "game/online/identity/PublicProfileManager.h"

#include "engine/reflection/Describe.h"
#include "framework/online/auth/AuthenticationManager.h"

namespace Entities {

REGISTER_TYPE(PublicProfileManager);

void PublicProfileManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<AuthenticationManager>();
}

// If the back-end refuses, the game starts all the same, and the next start tries again.
Task<> PublicProfileManager::LoadRoutine(Action<float> progress) {
    authManager_ = AGame::Service<AuthenticationManager>();
    if (!authManager_->HasChangedName()) co_await authManager_->ChangePlayerName(FallBackUserName());
}

std::string PublicProfileManager::PlayerName() const {
    return authManager_ ? authManager_->PlayerName() : "";
}

std::string PublicProfileManager::FallBackUserName() const {
    return authManager_ ? authManager_->FallBackUserName() : "";
}

Signal<std::string>& PublicProfileManager::NameChangedSignal() {
    // Has no substitute for a missing manager, unlike the getters above, so listeners may be added
    // only once loading has begun.
    return authManager_->NameChangedSignal();
}

} // namespace Entities
