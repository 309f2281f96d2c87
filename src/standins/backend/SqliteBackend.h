#pragma once
// The back-end as one SQLite file. Each call checks its token in the same transaction in which it does its work, and
// leaves that work to the class of its tables. One thread at a time may use it.

#include "framework/online/backend/IBackend.h"
#include "standins/backend/AccountTables.h"
#include "standins/backend/BoardTable.h"
#include "standins/backend/Database.h"
#include "standins/backend/PromoCodeModule.h"
#include "standins/backend/SaveTable.h"

#include <functional>

namespace StandIns {

class SqliteBackend : public IBackend {
public:
    struct Setup {
        std::filesystem::path file;
        std::vector<Board> boards;
        std::vector<std::string> rivals;
        std::vector<PromoCode> codes;
        // Asked at each sign-in for new messages to that player, on the thread of the call.
        std::function<std::vector<std::string>()> takeNotices;
        std::chrono::milliseconds busyTimeout{5000};
    };

    explicit SqliteBackend(Setup setup);

    void Open(const BackendOptions& options) override;

    BackendSession CreateAccount() override;
    BackendSession Resume(Text token) override;
    BackendSession SignIn(Text provider, Text code, SignInRequest request) override;
    PlayerAccountInfo Link(Text token, Text provider, Text code, LinkRequest request) override;
    PlayerAccountInfo Unlink(Text token, Text provider) override;
    PlayerAccountInfo Record(Text token) override;
    std::string Rename(Text token, Text name) override;
    std::vector<PlayerNotification> Notices(Text token) override;
    void DeleteAccount(Text token) override;

    void Save(Text token, const CloudValues& values) override;
    CloudItems Load(Text token, const std::optional<std::set<std::string>>& keys) override;
    std::vector<CloudItemKey> Keys(Text token) override;
    void Delete(Text token, Text key) override;

    LeaderboardVersions Versions(Text token, Text board, VersionsOptions options) override;
    LeaderboardEntry AddScore(Text token, Text board, double score, const AddScoreOptions& options) override;
    LeaderboardEntry Entry(Text token, Text board, const std::optional<std::string>& version,
                           EntryOptions options) override;
    LeaderboardPage Page(Text token, Text board, PageOptions options) override;
    LeaderboardPage Around(Text token, Text board, RangeOptions options) override;
    LeaderboardEntriesOfPlayers EntriesOf(Text token, Text board, const std::vector<std::string>& playerIds,
                                          EntryOptions options) override;

    std::string Call(Text token, Text module, Text function, const JsonValue& arguments) override;

private:
    // The work gets the ID of the token's player.
    template <class Work> auto ReadAs(Text token, Work work) {
        return database_.Read([&] { return work(accounts_.PlayerWithToken(token)); });
    }
    template <class Work> auto WriteAs(Text token, Work work) {
        return database_.Write([&] { return work(accounts_.PlayerWithToken(token)); });
    }
    BackendSession BeginSession(Text player, Text token);
    BoardTable CurrentTable(Text token, Text board);
    BoardTable TableOfVersion(Text board, Text version);
    const Board& BoardWithId(Text id) const;

    Setup setup_;
    Database database_;
    AccountTables accounts_;
    PromoCodeModule promoCodes_;
};

} // namespace StandIns
