#include "engine/app/Application.h"
#include "engine/base/Clock.h"
#include "engine/device/Preferences.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/tracking/retention/ReachedRetentionRequirement.h"
#include "framework/tracking/retention/RetentionManager.h"
#include "standins/StandIns.h"
#include "testing/TestAnalytics.h"
#include "testing/TestBackend.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct Retention : testing::Test {
    Retention() {
        // A fixed start at a whole day makes the registration date, and each day counted from it,
        // exact.
        Clock::StopAt(DateTime::UnixEpoch + TimeSpan::FromDays(20'000));
        AGame::GlobalEventAggregator()->Register<EventRetentionCounterChanged>(
            [this](EventRetentionCounterChanged changed) { announced.push_back(changed.CurrentRetention); });
    }

    Ref<RetentionManager> Load() {
        const auto manager = game.Add<RetentionManager>();
        game.Finish(manager->Load({}));
        return manager;
    }
    void ComeBackAfter(TimeSpan absence) {
        // Focus has to be regained to start an update, and the short run afterwards gives the
        // unawaited task time to finish.
        Application::NotifyFocus(false);
        Clock::Advance(absence);
        Application::NotifyFocus(true);
        game.RunSeconds(0.1);
    }

    // Declared before analytics, which is built from it.
    TestGame game;
    TestAnalytics analytics{game};
    std::vector<int> announced;
};

TEST_F(Retention, ADayIsReportedOnceAndOnlyIfThePlayerIsThereOnIt) {
    const auto requirement = New<ReachedRetentionRequirement>();
    int changes = 0;
    requirement->StateChangedSignal()->AddListener([&] { ++changes; });
    requirement->RegisterListeners();
    const auto manager = Load();
    EXPECT_EQ(Preferences::GetString("RegistrationDate"), std::to_string(20'000LL * 24 * 60 * 60));

    // Time since registration goes 1, 1.5, 0.5, 5.5 and 7.5 days, so the whole days are 1, 1, 0, 5
    // and 7. The second and third don't exceed the stored 1 and change nothing.
    ComeBackAfter(TimeSpan::FromDays(1));
    ComeBackAfter(TimeSpan::FromHours(12));
    ComeBackAfter(TimeSpan::FromDays(-1));
    ComeBackAfter(TimeSpan::FromDays(5));
    ComeBackAfter(TimeSpan::FromDays(2));
    EXPECT_THAT(announced, ElementsAre(1, 5, 7));
    EXPECT_THAT(analytics.Take(),
                ElementsAre("user_retention_d1 value=1", "user_retention_d5 value=1", "user_retention_d7 value=1"));
    EXPECT_EQ(manager->LastReportedRetention(), 7);
    EXPECT_EQ(changes, 3);

    // The manager goes on counting, from 7.5 to 8.5 days, but the requirement must no longer hear
    // of it.
    requirement->UnregisterListeners();
    ComeBackAfter(TimeSpan::FromDays(1));
    EXPECT_EQ(manager->LastReportedRetention(), 8);
    EXPECT_THAT(analytics.Take(), IsEmpty()) << "The eighth day isn't one that matters.";
    EXPECT_EQ(changes, 3);
}

TEST_F(Retention, AnUnreadableDateCountsAsMissingAndALaterOneAsToday) {
    // The first text isn't a number, so the present time replaces it. The second parses as seconds
    // far beyond the stopped clock's 1728000000, so the day is negative and the stored 0 stays.
    for (const char* stored : {"yesterday", "99999999999"}) {
        Preferences::SetString("RegistrationDate", stored);
        EXPECT_EQ(Load()->LastReportedRetention(), 0) << stored;
        game.Reboot();
    }
}

TEST_F(Retention, TheAccountsDateCountsAsSoonAsTheBackEndGivesIt) {
    AddSignedInBackend(game);
    const auto account = game.Add<AuthenticationManager>();
    game.Finish(account->Load({}));
    // The two extra hours don't add a day: the account is then 3 days old.
    Clock::Advance(TimeSpan::FromHours(3 * 24 + 2));

    // Makes one back-end call fail, so the update during loading fails and the next can succeed.
    StandIns::Set("backend=fail:1");
    const auto manager = Load();
    EXPECT_EQ(AGame::Service<RetentionManager>(), manager) << "A failed call must not end start-up.";
    EXPECT_EQ(game.TakeWarnings().size(), 1u);
    EXPECT_THAT(announced, IsEmpty());

    // No time passes, so it is the regained focus alone that brings the second try.
    ComeBackAfter({});
    // The device's date would have been set just now and given day 0, so the 3 shows that the
    // account's date was used.
    EXPECT_THAT(announced, ElementsAre(3));
}

} // namespace
} // namespace Qorv
