/*
 * Plays visits to the game on a stopped clock and compares what they pay, written as short strings
 * such as "3c 3g", with what is expected. Calendar sets up a game with a week, a streak, the
 * manager and a Till that notes payments instead of making them. Tests either pass time within one
 * Calendar or move the clock between two, which then share the save. The quest test boots the game
 * instead, since it needs the quest services too.
 */
#include "engine/base/Clock.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "game/progression/daily/DailyRewardClaimableCondition.h"
#include "game/progression/daily/DailyRewardManager.h"
#include "game/progression/quests/PermanentQuestCategoryDefinition.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"
#include "testing/BootedGame.h"
#include "testing/TestRewards.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

// Writes down what it is given.
struct Till : AService<IGlobalRewardClaimer>, virtual IGlobalRewardClaimer {
    // Only CanBeFullyClaimed heeds this. TryClaim would still pay, so a track that didn't ask
    // first would be found out.
    bool refuses = false;
    std::string paid;

    bool CanBeFullyClaimed(const Ref<IRewardInstance>&) override { return !refuses; }
    bool TryClaim(const Ref<IRewardInstance>& reward, const Ref<IClaimMetaData>&, ClaimRule) override {
        // Payments are kept in the order they come, parted by a space, so a double claim of day 1
        // reads "1c 1c".
        paid += (paid.empty() ? "" : " ") + PrintReward(reward);
        return true;
    }
    bool TryClaimSilently(const Ref<IRewardInstance>&, ClaimRule, Ref<ClaimResultContext>&) override { return false; }
    void PerformVisualClaim(ClaimResultContext&, const VisualSourcePosition&) override {}
    void OpenClaimWindow(const Ref<IClaimWindowContext>&) override {}
};

struct TrackSetup {
    int days = 3;
    int streakStart = 3;
    int factor = 1;
};

// Day N of the week gives N coins, and day N of the streak N gems; both times the factor.
struct Calendar : TestGame {
    explicit Calendar(TrackSetup setup = {}) {
        LoadGlobalData(*this);
        Assets::Define("test/week", R"({"$type": "RepeatingDailyRewardTrack", "UniqueID": "week",)" +
                                        Records("coins", 1, setup.days, setup.factor));
        // The streak has just two records, on days 3 and 4 by default, so a longer streak goes on
        // paying day 4.
        Assets::Define("test/streak",
                       R"({"$type": "ConsecutiveDailyRewardTrack", "UniqueID": "streak", "StartFromConsecutiveDays":)" +
                           std::to_string(setup.streakStart) + "," +
                           Records("gems", setup.streakStart, 2, setup.factor));
        week = Assets::Load<ADailyRewardTrack>("test/week");
        streak = Assets::Load<ADailyRewardTrack>("test/streak");
        // The services are added first, so that they are there when the manager loads.
        till = Add<Till>();
        Add<LocalTimerManager>();
        // The null between the tracks checks that the manager copes with an empty slot in its
        // list.
        manager = Build(R"({"components": [{"$type": "DailyRewardManager", "SaveDataReference": "daily/store",
            "DailyRewardTracks": ["test/week", null, "test/streak"], "NotificationHolder": "badges/daily"}]})")
                      ->GetComponent<DailyRewardManager>();
        Finish(manager->Load({}));
    }

    // Gives the tail of a track's JSON, including the closing brace, so the caller opens the
    // object and ends its own fields with a comma. A first day of 3, a count of 2 and a factor of
    // 10 give days 3 and 4 with 30 and 40.
    static std::string Records(const std::string& currency, int firstDay, int count, int factor) {
        std::string records;
        for (int day = firstDay; day < firstDay + count; ++day)
            records += (records.empty() ? "" : ",") +
                       (R"({"$type": "DailyRewardRecord", "Day":)" + std::to_string(day)) +
                       R"(, "RewardGenerator": {"$type": "BundleDefinition", "Records": [{"Preset":
                          {"$type": "CurrencyRewardPreset", "Currency": "currencies/)" +
                       currency + R"(", "Amount":)" + std::to_string(day * factor) + "}}]}}";
        return R"("ArchiveRewards": true, "RewardRecords": [)" + records + "]}";
    }

    void Pass(TimeSpan time) {
        Clock::Advance(time);
        // Moving the clock runs no frames by itself. This short run lets the game notice the new
        // time before a test looks.
        RunSeconds(0.25);
    }
    void PassDays(int days) { Pass(TimeSpan::FromDays(days)); }
    // Claims as the window does, and tells what that paid.
    std::string Claim(DoubleRewards doubleRewards = DoubleRewards::No) {
        // The week decides for both tracks. Before its first reward the streak counts a day with
        // each call, so it must be called once a day, right after the week.
        if (!week->IsClaimable()) return "";
        week->ClaimCurrentDailyReward(doubleRewards);
        streak->ClaimCurrentDailyReward();
        // Empties the till as well, so the next visit reports its own payments alone.
        return std::exchange(till->paid, "");
    }

    Ref<ADailyRewardTrack> week, streak;
    Ref<Till> till;
    Ref<DailyRewardManager> manager;
};

class DailyRewards : public testing::Test {
    void SetUp() override {
        Clock::UseZone(TimeSpan::FromHours(2));
        // One hour before local midnight, which the tests of the timer and of the zones build on.
        Clock::StopAt(DateTime(2030, 3, 4).AddHours(23));
    }
};

bool IsDotLit() {
    return Assets::Load<GlobalNotificationHolder>("badges/daily")->OwnNotificationsCount() > 0;
}

// The days since the visit before, and what the visit pays.
const std::pair<int, const char*> Visits[] = {{0, "1c"},    {0, ""},   {1, "2c"}, {1, "3c 3g"}, {1, "1c 4g"},
                                              {1, "2c 4g"}, {-2, ""},  {2, ""},   {1, "3c 4g"}, {2, "1c"},
                                              {1, "2c"},    {7, "3c"}, {1, "1c"}, {1, "2c 3g"}};

// The streak's first two visits only count, the third adds 3g, and the next ones 4g. Going back
// two days pays nothing, and neither does the return to a day already claimed. The gaps of two and
// seven days break the streak, but the week just gives its next day. Two visits after the last
// gap, the streak is at 3g again.
TEST_F(DailyRewards, TheWeekWaitsAndWrapsWhileTheStreakBreaks) {
    Calendar game;
    for (const auto& [days, paid] : Visits) {
        game.PassDays(days);
        EXPECT_EQ(IsDotLit(), *paid != '\0') << Clock::Now().ToString();
        EXPECT_EQ(game.Claim(), paid) << Clock::Now().ToString();
        EXPECT_FALSE(IsDotLit());
    }
}

TEST_F(DailyRewards, TheSameIsPaidIfTheGameIsClosedOverNight) {
    for (const auto& [days, paid] : Visits) {
        Clock::Advance(TimeSpan::FromDays(days));
        // The Calendar lives for this one statement, so the next visit knows only what was saved.
        EXPECT_EQ(Calendar().Claim(), paid) << Clock::Now().ToString();
    }
}

TEST_F(DailyRewards, TheDayChangesOnceAtLocalMidnight) {
    Calendar game;
    int newDays = 0;
    game.manager->NewDaySignal().AddListener([&] { ++newDays; });
    game.Claim();
    EXPECT_EQ(game.manager->GetRemainingTime(), TimeSpan::FromHours(1));
    game.Pass(TimeSpan::FromMinutes(59));
    // It is 23:59 here, and today is already claimed. Two minutes later it is 00:01, which leaves
    // 24 hours less one minute.
    EXPECT_FALSE(New<DailyRewardClaimableCondition>()->Evaluate());
    game.Pass(TimeSpan::FromMinutes(2));
    EXPECT_TRUE(New<DailyRewardClaimableCondition>()->Evaluate());
    EXPECT_EQ(newDays, 1);
    EXPECT_EQ(game.manager->GetRemainingTime(), TimeSpan::FromMinutes(24 * 60 - 1));
}

TEST_F(DailyRewards, AStreakFromDayOnePaysOnTheSecondDayAndNotAfterAGap) {
    // The first visit finds no claim yesterday, so it goes into the step to day 1. That day pays
    // on the next visit, and the gap of two days costs the streak its reward again.
    Calendar game({.streakStart = 1});
    EXPECT_EQ(game.Claim(), "1c");
    game.PassDays(1);
    EXPECT_EQ(game.Claim(), "2c 1g");
    game.PassDays(2);
    EXPECT_EQ(game.Claim(), "3c");
}

TEST_F(DailyRewards, AJourneyNeitherPaysTwiceNorEndsTheStreak) {
    Calendar({.streakStart = 2}).Claim();
    // Midnight at +2 is 19:00 of the day before at -3. A date saved with its zone would thus slip
    // back a day, and today would look unclaimed.
    Clock::UseZone(TimeSpan::FromHours(-3));
    EXPECT_EQ(Calendar({.streakStart = 2}).Claim(), "");
    Clock::Advance(TimeSpan::FromDays(1));
    EXPECT_EQ(Calendar({.streakStart = 2}).Claim(), "2c 2g");
}

TEST_F(DailyRewards, ARefusalChangesNothingAndADoubleClaimCountsOnce) {
    Calendar game;
    int claims = 0;
    game.manager->AnyTrackClaimedSignal().AddListener([&] { ++claims; });
    game.till->refuses = true;
    game.week->ClaimCurrentDailyReward(DoubleRewards::Yes);
    EXPECT_EQ(claims, 0);
    EXPECT_FALSE(game.manager->DailyRewardDataSO()->GetArchivedDailyReward("week", 1));

    game.till->refuses = false;
    // Two payments, yet one signal and one step, from day 1 to day 2. The streak's call only
    // counts a day here and raises no signal.
    EXPECT_EQ(game.Claim(DoubleRewards::Yes), "1c 1c");
    EXPECT_EQ(claims, 1);
    EXPECT_EQ(game.week->DailyRewardDay(), 2);
}

TEST_F(DailyRewards, ADayIsPaidOnceThoughAListenerFails) {
    Calendar game;
    // The listener throws during the claim. The error must end up in the game's list, and the day
    // must still count as claimed, so the second claim pays nothing.
    game.week->RewardClaimedSignal().AddListener([] { throw InvalidOperationException("A faulty view."); });
    EXPECT_EQ(game.Claim(), "1c");
    EXPECT_EQ(game.TakeErrors().size(), 1u);
    EXPECT_EQ(game.Claim(), "");
}

TEST_F(DailyRewards, PastDaysShowWhatThisRoundPaid) {
    for (int day = 1; day <= 4; ++day) {
        // The factor marks which visit paid: the week gives 10c, 40c and 90c, then wraps and gives
        // 40c for day 1. The streak gives 90g and 160g on the last two visits.
        Calendar({.factor = day * 10}).Claim();
        Clock::Advance(TimeSpan::FromDays(1));
    }
    Calendar game;
    EXPECT_EQ(PrintReward(game.week->GetDailyReward(1)), "40c");
    // The wrap began a new round, so the 40c of the old day 2 are gone and the record's own 2c
    // show. Day 2 of the streak lies before its first reward and has none.
    EXPECT_EQ(PrintReward(game.week->GetDailyReward(2)), "2c");
    EXPECT_EQ(PrintReward(game.streak->GetDailyReward(2)), "none");
    EXPECT_EQ(PrintReward(game.streak->GetDailyReward(3)), "90g");
    EXPECT_EQ(PrintReward(game.streak->GetDailyReward(4)), "160g");

    // The gap breaks the streak, and the third visit pays day 3 anew, now with a factor of 1. So
    // 3g replaces the 90g.
    for (const int days : {2, 1, 1}) {
        game.PassDays(days);
        game.Claim();
    }
    EXPECT_EQ(PrintReward(game.streak->GetDailyReward(3)), "3g");
}

TEST_F(DailyRewards, ATrackThatAnUpdateShortenedPaysItsLastRecordAndWraps) {
    // No claim date is written, so today is open. Day 6 is past the three records: the last one
    // pays, and the step after it wraps to day 1.
    WriteEntry("dailyRewards", R"({"DailyRewardTrackDays": {"week": 6}})");
    Calendar game;
    EXPECT_EQ(game.Claim(), "3c");
    EXPECT_EQ(game.week->DailyRewardDay(), 1);
}

TEST_F(DailyRewards, AQuestOfTheirCategoryKeepsTheDotLitUntilItIsClaimed) {
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    // The assets are defined before Start, so that the boot picks them up.
    Assets::Define("test/category", R"({"$type": "PermanentQuestCategoryDefinition", "UniqueID": "test",
        "Quests": ["quests/menu/04-battles"],
        "GenerateStrategy": {"$type": "SpecificQuestGenerateStrategy", "Quests": ["quests/menu/04-battles"]}})");
    Assets::Define("services/quests", R"({"components": [{"$type": "KvoQuestsManager",
        "QuestsDataVariable": "quests/save", "QuestCategories": ["quests/categories/*", "test/category"]}]})");
    // No tracks are listed here, so the dot can't be lit by a daily reward and must come from the
    // quest.
    Assets::Define("services/daily-rewards", R"({"components": [{"$type": "DailyRewardManager",
        "SaveDataReference": "daily/store", "NotificationHolder": "badges/daily",
        "DailyRewardQuestCategory": "test/category"}]})");
    game.Start();
    game.FinishLoading();
    const QuestRef quest = Assets::Load<PermanentQuestCategoryDefinition>("test/category")->GetCurrentQuests().at(0);
    quest.As<ACountingQuestInstance>()->SetQuestComplete();
    // Sent by hand to have the dot brought up to date. Nothing is sent after the quest's claim
    // below, so there the dot has to go out without help.
    AGame::Service<DailyRewardManager>()->TracksUpdatedSignal().Dispatch();
    EXPECT_TRUE(IsDotLit());
    quest.As<IBaseQuestInstance>()->ClaimQuestRewards(nullptr);
    EXPECT_FALSE(IsDotLit());
}

TEST_F(DailyRewards, TheFirstDayDelayRunsOnThroughARestart) {
    EXPECT_EQ(Calendar().manager->GetTimeForFirstDayDelay(), 3600);
    Clock::Advance(TimeSpan::FromMinutes(40));
    Calendar game;
    EXPECT_TRUE(game.manager->CheckFirstDay());
    // An hour less 40 minutes leaves 1200 seconds. The delay counts from the first start, not from
    // this one, and another 21 minutes take it past its end.
    EXPECT_EQ(game.manager->GetTimeForFirstDayDelay(), 1200);
    game.Pass(TimeSpan::FromMinutes(21));
    EXPECT_FALSE(game.manager->CheckFirstDay());
    EXPECT_EQ(game.manager->GetTimeForFirstDayDelay(), 0);
}

TEST_F(DailyRewards, TheFirstDayDelayEndsWhileTheGameIsClosed) {
    EXPECT_TRUE(Calendar().manager->CheckFirstDay());
    // Two hours outlast the delay of one hour with no game running, so the next load has to see
    // that it is over.
    Clock::Advance(TimeSpan::FromHours(2));
    EXPECT_FALSE(Calendar().manager->CheckFirstDay());
}

} // namespace
} // namespace Entities
