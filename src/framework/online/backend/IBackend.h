#pragma once
// All that the game needs of a back-end: accounts, cloud saves, leaderboards and server functions. Only the
// BackendClient calls it, on its worker thread and one call at a time. A call blocks, takes effect as a whole or not at
// all, and fails with one of BackendExceptions.h.

#include "framework/online/backend/BackendRecords.h"

#include <set>

namespace Qorv {

class IBackend {
public:
    using Text = const std::string&;

    virtual ~IBackend() = default;

    virtual void Open(const BackendOptions& options) = 0;

    virtual BackendSession CreateAccount() = 0;
    virtual BackendSession Resume(Text token) = 0;
    // The code is the provider's proof of who the user is.
    virtual BackendSession SignIn(Text provider, Text code, SignInRequest request) = 0;
    virtual PlayerAccountInfo Link(Text token, Text provider, Text code, LinkRequest request) = 0;
    virtual PlayerAccountInfo Unlink(Text token, Text provider) = 0;
    virtual PlayerAccountInfo Record(Text token) = 0;
    // Gives the new full name.
    virtual std::string Rename(Text token, Text name) = 0;
    // The oldest first.
    virtual std::vector<PlayerNotification> Notices(Text token) = 0;
    virtual void DeleteAccount(Text token) = 0;

    virtual void Save(Text token, const CloudValues& values) = 0;
    // Without keys, all that the player has.
    virtual CloudItems Load(Text token, const std::optional<std::set<std::string>>& keys) = 0;
    virtual std::vector<CloudItemKey> Keys(Text token) = 0;
    virtual void Delete(Text token, Text key) = 0;

    virtual LeaderboardVersions Versions(Text token, Text board, VersionsOptions options) = 0;
    // A board keeps a player's best score. Of equal scores the earlier leads.
    virtual LeaderboardEntry AddScore(Text token, Text board, double score, const AddScoreOptions& options) = 0;
    // Without a version, in the current one.
    virtual LeaderboardEntry Entry(Text token, Text board, const std::optional<std::string>& version,
                                   EntryOptions options) = 0;
    virtual LeaderboardPage Page(Text token, Text board, PageOptions options) = 0;
    virtual LeaderboardPage Around(Text token, Text board, RangeOptions options) = 0;
    virtual LeaderboardEntriesOfPlayers EntriesOf(Text token, Text board, const std::vector<std::string>& playerIds,
                                                  EntryOptions options) = 0;

    // Gives the function's result as a JSON text. A function outside any module has an empty module name.
    virtual std::string Call(Text token, Text module, Text function, const Engine::JsonValue& arguments) = 0;
};

} // namespace Qorv
