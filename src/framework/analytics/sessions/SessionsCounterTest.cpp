/*
 * Drives the session counter through absences and visits on a clock that the tests stop and
 * advance by hand, then compares the count, the announced events and the logged analytics. The
 * cases reach the half-hour limit from both sides and include a visit that is too short and a
 * stored token that can't be read.
 */
#include "engine/app/Application.h"
#include "engine/base/Clock.h"
#include "engine/device/Preferences.h"
#include "framework/analytics/sessions/SessionsCounterHandler.h"
#include "testing/TestAnalytics.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

constexpr double LongEnough = SessionsCounterHandler::MIN_SESSION_DURATION + 0.1;

struct Sessions : testing::Test {
    Sessions() { Clock::StopAt(DateTime::UnixEpoch + TimeSpan::FromDays(20'000)); }

    static int Count() { return SessionsCounterHandler::SessionsCounter(); }
    void ComeBackAfter(TimeSpan absence, double staySeconds = LongEnough) {
        Application::NotifyFocus(false);
        Clock::Advance(absence);
        Application::NotifyFocus(true);
        game.RunSeconds(staySeconds);
    }

    TestGame game;
};

TEST_F(Sessions, OnlyTheSecondToFifthAreLoggedButAllAreAnnounced) {
    TestAnalytics analytics(game);
    std::vector<int> announced;
    AGame::GlobalEventAggregator()->Register<EventSessionCounterChanged>(
        [&](EventSessionCounterChanged changed) { announced.push_back(changed.CurrentSessionNumber); });

    for (int visit = 0; visit < 6; ++visit)
        ComeBackAfter(TimeSpan::FromHours(1));

    EXPECT_THAT(announced, ElementsAre(1, 2, 3, 4, 5, 6));
    EXPECT_THAT(analytics.Take(), ElementsAre("user_session_2 value=1", "user_session_3 value=1",
                                              "user_session_4 value=1", "user_session_5 value=1"));
}

TEST_F(Sessions, AShortVisitDoesNotCountAndAShortAbsenceContinuesTheSession) {
    TestAnalytics analytics(game);
    ComeBackAfter({}, 9);
    // The focus goes after 9 of the 10 seconds. The 10.1 seconds that follow would complete the
    // visit if the wait ran on without the focus.
    Application::NotifyFocus(false);
    game.RunSeconds(LongEnough);
    EXPECT_EQ(Count(), 0);

    ComeBackAfter({});
    EXPECT_EQ(Count(), 1);

    // The absence is measured from the end of the play, however long that was.
    Clock::Advance(TimeSpan::FromHours(2));
    // Exactly 1,800 seconds is not yet more than the interval; the 1,801 further down are.
    ComeBackAfter(TimeSpan::FromMinutes(30));
    EXPECT_EQ(Count(), 1);
    EXPECT_EQ(SessionsCounterHandler::LastKnownSessionActiveTime(), Clock::UtcNow());

    ComeBackAfter(TimeSpan::FromSeconds(30 * 60 + 1));
    EXPECT_EQ(Count(), 2);
}

TEST_F(Sessions, AreCountedWithoutTheServiceAndWithAnUnreadableToken) {
    Preferences::SetInt("SessionsCounter", 1);
    Preferences::SetString("SessionToken", "yesterday");
    // The focus comes before the handler exists, so the handler has to notice it when it is added.
    // The token reads as 0, which puts the last activity 20,000 days back.
    Application::NotifyFocus(true);
    game.Add<SessionsCounterHandler>();
    game.RunSeconds(LongEnough);
    EXPECT_EQ(Count(), 2);
    ComeBackAfter(TimeSpan::FromHours(1));
    EXPECT_EQ(Count(), 3);
}

} // namespace
} // namespace Qorv
