#pragma once
// The leaderboards of the back-end's client, as a service that answers with responses and never throws. A board's own
// refusal is logged, except that a player has no entry yet. See docs/game/leaderboards.md.

#include "framework/core/services/AService.h"
#include "framework/online/backend/BackendRecords.h"
#include "framework/online/backend/ZelResponse.h"

namespace Qorv {

class LeaderboardsManager : public ALoadableServiceManager<LeaderboardsManager> {
public:
    static void Describe(TypeBuilder<LeaderboardsManager>& type);

    Task<ZelResponse<LeaderboardPage>> GetScores(std::string boardID, PageOptions options = {});
    Task<ZelResponse<LeaderboardPage>> GetScoresAroundPlayer(std::string boardID, RangeOptions options = {});
    Task<ZelResponse<LeaderboardEntry>> AddPlayerScore(std::string boardID, double score, AddScoreOptions options = {});
    Task<ZelResponse<LeaderboardEntry>> GetPlayerScore(std::string boardID, EntryOptions options = {});
    Task<ZelResponse<LeaderboardEntry>> GetPlayerVersionScore(std::string boardID, std::string versionID,
                                                              EntryOptions options = {});
    Task<ZelResponse<LeaderboardEntriesOfPlayers>>
    GetScoresByPlayerIDs(std::string boardID, std::vector<std::string> playerIDs, EntryOptions options = {});
    Task<ZelResponse<LeaderboardVersions>> GetLeaderboardVersion(std::string boardID, VersionsOptions options = {});

    // Whether the call has failed only because the player has no score there.
    static bool IsNoEntry(const ZelResponse<>& response);

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float>) override { return {}; }
};

} // namespace Qorv
