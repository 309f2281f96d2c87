#include "framework/online/leaderboards/LeaderboardsManager.h"

#include "engine/reflection/Describe.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/online/backend/BackendClient.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

enum class MissingEntry { IsAnError, IsExpected };

// The client is looked up inside the try, since it is gone once the game quits.
template <class T, class... Parameters, class... Arguments>
Task<ZelResponse<T>> AskBoard(MissingEntry missingEntry, Task<T> (BackendClient::*call)(Parameters...),
                              Arguments... arguments) {
    try {
        BackendClient& client = *AGame::Service<BackendClient>();
        co_return ZelResponse<T>::GetValidResponse(co_await (client.*call)(std::move(arguments)...));
    } catch (const LeaderboardsException& refusal) {
        if (missingEntry == MissingEntry::IsAnError || refusal.Reason() != LeaderboardsExceptionReason::NoEntry)
            Debug::LogError(refusal.what());
        co_return ZelResponse<T>::GetInvalidResponse(std::current_exception());
    } catch (const std::exception&) {
        co_return ZelResponse<T>::GetInvalidResponse(std::current_exception());
    }
}

} // namespace

REGISTER_TYPE(LeaderboardsManager);

void LeaderboardsManager::Describe(TypeBuilder<LeaderboardsManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
}

void LeaderboardsManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<AuthenticationManager>();
}

Task<ZelResponse<LeaderboardPage>> LeaderboardsManager::GetScores(std::string boardID, PageOptions options) {
    return AskBoard(MissingEntry::IsAnError, &BackendClient::GetScores, boardID, options);
}

Task<ZelResponse<LeaderboardPage>> LeaderboardsManager::GetScoresAroundPlayer(std::string boardID,
                                                                              RangeOptions options) {
    return AskBoard(MissingEntry::IsAnError, &BackendClient::GetPlayerRange, boardID, options);
}

Task<ZelResponse<LeaderboardEntry>> LeaderboardsManager::AddPlayerScore(std::string boardID, double score,
                                                                        AddScoreOptions options) {
    return AskBoard(MissingEntry::IsAnError, &BackendClient::AddPlayerScore, boardID, score, options);
}

Task<ZelResponse<LeaderboardEntry>> LeaderboardsManager::GetPlayerScore(std::string boardID, EntryOptions options) {
    return AskBoard(MissingEntry::IsExpected, &BackendClient::GetPlayerScore, boardID, options);
}

Task<ZelResponse<LeaderboardEntry>>
LeaderboardsManager::GetPlayerVersionScore(std::string boardID, std::string versionID, EntryOptions options) {
    return AskBoard(MissingEntry::IsExpected, &BackendClient::GetVersionPlayerScore, boardID, versionID, options);
}

Task<ZelResponse<LeaderboardEntriesOfPlayers>>
LeaderboardsManager::GetScoresByPlayerIDs(std::string boardID, std::vector<std::string> playerIDs,
                                          EntryOptions options) {
    return AskBoard(MissingEntry::IsAnError, &BackendClient::GetScoresByPlayerIds, boardID, playerIDs, options);
}

Task<ZelResponse<LeaderboardVersions>> LeaderboardsManager::GetLeaderboardVersion(std::string boardID,
                                                                                  VersionsOptions options) {
    return AskBoard(MissingEntry::IsAnError, &BackendClient::GetVersions, boardID, options);
}

bool LeaderboardsManager::IsNoEntry(const ZelResponse<>& response) {
    const auto refusal = ErrorAs<LeaderboardsException>(response.Exception());
    return refusal && refusal->Reason() == LeaderboardsExceptionReason::NoEntry;
}

} // namespace Qorv
