/*
 * Builds managers from JSON in a test game and checks their list, errors, countdowns and memory of
 * opened items; one test fills a NewsConfig alone. The fixture stops the clock at 09:00 and
 * supplies a timer service. A test loads its items through Load or builds a manager of its own,
 * and then moves the clock by hand, which makes the remaining times exact.
 */
#include "engine/base/Clock.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/liveops/news/NewsManager.h"
#include "framework/liveops/news/components/NewsReminderComponent.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "testing/TestGame.h"
#include "testing/TestGlobalData.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

DateTime At(int hour, DateTimeKind kind = DateTimeKind::Utc) {
    return {2026, 3, 10, hour, 0, 0, kind};
}

struct News : testing::Test {
    News() {
        Clock::StopAt(At(9));
        LoadGlobalData(game);
        game.Add<LocalTimerManager>();
    }

    // The items are those of a NewsConfig.
    void Load(const std::string& items, const std::string& predefined = "") {
        // No NewsData is given, so items loaded this way have no history and count as unopened.
        manager = game.Build(R"({"components": [{"$type": "NewsManager", "Config": {"$type": "NewsConfig", "News": [)" +
                             items + R"(]}, "PredefinedNewsEntries": [)" + predefined + "]}]}")
                      ->GetComponent<NewsManager>();
        game.Finish(manager->Load({}));
    }
    std::vector<std::string> Listed() const {
        std::vector<std::string> ids;
        for (const Ref<NewsInstance>& news : manager->NewsInstances())
            ids.push_back(news->ID());
        return ids;
    }
    void PassTime(TimeSpan span) {
        Clock::Advance(span);
        game.RunSeconds(1.1); // The timers look at the clock once a second.
    }

    TestGame game;
    Ref<NewsManager> manager;
};

TEST_F(News, TheListKeepsTheOrderOfEqualItemsAndLeavesOutWhatIsNotForThePlayer) {
    Load(R"({"ID": "a", "Priority": 1}, {"ID": "b", "Priority": 1}, {"ID": "test", "Priority": 1, "OnlyForDevs": true},
            {"ID": "d", "Priority": 1})",
         R"({"ID": "own", "OnlyForDevs": true})");
    // The item named test is hidden, while the predefined one is listed despite OnlyForDevs
    // because it skips the display test.
    EXPECT_THAT(Listed(), ElementsAre("a", "b", "d", "own"));
    // The hidden item still counts among the four: a gets 1 + 0.75 * 0.1, b gets 1 + 0.5 * 0.1,
    // and d, as the last, gets no bonus. The predefined item keeps its default of 0.
    const float expected[] = {1.075f, 1.05f, 1, 0};
    for (int index = 0; index < 4; ++index)
        EXPECT_FLOAT_EQ(manager->NewsInstances()[index]->Priority(), expected[index]);

    EXPECT_FALSE(manager->GetNewsInstanceOnIndex(0) || manager->GetNewsInstanceOnIndex(4));
    EXPECT_EQ(manager->GetNewsInstanceOnIndex(3)->ID(), "own");
    EXPECT_TRUE(manager->GetRandomNewsInstance());

    manager->TestUri("https://two-gates.test/a b");
    EXPECT_THAT(game.TakeErrors(), ElementsAre("[NewsManager] Valid URI -> False"));
}

TEST_F(News, AnItemIsListedOnlyInItsInterval) {
    // The borders at 9 and 11 belong to the interval; an hour before and an hour after do not.
    const std::pair<int, bool> cases[] = {{8, false}, {9, true}, {11, true}, {12, false}};
    for (const auto& [hour, isListed] : cases) {
        Clock::StopAt(At(hour));
        // A time without a zone is UTC.
        Load(R"({"ID": "a", "TimeConfig": {"HasDisplayInterval": true, "DisplayIntervalStart": "2026-03-10T09:00:00",
                 "DisplayIntervalEnd": "2026-03-10T11:00:00Z"}})");
        EXPECT_EQ(!Listed().empty(), isListed) << hour;
        Destroy(&manager->GetObject());
        game.RunFrames(2);
    }
}

TEST_F(News, ABrokenItemIsOneErrorAndTheOthersAreKept) {
    Load(R"({"ID": "a"}, {"Priority": 2}, {"ID": "a"}, null, {"ID": "b"})");
    EXPECT_THAT(Listed(), ElementsAre("a", "b"));
    // Five entries give two errors, for the missing ID and for the second a; the null is passed
    // over without one.
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("It has no ID"), HasSubstr("the same ID")));
}

TEST_F(News, RemoteItemsReplaceTheListAndBrokenOnesArePassedOver) {
    const auto config = New<NewsConfig>();
    JsonNetDataStorageUtils::GetJsonSerializer().PopulateObject(R"({"News": [
        {"ID": "old", "Title": "Sale", "TextContent": "All of it", "ControlExpression": "OpenWindow*shop"},
        {"ID": "torn", "Priority": {}},
        {"ID": "odd", "Components": [{"$type": "NoSuchComponent"}]},
        {"ID": "new", "TextConfig": {"title": "Fair"}, "UnlockCondition": {"$type": "ConstantBooleanCondition"},
         "Components": [{"$type": "NewsReminderComp", "isPeriodicReminder": true, "remindAfterTime": "12:00:00"}]}]})",
                                                                *config);
    // One error is for torn, whose priority is not a number and which is lost; the other is for
    // the unknown component of odd, which itself stays.
    EXPECT_EQ(game.TakeErrors().size(), 2u);
    ASSERT_EQ(config->News().size(), 3u);
    // Texts written beside TextConfig, not in it, arrive as its title and description.
    EXPECT_EQ(config->News()[0]->TextConfig.GetTitle() + config->News()[0]->TextConfig.GetDesc(), "SaleAll of it");
    EXPECT_TRUE(config->News()[1]->Components.empty()) << "Of a component from a later version only that is lost.";
    EXPECT_TRUE(config->News()[2]->Components.at(0).As<NewsReminderComponent>());
}

TEST_F(News, ACountdownLeadsToTheStartAndThenToTheEnd) {
    Load(R"({"ID": "sale", "TimeConfig": {"HasLimitedDuration": true, "StartTime": "2026-03-10T10:00:00",
                                          "EndTime": "2026-03-10T12:00:00Z"}})");
    const Ref<NewsInstance> sale = manager->NewsInstances().at(0);
    Ref<TimerHandler> timer;
    ASSERT_TRUE(sale->TryGetTimerHandler(timer));
    int changes = 0;
    sale->OnTimerChanged().AddListener([&] { ++changes; });

    EXPECT_EQ(sale->GetTimerInfoType(), NewsTimeInfoType::StartsIn);
    EXPECT_EQ(timer->GetRemainingTimeSpan().TotalHours(), 1);
    // At 10:30 the first countdown has run out, and the next one covers the 1.5 hours to 12:00.
    PassTime(TimeSpan::FromHours(1.5));
    EXPECT_EQ(sale->GetTimerInfoType(), NewsTimeInfoType::EndsIn);
    EXPECT_EQ(timer->GetRemainingTimeSpan().TotalHours(), 1.5);
    // The exact number is left open, as the start of the next countdown is reported as well as the
    // expiry.
    EXPECT_GT(changes, 0);
    // Now it is exactly 12:00, which already counts as ended, so no further countdown starts.
    PassTime(TimeSpan::FromHours(1.5));
    EXPECT_EQ(sale->GetTimerInfoType(), NewsTimeInfoType::Ended);
    EXPECT_FALSE(timer->IsRunning());
}

TEST_F(News, AnOpenedItemStaysOpenedUnlessAReminderIsDue) {
    struct Case {
        const char* reminder;
        bool isOpenedAfterADay;
    };
    // Each item is opened at 09:00 on 10 March and looked at 24 hours later: a cycle of 12 hours
    // is due by then, one of 36 hours is not. A fixed reminder counts only between the two
    // moments, as 20:00 on the 10th does, but not 08:00 on that day or on the 12th.
    const Case cases[] = {
        {"", true},
        {R"({"$type": "NewsReminderComp", "IsPeriodicReminder": true, "ReminderCycle": "12:00:00"})", false},
        {R"({"$type": "NewsReminderComp", "IsPeriodicReminder": true, "ReminderCycle": "1.12:00:00"})", true},
        {R"({"$type": "NewsReminderComp", "Reminders": ["2026-03-10T20:00:00"]})", false},
        {R"({"$type": "NewsReminderComp", "Reminders": ["2026-03-10T08:00:00Z", "2026-03-12T08:00:00Z"]})", true}};
    Assets::Define("test/history", R"({"$type": "NewsDataVariable", "SaveID": "news",
        "DataContainerDefinition": "saves/game"})");
    for (const Case& each : cases) {
        Clock::StopAt(At(9));
        manager = game.Build(std::string(R"({"components": [{"$type": "NewsManager", "NewsData": "test/history",
                "PredefinedNewsEntries": [{"ID": "a", "IsPopup": true, "Components": [)") +
                             each.reminder + "]}]}]}")
                      ->GetComponent<NewsManager>();
        game.Finish(manager->Load({}));
        // The rounds share one history asset, so an opening from the round before must be removed.
        manager->ClearHistory();
        EXPECT_EQ(manager->GetNumberOfNewNews(), 1);

        manager->RecordNewsInstanceOpened("a");
        EXPECT_FALSE(manager->TryToGetUnopenedPopupNewsInstance());
        // No frames are run here: the opened state is worked out when asked, not by a timer.
        Clock::Advance(TimeSpan::FromDays(1));
        EXPECT_EQ(manager->GetNumberOfNewNews(), each.isOpenedAfterADay ? 0 : 1) << each.reminder;
        Destroy(&manager->GetObject());
        game.RunFrames(2);
    }
}

} // namespace
} // namespace Qorv
