#pragma once
// The entries of one version of one board. Everything here runs inside the caller's transaction.
//
// A rank is counted along the index, which is some fifteen times quicker than numbering the rows.

#include "framework/online/backend/BackendRecords.h"
#include "standins/backend/BoardVersion.h"

namespace StandIns {

class Database;

class BoardTable {
public:
    using Text = const std::string&;

    BoardTable(Database& database, const Board& board, BoardVersion version)
        : database_(database), board_(board), version_(version) {}

    bool IsEmpty();
    void EnterRivals(const std::vector<std::string>& names);

    // This version as the current one, and those before it since the board was first used.
    LeaderboardVersions Versions(VersionsOptions options);
    LeaderboardEntry AddScore(Text player, double score, const AddScoreOptions& options);
    LeaderboardEntry Entry(Text player, EntryOptions options);
    LeaderboardPage Page(PageOptions options);
    LeaderboardPage Around(Text player, RangeOptions options);
    LeaderboardEntriesOfPlayers EntriesOf(const std::vector<std::string>& players, EntryOptions options);

private:
    struct Standing {
        LeaderboardEntry entry;
        std::int64_t sequence;
    };

    void KeepIfBest(Text player, double score, Text metadata);
    Standing StandingOf(Text player, EntryOptions options);
    std::optional<Standing> FindStanding(Text player, EntryOptions options);

    Database& database_;
    const Board& board_;
    BoardVersion version_;
};

} // namespace StandIns
