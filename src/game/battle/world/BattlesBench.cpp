#include "bench/Bench.h"
#include "bench/Processes.h"
#include "testing/TestBattle.h"

#include <atomic>

namespace Entities {
namespace {

// Skills keep the rest of their healing period from one battle to the next. So each process always plays the same
// battles, or the fingerprint would differ from run to run.
constexpr int BattleCount = 1000, ProcessCount = 8;

// All processes count in shared memory.
struct Tally {
    std::atomic<int> sound, won;
    std::atomic<std::int64_t> frames;
    std::atomic<std::size_t> fingerprint;
};

void PlayBattles(int process, Tally& tally) {
    TestBattle game;
    for (int seed = process + 1; seed <= BattleCount; seed += ProcessCount) {
        TestBattle::Outcome outcome = game.PlayAtRandom(seed);
        for (const std::string& error : game.TakeErrors())
            outcome.fault += error;
        if (!outcome.fault.empty()) std::fprintf(stderr, "Seed %d: %s\n", seed, outcome.fault.c_str());
        tally.sound += outcome.fault.empty();
        tally.won += outcome.winner == Teams::Player;
        tally.frames += outcome.frames;
        tally.fingerprint += outcome.fingerprint;
    }
}

} // namespace

BENCH(Battles) {
    void* shared = mmap(nullptr, sizeof(Tally), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (shared == MAP_FAILED) throw InvalidOperationException("There is no shared memory.");
    const Finally unmap([&] { munmap(shared, sizeof(Tally)); });
    Tally& tally = *new (shared) Tally;

    const double seconds =
        Bench::SecondsOf([&] { Bench::RunProcesses(ProcessCount, [&](int process) { PlayBattles(process, tally); }); });
    Bench::Report("whole battles under random input, without a fault", tally.sound, "of 1000");
    Bench::Report("won by the player", tally.won, "battles");
    Bench::Report("frames", double(tally.frames), "in all");
    Bench::Report("fingerprint", double(tally.fingerprint % 1'000'000), "in every run");
    Bench::Report("in 8 processes", seconds, "s");
    if (tally.sound != BattleCount) throw InvalidOperationException("Not all battles were sound.");
}

} // namespace Entities
