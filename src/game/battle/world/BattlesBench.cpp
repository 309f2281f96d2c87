#include "bench/Bench.h"
#include "bench/Processes.h"
#include "testing/TestBattle.h"

namespace Entities {
namespace {

// Skills keep the rest of their healing period from one battle to the next. So each process always plays the same
// battles, or the fingerprint would differ from run to run.
constexpr int BattleCount = 1000, ProcessCount = 8;

struct Tally {
    int sound = 0, won = 0;
    std::int64_t frames = 0;
    std::size_t fingerprint = 0;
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
    Tally all;
    const double seconds = Bench::SecondsOf([&] {
        for (const Tally& tally : Bench::InProcesses<Tally>(ProcessCount, &PlayBattles)) {
            all.sound += tally.sound;
            all.won += tally.won;
            all.frames += tally.frames;
            all.fingerprint += tally.fingerprint;
        }
    });
    Bench::Report("whole battles under random input, without a fault", all.sound, "of 1000");
    Bench::Report("won by the player", all.won, "battles");
    Bench::Report("frames", double(all.frames), "in all");
    Bench::Report("fingerprint", double(all.fingerprint % 1'000'000), "in every run");
    Bench::Report("in 8 processes", seconds, "s");
    if (all.sound != BattleCount) throw InvalidOperationException("Not all battles were sound.");
}

} // namespace Entities
