/*
 * Measures how far three kinds of scripted player get in fourteen days with a session of half an
 * hour each day. The benchmark hands out nine runs, three seeds for each kind; PlayTwoWeeks()
 * takes a run through its days, and PlayDay() plays battles and fills in that day's record. The
 * log of the current age is carried from day to day, so counts within an age go on overnight.
 * Report() then prints the mean of the three seeds, day by day.
 */
#include "bench/Bench.h"
#include "bench/Processes.h"
#include "engine/base/Clock.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/battle/world/ABaseGameMode.h"
#include "game/battle/world/LevelWorld.h"
#include "testing/GameState.h"
#include "testing/ScriptedPlayer.h"

#include <array>
#include <ranges>
#include <span>

namespace Entities {
namespace {

constexpr int DayCount = 14, SeedCount = 3;
constexpr double SessionSeconds = 30 * 60;
constexpr double FrameSeconds = 0.1;

struct Day {
    int agesCompleted = 0;
    int won = 0, lost = 0;
    int gemsEarned = 0, gemsSpent = 0;
    // Whatever was claimed, opened, bought or improved, and the runs in dungeons.
    int thingsDone = 0;
    // Up to this day, in the age that took the most.
    int mostBattlesInAnAge = 0;
    // Belongs to this day alone, unlike the count above, though a row that began the day before in
    // the same age counts in full.
    int mostLostInARow = 0;
    // How many times as strong as one without equipment and bonuses.
    double heroStrength = 1;
};

using Weeks = std::array<Day, DayCount>;

// Counts back from the newest battle to the last win: won, lost, lost gives 2, and a win at the
// end gives 0.
int LostInARow(const AgeLog& age) {
    const auto isLost = [](const BattleLog& battle) { return !battle.won; };
    return int(std::ranges::distance(age.battles | std::views::reverse | std::views::take_while(isLost)));
}

double HeroStrength(ScriptedPlayer& player) {
    const auto hero = player.ComponentOf<LevelWorld>("MainScreen")->GameMode()->PlayerUnits().HeroPreset;
    if (!hero) return 1;
    const GameplayPreset& campaign = CurrentCampaign();
    const UnitStats bare = campaign.Definition()->UnitStatsForTimelines().GetStatsForUnit(
        campaign.CurrentTimelineIndex(), campaign.CurrentPlayerAgeIndex(), UnitType::Hero,
        hero->GetUnitDefinition()->IsRanged(), /*isPlayer=*/true);
    // The geometric mean of the two ratios, against bare stats of the same timeline, age and kind
    // of attack. Twice the damage and eight times the hit points give the root of 16, so 4.
    return std::sqrt(hero->AttackDamage() / bare.Damage() * float(hero->MaxHitPoints()) / float(bare.Hitpoints()));
}

// The calendar goes on with the battles, so that timers run as in a real session.
void PlayDay(const ScriptedPlayer::Habits& habits, AgeLog& age, Day& day) {
    ScriptedPlayer player(habits);
    const auto speedup = AGame::Service<SpeedupManager>();
    speedup->CurrentSpeedupType(speedup->MaxAvailableSpeedupType());
    GemPocket().SignalOnCurrencyChange().AddListener([&](ACurrencyPocket<int>&, const CurrencyChange<int>& change) {
        (change.ChangeDelta > 0 ? day.gemsEarned : day.gemsSpent) += std::abs(change.ChangeDelta);
    });

    const double start = Time::UnscaledNow();
    // The time is compared only between battles, so one that starts just before the half hour is
    // played to its end and counts in full. The last line of the loop moves both the calendar and
    // "now" by what the round took.
    for (double now = start; now < start + SessionSeconds;) {
        if (habits.playsMetaGame) day.thingsDone += player.TendMetaGame();
        const bool isAgeOver = player.PlayBattle(age);
        ++(age.battles.back().won ? day.won : day.lost);
        day.mostBattlesInAnAge = std::max(day.mostBattlesInAnAge, age.Count());
        day.mostLostInARow = std::max(day.mostLostInARow, LostInARow(age));
        // Emptied only after the counts above, because the battle that ends an age still belongs
        // to it.
        if (isAgeOver) age = {};
        Clock::Advance(TimeSpan::FromSeconds(Time::UnscaledNow() - std::exchange(now, Time::UnscaledNow())));
    }
    day.agesCompleted = CurrentCampaign().AgesCompleted();
    day.heroStrength = HeroStrength(player);
    if (const auto errors = player.TakeErrors(); !errors.empty()) throw InvalidOperationException(errors.front());
}

void PlayTwoWeeks(const ScriptedPlayer::Habits& habits, Weeks& days) {
    const DateTime monday = DateTime(2030, 3, 4).AddHours(20);
    AgeLog age;
    for (int index = 0; index < DayCount; ++index) {
        // Sets the clock to 20:00 of the day, however far the session before had moved it.
        Clock::StopAt(monday.AddDays(index));
        if (index > 0) days[index].mostBattlesInAnAge = days[index - 1].mostBattlesInAnAge;
        PlayDay(habits, age, days[index]);
    }
}

void Report(const char* who, std::span<const Weeks> players) {
    std::printf("%s\n  day  timeline  age  won  lost  gems earned  spent  done  hero  most battles  in a row\n", who);
    for (int index = 0; index < DayCount; ++index) {
        const auto meanOf = [&](auto Day::*field) {
            double sum = 0;
            for (const Weeks& days : players)
                sum += days[index].*field;
            return sum / double(players.size());
        };
        // The mean is rounded down before it is split: 8, 9 and 9 completed ages count as 8. Both
        // columns start at 1, so no completed age prints as timeline 1, age 1.
        const int ages = int(meanOf(&Day::agesCompleted));
        std::printf("%5d %9d %4d %4.0f %5.0f %12.0f %6.0f %5.0f %5.1f %13.0f %9.1f\n", index + 1,
                    ages / AgesInATimeline + 1, ages % AgesInATimeline + 1, meanOf(&Day::won), meanOf(&Day::lost),
                    meanOf(&Day::gemsEarned), meanOf(&Day::gemsSpent), meanOf(&Day::thingsDone),
                    meanOf(&Day::heroStrength), meanOf(&Day::mostBattlesInAnAge), meanOf(&Day::mostLostInARow));
    }
}

} // namespace

BENCH(Weeks) {
    const std::pair<const char*, ScriptedPlayer::Habits> players[] = {
        {"a player who takes what is free", {.retreats = false, .playsMetaGame = true}},
        {"one who also watches videos", {.retreats = false, .watchesVideos = true, .playsMetaGame = true}},
        {"one who ignores the meta-game", {}}};
    // Run 4 is the second player (4 / 3 = 1) with seed 2 (4 % 3 + 1). The runs of a player thus
    // lie side by side, which the subspans below rely on.
    const auto weeks = Bench::InProcesses<Weeks>(int(std::size(players)) * SeedCount, [&](int index, Weeks& days) {
        ScriptedPlayer::Habits habits = players[index / SeedCount].second;
        habits.seed = index % SeedCount + 1;
        habits.frameSeconds = FrameSeconds;
        PlayTwoWeeks(habits, days);
    });
    // The field is written at the end of a session, so 0 on the last day means that the day wasn't
    // finished or that no age was completed. Neither may enter the means.
    if (std::ranges::any_of(weeks, [](const Weeks& days) { return days.back().agesCompleted == 0; }))
        throw InvalidOperationException("A player hasn't got through the two weeks.");
    for (std::size_t player = 0; player < std::size(players); ++player)
        Report(players[player].first, std::span(weeks).subspan(player * SeedCount, SeedCount));
}

} // namespace Entities
