/*
 * Keeps the best score of each player in one version of a board, ordered by falling score and then
 * by rising sequence. Scores from players and invented rivals go through KeepIfBest, which hands
 * out the sequence. Ranks are not stored: FindStanding counts the entries ahead, and pages number
 * their rows from a known first rank. They start at 0. Around combines several queries, so it
 * relies on the caller's transaction to keep them in agreement.
 */
#include "standins/backend/BoardTable.h"

#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "framework/online/backend/BackendExceptions.h"
#include "standins/backend/Database.h"
#include "standins/backend/InventedRivals.h"

#include <algorithm>
#include <cmath>
#include <set>

namespace StandIns {
namespace {

// The columns of the view named_entries.
enum EntryColumn { PlayerColumn, NameColumn, ScoreColumn, SequenceColumn, MetadataColumn, UpdatedColumn };

// The queries select all columns of the view, so EntryColumn must follow the view's order. The
// rank is not among them and is left for the caller to fill in.
LeaderboardEntry ReadEntry(const Rows& row, EntryOptions options) {
    return {.playerId = row.Text(PlayerColumn),
            .playerName = row.Text(NameColumn),
            .score = row.Real(ScoreColumn),
            .updatedTime = row.Time(UpdatedColumn),
            .metadata = options.includeMetadata ? row.Text(MetadataColumn) : ""};
}

// Takes the rows by value, so their statement is reset when the reading is over and can be used
// again.
std::vector<LeaderboardEntry> ReadEntries(Rows rows, EntryOptions options) {
    std::vector<LeaderboardEntry> entries;
    while (rows.Next())
        entries.push_back(ReadEntry(rows, options));
    return entries;
}

// The entries must already be in board order without gaps. From a first rank of 20, they get 20,
// 21, 22 and so on.
LeaderboardPage RankedFrom(int firstRank, std::vector<LeaderboardEntry> entries) {
    for (LeaderboardEntry& entry : entries)
        entry.rank = firstRank++;
    return {std::move(entries)};
}

} // namespace

bool BoardTable::IsEmpty() {
    return !database_.Exists("SELECT 1 FROM entries WHERE board = ? AND version = ?", board_.id, version_.Number());
}

void BoardTable::EnterRivals(const std::vector<std::string>& names) {
    for (const InventedRival& rival : InventRivals(board_, version_, names)) {
        // A rival may be a player already, from an earlier version or another board, and then
        // keeps the row it has.
        database_.Run("INSERT OR IGNORE INTO players(id, name, created) VALUES (?, ?, ?)", rival.id, rival.name,
                      Clock::UtcNow());
        KeepIfBest(rival.id, rival.score, "{}");
    }
}

// If the first used week is 100 and this is 103, three versions are archived, and a limit of 2
// lists 101 and then 102. Weeks without entries count as well. A board that never resets has only
// version 0, which the query leaves out, so it has no archive.
LeaderboardVersions BoardTable::Versions(VersionsOptions options) {
    const auto first = database_.Number("SELECT min(version) FROM entries WHERE board = ? AND version > 0", board_.id);
    const int archived = first > 0 ? std::max(0, version_.Number() - int(first)) : 0;
    LeaderboardVersions versions{board_.id, version_.Id(), version_.End(), {}, archived};
    for (int weeksAgo = std::min(options.limit, archived); weeksAgo > 0; --weeksAgo) {
        const BoardVersion past = version_.Earlier(weeksAgo);
        versions.results.push_back({past.Id(), past.Start(), past.End()});
    }
    return versions;
}

LeaderboardEntry BoardTable::AddScore(Text player, double score, const AddScoreOptions& options) {
    // A NaN is neither above nor below another score, so it could not be given a place.
    if (!std::isfinite(score))
        throw LeaderboardsException(LeaderboardsExceptionReason::InvalidScore, "A score must be a finite number.");
    if (options.versionId && *options.versionId != version_.Id())
        throw LeaderboardsException(
            LeaderboardsExceptionReason::WrongVersion,
            Format("'{0}' is not the current version of the board '{1}'.", *options.versionId, board_.id));
    KeepIfBest(player, score, options.metadata);
    // Gives the entry as it now stands, which need not be the score just sent: after a 50, sending
    // 40 still returns 50.
    return Entry(player, {.includeMetadata = true});
}

// The sequence is one more than the highest among equal scores, or 1 if there are none. So a third
// player to reach 500 gets 3 and stands behind the first two. On a conflict the row changes only
// for a higher score. Repeating one's own best keeps the old place, metadata and time.
void BoardTable::KeepIfBest(Text player, double score, Text metadata) {
    database_.Run(
        "INSERT INTO entries VALUES (?1, ?2, ?3, ?4, "
        "    1 + coalesce((SELECT max(seq) FROM entries WHERE board = ?1 AND version = ?2 AND score = ?4), 0),"
        "    ?5, ?6) "
        "ON CONFLICT DO UPDATE SET score = ?4, seq = excluded.seq, metadata = ?5, updated = ?6 WHERE score < ?4",
        board_.id, version_.Number(), player, score, metadata, Clock::UtcNow());
}

LeaderboardEntry BoardTable::Entry(Text player, EntryOptions options) {
    return StandingOf(player, options).entry;
}

LeaderboardPage BoardTable::Page(PageOptions options) {
    // Negative values become 0 here and for the limit, since SQLite reads a negative LIMIT as no
    // limit at all.
    const int offset = std::max(0, options.offset);
    Rows rows = database_.Query("SELECT * FROM named_entries WHERE board = ? AND version = ? "
                                "ORDER BY score DESC, seq LIMIT ? OFFSET ?",
                                board_.id, version_.Number(), std::max(0, options.limit), offset);
    return RankedFrom(offset, ReadEntries(std::move(rows), {options.includeMetadata}));
}

// Entries ahead are read from the player's place upwards, so that the limit keeps the nearest, and
// are then reversed into board order. At rank 7 with five ahead, the page starts at rank 2. At
// rank 1 there is just one ahead, and it starts at 0.
LeaderboardPage BoardTable::Around(Text player, RangeOptions options) {
    const Standing own = StandingOf(player, {options.includeMetadata});
    const auto neighbours = [&](Sql sql) {
        return ReadEntries(database_.Query(sql, board_.id, version_.Number(), own.entry.score, own.sequence,
                                           std::max(0, options.rangeLimit)),
                           {options.includeMetadata});
    };
    // The bracket alone decides which rows match. The plain bound on the score before it repeats
    // part of that in a form an index search can start from.
    const auto ahead = neighbours("SELECT * FROM named_entries WHERE board = ?1 AND version = ?2 "
                                  "AND score >= ?3 AND (score > ?3 OR seq < ?4) ORDER BY score, seq DESC LIMIT ?5");
    const auto behind = neighbours("SELECT * FROM named_entries WHERE board = ?1 AND version = ?2 "
                                   "AND score <= ?3 AND (score < ?3 OR seq > ?4) ORDER BY score DESC, seq LIMIT ?5");
    std::vector<LeaderboardEntry> entries(ahead.rbegin(), ahead.rend());
    entries.push_back(own.entry);
    entries.insert(entries.end(), behind.begin(), behind.end());
    return RankedFrom(own.entry.rank - int(ahead.size()), std::move(entries));
}

LeaderboardEntriesOfPlayers BoardTable::EntriesOf(const std::vector<std::string>& players, EntryOptions options) {
    LeaderboardEntriesOfPlayers found;
    // The set drops repeated IDs, so a player asked for twice is reported once.
    for (Text player : std::set(players.begin(), players.end())) {
        if (const std::optional<Standing> standing = FindStanding(player, options))
            found.results.push_back(standing->entry);
        else
            found.missingPlayerIds.push_back(player);
    }
    std::ranges::sort(found.results, {}, &LeaderboardEntry::rank);
    return found;
}

BoardTable::Standing BoardTable::StandingOf(Text player, EntryOptions options) {
    if (const std::optional<Standing> standing = FindStanding(player, options)) return *standing;
    throw LeaderboardsException(LeaderboardsExceptionReason::NoEntry,
                                Format("The player has no entry on the board '{0}'.", board_.id));
}

// The rank is the number of higher scores plus the equal ones with a lower sequence. With three
// higher and one equal but earlier, it is 4. None means that the player has no entry in this
// version, which EntriesOf reports and StandingOf turns into an exception.
std::optional<BoardTable::Standing> BoardTable::FindStanding(Text player, EntryOptions options) {
    Rows row = database_.Query("SELECT * FROM named_entries WHERE player = ? AND board = ? AND version = ?", player,
                               board_.id, version_.Number());
    if (!row.Next()) return std::nullopt;
    Standing standing{ReadEntry(row, options), row.Integer(SequenceColumn)};
    standing.entry.rank = int(database_.Number(
        "SELECT (SELECT count(*) FROM entries WHERE board = ?1 AND version = ?2 AND score > ?3)"
        "     + (SELECT count(*) FROM entries WHERE board = ?1 AND version = ?2 AND score = ?3 AND seq < ?4)",
        board_.id, version_.Number(), standing.entry.score, standing.sequence));
    return standing;
}

} // namespace StandIns
