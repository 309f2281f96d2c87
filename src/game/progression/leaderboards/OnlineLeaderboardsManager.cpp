/*
 * Starts the leaderboards in the order of their definitions and passes on what concerns them all:
 * a new player name, repeated look-ups and the forced end of the timers. Loading sets off the
 * start without waiting for it, so the service can be in use while boards are still starting. What
 * talks to the back-end for all boards therefore skips those that aren't initialized. Each board
 * works on its own node of the save data, which is fetched at first use.
 */
#include "game/progression/leaderboards/OnlineLeaderboardsManager.h"

#include "engine/reflection/Describe.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/persistence/timers/TimerHandler.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "game/progression/leaderboards/OnlineLeaderboardsSO.h"

namespace Entities {

REGISTER_TYPE(OnlineLeaderboardsManager);

void OnlineLeaderboardsManager::Describe(TypeBuilder<OnlineLeaderboardsManager>& type) {
    type.Base<LeaderboardsManager>();
    type.Field("Variable", &OnlineLeaderboardsManager::Variable_).Required();
    type.Field("NotificationHolder", &OnlineLeaderboardsManager::NotificationHolder_).Required();
}

const std::vector<Ref<LeaderboardDefinition>>& OnlineLeaderboardsManager::LeaderboardDefinitions() const {
    return LeaderboardDefinitionProvider::Instance()->Definitions();
}

OnlineLeaderboardsSO& OnlineLeaderboardsManager::SaveData() {
    if (!saveData_) saveData_ = Variable_->GetValue();
    return *saveData_;
}

void OnlineLeaderboardsManager::PopulateDependencies(TypeSet& dependencies) const {
    LeaderboardsManager::PopulateDependencies(dependencies);
    // The updaters' services are included because the boards connect to them as soon as this
    // service loads.
    dependencies.Add<ITimerManager, AuthenticationManager>();
    for (const Ref<LeaderboardDefinition>& board : LeaderboardDefinitions())
        board->PopulateUpdaterDependencies(dependencies);
}

Task<> OnlineLeaderboardsManager::LoadRoutine(Action<float> progress) {
    InitializeLeaderboards().Forget();
    return LeaderboardsManager::LoadRoutine(std::move(progress));
}

Task<> OnlineLeaderboardsManager::InitializeLeaderboards() {
    // This loop has no wait in it, so all boards are counting before the first one calls the
    // back-end. In a single loop, the last board would miss what is earned while the others start.
    for (const Ref<LeaderboardDefinition>& board : LeaderboardDefinitions())
        board->ConnectUpdaters(SaveData().GetOrCreateData(board->UniqueID()));
    // The result is ignored on purpose: a board that fails to start must not keep the next ones
    // from starting.
    for (const Ref<LeaderboardDefinition>& board : LeaderboardDefinitions())
        co_await board->Initialize(this, SaveData().GetOrCreateData(board->UniqueID()));
    AGame::Service<AuthenticationManager>()->NameChangedSignal().AddListener(
        Bind<&OnlineLeaderboardsManager::OnNameChanged>(this));
    UpdateNotification();
}

bool OnlineLeaderboardsManager::PromptedForNameChange() {
    return SaveData().PromptedForNameChange();
}

void OnlineLeaderboardsManager::PromptedForNameChange(bool wasPrompted) {
    SaveData().PromptedForNameChange(wasPrompted);
}

bool OnlineLeaderboardsManager::HasSeenNewWeek() {
    return SaveData().HasSeenNewWeek();
}

void OnlineLeaderboardsManager::HasSeenNewWeek(bool hasSeen) {
    SaveData().HasSeenNewWeek(hasSeen);
    // The dot follows the saved flag only through this call, so a change of the flag must come
    // through here.
    UpdateNotification();
}

void OnlineLeaderboardsManager::UpdateNotification() {
    NotificationHolder_->OwnNotificationsCount(HasSeenNewWeek() ? 0 : 1);
}

void OnlineLeaderboardsManager::OnNameChanged(std::string) {
    UpdatePlayerEntries().Forget();
}

Task<> OnlineLeaderboardsManager::UpdatePlayerEntries() {
    // A board that is still starting fetches the entry itself.
    for (const Ref<LeaderboardDefinition>& board : LeaderboardDefinitions())
        if (board->IsInitialized()) co_await board->UpdatePlayerLeaderboardEntry();
}

void OnlineLeaderboardsManager::CheckAllLastVersionChecked() {
    StartRoutine(CheckLastRanks());
}

Routine OnlineLeaderboardsManager::CheckLastRanks() {
    for (const Ref<LeaderboardDefinition>& board : LeaderboardDefinitions()) {
        if (board->IsInitialized()) board->CheckLastVersionRank().Forget();
        // Waits after skipped boards too. The look-up isn't awaited, so a slow answer doesn't
        // delay the next board.
        co_await Wait::NextFrame();
    }
}

void OnlineLeaderboardsManager::ExpireAllTimers() {
    // A board has no timer until it has got that far in its start. Paused timers are resumed so
    // that they end as well.
    for (const Ref<LeaderboardDefinition>& board : LeaderboardDefinitions())
        if (const Ref<TimerHandler>& timer = board->TimerHandler())
            timer->ExpireTimer(IfPaused::Unpause, Expiry::Immediately);
}

} // namespace Entities
