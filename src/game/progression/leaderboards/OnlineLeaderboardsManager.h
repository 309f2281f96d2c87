#pragma once
// The game's leaderboards service, which is registered as the LeaderboardsManager. It starts the boards one after the
// other, without holding up the game's start, and keeps the dot that announces a new week.

#include "framework/online/leaderboards/LeaderboardsManager.h"
#include "game/progression/leaderboards/LeaderboardDefinition.h"

namespace Entities {

class OnlineLeaderboardsDataVariable;
class OnlineLeaderboardsSO;

class OnlineLeaderboardsManager : public LeaderboardsManager {
public:
    static void Describe(TypeBuilder<OnlineLeaderboardsManager>& type);

    // None until it has loaded.
    static Ref<OnlineLeaderboardsManager> Find() {
        return AGame::Service<LeaderboardsManager>().As<OnlineLeaderboardsManager>();
    }

    const std::vector<Ref<LeaderboardDefinition>>& LeaderboardDefinitions() const;
    OnlineLeaderboardsSO& SaveData();
    LeaderboardMetadata GetLeaderboardMetadata() const { return {}; }
    Task<> InitializeLeaderboards();

    // Whether the leaderboards' window has ever been opened, and whether it has been since this period began.
    bool PromptedForNameChange();
    void PromptedForNameChange(bool wasPrompted);
    bool HasSeenNewWeek();
    void HasSeenNewWeek(bool hasSeen);
    void UpdateNotification();

    void OnNameChanged(std::string name);
    // Repeats the look-ups of last period's places that have had no answer, one board a frame.
    void CheckAllLastVersionChecked();
    void ExpireAllTimers();

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;

private:
    Task<> UpdatePlayerEntries();
    Routine CheckLastRanks();

    Ref<OnlineLeaderboardsDataVariable> Variable_;
    Ref<GlobalNotificationHolder> NotificationHolder_;

    Ref<OnlineLeaderboardsSO> saveData_;
};

} // namespace Entities
