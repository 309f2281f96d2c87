#include "engine/base/Clock.h"
#include "engine/device/CrashReport.h"
#include "framework/analytics/BaseAnalyticsManager.h"
#include "framework/analytics/backends/FirebaseAnalyticsImplementation.h"
#include "framework/core/diagnostics/UniversalCrashAnalytics.h"
#include "standins/Journal.h"
#include "standins/analytics/CrashReporterStandIn.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>

#include <thread>

namespace StandIns {
namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::Pair;

// Flattens each journal line to the call and its arguments, such as SetUserId {"id":"ada"}, so
// that whole calls compare as strings.
std::vector<std::string> AnalyticsCalls() {
    std::vector<std::string> calls;
    for (const JsonValue& line : Journal("analytics"))
        calls.push_back(line["call"].AsString() + " " + line["arguments"].ToString());
    return calls;
}

TEST(AnalyticsInTheGame, EveryKindOfCallAndValueReachesTheJournal) {
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    // The clock is stopped before the game starts, so the 7 seconds added below are the whole of
    // time_in_game.
    Clock::StopAt(DateTime::UnixEpoch + TimeSpan::FromDays(20'000));
    game.Start();
    game.FinishLoading();
    game.RunFrames();
    Clock::Advance(TimeSpan::FromSeconds(7));
    const auto analytics = AGame::Service<IAnalytics>().As<BaseAnalyticsManager>();

    analytics->SetUserId("ada");
    analytics->SetUserProperty("rank", "3");
    analytics->SetCurrentScreen("main", "Menu");
    analytics->GetComponent<FirebaseAnalyticsImplementation>()->SetConsent(/*consented=*/false);
    // Without the contextual parameters, time_in_game stays out of the expected line. The nested
    // wraps are flattened into the event's own parameters, and true arrives as 1.
    analytics->LogEvent("kinds", /*autoAppendContextualParameters=*/false)
        .Param("int", 5)
        .Param(AnalyticsParameter::Wrap({{"yes", true}, AnalyticsParameter::Wrap({{"long", std::int64_t{5}}})}))
        .Param("half", 0.5)
        .Param("text", "a");
    // A missing value is dropped, and the event then arrives with no "parameters" at all.
    analytics->LogEvent("empty", /*autoAppendContextualParameters=*/false).Param("text", AnalyticsParameter::Missing());
    analytics->LogConversionEvent("bought");
    // Contextual parameters are on here, yet the event's own time_in_game of 1 must win over the 7
    // from the clock.
    analytics->LogEvent("timed").Param("time_in_game", 1);
    game.RunFrames();

    const std::vector<std::string> expected{
        R"(LogEvent {"name":"screen_view","parameters":{"screen_name":"main","screen_class":"main"}})",
        R"(SetUserId {"id":"ada"})",
        R"(SetUserProperty {"name":"rank","value":"3"})",
        R"(LogEvent {"name":"screen_view","parameters":{"screen_name":"main","screen_class":"Menu"}})",
        R"(SetConsent {"adStorage":false,"analyticsStorage":false})",
        R"(LogEvent {"name":"kinds","parameters":{"int":5,"yes":1,"long":5,"half":0.5,"text":"a"}})",
        R"(LogEvent {"name":"empty"})",
        R"(LogEvent {"name":"bought","parameters":{"time_in_game":7,"value":1}})",
        R"(LogEvent {"name":"timed","parameters":{"time_in_game":1}})"};
    // The game logs events of its own between these.
    std::vector<std::string> calls = AnalyticsCalls();
    // Drops only lines that match no expected one. What remains must agree in order and number, so
    // a repeated or misplaced expected call still fails the test.
    std::erase_if(calls, [&](const std::string& call) { return std::ranges::count(expected, call) == 0; });
    EXPECT_EQ(calls, expected);
}

TEST(AnalyticsInTheGame, AFailedPlatformLetsTheGameStartWithoutAnalytics) {
    BootedGame game(BootedGame::Until::FirstFrame);
    // Set after the first frame but before loading finishes, so that the platform's check meets
    // the failure.
    Set("analytics=fail");
    game.FinishLoading();

    EXPECT_THAT(game.TakeErrors(), Contains(HasSubstr("dependencies: Missing")));
    EXPECT_FALSE(AGame::Service<IAnalytics>());
    EXPECT_THAT(AnalyticsCalls(), testing::IsEmpty());
}

TEST(AnalyticsInTheGame, ASilentPlatformIsNamedAndCountsFromItsAnswerOn) {
    BootedGame game(BootedGame::Until::FirstFrame);
    Set("analytics=silent");
    game.FinishLoading();
    EXPECT_THAT(game.TakeWarnings(), Contains(HasSubstr("analytics platform doesn't answer")));
    // An event logged while the platform is silent is lost and named in an error, not kept for
    // later.
    EXPECT_THAT(game.TakeErrors(), Contains(HasSubstr("'load_completed' will not be logged")));
    EXPECT_FALSE(AGame::Service<IAnalytics>());

    // The mode changes while the check is still pending, so the same run of the game must pick up
    // the late answer within three frames.
    Set("analytics=ok");
    game.RunFrames(3);
    EXPECT_TRUE(AGame::Service<IAnalytics>());
}

TEST(CrashKeys, ReachTheEngineAndTheReporterFromAnyThreadAndFromBeforeItCame) {
    // Both calls come before any game exists, so they have to be held until the reporter attaches.
    UniversalCrashAnalytics::SetReportEnabled(false);
    UniversalCrashAnalytics::SetCustomKey("Early", "yes");
    BootedGame game;
    std::thread([] { UniversalCrashAnalytics::SetCustomKey("Threaded", "yes"); }).join();

    const auto reporter = game.ComponentOf<CrashReporterStandIn>("StandIns");
    // The reporter starts out collecting, so false proves that the earlier setting was passed on.
    EXPECT_FALSE(reporter->IsCollecting());
    UniversalCrashAnalytics::SetReportEnabled(true);
    EXPECT_TRUE(reporter->IsCollecting());
    EXPECT_THAT(reporter->Keys(), testing::IsSupersetOf({Pair("Early", "yes"), Pair("Threaded", "yes")}));
    // The reporter and the engine's crash report must hold the same value for each key, including
    // the two that the test never sets itself.
    for (const char* key : {"Threaded", "Loading", "Screen"})
        EXPECT_THAT(reporter->Keys(), Contains(Pair(key, CrashReport::GetKey(key).value())));
}

} // namespace
} // namespace StandIns
