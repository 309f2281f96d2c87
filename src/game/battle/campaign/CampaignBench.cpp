#include "bench/Bench.h"
#include "engine/device/Folders.h"
#include "testing/ScriptedPlayer.h"

#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <array>

namespace Entities {
namespace {

constexpr int SeedCount = 6;
constexpr int AgesInATimeline = 6;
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
    int fewest = std::numeric_limits<int>::max();
    int most = 0;

    void Add(const AgeSum& age) {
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
using Campaigns = std::array<Campaign, SeedCount>;

void PlayFromANewSave(const ScriptedPlayer::Habits& habits, int ageCount, Campaign& campaign) {
    ScriptedPlayer player(habits);
    for (int age = 0; age < ageCount; ++age) {
        const AgeLog log = player.PlayAge();
        campaign[std::size_t(age)] = {log.Count(), log.Lost(), log.Minutes(), log.Coins()};
    }
    if (const auto errors = player.TakeErrors(); !errors.empty()) throw InvalidOperationException(errors.front());
}

// The engine has one world to a process, so each player gets a process, and they all write into shared memory.
void PlayAllSeeds(ScriptedPlayer::Habits habits, int ageCount, Campaigns& campaigns) {
    habits.frameSeconds = FrameSeconds;
    for (habits.seed = 1; habits.seed <= SeedCount; ++habits.seed) {
        if (fork() != 0) continue;
        Folders::Data(Folders::Data() / std::to_string(habits.seed));
        std::filesystem::remove_all(Folders::Data());
        Logger::Guard([&] { PlayFromANewSave(habits, ageCount, campaigns[std::size_t(habits.seed - 1)]); });
        _exit(0);
    }
    while (wait(nullptr) > 0) {
    }
}

std::vector<Tally> PlayAndReport(const char* who, const ScriptedPlayer::Habits& habits,
                                 int ageCount = AgesInATimeline) {
    void* shared = mmap(nullptr, sizeof(Campaigns), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (shared == MAP_FAILED) throw InvalidOperationException("There is no shared memory.");
    const Finally unmap([&] { munmap(shared, sizeof(Campaigns)); });
    Campaigns& campaigns = *new (shared) Campaigns;
    PlayAllSeeds(habits, ageCount, campaigns);

    std::vector<Tally> ages(AgeCount);
    std::printf("%s\n  timeline  age  players  battles  lost  minutes    coins\n", who);
    for (int index = 0; index < ageCount; ++index) {
        for (const Campaign& campaign : campaigns)
            ages[index].Add(campaign[std::size_t(index)]);
        const auto& [all, players, fewest, most] = ages[index];
        if (players == 0) break;
        std::printf("%10d %4d %8d %5d-%-2d %4d%% %8.1f %8.0f\n", index / AgesInATimeline + 1,
                    index % AgesInATimeline + 1, players, fewest, most, 100 * all.lost / all.battles,
                    all.minutes / players, all.coins / players);
    }
    std::fflush(stdout);
    return ages;
}

} // namespace

// ./bench campaign runs all three.
BENCH(CampaignPace) {
    const std::vector<Tally> ages = PlayAndReport("a player who retreats after a defeat", {}, AgeCount);
    const Tally &first = ages[0], &second = ages[1];
    if (first.fewest < 4 || first.most > 8 || second.fewest < 8 || second.most > 15)
        throw InvalidOperationException("The evolutions should come after 4 to 8 battles, and then after 8 to 15.");
    PlayAndReport("one who never does", {.retreats = false}, AgeCount);
}

BENCH(CampaignWithVideos) {
    const std::vector<Tally> ages = PlayAndReport("one who watches the videos", {.watchesVideos = true});
    if (std::ranges::min(ages, {}, &Tally::fewest).fewest < 4)
        throw InvalidOperationException("An age should take 4 battles, whatever the videos pay.");
}

BENCH(CampaignOfOneKind) {
    PlayAndReport("one who sends only fighters", {.onlySends = UnitType::Unit1});
    PlayAndReport("one who sends only shooters", {.onlySends = UnitType::Unit2});
    PlayAndReport("one who sends only heavies", {.onlySends = UnitType::Unit3});
}

} // namespace Entities
