/*
 * Keeps players and what belongs to them as rows behind one borrowed Database, and holds no other
 * state. A sign-in first turns a token or an outside identity into a player ID, and the other
 * public calls work from that ID. PlayerWithIdentity and Link share one owner lookup, so both
 * refuse a blank provider or user. Refusals are thrown as exceptions, and the caller's transaction
 * is what undoes the steps taken before them.
 */
#include "standins/backend/AccountTables.h"

#include "engine/base/Clock.h"
#include "engine/base/Strings.h"
#include "engine/base/Unicode.h"
#include "engine/device/Crypto.h"
#include "engine/device/Encoding.h"
#include "framework/online/backend/BackendExceptions.h"
#include "framework/utils/time/DateTimeHelper.h"
#include "standins/backend/Database.h"

#include <algorithm>
#include <random>

namespace StandIns {

using namespace Engine;
using namespace Qorv;

namespace {

constexpr int ShortestName = 3;
constexpr int LongestName = 30;
// With the count below, suffixes run from 1000 to 9999, so they have four digits.
constexpr int FirstSuffix = 1000;
constexpr int SuffixCount = 9000;
constexpr std::size_t PlayerIdBytes = 10;
constexpr std::size_t TokenBytes = 32;
constexpr std::size_t CaseIdBytes = 4;

// Never from the game's random source, whose seed decides a run.
std::string RandomHex(std::size_t bytes) {
    return Encoding::ToHex(Crypto::RandomBytes(bytes));
}

// Only this is stored, so that the file gives nobody a way in.
std::string DigestOf(const std::string& token) {
    return Encoding::ToHex(Crypto::Sha256(token));
}

// The second control range takes in DEL and the C1 controls. The replacement character is refused
// too, since it commonly stands for bytes that could not be decoded.
bool MayStandInAName(char32_t character) {
    const bool isControl = character < 0x20 || (character >= 0x7F && character <= 0x9F);
    const bool isMarkup = character == '#' || character == '<' || character == '>';
    return !isControl && !isMarkup && !Unicode::IsWhiteSpace(character) && character != Unicode::Replacement;
}

// The length is in UTF-16 units, but the characters are checked as whole code points. So two emoji
// outside the basic plane count as 4 and are long enough.
void CheckName(const std::string& name) {
    const int length = Unicode::Utf16Length(name);
    if (length >= ShortestName && length <= LongestName && std::ranges::all_of(Unicode::Decode(name), MayStandInAName))
        return;
    throw AuthenticationException(
        AuthenticationException::InvalidParameters,
        Format("A name has {0} to {1} characters, and no spaces, #, < or >.", ShortestName, LongestName));
}

} // namespace

// Ten random bytes give an ID of 20 hex digits. The player has no name until Rename sets one.
std::string AccountTables::CreatePlayer() {
    std::string player = RandomHex(PlayerIdBytes);
    database_.Run("INSERT INTO players(id, created) VALUES (?, ?)", player, Clock::UtcNow());
    return player;
}

// An empty token goes through the same lookup as others and only changes the message of the
// failure.
std::string AccountTables::PlayerWithToken(Text token) {
    if (const auto player = database_.Text("SELECT player FROM tokens WHERE sha256 = ?", DigestOf(token)))
        return *player;
    throw RequestFailedException(RequestFailedException::InvalidToken,
                                 token.empty() ? "Nobody is signed in." : "The session has expired.");
}

// An existing owner is returned whatever the request says about creating accounts. The new
// player's row and its link belong together: if Link throws, the caller's rollback must take the
// player away again.
std::string AccountTables::PlayerWithIdentity(Text provider, Text user, SignInRequest request) {
    if (const auto owner = OwnerOf(provider, user)) return *owner;
    if (!request.createAccount)
        throw AuthenticationException(AuthenticationException::AccountNotFound, "This user has no account.");
    std::string player = CreatePlayer();
    Link(player, provider, user, {});
    return player;
}

std::optional<std::string> AccountTables::OwnerOf(Text provider, Text user) {
    if (Strings::IsBlank(provider) || Strings::IsBlank(user))
        throw AuthenticationException(AuthenticationException::InvalidParameters, "The sign-in code is not valid.");
    return database_.Text("SELECT player FROM identities WHERE provider = ? AND user = ?", provider, user);
}

// The caller gets the only plain copy, 64 hex digits long, and it can't be read back from the
// table. Nothing is deleted here, so issuing a token does not itself end earlier ones.
std::string AccountTables::IssueToken(Text player) {
    std::string token = RandomHex(TokenBytes);
    database_.Run("INSERT INTO tokens VALUES (?, ?)", DigestOf(token), player);
    return token;
}

// The date stays unset for a player without notices. Otherwise it is the newest notice's
// milliseconds written as decimal text, the form in which Notices gives its dates too.
BackendSession AccountTables::Session(Text player, Text token) {
    BackendSession session{token, Record(player), FullName(player)};
    if (const auto date = NewestNoticeDate(player)) session.lastNotificationDate = std::to_string(*date);
    return session;
}

// An unknown player is no error: the record then holds just the ID that was passed in.
PlayerAccountInfo AccountTables::Record(Text player) {
    PlayerAccountInfo record{player};
    if (Rows row = database_.Query("SELECT created, name FROM players WHERE id = ?", player); row.Next()) {
        record.createdAt = row.Time(0);
        record.username = row.Text(1);
    }
    Rows identities = database_.Query("SELECT provider, user FROM identities WHERE player = ? ORDER BY 1", player);
    while (identities.Next())
        record.identities.push_back({identities.Text(0), identities.Text(1)});
    return record;
}

// The order of the checks matters. Linking what is already the player's own ends first and changes
// nothing. Then forceLink decides whether an identity may be taken from another player. It has no
// say in the last check, so a player who already has a user at this provider must unlink that one
// first.
void AccountTables::Link(Text player, Text provider, Text user, LinkRequest request) {
    const std::optional<std::string> owner = OwnerOf(provider, user);
    if (owner == player) return;
    if (owner && !request.forceLink)
        throw AuthenticationException(AuthenticationException::AccountAlreadyLinked,
                                      "This user is linked to another account.");
    if (Record(player).UserIdAt(provider))
        throw AuthenticationException(AuthenticationException::AccountLinkLimitExceeded,
                                      "This account is linked to another user.");
    // On a forced link the row of the former owner may still be there, which a plain INSERT would
    // not replace.
    database_.Run("REPLACE INTO identities VALUES (?, ?, ?)", provider, user, player);
}

void AccountTables::Unlink(Text player, Text provider) {
    database_.Run("DELETE FROM identities WHERE player = ? AND provider = ?", player, provider);
}

std::string AccountTables::Rename(Text player, Text name) {
    CheckName(name);
    // Setting the present name again keeps the suffix. The comparison is exact, so a change of
    // case alone draws a new one.
    if (name != Record(player).username)
        database_.Run("UPDATE players SET name = ?, suffix = ? WHERE id = ?", name, FreeSuffix(name), player);
    return FullName(player);
}

// Walks through all suffixes once from a random start, wrapping at the end. With start 8999, step
// 0 tries 9999 and step 1 tries 1000 + 9000 % 9000 = 1000. It throws only when all 9000 are taken
// for this name.
int AccountTables::FreeSuffix(Text name) {
    const int start = int(std::random_device()() % SuffixCount);
    for (int step = 0; step < SuffixCount; ++step) {
        const int suffix = FirstSuffix + (start + step) % SuffixCount;
        if (!database_.Exists("SELECT 1 FROM players WHERE name = ? AND suffix = ?", name, suffix)) return suffix;
    }
    throw AuthenticationException(AuthenticationException::InvalidParameters, "Too many players have this name.");
}

std::string AccountTables::FullName(Text player) {
    return database_.Text("SELECT full_name FROM players WHERE id = ?", player).value_or("");
}

// Only the player's row is named here. Rows elsewhere are left to the schema's rules, and Database
// turns foreign keys on for each connection.
void AccountTables::Delete(Text player) {
    database_.Run("DELETE FROM players WHERE id = ?", player);
}

// The game remembers what it has read by the date, so each notice is later than the one before.
void AccountTables::AddNotice(Text player, Text message) {
    // If the newest notice has 7000 and the clock says 5000 or 7000, the new one gets 7001. At
    // 9000 the clock's own time is used.
    const std::int64_t now = DateTimeHelper::ToEpochTimeMilliseconds(Clock::UtcNow());
    database_.Run("INSERT INTO notices(player, case_id, type, message, created) VALUES (?, ?, 'notice', ?, ?)", player,
                  RandomHex(CaseIdBytes), message, std::max(now, NewestNoticeDate(player).value_or(0) + 1));
}

// max() gives one row even when there are no notices, and its value is then NULL. So having a row
// is not enough, and the column is checked as well.
std::optional<std::int64_t> AccountTables::NewestNoticeDate(Text player) {
    Rows newest = database_.Query("SELECT max(created) FROM notices WHERE player = ?", player);
    return newest.Next() && !newest.IsNull(0) ? std::optional(newest.Integer(0)) : std::nullopt;
}

// The oldest notice comes first, so the last one has the date that Session reports.
std::vector<PlayerNotification> AccountTables::Notices(Text player) {
    std::vector<PlayerNotification> notices;
    Rows rows = database_.Query(
        "SELECT id, case_id, message, type, created FROM notices WHERE player = ? ORDER BY created", player);
    while (rows.Next())
        notices.push_back({rows.Text(0), rows.Text(1), rows.Text(2), player, "two-gates", rows.Text(3), rows.Text(4)});
    return notices;
}

} // namespace StandIns
