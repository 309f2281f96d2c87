#include "framework/persistence/remote/RemoteOstrelUpdaters.h"

namespace Qorv {

void ARemoteConfigOstrelUpdater::PlayModeStarted() {
    isWaiting_ = true;
    // A reboot restarts assets before there is a game manager to wait at.
    AsTask(Wait::While([] {
        return !AGame::HasInstance();
    })).OnDone(Bind<&ARemoteConfigOstrelUpdater::AwaitManager>(this).Weak());
}

void ARemoteConfigOstrelUpdater::PlayModeEnded() {
    isWaiting_ = false;
}

void ARemoteConfigOstrelUpdater::AwaitManager() {
    AGame::OnServiceWeak<RemoteDataManager>(Bind<&ARemoteConfigOstrelUpdater::OnManager>(this));
}

void ARemoteConfigOstrelUpdater::OnManager(Ref<RemoteDataManager> manager) {
    if (std::exchange(isWaiting_, false)) HandleRemoteConfigProviderReady(*manager);
}

} // namespace Qorv
