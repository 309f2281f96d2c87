/*
 * Tests when presets want to fire, by loading them from JSON as the game would load its assets.
 * Each case goes through Ask(), which defines a preset, asks it for a schedule and turns the
 * answer into hours. The first test covers presets that follow timers, the second those with an
 * authored time and a condition.
 */
#include "engine/base/Clock.h"
#include "engine/reflection/Describe.h"
#include "framework/data/logic/ACondition.h"
#include "framework/notifications/presets/LocalAutoNotificationPreset.h"
#include "framework/notifications/presets/NotificationSetupDefinition.h"
#include "framework/notifications/presets/TimerSyncedNotificationPreset.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "testing/TestGame.h"
#include "testing/TestGlobalData.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct NotificationPresets : testing::Test {
    // The hours until it fires, or -1 without a schedule.
    double Ask(const std::string& type, const std::string& settings) {
        // The counter gives each preset an ID of its own, so that no case loads the asset of an
        // earlier one.
        const std::string id = "test/reminder" + ToText(++count);
        Assets::Define(id, R"({"$type": ")" + type + R"(", "CustomData": {"act": "shop"}, )" + settings + "}");
        // The data is emptied before each question, so that it afterwards holds only what this
        // preset added.
        customData.clear();
        const auto schedule = Assets::Load<ALocalNotificationPreset>(id)->OnRescheduleRequest(customData);
        return schedule ? schedule->TimeLeft().TotalHours() : -1;
    }

    TestGame game;
    NotificationData customData;
    int count = 0;
};

TEST_F(NotificationPresets, ATimersReminderFollowsTheSelectedRunningTimer) {
    struct Case {
        std::string settings;
        double hours;
    };
    // The long timer has 5 hours left and the short one 30 minutes. Clamping lifts 0.5 to 2 hours
    // but leaves 5 alone. A threshold of 3600 seconds drops the short timer, which leaves 5.
    // Paused and unknown timers are skipped before First and Last choose, and if nothing is left
    // the answer is -1.
    const Case cases[] = {
        {R"("TimerIDs": ["long", "short"])", 0.5},
        {R"("TimerIDs": ["long", "short"], "ClampMinTime": true)", 2},
        {R"("TimerIDs": ["long", "short"], "ClampMinTime": true, "TimeSelection": "Latest")", 5},
        {R"("TimerIDs": ["long", "short"], "ClampMinTime": true, "MinRemainingTimeThreshold": 3600)", 5},
        {R"("TimerIDs": ["paused", "long", "short"], "TimeSelection": "First")", 5},
        {R"("TimerIDs": ["long", "short", "unknown"], "TimeSelection": "Last")", 0.5},
        {R"("TimerIDs": ["paused", "unknown"])", -1},
    };
    const std::string type = "TimerSyncedNotificationPreset";
    // This has to come before the timer manager is added. Without that service the preset finds no
    // times and gives no schedule.
    EXPECT_EQ(Ask(type, cases[0].settings), -1) << "without the timers' service";

    LoadGlobalData(game, {});
    // With the clock stopped, no time passes between creating a timer and asking for it, so the
    // hours can be compared exactly.
    Clock::StopAt(DateTime(2030, 1, 7, 12));
    const auto timers = game.Add<LocalTimerManager>();
    timers->CreateTimer("long", TimeSpan::FromHours(5));
    timers->CreateTimer("short", TimeSpan::FromMinutes(30));
    timers->CreateTimer("paused", TimeSpan::FromHours(1));
    timers->PauseRunningTimer("paused");
    for (const Case& each : cases)
        EXPECT_EQ(Ask(type, each.settings), each.hours) << each.settings;
}

// Throws in order to reach the handler in IsMet(), which logs the exception and counts the
// condition as met.
struct BrokenCondition : ABoolCondition {
    bool GetValue() const override { throw InvalidOperationException("broken"); }
};
REGISTER_SUBTYPE(BrokenCondition, ABoolCondition);

struct UnmetCondition : ABoolCondition {
    bool GetValue() const override { return false; }
};
REGISTER_SUBTYPE(UnmetCondition, ABoolCondition);

TEST_F(NotificationPresets, AnAuthoredTimeCountsUnlessItsConditionSaysNo) {
    struct Case {
        std::string settings;
        double hours;
        std::size_t errors = 0;
    };
    // The clock stands at 12:00 in a zone two hours ahead of UTC. A trigger at 15:00 is 3 hours
    // away, and so is one at 13:00Z, which is 15:00 local time. The broken condition still gives
    // its 2 hours, but with one logged error.
    const Case cases[] = {
        {R"("ScheduleSetup": {"FirstTriggerAfterTime": "2:30"})", 2.5},
        {R"("ScheduleSetup": {"FirstTriggerInSeconds": 7200})", 2},
        {R"("ScheduleSetup": {"Type": "SingleByDateTime", "FirstTrigger": "2030-01-07T15:00:00"})", 3},
        {R"("ScheduleSetup": {"Type": "SingleByDateTime", "FirstTrigger": "2030-01-07T13:00:00Z"})", 3},
        {R"("ScheduleSetup": {"FirstTriggerInSeconds": 7200}, "ScheduleCondition": {"$type": "UnmetCondition"})", -1},
        {R"("ScheduleSetup": {"FirstTriggerInSeconds": 7200}, "ScheduleCondition": {"$type": "BrokenCondition"})", 2,
         1},
    };
    Clock::UseZone(TimeSpan::FromHours(2));
    Clock::StopAt(DateTime(2030, 1, 7, 12));
    for (const Case& each : cases) {
        SCOPED_TRACE(each.settings);
        EXPECT_EQ(Ask("LocalAutoNotificationPreset", each.settings), each.hours);
        // The data is expected in the unmet case too, as it is added before the condition is
        // evaluated.
        EXPECT_EQ(customData, (NotificationData{{"act", "shop"}}));
        EXPECT_EQ(game.TakeErrors().size(), each.errors);
    }
}

} // namespace
} // namespace Qorv
