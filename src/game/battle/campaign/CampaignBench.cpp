/*
 * Plays the campaign with a scripted player from a new save, once for each seed, and prints how
 * long every reached age took. Each bench picks habits and passes them to PlayAndReport, which
 * collects one Campaign of per-age sums from each run and folds them into one Tally per age. Two
 * of the benches then check the tallies and throw when the pace leaves its bounds, while the
 * others only print.
 */
#include "bench/Bench.h"
#include "bench/Processes.h"
#include "testing/ScriptedPlayer.h"

#include <array>
#include <ranges>

namespace Entities {
namespace {

constexpr int SeedCount = 6;
constexpr int AgeCount = 2 * AgesInATimeline;
constexpr double FrameSeconds = 1.0 / 30;

// What one player made of an age. There are no battles in one that they never left.
struct AgeSum {
    int battles = 0, lost = 0;
    double minutes = 0, coins = 0;
};

// One age, as all the seeds played it.
struct Tally {
    AgeSum all;
    int players = 0;
    // Starts at the largest int so that the first player's count replaces it. An age that nobody
    // finished keeps this value.
    int fewest = std::numeric_limits<int>::max();
    int most = 0;

    void Add(const AgeSum& age) {
        // An age without battles was never left, so it must not count as a player or pull the
        // fewest down to 0. This also means that a tally with players has battles to divide by.
        if (age.battles == 0) return;
        ++players;
        all.battles += age.battles;
        all.lost += age.lost;
        all.minutes += age.minutes;
        all.coins += age.coins;
        fewest = std::min(fewest, age.battles);
        most = std::max(most, age.battles);
    }
};

using Campaign = std::array<AgeSum, AgeCount>;

void PlayFromANewSave(const ScriptedPlayer::Habits& habits, int ageCount, Campaign& campaign) {
    ScriptedPlayer player(habits);
    for (int age = 0; age < ageCount; ++age) {
        const AgeLog log = player.PlayAge();
        campaign[std::size_t(age)] = {log.Count(), log.Lost(), log.Minutes(), log.Coins()};
    }
    // Errors are looked at once, after the last age, and only the first is thrown.
    if (const auto errors = player.TakeErrors(); !errors.empty()) throw InvalidOperationException(errors.front());
}

std::vector<Tally> PlayAndReport(const char* who, ScriptedPlayer::Habits habits, int ageCount = AgesInATimeline) {
    habits.frameSeconds = FrameSeconds;
    const auto campaigns = Bench::InProcesses<Campaign>(SeedCount, [&](int index, Campaign& campaign) {
        // Index 0 plays with seed 1. This writes to the captured habits, so two calls must not
        // share that object at the same time.
        habits.seed = index + 1;
        PlayFromANewSave(habits, ageCount, campaign);
    });

    // Sized for both timelines even when fewer ages are played; the remaining tallies stay empty.
    std::vector<Tally> ages(AgeCount);
    std::printf("%s\n  timeline  age  players  battles  lost  minutes    coins\n", who);
    for (int index = 0; index < ageCount; ++index) {
        for (const Campaign& campaign : campaigns)
            ages[index].Add(campaign[std::size_t(index)]);
        const auto& [all, players, fewest, most] = ages[index];
        if (players == 0) break;
        // The loss is a whole percentage cut downwards, so 1 of 3 gives 33%. Minutes and coins are
        // averages per player.
        std::printf("%10d %4d %8d %5d-%-2d %4d%% %8.1f %8.0f\n", index / AgesInATimeline + 1,
                    index % AgesInATimeline + 1, players, fewest, most, 100 * all.lost / all.battles,
                    all.minutes / players, all.coins / players);
    }
    std::fflush(stdout);
    return ages;
}

} // namespace

// ./bench campaign runs all of them.
BENCH(CampaignPace) {
    const std::vector<Tally> ages = PlayAndReport("a player who retreats after a defeat", {}, AgeCount);
    const Tally &first = ages[0], &second = ages[1];
    // The bounds are inclusive and hold for the extremes, not the average: one player with 3
    // battles in the first age is enough to throw.
    if (first.fewest < 4 || first.most > 8 || second.fewest < 6 || second.most > 12)
        throw InvalidOperationException("The evolutions should come after 4 to 8 battles, and then after 6 to 12.");
    PlayAndReport("one who never does", {.retreats = false}, AgeCount);
}

BENCH(CampaignWithVideos) {
    // Only the first timeline is played here. The tallies of the second keep the largest int as
    // their fewest and so can't win the minimum below.
    const std::vector<Tally> ages = PlayAndReport("one who watches the videos", {.watchesVideos = true});
    // One early victory over the next age may pay for the first evolution.
    if (std::ranges::min(ages | std::views::drop(1), {}, &Tally::fewest).fewest < 4)
        throw InvalidOperationException("A later age should take 4 battles, whatever the videos pay.");
}

BENCH(CampaignOfAnswers) {
    PlayAndReport("one who answers each wave", {.answersWaves = true});
}

BENCH(CampaignOfOneKind) {
    PlayAndReport("one who sends only fighters", {.onlySends = UnitType::Unit1});
    PlayAndReport("one who sends only shooters", {.onlySends = UnitType::Unit2});
    PlayAndReport("one who sends only heavies", {.onlySends = UnitType::Unit3});
}

} // namespace Entities
