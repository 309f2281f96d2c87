/*
 * Runs a SqliteBackend against a real file and checks its answers, its failure codes and what the
 * file holds afterwards. Before each test the fixture stops the clock on a Monday, opens the
 * backend and makes one account, whose token the tests then pass as the caller. Tests of what must
 * outlast a run reopen the backend on the same file. Others open that file a second time, spoil
 * it, remove it or share it between threads, so the order of closing, changing and reopening
 * matters in them.
 */
#include "standins/backend/SqliteBackend.h"

#include "engine/base/Clock.h"
#include "engine/base/Finally.h"
#include "engine/device/Files.h"
#include "standins/backend/BackendStandIn.h"
#include "standins/backend/Schema.h"
#include "testing/TestBackend.h"

#include <csignal>
#include <gmock/gmock.h>
#include <sys/resource.h>
#include <thread>

namespace StandIns {
namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::MatchesRegex;
using Reason = LeaderboardsExceptionReason;

// The call is wrapped in a lambda so that its exception becomes a number, which lets codes of
// different enums share one macro. An expected 0 stands for a call that goes through. As it
// expands to EXPECT_EQ, a message can be streamed after it.
#define EXPECT_FAILURE(call, code) EXPECT_EQ(FailureCodeOf([&] { call; }), int(code))

// The first instant of a week in UTC, so that a single tick less already belongs to the week
// before.
const DateTime Monday(2026, 3, 2, 0, 0, 0, DateTimeKind::Utc);

// Names are cut to three characters because a full name ends in a suffix that differs from run to
// run: rank 0, "Cyd#1234" and 9 give "0 Cyd 9". An empty name leaves two spaces in a row.
std::vector<std::string> Ranking(const std::vector<LeaderboardEntry>& entries) {
    std::vector<std::string> lines;
    for (const LeaderboardEntry& entry : entries)
        lines.push_back(Format("{0} {1} {2}", entry.rank, entry.playerName.substr(0, 3), entry.score));
    return lines;
}

class SqliteBackendTest : public testing::Test {
protected:
    // The clock must stand before the first call, or the times that later tests compare for
    // equality would vary.
    void SetUp() override {
        Clock::StopAt(Monday);
        Reopen();
        ann = NewPlayer("Ann");
    }

    // The old backend is destroyed first, as make_unique alone would build the new one while the
    // old still had the file open. Changes that a test made to the setup take effect here.
    void Reopen() {
        backend.reset();
        backend = std::make_unique<SqliteBackend>(setup);
    }

    // Returns the token, which stands for the caller. Where a call wants a player's id, it comes
    // from Record(token).id.
    std::string NewPlayer(const std::string& name) {
        const std::string token = backend->CreateAccount().token;
        backend->Rename(token, name);
        return token;
    }

    // The answer is JSON text that holds a string, and on success that string is itself a JSON
    // object, hence the two parses. A success gives the object's "code", such as OPEN, and a
    // refusal gives its number as text, such as -2.
    std::string Promo(const std::string& token, const std::string& function, const std::string& code) {
        const JsonValue arguments = JsonValue::Object({{"promoCode", code}});
        const std::string answer = JsonValue::Parse(backend->Call(token, "PromoCodes", function, arguments)).AsString();
        return answer.starts_with('{') ? JsonValue::Parse(answer)["code"].AsString() : answer;
    }

    // SOON starts a day after the stopped clock and PAST expires at that very instant, so it also
    // checks that a code is no longer valid at its expiration date. The busy timeout is short
    // because one test waits it out on a locked file.
    SqliteBackend::Setup setup{
        .file = BackendStandIn::File(),
        .boards = {{"ages"}, {"coins", BoardPeriod::Weekly}, {"rivals", BoardPeriod::Weekly, {{1, 1000}, {6, 10}}}},
        .rivals = {"One", "Two", "Three", "Four", "Five"},
        .codes = {{.code = "OPEN"},
                  {.code = "ONCE", .claimLimit = 1},
                  {.code = "SOON", .startDate = Monday.AddDays(1)},
                  {.code = "PAST", .expirationDate = Monday}},
        .busyTimeout = std::chrono::milliseconds(20)};
    std::unique_ptr<SqliteBackend> backend;
    std::string ann;
};

TEST_F(SqliteBackendTest, AnIdentityBelongsToOnePlayerAndAPlayerHasOneOfEachProvider) {
    EXPECT_FAILURE(backend->SignIn("platform", "a", {}), AuthenticationException::AccountNotFound);
    // A blank identity is refused even with the option that lets a sign-in make an account.
    EXPECT_FAILURE(backend->SignIn("platform", " ", {true}), AuthenticationException::InvalidParameters);
    const std::string player = backend->Link(ann, "platform", "a", {}).id;
    // Linking the same identity to its owner again changes nothing and is no failure, while a
    // second identity of the same provider is one.
    EXPECT_FAILURE(backend->Link(ann, "platform", "a", {}), 0);
    EXPECT_FAILURE(backend->Link(ann, "platform", "b", {}), AuthenticationException::AccountLinkLimitExceeded);
    EXPECT_EQ(backend->SignIn("platform", "a", {true}).record.id, player);

    const std::string bob = NewPlayer("Bob");
    EXPECT_FAILURE(backend->Link(bob, "platform", "a", {}), AuthenticationException::AccountAlreadyLinked);
    // A forced link moves the identity instead of sharing it, so Ann's record must end up without
    // any.
    EXPECT_EQ(backend->Link(bob, "platform", "a", {.forceLink = true}).UserIdAt("platform"), "a");
    EXPECT_TRUE(backend->Record(ann).identities.empty());
}

TEST_F(SqliteBackendTest, NamesAreCheckedAndToldApartByASuffix) {
    // The refused names are too short, hold spaces, a reserved or a control character or invalid
    // UTF-8, or are 31 characters long. The longest one accepted below has 30.
    for (const std::string name :
         {"Al", "A B C", "Ann#1", "<b>Ann", "Ann\n", "Ann\u00a0", "Ann\xff", "1234567890123456789012345678901"})
        EXPECT_FAILURE(backend->Rename(ann, name), AuthenticationException::InvalidParameters) << name;
    for (const std::string name : {"Player_0a1b2c", "Jörg", "');DROP--", "123456789012345678901234567890"})
        EXPECT_TRUE(backend->Rename(ann, name).starts_with(name + "#")) << name;

    const std::string fullName = backend->Rename(ann, "Knight");
    EXPECT_THAT(fullName, MatchesRegex("Knight#[0-9]{4}"));
    // Taking the same name again must keep the suffix, while another player with that name must
    // get a different one.
    EXPECT_EQ(backend->Rename(ann, "Knight"), fullName);
    EXPECT_NE(backend->Resume(NewPlayer("Knight")).fullName, fullName);
}

TEST_F(SqliteBackendTest, DeletingAnAccountLeavesNothingOfIt) {
    backend->Link(ann, "platform", "a", {});
    // A second token for the same account shows that deleting through one token also ends the
    // other.
    const std::string secondToken = backend->SignIn("platform", "a", {}).token;
    backend->Save(ann, {{"key", 1}});
    backend->AddScore(ann, "ages", 5, {});
    Promo(ann, "ClaimPromoCode", "OPEN");
    backend->DeleteAccount(ann);

    EXPECT_FAILURE(backend->Resume(secondToken), RequestFailedException::InvalidToken);
    // Reads the tables through a connection of its own. Ann was the file's one account, so a
    // single row left in any of the six tables makes the union non-empty and fails the test.
    Database file(setup.file, BackendSchema, setup.busyTimeout);
    EXPECT_FALSE(file.Read([&] {
        return file.Exists("SELECT id FROM players UNION SELECT player FROM tokens UNION SELECT player FROM identities "
                           "UNION SELECT player FROM saves UNION SELECT player FROM entries "
                           "UNION SELECT player FROM claims");
    }));
}

TEST_F(SqliteBackendTest, ASaveIsExactlyTimedAndThePlayersOwn) {
    // Compared as text after reopening, so the number and the non-ASCII letter must come back as
    // they went in.
    const JsonValue wallet = JsonValue::Parse(R"({"coins":1.0,"name":"Jörg"})");
    backend->Save(ann, {{"wallet", 0}, {"date", "2026-03-02"}, {"old", true}});
    // A single tick is enough to tell the first save from the second: "wallet" keeps its created
    // time and only its modified time moves. Times stored more coarsely would fail here.
    Clock::Advance(TimeSpan(1));
    backend->Save(ann, {{"wallet", wallet}});
    backend->Delete(ann, "old");
    // One invalid key refuses the whole call, so "date" must still hold its old text below.
    EXPECT_FAILURE(backend->Save(ann, {{"date", 1}, {"", 2}}), CloudSaveException::InvalidKey);

    Reopen();
    const CloudItems items = backend->Load(ann, std::nullopt);
    ASSERT_EQ(items.size(), 2u);
    EXPECT_EQ(items.at("wallet").value.ToString(), wallet.ToString());
    EXPECT_EQ(items.at("wallet").created, Monday);
    EXPECT_EQ(items.at("wallet").modified, Monday.AddTicks(1));
    EXPECT_EQ(items.at("date").value, "2026-03-02");
    EXPECT_EQ(backend->Load(ann, std::set<std::string>{"date", "none"}).size(), 1u);
    EXPECT_TRUE(backend->Keys(NewPlayer("Bob")).empty());
}

TEST_F(SqliteBackendTest, ABoardKeepsTheBestScoreAndTheEarlierOfEqualOnesLeads) {
    const std::string bob = NewPlayer("Bob"), cyd = NewPlayer("Cyd"), dan = NewPlayer("Dan"), eve = NewPlayer("Eve");
    // The clock stands still, so equal scores can't be ordered by time. Bob reaches 7 first, Ann
    // replaces her 3 with 7 after him and Dan follows. Bob's second 7 is no improvement and must
    // not cost him his place.
    for (const auto& [player, score] : {std::pair{ann, 3}, {bob, 7}, {cyd, 9}, {ann, 7}, {dan, 7}, {bob, 7}, {eve, 1}})
        backend->AddScore(player, "ages", score, {.metadata = "{}"});
    // A lower score is no failure: the answer carries the kept best.
    EXPECT_EQ(backend->AddScore(cyd, "ages", 2, {}).score, 9);

    EXPECT_THAT(Ranking(backend->Page(ann, "ages", {}).results),
                ElementsAre("0 Cyd 9", "1 Bob 7", "2 Ann 7", "3 Dan 7", "4 Eve 1"));
    // Ranks count from 0 over the whole board, not from the start of the page.
    EXPECT_THAT(Ranking(backend->Page(ann, "ages", {.offset = 3, .limit = 1}).results), ElementsAre("3 Dan 7"));
    EXPECT_THAT(Ranking(backend->Around(ann, "ages", {1}).results), ElementsAre("1 Bob 7", "2 Ann 7", "3 Dan 7"));
    // At the end of the board the range isn't filled up from the other side: Eve gets two entries
    // above her and none below.
    EXPECT_THAT(Ranking(backend->Around(eve, "ages", {2}).results), ElementsAre("2 Ann 7", "3 Dan 7", "4 Eve 1"));
    EXPECT_EQ(backend->Entry(ann, "ages", {}, {.includeMetadata = true}).metadata, "{}");

    // The answer is ordered by rank, not by the order of the ids asked for, and unknown ids are
    // listed apart.
    const auto some = backend->EntriesOf(ann, "ages", {backend->Record(eve).id, "nobody", backend->Record(bob).id}, {});
    EXPECT_THAT(Ranking(some.results), ElementsAre("1 Bob 7", "4 Eve 1"));
    EXPECT_THAT(some.missingPlayerIds, ElementsAre("nobody"));
}

TEST_F(SqliteBackendTest, ABoardSaysWhyItRefuses) {
    EXPECT_FAILURE(backend->Entry(ann, "ages", {}, {}), Reason::NoEntry);
    EXPECT_FAILURE(backend->Around(ann, "ages", {}), Reason::NoEntry);
    EXPECT_FAILURE(backend->Page(ann, "none", {}), Reason::NoBoard);
    // A weekly version is named by its Monday, so a Tuesday's date names none.
    EXPECT_FAILURE(backend->Entry(ann, "coins", "2026-03-03", {}), Reason::WrongVersion);
    EXPECT_FAILURE(backend->AddScore(ann, "ages", NAN, {}), Reason::InvalidScore);
    EXPECT_FAILURE(backend->AddScore(ann, "ages", INFINITY, {}), Reason::InvalidScore);
    EXPECT_FAILURE(backend->Page("forged", "ages", {}), RequestFailedException::InvalidToken);
}

TEST_F(SqliteBackendTest, AWeekTurnsOnMondayAndItsPlacesStay) {
    Clock::StopAt(Monday.AddTicks(-1));
    const LeaderboardVersions before = backend->Versions(ann, "coins", {});
    EXPECT_EQ(before.nextReset, Monday);
    EXPECT_TRUE(before.results.empty());
    backend->AddScore(ann, "coins", 50, {before.versionId});
    backend->AddScore(ann, "ages", 4, {"all-time"});

    Clock::StopAt(Monday);
    // A score sent for the week that has just ended is refused, so it can't slip into the new one.
    EXPECT_FAILURE(backend->AddScore(ann, "coins", 60, {before.versionId}), Reason::WrongVersion);
    EXPECT_FAILURE(backend->Entry(ann, "coins", {}, {}), Reason::NoEntry);
    EXPECT_EQ(backend->Entry(ann, "coins", backend->Versions(ann, "coins", {2}).results.back().id, {}).score, 50);

    // The clock now stands at 16 March, so the weeks of 23 February, 2 March and 9 March are
    // archived, the last two although nobody scored in them. The limit of 2 keeps the latest two,
    // older first.
    Clock::Advance(TimeSpan::FromDays(14));
    const LeaderboardVersions later = backend->Versions(ann, "coins", {2});
    EXPECT_EQ(later.totalArchivedVersions, 3);
    EXPECT_THAT(later.results, ElementsAre(testing::Field(&LeaderboardVersion::id, "2026-03-02"),
                                           testing::Field(&LeaderboardVersion::id, "2026-03-09")));
    // A board without a period never resets, which MinValue expresses.
    EXPECT_EQ(backend->Versions(ann, "ages", {}).nextReset, DateTime::MinValue);
    EXPECT_EQ(backend->Entry(ann, "ages", {}, {}).score, 4);
}

TEST_F(SqliteBackendTest, RivalsEnterEachWeekOnceAndAnew) {
    // A 9 lies below all five rivals and so has rank 5, counted from 0, while 1001 lies above them
    // all. With Ann on top, a page from offset 1 holds just the rivals.
    EXPECT_EQ(backend->AddScore(ann, "rivals", 9, {}).rank, 5);
    EXPECT_EQ(backend->AddScore(ann, "rivals", 1001, {}).rank, 0);
    const auto thisWeek = Ranking(backend->Page(ann, "rivals", {.offset = 1}).results);
    Reopen();
    // Within a week the rivals must stay as they were, also for a backend that has just been
    // opened.
    EXPECT_EQ(Ranking(backend->Page(ann, "rivals", {.offset = 1}).results), thisWeek);

    Clock::Advance(TimeSpan::FromDays(7));
    backend->AddScore(ann, "rivals", 1001, {});
    const auto nextWeek = Ranking(backend->Page(ann, "rivals", {.offset = 1}).results);
    EXPECT_EQ(nextWeek.size(), 5u);
    EXPECT_NE(nextWeek, thisWeek);
}

TEST_F(SqliteBackendTest, PromotionCodesAreCheckedAndClaimedOnce) {
    const std::string bob = NewPlayer("Bob");
    // "0" answers a blank code and "-1" one that is unknown or hasn't started. Case and white
    // space don't count, even inside a code: " op en\n" is OPEN.
    const std::pair<std::string, std::string> answers[] = {{"", "0"},       {" \t", "0"},   {"WHAT", "-1"},
                                                           {"SOON", "-1"},  {"PAST", "-3"}, {" op en\n", "OPEN"},
                                                           {"once", "ONCE"}};
    for (const auto& [code, answer] : answers) {
        // Validating comes before claiming, so it would show if validating used a code up.
        EXPECT_EQ(Promo(ann, "ValidatePromoCode", code), answer) << code;
        EXPECT_EQ(Promo(ann, "ClaimPromoCode", code), answer) << code;
    }
    // A player's own earlier claim counts before the limit: Ann gets -2 for ONCE, but Bob gets -3,
    // as its one claim is gone.
    EXPECT_EQ(Promo(ann, "ValidatePromoCode", "ONCE"), "-2");
    EXPECT_EQ(Promo(ann, "ClaimPromoCode", "OPEN"), "-2");
    EXPECT_EQ(Promo(bob, "ClaimPromoCode", "ONCE"), "-3");
    EXPECT_EQ(Promo(bob, "ClaimPromoCode", "OPEN"), "OPEN");
    EXPECT_FAILURE(Promo(ann, "Other", "OPEN"), RequestFailedException::NotFound);
}

TEST_F(SqliteBackendTest, ALockedFileOrAFullDiskFailsTheCallAndNothingElse) {
    backend->Save(ann, {{"a", 1}});
    Database other(setup.file, BackendSchema, setup.busyTimeout);
    // The save runs while the other connection holds its write transaction, so it waits for the
    // busy timeout and then fails.
    other.Write([&] { EXPECT_FAILURE(backend->Save(ann, {{"a", 2}}), RequestFailedException::Unreachable); });
    {
        rlimit usual{};
        getrlimit(RLIMIT_FSIZE, &usual);
        // By default this signal ends the process when a file outgrows the limit. Ignored, it lets
        // the write fail with an error instead, so this has to come before the limit is set.
        const auto usualHandler = std::signal(SIGXFSZ, SIG_IGN);
        const Finally restore([&] { setrlimit(RLIMIT_FSIZE, &usual), std::signal(SIGXFSZ, usualHandler); });
        // The limit is 512 KiB and the value below 1 MiB, so the save can't fit. Only the soft
        // limit drops, since a lowered hard limit couldn't be raised again without privileges.
        const rlimit full{1 << 19, usual.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
        EXPECT_FAILURE(backend->Save(ann, {{"a", 3}, {"b", std::string(1 << 20, 'x')}}),
                       RequestFailedException::Unreachable);
    }
    backend->Save(ann, {{"c", 4}});
    // Neither the 2 nor the 3 may have been kept, although "a" itself would have fitted.
    EXPECT_EQ(backend->Load(ann, std::nullopt).at("a").value, 1);
}

TEST_F(SqliteBackendTest, ADamagedFileIsSetAsideAndBegunAnew) {
    constexpr std::size_t PageSize = 4096;
    backend.reset();
    const std::string whole = Files::ReadBytes(setup.file);
    // The damages are a file without a header, one cut in half, and one whose first page is intact
    // while the rest is garbage, which the header alone doesn't reveal.
    const std::string damages[] = {"This is no database at all.", whole.substr(0, whole.size() / 2),
                                   whole.substr(0, PageSize) + std::string(whole.size() - PageSize, 'x')};
    for (const std::string& damaged : damages) {
        // The backend must let go of the file before its bytes are replaced.
        backend.reset();
        Files::Write(setup.file, damaged);
        Reopen();
        backend->Open({});
        EXPECT_FAILURE(backend->Resume(ann), RequestFailedException::InvalidToken);
        EXPECT_FAILURE(NewPlayer("Bob"), 0);
        // Compared inside EXPECT_TRUE so that a failure doesn't print whole files. Each round
        // expects its own damage here, so a newer backup replaces an older one.
        EXPECT_TRUE(Files::ReadBytes(setup.file.string() + ".bkp") == damaged);
        EXPECT_EQ(fs::status(setup.file).permissions(), fs::perms::owner_read | fs::perms::owner_write);
    }
}

TEST_F(SqliteBackendTest, NothingIsSavedIntoAFileThatIsGone) {
    // The backend still has the file open, and on POSIX systems writes to a removed file succeed
    // and are then lost. The save must therefore fail, while a new account can begin a new file.
    fs::remove(setup.file);
    EXPECT_FAILURE(backend->Save(ann, {{"a", 1}}), RequestFailedException::InvalidToken);
    EXPECT_FAILURE(NewPlayer("Bob"), 0);

    // A path that leads through a plain file can't be created.
    setup.file /= "below-a-file";
    Reopen();
    EXPECT_FAILURE(backend->Open({}), RequestFailedException::Unreachable);
}

TEST_F(SqliteBackendTest, GamesThatBeginOneFileAtOnceShareOneAccountAndLoseNothing) {
    constexpr int Games = 8;
    setup.file.replace_filename("new.sqlite");
    // Eight writers queue for one file, so the short timeout of the other tests could fail some of
    // them.
    setup.busyTimeout = std::chrono::seconds(30);
    {
        std::vector<std::jthread> games;
        for (int index = 0; index < Games; ++index) {
            // Each thread owns its backend. The threads are joined where the vector's block ends,
            // so everything is written before the file is reopened.
            games.emplace_back([index, game = std::make_unique<SqliteBackend>(setup)] {
                const std::string token = game->SignIn("platform", "a", {true}).token;
                game->Save(token, {{std::to_string(index), index}});
                game->AddScore(token, "rivals", index, {});
            });
        }
    }
    Reopen();
    const std::string token = backend->SignIn("platform", "a", {}).token;
    EXPECT_EQ(backend->Keys(token).size(), std::size_t(Games));
    // The best of the scores 0 to 7 is kept and lies below the five rivals. The account was never
    // named, hence the two spaces.
    EXPECT_EQ(Ranking(backend->Page(token, "rivals", {}).results).back(), "5  7");
}

} // namespace
} // namespace StandIns
