/*
 * Checks the two season schedulers from end to end, from JSON definitions to the trigger time that
 * a preset returns. ReminderOn sets up a new game for each case, with a stopped clock, one season
 * and one sale inside it, and asks the preset once. The test compares the answers as text, where
 * "none" stands for no reminder.
 */
#include "framework/liveops/notifications/SeasonalityNotificationPreset.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "framework/persistence/timers/TimerUtils.h"
#include "testing/TestGame.h"
#include "testing/TestGlobalData.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// Days count from 1: 1 is midnight UTC on the 1st, and 9 is eight days later.
DateTime January(double day) {
    return DateTime(2030, 1, 1, 0, 0, 0, DateTimeKind::Utc).AddDays(day - 1);
}

// On that day of a season that runs from the 10th to the 20th, with a sale from
// the 12th to the 14th.
std::string ReminderOn(double day, const std::string& scheduler) {
    TestGame game;
    // With this offset a mix-up of UTC and local time shows, as midnight UTC has to read 09:00 in
    // the results.
    Clock::UseZone(TimeSpan::FromHours(9));
    Clock::StopAt(January(day));
    Assets::Define("test/sale", R"({"$type": "SeasonModuleID", "UniqueID": "sale"})");
    Assets::Define("test/fair",
                   R"({"$type": "SeasonDefinition", "UniqueID": "fair", "ModulesTemplates": [
        {"$type": "TimedSeasonModule", "ID": "test/sale", "Start": {"TimeSpan": "2.00:00:00"},
         "End": {"TimeSpan": "4.00:00:00"}}],
        "Presets": [{"$type": "UniqueSeasonPreset", "ID": "fair", "StartDate": "2030-01-10", "Duration": "10.00:00:00"}]})");
    Assets::Define("global/seasons", R"({"$type": "SeasonDefinitionTranslator", "Definitions": ["test/fair"]})");
    Assets::Define("global/season-modules", R"({"$type": "SeasonModuleIDTranslator", "Definitions": ["test/sale"]})");
    Assets::Define("seasons/calendar", R"({"$type": "SeasonGenerator", "UniqueID": "calendar"})");
    Assets::Define("test/reminder",
                   R"({"$type": "SeasonalityNotificationPreset", "SeasonNotificationScheduler": {)" + scheduler + "}}");
    LoadGlobalData(game);
    game.Add<LocalTimerManager>();
    const auto seasons =
        game.Build(R"({"components": [{"$type": "SeasonalityManager", "SaveDataContainer": "seasons/save"}]})");
    game.Finish(seasons->GetComponent<SeasonalityManager>()->Load({}));

    NotificationData data;
    const auto schedule = Assets::Load<SeasonalityNotificationPreset>("test/reminder")->OnRescheduleRequest(data);
    return schedule ? schedule->FirstTrigger().ToString("d HH:mm") : "none";
}

TEST(SeasonReminders, FireTwoDaysBeforeTheEndOrWhenASaleHasBegun) {
    const std::string end = R"("$type": "EndOfSeasonNotificationScheduler")";
    const std::string sale = R"("$type": "TimedSeasonModuleNotificationScheduler", "TimedSeasonModuleId": "test/sale")";
    const std::string without =
        R"(, "SeasonFilter": {"$type": "UniqueModuleSeasonFilter", "ActivationRule": "NotContains", "ModuleID": "test/sale"})";
    // The end reminder falls on the 18th, so day 15 still gets it and day 19 is too late; on day 9
    // the season has not begun. The filter rejects a season that contains the sale, even on day 15
    // when the sale is over. The sale's reminder exists only inside its window: day 13 gets the
    // 12th, days 11 and 15 get nothing.
    const std::tuple<double, std::string, const char*> cases[] = {
        {9, end, "none"},   {15, end, "18 09:00"},  {15, end + without, "none"}, {19, end, "none"},
        {11, sale, "none"}, {13, sale, "12 09:00"}, {15, sale, "none"}};
    for (const auto& [day, scheduler, reminder] : cases)
        EXPECT_EQ(ReminderOn(day, scheduler), reminder) << day << scheduler;
}

} // namespace
} // namespace Qorv
