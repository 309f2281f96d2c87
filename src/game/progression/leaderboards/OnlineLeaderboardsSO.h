#pragma once
// What the leaderboards save, as a tree with a node for each board, and the variable that holds it.

#include "engine/base/OrderedMap.h"
#include "framework/persistence/variables/SaveTree.h"

namespace Entities {

class LeaderboardData : public APersistentSaveNode {
public:
    static void Describe(TypeBuilder<LeaderboardData>& type);

    // The version of the board in which the score was earned. Another one starts at 0.
    const std::optional<std::string>& Version() const { return version_; }
    void SetVersion(const std::string& versionID);
    double Score() const { return score_; }
    void SetScore(double score);

    // The place in the previous version, from 1. It is 0 without one, and once its prize is claimed.
    int LastRank() const { return lastRank_; }
    void SetLastRank(int rank);
    // Whether that place has been looked up during this version.
    bool PreviousVersionChecked() const { return previousVersionChecked_; }
    void SetLastVersionChecked(bool isChecked);

private:
    template <class T> void Change(T& member, T value);

    std::optional<std::string> version_;
    double score_ = 0;
    int lastRank_ = 0;
    bool previousVersionChecked_ = false;
};

class OnlineLeaderboardsSO : public APersistentSaveRoot {
public:
    static void Describe(TypeBuilder<OnlineLeaderboardsSO>& type);

    // A missing node is added, and is written with the next change.
    Ref<LeaderboardData> GetOrCreateData(const std::string& boardID);

    bool PromptedForNameChange() const { return promptedForNameChange_; }
    void PromptedForNameChange(bool wasPrompted);
    bool HasSeenNewWeek() const { return hasSeenNewWeek_; }
    void HasSeenNewWeek(bool hasSeen);

    void Initialize() override;
    void Dispose() override;

private:
    OrderedMap<std::string, Ref<LeaderboardData>> leaderboardsData_;
    bool promptedForNameChange_ = false;
    bool hasSeenNewWeek_ = false;
};

class OnlineLeaderboardsDataVariable : public APersistentTreeVariable<OnlineLeaderboardsSO> {};

} // namespace Entities
