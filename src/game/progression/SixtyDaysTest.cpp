// Two months of one player. The game is left open over some midnights and closed over others.

#include "engine/base/Clock.h"
#include "framework/liveops/pass/BattlePassSeasonModule.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/progression/daily/ADailyRewardTrack.h"
#include "game/progression/quests/ladders/QuestPointProgressiveQuest.h"
#include "game/shell/upgrades/Purchases.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

AQuestCategoryDefinition& Category(const std::string& name) {
    return *Assets::Load<AQuestCategoryDefinition>("quests/categories/" + name);
}

ADailyRewardTrack& Track(const std::string& name) {
    return *Assets::Load<ADailyRewardTrack>("daily/tracks/" + name);
}

Ref<BattlePassSeasonModule> Pass() {
    Ref<BattlePassSeasonModule> pass;
    AGame::Service<SeasonalityManager>()->TryGetActiveUniqueModule(Assets::Load<SeasonModuleID>("seasons/modules/pass"),
                                                                   pass);
    return pass;
}

std::string SeasonOfPass() {
    return Pass()->ParentSeason()->ID()->ToString();
}

int GemsIn(const Ref<IRewardInstance>& reward) {
    int gems = 0;
    for (const auto& part : CurrencyRewardsExtensionMethods::ExtractSpecificCurrencyRewards(
             reward, {RequireCurrencyManager().HardCurrency()}))
        gems += part.As<CurrencyIntRewardInstance>()->Value();
    return gems;
}

// An open rung has been reached but not claimed. Play() claims no rungs of the ladders, so these
// gems are still owed when a period ends, and Wait() books them as paid by the reset.
int GemsOnOpenRungs(const std::string& category) {
    int gems = 0;
    const auto ladder = Category(category).GetCurrentQuests().at(0).As<QuestPointProgressiveQuestInstance>();
    for (int rung = 0; rung < ladder->RungCount(); ++rung)
        if (ladder->GetClaimState(rung) == ClaimState::Claimable) gems += GemsIn(ladder->GenerateReward(rung));
    return gems;
}

enum class Game { StaysOpen, IsClosed };

// Keeps account of what the player has earned, beside the game.
class SixtyDays : public testing::Test {
protected:
    void SetUp() override { Clock::StopAt(DateTime(2030, 3, 4).AddHours(20)); }

    void Open() {
        // The boot stops before its first scene so that the replaced assets are in place before
        // the game goes on; the definitions must therefore come before Start().
        game = std::make_unique<BootedGame>(BootedGame::Until::BeforeTheBootScene);
        // A chest's contents are left to chance. No offer is to pop up in between.
        for (const std::string chest : {"daily/rewards/iron-chest", "daily/rewards/royal-chest"})
            Assets::Define(chest, R"({"$base": "quests/rewards/gems-100"})");
        Assets::Define("queues/main-menu",
                       R"({"$type": "TaskQueueDefinition", "UniqueID": "main-menu", "Category": "queues/popups"})");
        game->Start();
        game->FinishLoading();
        CurrentCampaign().CurrentPlayerAgeIndex(3);
        CurrentCampaign().GamesPlayedCount(3);
        game->RunSeconds(0.6);
    }

    void Wait(int days, Game state) {
        // The rungs are counted before the clock moves, since a reset renews the ladders. A closed
        // game is destroyed before midnight and booted after it, so it has to catch up at
        // start-up, whereas an open one meets the new day while running.
        const int daily = GemsOnOpenRungs("daily-ladder"), weekly = GemsOnOpenRungs("weekly-ladder");
        if (state == Game::IsClosed) game.reset();
        Clock::Advance(TimeSpan::FromDays(days));
        if (state == Game::IsClosed) Open();
        game->RunSeconds(0.5);

        // Only a day later than the latest one seen counts as a reset, and a jump of 12 days
        // counts as one. After day 16 the clock goes back to 13 and on to 14, which changes
        // nothing; day 17 is the next to count.
        if (Clock::Today() <= latestDay) return;
        const DateTime before = std::exchange(latestDay, Clock::Today());
        ++dailyResets;
        gems += daily;
        if (WeekOf(latestDay) == WeekOf(before)) return;
        ++weeklyResets;
        gems += weekly;
    }
    // 1 January 2024 was a Monday, so the quotient changes as a Monday begins. 4 March 2030 is
    // 2254 days later, which gives 322, as do the six days after it; 11 March gives 323.
    static std::int64_t WeekOf(DateTime day) {
        return (day - DateTime(2024, 1, 1)).Ticks() / TimeSpan::FromDays(7).Ticks();
    }

    // Claims the daily rewards, and the quests that are finished. One more is finished and left for the next visit.
    void Play() {
        for (const std::string name : {"week", "streak"}) {
            ADailyRewardTrack& track = Track(name);
            // The reward is read before the claim, which may move the track on. Of the two presses
            // the second must pay nothing, as the gems are booked once.
            if (track.IsClaimable()) gems += GemsIn(track.GetDailyReward(track.DailyRewardDay()));
            for (int press = 0; press < 2; ++press)
                track.ClaimCurrentDailyReward();
        }
        for (const std::string name : {"daily", "weekly"}) {
            // Runs over a copy, so a claim that changes the list of current quests can't upset the
            // loop.
            for (const QuestRef& quest : QuestList(Category(name).GetCurrentQuests())) {
                if (!quest->IsClaimable()) continue;
                gems += GemsIn(quest->Reward());
                for (int press = 0; press < 2; ++press)
                    quest.As<IBaseQuestInstance>()->ClaimQuestRewards(nullptr);
            }
            const QuestList& quests = Category(name).GetCurrentQuests();
            // Searches the list as it stands after the claims. The gems of the quest finished here
            // are booked when a later visit finds it claimable; Wait() adds nothing for it.
            const auto next = std::ranges::find_if(quests, [](const QuestRef& quest) { return !quest->IsCompleted(); });
            if (next != quests.end()) next->As<IBaseQuestInstance>()->SetQuestComplete();
        }
        AGame::Service<WindowManager>()->CloseAllWindowsImmediately();
        game->RunSeconds(0.3);
        points[SeasonOfPass()] = Pass()->CumulativeProgressPoints();
    }

    void ExpectThatAllAddsUp() {
        const std::string today = Clock::Now().ToString();
        EXPECT_EQ(Gems(), gems) << today;
        for (const std::string name : {"daily", "daily-ladder"})
            EXPECT_EQ(Category(name).ResetsCount(), dailyResets) << name << today;
        for (const std::string name : {"weekly", "weekly-ladder"})
            EXPECT_EQ(Category(name).ResetsCount(), weeklyResets) << name << today;
        ASSERT_TRUE(Pass()) << today;
        // A season not met before has no entry, and the map then supplies 0, so a new pass must
        // start without points.
        EXPECT_EQ(Pass()->CumulativeProgressPoints(), points[SeasonOfPass()]) << today;
    }

    std::unique_ptr<BootedGame> game;
    DateTime latestDay = DateTime(2030, 3, 4);
    // The first opening counts as the first reset of each category, hence the 1.
    int gems = 0, dailyResets = 1, weeklyResets = 1;
    std::map<std::string, int> points; // What each season's pass had after the last visit.
};

TEST_F(SixtyDays, EveryPeriodRenewsOnceAndNothingIsPaidTwiceOrLost) {
    using enum Game;
    // A clock that is set back renews nothing until it has caught up.
    const std::pair<int, Game> nights[] = {
        {1, StaysOpen}, {1, IsClosed},  {1, StaysOpen}, {4, StaysOpen},  {1, IsClosed}, {7, IsClosed},  {1, StaysOpen},
        {-3, IsClosed}, {1, StaysOpen}, {3, StaysOpen}, {-1, StaysOpen}, {1, IsClosed}, {1, StaysOpen}, {12, IsClosed},
        {1, StaysOpen}, {2, StaysOpen}, {14, IsClosed}, {1, StaysOpen},  {1, IsClosed}, {11, StaysOpen}};
    Open();
    gems = Gems();
    Play();
    ExpectThatAllAddsUp();
    // Each night is checked after the wait, for what a reset paid, and after the visit, for what
    // was claimed. Sixteen of the twenty nights reach a new latest day, so the account ends at 17
    // daily and 7 weekly resets.
    for (const auto& [days, state] : nights) {
        Wait(days, state);
        ExpectThatAllAddsUp();
        Play();
        ExpectThatAllAddsUp();
    }
    EXPECT_EQ(Clock::Today(), DateTime(2030, 3, 4).AddDays(60));
    EXPECT_EQ(points.size(), 3u);
}

} // namespace
} // namespace Entities
