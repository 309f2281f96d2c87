#pragma once
// One online leaderboard, whose UniqueID is the board's ID at the back-end. It uploads the score that its updaters set,
// fetches the entries to show, and moves on to the next version when its period ends. An entry's rank counts from 0,
// a place from 1. See docs/game/leaderboards.md.

#include "framework/core/services/ILoadable.h"
#include "framework/data/definitions/ADefinitionsProvider.h"
#include "framework/online/backend/BackendRecords.h"

namespace Engine {
class Sprite;
}

namespace Qorv {
class GlobalNotificationHolder;
class TimerHandler;
enum class TimerState;
} // namespace Qorv

namespace Entities {

class ALeaderboardUpdater;
class LeaderboardData;
class OnlineLeaderboardsManager;

enum class LeaderboardVariant { AllTime, Weekly };
enum class LeaderboardLoadingState { Ready, Loading, Unavailable };

// What is sent with every score. It has no members yet.
struct LeaderboardMetadata {
    std::string ToJson() const { return "{}"; }
};

class LeaderboardDefinition : public AUniqueDefinition {
public:
    static void Describe(TypeBuilder<LeaderboardDefinition>& type);

    const Ref<Sprite>& LeaderboardScoreImage() const { return LeaderboardScoreImage_; }
    LeaderboardVariant Variant() const { return Variant_; }
    void PopulateUpdaterDependencies(TypeSet& dependencies) const;

    // From here on the player's deeds count, though the boards start one after the other.
    void ConnectUpdaters(const Ref<LeaderboardData>& data);
    // Connects the updaters, unless that is done. False if the version couldn't be fetched: the board then catches up
    // with a later score.
    Task<bool> Initialize(Ref<OnlineLeaderboardsManager> manager, Ref<LeaderboardData> data);
    // Whether that has ended, well or badly. The manager registers earlier, so others wait for this before they use
    // what follows.
    bool IsInitialized() const { return run_.isInitialized; }
    const Ref<LeaderboardData>& Data() const { return run_.data; }
    void Dispose();

    // The period.
    std::optional<std::string> Version() const;
    std::optional<DateTime> ResetTime() const;
    bool IsAutoResetting() const { return ResetTime() > DateTime::MinValue; }
    std::string TimerId() const { return UniqueID() + "Timer"; }
    const Ref<Qorv::TimerHandler>& TimerHandler() const { return run_.timerHandler; }
    // After the timer has ended and the board has caught up with the back-end.
    Signal<>& LeaderboardResetSignal() { return leaderboardResetSignal_; }
    Task<bool> TryUpdateLeaderboardVersion();
    // The same, followed by an upload.
    Task<> RefreshVersion();
    void RestartTimer();
    Task<> SyncWithServerAndRestart();

    // The place in the previous period, which is looked up until one answer has come.
    Task<> CheckLastVersionRank();
    void SetLastRank(int rank);
    bool IsRewardClaimable() const;
    void SetRewardClaimed() { SetLastRank(0); }

    // The player's score and entry.
    double Score() const;
    // It replaces the score, since updaters hand in running totals.
    void AddScore(double score);
    Task<> UpdateScoreOnServer();
    Task<> UpdatePlayerLeaderboardEntry();
    const std::optional<LeaderboardEntry>& PlayerEntry() const { return run_.playerEntry; }
    // The player's ID and name, with the rank -1.
    static LeaderboardEntry PlaceholderEntry();
    int Rank() const { return run_.playerEntry ? run_.playerEntry->rank : -1; }
    bool IsRanked() const { return Rank() >= 0; }

    // The top entries, the best first.
    Task<> LoadDefaultEntries();
    LeaderboardLoadingState LoadingState() const { return run_.loadingState; }
    const std::optional<std::vector<LeaderboardEntry>>& LoadedEntries() const { return run_.loadedEntries; }

protected:
    void PlayModeEnded() override;

private:
    // The asset outlasts a reboot, and all of this must not.
    struct RunState {
        Ref<OnlineLeaderboardsManager> manager;
        Ref<LeaderboardData> data;
        Ref<Qorv::TimerHandler> timerHandler;
        std::optional<LeaderboardVersions> versions;
        std::optional<LeaderboardEntry> playerEntry;
        std::optional<std::vector<LeaderboardEntry>> loadedEntries;
        LeaderboardLoadingState loadingState = LeaderboardLoadingState::Ready;
        bool isInitialized = false;
        bool isLookingUpLastRank = false;
        // What was won since the period may have ended. It counts for the one that the back-end's answer names.
        double justGained = 0;
    };

    // Whether the end of the period may go unnoticed, or already has.
    bool LacksTimer() const;
    void EnterCurrentVersion();
    void OnTimerStateChange(TimerState state);
    void UpdateNotification() const;
    Task<> CatchUpAndUpload();
    void TakePlayerEntry(const LeaderboardEntry& entry);

    Ref<GlobalNotificationHolder> NotificationHolder_;
    Ref<Sprite> LeaderboardScoreImage_;
    LeaderboardVariant Variant_ = LeaderboardVariant::AllTime;
    std::vector<Ref<ALeaderboardUpdater>> LeaderboardUpdaters_;
    int MaxEntries_ = 100;

    RunState run_;
    Signal<> leaderboardResetSignal_;
};

class LeaderboardDefinitionProvider
    : public ADefinitionsProvider<LeaderboardDefinition, LeaderboardDefinitionProvider> {};

} // namespace Entities
