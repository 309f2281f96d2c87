/*
 * Times the back-end on large boards, under several writing processes, as seen by the main thread,
 * and on a later start. Each bench makes a save folder before it touches the file. FillBoard
 * writes its rows with plain SQL through a connection of its own, which is closed before a backend
 * opens the same file. The medians rest on a fixed number of samples, and the writers' bench also
 * fails if a save is missing.
 */
#include "bench/Bench.h"
#include "bench/SaveFolder.h"
#include "engine/base/Logger.h"
#include "framework/online/backend/BackendClient.h"
#include "standins/backend/BackendStandIn.h"
#include "standins/backend/Schema.h"
#include "standins/backend/SqliteBackend.h"
#include "testing/TestGame.h"

#include <algorithm>
#include <sys/wait.h>
#include <thread>

using namespace StandIns;

namespace {

constexpr const char* BenchBoard = "total-power";
// Being odd, this gives the median one middle sample, at index 20 with 20 on either side. The
// score's step divides by one less, 40.
constexpr int Samples = 41;

SqliteBackend::Setup BenchSetup() {
    return {.file = BackendStandIn::File(), .boards = {{BenchBoard}}};
}

// Sorts a copy, so the caller's samples stay in the order they were taken. There must be at least
// one.
double MedianOf(std::vector<double> seconds) {
    std::ranges::sort(seconds);
    return seconds[seconds.size() / 2];
}

// The scores are the numbers from 1 to the count.
void FillBoard(int entries) {
    Database file(BackendStandIn::File(), BackendSchema, std::chrono::seconds(5));
    file.Write([&] {
        // The padded numbers have 20 digits, as long as the IDs that CreatePlayer makes.
        file.Run("WITH RECURSIVE numbers(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM numbers WHERE n < ?) "
                 "INSERT INTO players(id, name, created) SELECT printf('%020d', n), 'Player' || n, 0 FROM numbers",
                 entries);
        // 7919 is prime and divides neither board size, so the remainders are all different and
        // each score is given once, in scattered order. With 100,000 entries, row 1 gets 7920 and
        // row 13 gets 1 + 102947 % 100000 = 2948. Version 0 is the number of a board that never
        // resets, and as no scores are equal, each sequence can be 1.
        file.Run("INSERT INTO entries SELECT ?, 0, id, 1 + rowid * 7919 % ?, 1, '{}', 0 FROM players", BenchBoard,
                 entries);
    });
}

// A rank costs more the lower it is, so the player climbs from the last place to the first.
void MeasureBoard(int entries) {
    const Bench::SaveFolder folder;
    FillBoard(entries);
    SqliteBackend backend(BenchSetup());
    const std::string token = backend.CreateAccount().token;

    std::vector<double> updates, ranks, pages, tops;
    for (int sample = 0; sample < Samples; ++sample) {
        // With 100,000 entries the score rises by 2500 a sample. The first is 0, below the lowest
        // score on the board.
        const double score = double(entries) * sample / (Samples - 1);
        // This has to come first in each round, as the player has no entry to look up before it.
        updates.push_back(Bench::SecondsOf([&] { backend.AddScore(token, BenchBoard, score, {}); }));
        ranks.push_back(Bench::SecondsOf([&] { backend.Entry(token, BenchBoard, {}, {}); }));
        pages.push_back(Bench::SecondsOf([&] { backend.Around(token, BenchBoard, {}); }));
        tops.push_back(Bench::SecondsOf([&] { backend.Page(token, BenchBoard, {.limit = 100}); }));
    }
    Bench::ReportSeconds(Format("{0} entries: rank, median", entries), MedianOf(ranks));
    // The first sample was taken in the last place, so this needs the ranks in their original
    // order.
    Bench::ReportSeconds(Format("{0} entries: rank of the last", entries), ranks.front());
    Bench::ReportSeconds(Format("{0} entries: ten around the player, median", entries), MedianOf(pages));
    Bench::ReportSeconds(Format("{0} entries: update with its rank, median", entries), MedianOf(updates));
    Bench::ReportSeconds(Format("{0} entries: top 100, median", entries), MedianOf(tops));
}

[[noreturn]] void WriteAsOwnProcess(int process, int writes) {
    Logger::Guard([&] {
        SqliteBackend backend(BenchSetup());
        // All processes sign in as the same user, so they write into one player's save. The keys,
        // such as "3/17", differ by process and write, so none replaces another and they can be
        // counted afterwards.
        const std::string token = backend.SignIn("platform", "player", {.createAccount = true}).token;
        for (int write = 0; write < writes; ++write)
            backend.Save(token, {{Format("{0}/{1}", process, write), write}});
    });
    // Ends the child without running the destructors it inherited, among them that of the parent's
    // save folder. The status is success in any case, so a failed write shows only in the count of
    // keys.
    _exit(EXIT_SUCCESS);
}

// What the call and the frames up to its answer cost the main thread, without the pauses between them.
template <class Call> double MainThreadSeconds(TestGame& game, Call call) {
    std::optional<decltype(call())> answer;
    double seconds = Bench::SecondsOf([&] { answer = call(); });
    while (!answer->IsDone()) {
        // This pause is outside the timed calls.
        std::this_thread::sleep_for(std::chrono::milliseconds(16));
        seconds += Bench::SecondsOf([&] { game.RunFrames(); });
    }
    answer->Result();
    return seconds;
}

} // namespace

BENCH(BackendBoards) {
    MeasureBoard(100'000);
    MeasureBoard(1'000'000);
}

BENCH(BackendWriters) {
    constexpr int Processes = 8;
    constexpr int Writes = 200;
    const Bench::SaveFolder folder;
    // The parent opens its own backend only after the children have ended, because an SQLite
    // connection must not be carried across a fork.
    const double seconds = Bench::SecondsOf([] {
        for (int process = 0; process < Processes; ++process)
            if (fork() == 0) WriteAsOwnProcess(process, Writes);
        // Once no child is left, wait gives -1 and the loop ends.
        while (wait(nullptr) > 0) {
        }
    });
    SqliteBackend backend(BenchSetup());
    const int lost = Processes * Writes - int(backend.Keys(backend.SignIn("platform", "player", {}).token).size());
    // The elapsed time is shared out over 1600 saves, so it includes starting the processes and
    // opening the file.
    Bench::ReportSeconds("eight processes at once: a save", seconds / (Processes * Writes));
    Bench::Report("eight processes at once: lost", lost, "saves");
    if (lost != 0) throw std::logic_error("Saves were lost.");
}

BENCH(BackendMainThread) {
    const Bench::SaveFolder folder;
    FillBoard(100'000);
    TestGame game;
    game.Build(R"({"components": [
        {"$type": "BackendStandIn", "Boards": "stand-ins/backend/boards", "Codes": "stand-ins/backend/codes"}]})");
    const auto client = game.Add<BackendClient>();
    client->NeverWaitForWorker();
    // The times of these two calls are dropped, so the cost of starting and signing in stays out
    // of the median.
    MainThreadSeconds(game, [&] { return client->Initialize({}); });
    MainThreadSeconds(game, [&] { return client->SignInAnonymously({.createAccount = true}); });

    std::vector<double> seconds;
    // The scores rise, because a board leaves its entry alone when a score is no better than the
    // last.
    for (int score = 0; score < Samples; ++score)
        seconds.push_back(MainThreadSeconds(game, [&] { return client->AddPlayerScore(BenchBoard, score); }));
    Bench::ReportSeconds("main thread's share of an update, with its frames, median", MedianOf(seconds));
}

// The back-end's share of a later start, with a cloud save of 30 keys of 2 kB.
BENCH(BackendLaterStart) {
    const Bench::SaveFolder folder;
    std::string token;
    {
        SqliteBackend backend(BenchSetup());
        token = backend.CreateAccount().token;
        // Each value is 400 times "1234" with a separator, about 2000 bytes.
        for (int key = 0; key < 30; ++key)
            backend.Save(token, {{std::to_string(key), JsonValue::Array(std::vector<JsonValue>(400, 1234))}});
    }
    Bench::ReportTime("open, resume, load all and close", [&] {
        // The backend is destroyed inside the timed call, so closing counts too.
        SqliteBackend backend(BenchSetup());
        backend.Open({});
        backend.Resume(token);
        Bench::Keep(backend.Load(token, std::nullopt));
    });
}
