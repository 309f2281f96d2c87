/*
 * Serves calls for accounts, saves, boards and promo codes from one database. Calls that carry a
 * token hand a lambda to ReadAs or WriteAs, which turn the token into a player ID and run the
 * lambda in the same transaction. Board calls first get their table from CurrentTable or
 * TableOfVersion, and CurrentTable runs transactions of its own. SQLite can't begin a transaction
 * inside another, so CurrentTable must be called before ReadAs or WriteAs, not within their work.
 */
#include "standins/backend/SqliteBackend.h"

#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "framework/online/backend/BackendExceptions.h"
#include "standins/backend/Schema.h"

#include <algorithm>

namespace StandIns {

// Members are built in the order of their declaration, so setup_ must stay first: the others read
// from it, as the parameter has been moved from by then. In the same way database_ must come
// before the two that receive it.
SqliteBackend::SqliteBackend(Setup setup)
    : setup_(std::move(setup)), database_(setup_.file, BackendSchema, setup_.busyTimeout), accounts_(database_),
      promoCodes_(database_, setup_.codes) {}

// One file serves every environment, and there is no telemetry to switch off.
void SqliteBackend::Open(const BackendOptions& options) {
    // The empty transaction opens or creates the file, so that a file out of reach shows up here
    // and not at the first real call.
    database_.Read([] {});
}

BackendSession SqliteBackend::CreateAccount() {
    // The player and the token are written in one transaction, so a failure leaves neither without
    // the other.
    return database_.Write([&] {
        const std::string player = accounts_.CreatePlayer();
        return BeginSession(player, accounts_.IssueToken(player));
    });
}

BackendSession SqliteBackend::Resume(Text token) {
    // This needs a write transaction although the token stays the same, because BeginSession may
    // add notices.
    return WriteAs(token, [&](Text player) { return BeginSession(player, token); });
}

// The platform's stand-in gives the user's name as its code.
BackendSession SqliteBackend::SignIn(Text provider, Text code, SignInRequest request) {
    return database_.Write([&] {
        const std::string player = accounts_.PlayerWithIdentity(provider, code, request);
        return BeginSession(player, accounts_.IssueToken(player));
    });
}

// Must run inside a write transaction. New notices are stored before the session is read. Without
// a callback the step is skipped, as calling an empty std::function throws.
BackendSession SqliteBackend::BeginSession(Text player, Text token) {
    if (setup_.takeNotices) {
        for (Text message : setup_.takeNotices())
            accounts_.AddNotice(player, message);
    }
    return accounts_.Session(player, token);
}

PlayerAccountInfo SqliteBackend::Link(Text token, Text provider, Text code, LinkRequest request) {
    return WriteAs(token, [&](Text player) {
        accounts_.Link(player, provider, code, request);
        // Read in the same transaction, so the record shows the new link and no other process can
        // change it in between.
        return accounts_.Record(player);
    });
}

PlayerAccountInfo SqliteBackend::Unlink(Text token, Text provider) {
    return WriteAs(token, [&](Text player) {
        accounts_.Unlink(player, provider);
        return accounts_.Record(player);
    });
}

PlayerAccountInfo SqliteBackend::Record(Text token) {
    return ReadAs(token, [&](Text player) { return accounts_.Record(player); });
}

std::string SqliteBackend::Rename(Text token, Text name) {
    return WriteAs(token, [&](Text player) { return accounts_.Rename(player, name); });
}

std::vector<PlayerNotification> SqliteBackend::Notices(Text token) {
    return ReadAs(token, [&](Text player) { return accounts_.Notices(player); });
}

void SqliteBackend::DeleteAccount(Text token) {
    WriteAs(token, [&](Text player) { accounts_.Delete(player); });
}

void SqliteBackend::Save(Text token, const CloudValues& values) {
    // A SaveTable is made for each call, as it is bound to the player that the token has just
    // given. An exception from a bad key undoes the keys already written, since they share the
    // transaction.
    WriteAs(token, [&](Text player) { SaveTable(database_, player).Save(values); });
}

CloudItems SqliteBackend::Load(Text token, const std::optional<std::set<std::string>>& keys) {
    return ReadAs(token, [&](Text player) { return SaveTable(database_, player).Load(keys); });
}

std::vector<CloudItemKey> SqliteBackend::Keys(Text token) {
    return ReadAs(token, [&](Text player) { return SaveTable(database_, player).Keys(); });
}

void SqliteBackend::Delete(Text token, Text key) {
    WriteAs(token, [&](Text player) { SaveTable(database_, player).Delete(key); });
}

LeaderboardVersions SqliteBackend::Versions(Text token, Text board, VersionsOptions options) {
    BoardTable table = CurrentTable(token, board);
    // The token must be valid, but the player's ID isn't needed, as versions are the same for
    // everybody.
    return ReadAs(token, [&](Text) { return table.Versions(options); });
}

LeaderboardEntry SqliteBackend::AddScore(Text token, Text board, double score, const AddScoreOptions& options) {
    BoardTable table = CurrentTable(token, board);
    return WriteAs(token, [&](Text player) { return table.AddScore(player, score, options); });
}

LeaderboardEntry SqliteBackend::Entry(Text token, Text board, const std::optional<std::string>& version,
                                      EntryOptions options) {
    // A version asked for by its ID is taken as it is: unlike the current one, it gets no rivals
    // if it is empty.
    BoardTable table = version ? TableOfVersion(board, *version) : CurrentTable(token, board);
    return ReadAs(token, [&](Text player) { return table.Entry(player, options); });
}

LeaderboardPage SqliteBackend::Page(Text token, Text board, PageOptions options) {
    BoardTable table = CurrentTable(token, board);
    return ReadAs(token, [&](Text) { return table.Page(options); });
}

LeaderboardPage SqliteBackend::Around(Text token, Text board, RangeOptions options) {
    BoardTable table = CurrentTable(token, board);
    return ReadAs(token, [&](Text player) { return table.Around(player, options); });
}

LeaderboardEntriesOfPlayers SqliteBackend::EntriesOf(Text token, Text board, const std::vector<std::string>& playerIds,
                                                     EntryOptions options) {
    BoardTable table = CurrentTable(token, board);
    return ReadAs(token, [&](Text) { return table.EntriesOf(playerIds, options); });
}

// The rivals enter a version when it is first touched. If two processes do that at once, the second changes nothing.
BoardTable SqliteBackend::CurrentTable(Text token, Text board) {
    const Board& known = BoardWithId(board);
    // The version is fixed here, so the whole call stays with it even if the period ends before
    // the next transaction.
    BoardTable table(database_, known, BoardVersion::At(known.period, Clock::UtcNow()));
    // Looking first in a read transaction means that the write lock is asked for only while the
    // version is empty.
    if (ReadAs(token, [&](Text) { return table.IsEmpty(); }))
        WriteAs(token, [&](Text) { table.EnterRivals(setup_.rivals); });
    return table;
}

BoardTable SqliteBackend::TableOfVersion(Text board, Text version) {
    const Board& known = BoardWithId(board);
    if (const auto found = BoardVersion::WithId(known.period, version)) return {database_, known, *found};
    throw LeaderboardsException(LeaderboardsExceptionReason::WrongVersion,
                                Format("The board '{0}' has no version '{1}'.", board, version));
}

// The reference points into setup_.boards, so that list must not change while a table made from it
// is in use.
const Board& SqliteBackend::BoardWithId(Text id) const {
    const auto found = std::ranges::find(setup_.boards, id, &Board::id);
    if (found != setup_.boards.end()) return *found;
    throw LeaderboardsException(LeaderboardsExceptionReason::NoBoard, Format("There is no board '{0}'.", id));
}

std::string SqliteBackend::Call(Text token, Text module, Text function, const JsonValue& arguments) {
    const JsonValue& argument = arguments["promoCode"];
    // An argument that isn't a string goes on as an empty code, so the module decides on the
    // answer.
    const std::string code = argument.IsString() ? argument.AsString() : "";
    // The module's answer is itself a text, so it is wrapped as a JSON string: a definition
    // arrives as JSON inside a JSON string.
    if (module == "PromoCodes" && function == "ValidatePromoCode")
        return ReadAs(token, [&](Text player) { return JsonValue(promoCodes_.Validate(player, code)); }).ToString();
    // A claim takes the write lock before it counts earlier claims, so two processes can't both
    // get the last one.
    if (module == "PromoCodes" && function == "ClaimPromoCode")
        return WriteAs(token, [&](Text player) { return JsonValue(promoCodes_.Claim(player, code)); }).ToString();
    throw RequestFailedException(RequestFailedException::NotFound, Format("There is no function '{0}'.", function));
}

} // namespace StandIns
