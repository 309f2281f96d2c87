#include "bench/Bench.h"
#include "engine/device/Folders.h"
#include "engine/device/Preferences.h"
#include "testing/ScriptedPlayer.h"

namespace Entities {
namespace {

constexpr int SeedCount = 6;
constexpr int AgesInATimeline = 6;
constexpr int AgeCount = 2 * AgesInATimeline;
constexpr double FrameSeconds = 1.0 / 30;

// One age, as all the seeds played it.
struct Tally {
    AgeLog all;
    int fewest = std::numeric_limits<int>::max();
    int most = 0;

    void Add(const AgeLog& log) {
        all.battles.insert(all.battles.end(), log.battles.begin(), log.battles.end());
        fewest = std::min(fewest, log.Count());
        most = std::max(most, log.Count());
    }
};

void PlayFromANewSave(const ScriptedPlayer::Habits& habits, std::vector<Tally>& ages) {
    std::filesystem::remove_all(Folders::Data());
    Preferences::Unload();
    ScriptedPlayer player(habits);
    for (Tally& age : ages)
        age.Add(player.PlayAge());
    if (const auto errors = player.TakeErrors(); !errors.empty()) throw InvalidOperationException(errors.front());
}

std::vector<Tally> PlayAndReport(const char* who, ScriptedPlayer::Habits habits) {
    std::vector<Tally> ages(AgeCount);
    habits.frameSeconds = FrameSeconds;
    for (habits.seed = 1; habits.seed <= SeedCount; ++habits.seed)
        PlayFromANewSave(habits, ages);

    std::printf("%s\n  timeline  age  battles  lost  minutes    coins\n", who);
    for (int index = 0; index < AgeCount; ++index) {
        const auto& [all, fewest, most] = ages[index];
        std::printf("%10d %4d %5d-%-2d %4d%% %8.1f %8.0f\n", index / AgesInATimeline + 1, index % AgesInATimeline + 1,
                    fewest, most, 100 * all.Lost() / all.Count(), all.Minutes() / SeedCount, all.Coins() / SeedCount);
    }
    return ages;
}

} // namespace

BENCH(Campaign) {
    const std::vector<Tally> ages = PlayAndReport("a player who retreats after a defeat", {});
    PlayAndReport("one who never does", {.retreats = false});
    PlayAndReport("one who watches the videos", {.watchesVideos = true});

    const Tally &first = ages[0], &second = ages[1];
    if (first.fewest < 4 || first.most > 8 || second.fewest < 8 || second.most > 15)
        throw InvalidOperationException("The evolutions should come after 4 to 8 battles, and then after 8 to 15.");
}

} // namespace Entities
