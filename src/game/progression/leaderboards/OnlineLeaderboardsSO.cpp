/*
 * Keeps each board's version, score and last place, and two flags for the leaderboards' window.
 * The boards write to their nodes, and a node marks itself dirty only when a value really changes.
 * The root must know a node for that to be saved, so nodes are registered both when they are
 * created and when they come from a save.
 */
#include "game/progression/leaderboards/OnlineLeaderboardsSO.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(LeaderboardData);
REGISTER_TYPE(OnlineLeaderboardsSO);
REGISTER_TYPE(OnlineLeaderboardsDataVariable);

void LeaderboardData::Describe(TypeBuilder<LeaderboardData>& type) {
    type.Base<APersistentSaveNode>();
    // These names are the keys in existing saves. Renaming one loses the stored value.
    type.Saved("_version", &LeaderboardData::version_);
    type.Saved("_score", &LeaderboardData::score_);
    type.Saved("_lastRank", &LeaderboardData::lastRank_);
    type.Saved("_previousVersionChecked", &LeaderboardData::previousVersionChecked_);
}

// Every start stores the same scores again. That must not make this copy look newer than the cloud's.
template <class T> void LeaderboardData::Change(T& member, T value) {
    // std::exchange returns the old value: 30 over 30 marks nothing, 50 over 30 does.
    if (std::exchange(member, value) != value) SetDirty(DirtyFlag::OnEndOfFrame);
}

void LeaderboardData::SetVersion(const std::string& versionID) {
    // The same version must leave the score alone, since each start may set it again. Points that
    // belong to a new version have to be set after this call, which clears them.
    if (version_ == versionID) return;
    version_ = versionID;
    score_ = 0;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void LeaderboardData::SetScore(double score) {
    Change(score_, score);
}

void LeaderboardData::SetLastRank(int rank) {
    Change(lastRank_, rank);
}

void LeaderboardData::SetLastVersionChecked(bool isChecked) {
    Change(previousVersionChecked_, isChecked);
}

void OnlineLeaderboardsSO::Describe(TypeBuilder<OnlineLeaderboardsSO>& type) {
    type.Base<APersistentSaveRoot>();
    type.Saved("leaderboardsData", &OnlineLeaderboardsSO::leaderboardsData_);
    type.Saved("promptedForNameChange", &OnlineLeaderboardsSO::promptedForNameChange_);
    type.Saved("hasSeenNewWeek", &OnlineLeaderboardsSO::hasSeenNewWeek_);
}

Ref<LeaderboardData> OnlineLeaderboardsSO::GetOrCreateData(const std::string& boardID) {
    // The lookup inserts an empty entry if there is none, and the reference lets the new node be
    // stored in it.
    Ref<LeaderboardData>& node = leaderboardsData_[boardID];
    if (node) return node;
    node = New<LeaderboardData>();
    RegisterNode(node);
    return node;
}

void OnlineLeaderboardsSO::PromptedForNameChange(bool wasPrompted) {
    promptedForNameChange_ = wasPrompted;
    SetDirty(DirtyFlag::OnApplicationPause);
}

void OnlineLeaderboardsSO::HasSeenNewWeek(bool hasSeen) {
    hasSeenNewWeek_ = hasSeen;
    SetDirty(DirtyFlag::OnApplicationPause);
}

void OnlineLeaderboardsSO::Initialize() {
    APersistentSaveRoot::Initialize();
    // Nodes read from a save haven't passed through GetOrCreateData, so they are registered here.
    for (const auto& [boardID, node] : leaderboardsData_)
        RegisterNode(node);
}

void OnlineLeaderboardsSO::Dispose() {
    APersistentSaveRoot::Dispose();
    for (const auto& [boardID, node] : leaderboardsData_)
        UnregisterNode(node);
}

} // namespace Entities
