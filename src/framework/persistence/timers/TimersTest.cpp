/*
 * Tests the timer manager together with what stands on it: handlers, consumers, login days,
 * weekday requirements and views. Each test of the fixture begins at noon on a Monday with the
 * clock stopped, and moves time on by hand. Passing time alone expires nothing: that takes a
 * refresh, a frame that refreshes, or a look-up of the timer. Calling StartGame again plays a
 * further session on what the last one saved. The fixture writes the manager's events into one
 * string, so that a single comparison checks both their kind and their order.
 */
#include "engine/device/Files.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/core/game/AGame.h"
#include "framework/data/definitions/GlobalData.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/persistence/storage/ADataStorage.h"
#include "framework/persistence/storage/SaveKeys.h"
#include "framework/persistence/timers/DayOfWeekRequirement.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "framework/persistence/timers/TimerConsumers.h"
#include "framework/persistence/timers/UniqueLoginDays.h"
#include "framework/ui/timers/TimerPreset.h"
#include "framework/ui/timers/TimerViews.h"
#include "testing/TestGame.h"
#include "testing/TestGlobalData.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using enum TimerState;

const DateTime MondayNoon(2030, 1, 7, 12);

// Made with tools/save-file.py: "gift" expired at 9, "chest" runs until 13, and "boost" is paused with an hour left.
constexpr std::string_view ForeignFile =
    "+4PBNCs9OsxYRZRmewg+udlNsd5IdiA23Qemn5gij8+s/ltQMVzyuKBQKFS/Q7x4obLqisR5R3iXrGBd5ZM38iQar13bgvC+quxzoCFUE+NLue+C"
    "CcarAvqzmeaIctdpcYveqCQlPXr7JtsfSB6VnpeU+NNZzA15TGO148x8x7QppvJuyufjDL+X0gxvTRtRP2jTMYN9mMM3cJcFcBzXYugs2CQPJ+9d"
    "RfXqZwpA75ObEkqMULYxTBaVQOMJ4gqS1rKnPsroAKnuQV+nhdPhgZm+bd753NtI0D4m19ItZCEeXfq8UerQqbySXWihbAe4apj6vfyFjbBkScVT"
    "DepLD/3P9dwUD+aNfFMlK/xTROyFZI768XBeXMr0SrC3A3Ue5MqFNoKFDs6JcVoV4hJhqYCcHS/2/OMAVCUEC7kS0fq0q71POcZivxqX6gdvDfCO"
    "M7dNZYGcPT5okTurS79LdxCqmrhPWW5atZAwIZt7ajm/ITI8X6R4qYFWgXsnNih3J5V/3E/7DeY2Zd1rGvehwriiIbOl2UdDrxkmjyg6cFhTsBA8"
    "UEFh8N35DeTibbhVCWsKlh/mZkGlclgZTfu1mH1WaPGxL5CBq/z36RFPH1U=";

void PassSeconds(double seconds) {
    Clock::Advance(TimeSpan::FromSeconds(seconds));
}

struct Timers : testing::Test {
    Timers() { StartGame(MondayNoon); }

    // Also serves as a restart: emplace destroys the running game before it builds the next, and
    // the saves remain.
    void StartGame(DateTime now) {
        game.emplace();
        // Two hours off UTC, so that a mix-up of local and UTC time would show.
        Clock::UseZone(TimeSpan::FromHours(2));
        Clock::StopAt(now);
        LoadGlobalData(*game, {});
        timers = game->Add<LocalTimerManager>();
        timers->OnRefreshSignal().AddListener([this](TimerRefreshEvent event, Ref<ITimerInfo> timer) {
            // The event's number picks the sign, so the string must follow the order of the enum.
            // "!a " is the expiry of a, and "* " closes a refresh and has no timer.
            events += Format("{0}{1} ", "*+~!-"[int(event)], timer ? timer->ID() : "");
        });
    }

    // Gives -1 if the manager has no time to tell.
    double SecondsLeft(const std::string& id) const {
        TimeSpan span;
        return timers->GetRemainingTimeSpan(id, span) ? span.TotalSeconds() : -1;
    }

    Action<TimerState> Recorder() {
        return [this](TimerState state) { states.push_back(state); };
    }

    // StartGame doesn't clear this, so it can gather the events of several sessions.
    std::string events;
    std::vector<TimerState> states;
    std::optional<TestGame> game;
    // Declared after the game, so this Ref is released before the game is destroyed.
    Ref<LocalTimerManager> timers;
};

TEST_F(Timers, AFileFromElsewhereIsReadAndWrittenBackByteForByte) {
    const std::string file = ADataStorage::GetFilePath("casy");
    Files::Write(file, ForeignFile);
    // The fixture's first game started without the file, so another session is needed to read it.
    StartGame(MondayNoon);

    EXPECT_TRUE(timers->IsTimerExpired("gift"));
    EXPECT_EQ(timers->GetTimerInfo("chest")->Param(), "gold");
    EXPECT_EQ(SecondsLeft("chest"), 3600);
    EXPECT_TRUE(timers->IsTimerPaused("boost"));
    EXPECT_EQ(SecondsLeft("boost"), 3600);

    // With the file gone, the comparison can only succeed if Save really writes one. Equal bytes
    // mean that the names, the order and the number formats are all unchanged.
    std::filesystem::remove(file);
    timers->Save();
    EXPECT_EQ(Files::ReadText(file), ForeignFile);
}

TEST_F(Timers, ThoseThatRanOutBetweenSessionsExpireOnceAndInOrder) {
    // Created out of order, with a and b due at the same moment. After 30 seconds only "late" is
    // still running.
    for (const auto& [id, seconds] : {std::pair("c", 20.f), {"a", 10.f}, {"b", 10.f}, {"late", 99.f}})
        timers->CreateTimer(id, seconds);
    StartGame(MondayNoon.AddSeconds(30));
    events.clear();

    // Nothing expires in the first nine frames; the tenth brings the refresh.
    game->RunFrames(9);
    EXPECT_EQ(events, "");
    game->RunFrames();
    EXPECT_EQ(events, "!a !b !c * ");

    StartGame(MondayNoon.AddSeconds(30));
    game->RunFrames(10);
    // The string wasn't cleared, so being equal means that this session added nothing, not even a
    // closing star: the expiries had been saved.
    EXPECT_EQ(events, "!a !b !c * ");
    // The running timer is listed first, then the expired ones in the order of their expiry.
    EXPECT_THAT(timers->GetAllTimerIDs(), ElementsAre("late", "a", "b", "c"));
}

TEST_F(Timers, AClockSetBackLengthensRunningTimersAndRevivesNone) {
    timers->CreateTimer("done", 0);
    timers->CreateTimer("running", 60);
    timers->CreateTimer("paused", 60);
    timers->PauseRunningTimer("paused");
    timers->RefreshAll();
    AGame::IsLoaded(true);

    StartGame(MondayNoon.AddDays(-1));
    AGame::IsLoaded(true);
    EXPECT_TRUE(timers->IsTimerExpired("done"));
    // A running timer keeps its moment of expiry, which is now a day and a minute away. The paused
    // one keeps its remaining time instead, and so still has 60 seconds below.
    EXPECT_EQ(SecondsLeft("running"), 86'400 + 60);
    timers->UnpauseTimer("paused");
    EXPECT_EQ(SecondsLeft("paused"), 60);

    StartGame(MondayNoon);
    AGame::IsLoaded(true);
    EXPECT_EQ(SecondsLeft("running"), 60);
    // The sessions fell on the 7th, the 6th and the 7th again, and count as one day.
    EXPECT_EQ(UniqueLoginDaysHandler::LoginDaysCounter(), 1);
}

TEST_F(Timers, APauseFreezesWhatIsLeft) {
    timers->CreateTimer("t", 10);
    PassSeconds(4);
    timers->PauseRunningTimer("t");
    PassSeconds(100);
    EXPECT_TRUE(timers->IsTimerPaused("t"));
    // Of 10 seconds 4 had passed before the pause, and the 100 after it don't count.
    EXPECT_EQ(SecondsLeft("t"), 6);
    timers->DecreaseActiveTimer("t", 2);
    EXPECT_EQ(SecondsLeft("t"), 4);
    timers->ChangeActiveTimerDuration("t", 30);
    EXPECT_EQ(SecondsLeft("t"), 30);

    // Told to stay paused, the timer drops to zero without expiring. Only the call below, which
    // unpauses it, leads to an expiry, and that comes with the next frame: first "~t ", then "!t
    // ".
    timers->ExpireActiveTimer("t", IfPaused::StayPaused, Expiry::Immediately);
    EXPECT_EQ(SecondsLeft("t"), 0);
    events.clear();
    timers->ExpireActiveTimer("t", IfPaused::Unpause, Expiry::NextFrame);
    EXPECT_EQ(events, "~t ");
    game->RunFrames();
    EXPECT_EQ(events, "~t !t * ");
}

TEST_F(Timers, ListenersMayRestartAndRemoveTimersDuringARefresh) {
    for (const char* id : {"a", "b", "c"})
        timers->CreateTimer(id, 10);
    // Moves a behind b and c, so that b is the first to expire and its callback can act on timers
    // whose turn is still to come.
    timers->IncreaseActiveTimer("a", 1);
    timers->AddExpiredTimerListener("b", [&](Ref<ITimerInfo> timer) {
        timers->RemoveTimer("c");
        timers->CreateTimer(timer->ID(), 5);
    });
    events.clear();
    PassSeconds(11);
    timers->RefreshAll();
    // c is removed before its turn and never expires. The new b is due in 5 seconds, so this
    // refresh leaves it running.
    EXPECT_EQ(events, "!b -c +b !a * ");
    EXPECT_THAT(timers->GetAllTimerIDs(), ElementsAre("b", "a"));
}

TEST_F(Timers, AnExpiryHeedsCallbacksThatAreAddedAndRemovedDuringIt) {
    std::string told;
    const auto mark = [&](const char* letter) {
        return Action<Ref<ITimerInfo>>([&told, letter](auto) { told += letter; });
    };
    const auto removed = mark("removed"), added = mark("c");
    // Declared before it is assigned, because the lambda refers to it in order to remove itself.
    Action<Ref<ITimerInfo>> first;
    first = [&](auto) {
        told += "a";
        timers->RemoveExpiredTimerListener("t", first);
        timers->RemoveExpiredTimerListener("t", removed);
        timers->AddExpiredTimerListener("t", added);
    };
    // The manager is given copies, so removal depends on a copy being equal to its original.
    for (const auto& listener : {first, mark("b"), removed})
        timers->AddExpiredTimerListener("t", listener);
    timers->CreateTimer("t", 0);
    timers->RefreshAll();
    // b isn't skipped though the callback before it has removed itself, "removed" stays silent,
    // and c is heard in the same expiry that added it.
    EXPECT_EQ(told, "abc");
}

TEST_F(Timers, OnAFullDiskListenersStillHearAndTheSaveIsMadeUpFor) {
    {
        // The disk is full only within this block, so the save attempted in there fails.
        const FullDisk full;
        timers->CreateTimer("chest", 10);
        game->RunFrames();
    }
    EXPECT_EQ(events, "+chest ");
    EXPECT_THAT(game->TakeErrors(), testing::Not(IsEmpty()));
    // Nothing changes the timers any more, so the save found below comes from a later attempt by
    // the manager itself.
    game->RunSeconds(5.1);
    EXPECT_THAT(ReadSave("casy", SaveKeys::Instance()->TimersPassword()), HasSubstr("chest"));
}

TEST_F(Timers, AListenerThatFailsKeepsNeitherTheOthersNorWhoeverAsksFromHearing) {
    TimerHandler faulty("chest"), sound("chest");
    // The faulty handler subscribes first, so its exception comes before the sound one's turn. The
    // recorder is added after the starts and sees only the expiry.
    for (TimerHandler* handler : {&faulty, &sound}) {
        handler->Enable();
        handler->StartTimer(10);
    }
    faulty.SignalOnTimerStateChange().AddListener(
        [](TimerState) { throw InvalidOperationException("A faulty view."); });
    sound.SignalOnTimerStateChange().AddListener(Recorder());
    timers->AddExpiredTimerListener(
        "chest", [](const Ref<ITimerInfo>&) { throw InvalidOperationException("A faulty callback."); });
    PassSeconds(10);
    // The question itself expires the overdue timer, so both exceptions are thrown inside this
    // call and must not come out of it.
    EXPECT_TRUE(timers->IsTimerExpired("chest"));
    EXPECT_THAT(states, ElementsAre(Expired));
    EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr("A faulty view"), HasSubstr("A faulty callback")));
}

TEST_F(Timers, AHandlerReportsItsTimersStatesUntilItIsDisposed) {
    const auto handler = New<TimerHandler>("t");
    handler->SignalOnTimerStateChange().AddListener(Recorder());
    // Not enabled yet, so this does nothing, as the first recorded state below confirms.
    handler->StartTimer(10);
    EXPECT_EQ(handler->GetRemainingTicks(), 0);

    handler->Enable();
    EXPECT_EQ(handler->GetRemainingTicks(), TimeSpan::MaxValue.Ticks());
    EXPECT_EQ(handler->GetRemainingTimeSpan(), TimeSpan::Zero);
    handler->StartTimer(10);
    // A timer with another ID, whose events must leave no trace in the recorded states.
    timers->CreateTimer("other", 1);
    EXPECT_TRUE(handler->TogglePauseTimer());
    handler->AddTime(5);
    EXPECT_FALSE(handler->TogglePauseTimer());
    PassSeconds(16);
    timers->RefreshAll();
    // 10 seconds and the 5 added make 15, and 16 have passed.
    EXPECT_EQ(handler->GetRemainingTime(), -1);
    handler->RemoveTimer();
    handler->Dispose();
    // The one left is the fixture's own listener.
    EXPECT_EQ(timers->OnRefreshSignal().ListenerCount(), 1);
    // The second Paused comes from AddTime, which is reported though the state stays the same. The
    // last NotRunning is the removal; Dispose drops the recorder before it sets Undefined.
    EXPECT_THAT(states, ElementsAre(NotRunning, Running, Paused, Paused, Running, Expired, NotRunning));
}

TEST_F(Timers, AHandlerThatOutlivesARebootFollowsTheNewService) {
    const auto handler = New<TimerHandler>("t");
    handler->Enable();
    handler->StartTimer(10);
    game->Reboot();
    game->Finish(GlobalData::Instance()->Load());
    timers = game->Add<LocalTimerManager>();

    // Until this call the handler still holds the old manager. The timer itself comes from the
    // save, as nobody starts it again.
    handler->Enable();
    PassSeconds(10);
    timers->RefreshAll();
    EXPECT_TRUE(handler->IsExpired());
}

TEST_F(Timers, AControllerHoldsItsFirstReportsBackUntilTheEndOfTheFrame) {
    const auto controller = game->Build(R"({"components": [{"$type": "PresetTimerController",
        "TimerPreset": {"TimerID": "t", "Duration": 10, "Param": "own"}}]})")
                                ->GetComponent<PresetTimerController>();
    controller->SignalOnTimerStateChange().AddListener(Recorder());
    // Only the duration is overridden, so the parameter is still the preset's "own".
    EXPECT_TRUE(controller->StartTimerFromPreset({.duration = 20}));
    EXPECT_THAT(states, IsEmpty());
    game->RunFrames();
    // An assertion rather than an expectation, because back() on an empty vector is undefined.
    ASSERT_THAT(states, testing::Not(IsEmpty()));
    EXPECT_EQ(states.back(), Running);
    EXPECT_EQ(controller->TimerParam(), "own");
    EXPECT_EQ(controller->GetRemainingTime(), 20);

    states.clear();
    controller->Enabled(false);
    timers->PauseRunningTimer("t");
    controller->Enabled(true);
    // Undefined comes from disabling. The pause in between goes unheard, and enabling then reports
    // the state it finds, twice.
    EXPECT_THAT(states, ElementsAre(Undefined, Paused, Paused));
}

// Neither consumer restarts or removes what it gets, so a timer handed over twice would show as a
// doubled letter.
struct Harvester : AConsumeTimersListener {
    void OnConsume(Ref<ITimerInfo> timer) override { harvest += timer->ID(); }
    std::string harvest;
};
struct Picker : AConsumeSpecificTimerListener {
    void OnConsume(Ref<ITimerInfo> timer) override { harvest += timer->ID(); }
    std::string harvest;
};
REGISTER_TYPE(Harvester);
REGISTER_TYPE(Picker);

TEST_F(Timers, ConsumersGetEachExpiryOnce) {
    timers->CreateTimer("a", 0);
    timers->CreateTimer("b", 0);
    timers->CreateTimer("c", 5);
    const auto picker = game->Add<Picker>();
    picker->SetTimerID("a");
    game->RunFrames();
    // Added late on purpose: a and b reach it through the look-up at its start, and c through the
    // signal.
    const auto harvester = game->Add<Harvester>();
    game->RunFrames();
    PassSeconds(5);
    timers->RefreshAll();
    EXPECT_EQ(picker->harvest, "a");
    EXPECT_EQ(harvester->harvest, "abc");
}

TEST_F(Timers, MidnightCountsADayAndWakesEveryRequirement) {
    const auto thirdDay =
        JsonNetDataStorageUtils::Deserialize<Ref<UniqueLoginDaysRequirement>>(R"({"_ActivationVal": 3})");
    // 66 is 64 + 2, Sunday and Tuesday.
    const auto tuesday = JsonNetDataStorageUtils::Deserialize<Ref<IRequirement>>(
        R"({"$type": "DayOfWeekRequirement", "DateTimeKind": 2, "AllowedWeekdays": 66})");
    AGame::IsLoaded(true);
    std::string heard;
    const Action<> onDay = [&] { heard += Format("day:{0} ", thirdDay->Evaluate()); };
    const Action<> onWeekday = [&] { heard += Format("tuesday:{0} ", tuesday->Evaluate()); };
    Watch(thirdDay, onDay);
    Watch(tuesday, onWeekday);

    // From Monday noon, 12 hours lead to Tuesday's midnight and 24 more to Wednesday's. Tuesday is
    // the second login day and Wednesday the third, so the two requirements change places.
    for (const int hours : {12, 24}) {
        PassSeconds(hours * 3600);
        // As many frames as a refresh may take to come round.
        game->RunFrames(10);
        // Exactly a day, since the timer was started anew at midnight itself.
        EXPECT_EQ(SecondsLeft("MidnightLocal"), 86'400);
    }
    EXPECT_EQ(heard, "day:False tuesday:True day:True tuesday:False ");
    // The callbacks refer to locals of this test, and must not stay registered after it.
    Unwatch(thirdDay, onDay);
    Unwatch(tuesday, onWeekday);
}

TEST_F(Timers, AViewCountsDownOnlyWhileItIsShown) {
    // Runs twice: with a view that holds its own timer, and with one that reads a separate
    // controller. Each text stops in the middle of an object, after a comma, and the template
    // below completes it. Doubled braces there are literal ones to Format.
    for (const char* components : {R"({"$type": "SimpleTimerView", "Timer": {"TimerID": "t"},)",
                                   R"({"$type": "BaseTimerController", "TimerID": "t"},
                                      {"$type": "TimerView", "BaseTimerController": "#",)"}) {
        timers->CreateTimer("t", 90);
        const auto root = game->Build(Format(R"({{"rect": {{}}, "components": [{{"$type": "Text"}}, {0}
            "TimeText": "#:Text", "DisplayFormat": "Digital",
            "ExpiredStatePreset": {{"ObjectPresets": {{"#Ready": {{"active": true}}}}}}}}],
            "children": [{{"name": "Ready", "active": false}}]}})",
                                             components));
        const auto view = root->GetComponent<ATimerView>();
        const auto textAfter = [&](double seconds) {
            PassSeconds(seconds);
            // Gives the view some frames in which to redraw its text.
            game->RunSeconds(0.3);
            return root->GetComponent<Text>()->Content();
        };
        view->OnShowView(nullptr);
        EXPECT_EQ(root->GetComponent<Text>()->Content(), "01:30");
        EXPECT_EQ(textAfter(10), "01:20");
        view->OnHideView(nullptr);
        // 20 of the 90 seconds are gone, so a view that still counted would show 01:10.
        EXPECT_NE(textAfter(10), "01:10");
        view->OnShowView(nullptr);
        // The time spent hidden counts as well: 30 seconds have passed, leaving 60.
        EXPECT_EQ(textAfter(10), "01:00");
        // Only the root is found while "Ready" is inactive. The expiry preset activates it, which
        // makes two below.
        EXPECT_THAT(root->GetComponentsInChildren<Transform>(), testing::SizeIs(1));
        EXPECT_EQ(textAfter(100), "00:00");
        EXPECT_THAT(root->GetComponentsInChildren<Transform>(), testing::SizeIs(2));
    }
}

TEST(TimerUtils, FindsTheNextDeadlineAndCycle) {
    using namespace TimerUtils;
    // Noon itself is zero hours away. Hour 30 is cut to 24, the coming midnight. Monday at 11 has
    // just passed, so it is a week less an hour away.
    const std::pair<TimeSpan, double> hoursUntil[] = {
        {GetExpirationDurationForTimeOfDay(MondayNoon, 12, 0, 0), 0},
        {GetExpirationDurationForTimeOfDay(MondayNoon, 11, 30, 0), 23.5},
        {GetExpirationDurationForHour(MondayNoon, 30), 12},
        {GetExpirationDurationForTimeOfDay(MondayNoon, DayOfWeek::Monday, 11, 0, 0), 7 * 24 - 1},
        {GetExpirationDurationForTimeOfDay(MondayNoon, DayOfWeek::Sunday, 13, 0, 0), 6 * 24 + 1}};
    for (const auto& [duration, hours] : hoursUntil)
        EXPECT_EQ(duration.TotalHours(), hours);

    const TimeSpan day = TimeSpan::FromDays(1);
    // Without a start, cycles of a day end at midnight, because they are counted from the midnight
    // that began 1970.
    EXPECT_EQ(GetNextCycleExpiration(DateTime(1970, 1, 3, 12), day), DateTime(1970, 1, 4));
    EXPECT_EQ(GetPassedCycles(MondayNoon.AddHours(-1), day, MondayNoon), -1);
    // A moment exactly on a boundary is itself the last expiration, also before the start.
    EXPECT_EQ(GetLastCycleExpiration(MondayNoon.AddDays(-1), day, MondayNoon), MondayNoon.AddDays(-1));
}

} // namespace
} // namespace Qorv
