/*
 * Runs the analytics service against a backend that records each call as a line of text, and
 * compares those lines. Open() stands for one start of the game: it replaces the service with a
 * new one, while the currency manager and the record of the assigned A/B test live on between
 * starts. That lets a test follow an assignment over several builds.
 */
#include "game/progression/analytics/AnalyticsManager.h"

#include "framework/analytics/abtesting/ABTestContextSO.h"
#include "framework/currency/global/BaseCurrencyManager.h"
#include "game/common/GameEvents.h"
#include "game/common/currency/CurrencyGlobalData.h"
#include "testing/TestAnalytics.h"
#include "testing/TestGlobalData.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class AnalyticsManagerTest : public testing::Test {
protected:
    AnalyticsManagerTest() {
        LoadGlobalData(game);
        // Loaded ahead of the analytics service, whose own loading asks for the currency manager
        // and listens to its signal.
        currencies = game.Build(R"({"components": [{"$type": "BaseCurrencyManager",
                                    "CurrencyDefinitions": ["currencies/coins", "currencies/gems", "currencies/tickets"]}]})")
                         ->GetComponent<BaseCurrencyManager>();
        game.Finish(currencies->Load({}));
    }

    // Starts the service of a build with this A/B test, and takes it through the
    // end of loading.
    std::vector<std::string> Open(const std::string& test, const auto&... milestones) {
        // Each start gets a config under a new name, so no earlier definition is reused. The
        // test's text is pasted behind the type entry and so must be empty or begin with a comma.
        const std::string config = Format("test/config{0}", ++openCount);
        Assets::Define(config, R"({"$type": "AbTestContextConfig")" + test + "}");
        // The old service goes before the new one is built, so that two of them don't answer the
        // same events.
        if (analytics) Destroy(analytics);
        game.RunFrames();
        analytics = game.Build(
            R"({"components": [
            {"$type": "AnalyticsManager", "Implementation": "#:RecordingAnalyticsBackend",
             "ABTestContextConfig": ")" +
            config +
            R"(", "AssignedAbTestContextVariable": "analytics/ab-test-assigned"},
            {"$type": "RecordingAnalyticsBackend"}, {"$type": "SessionsCounterHandler"}]})");
        analytics->GetComponent<RecordingAnalyticsBackend>()->Report(AvailabilityState::Initialized);
        game.Finish(analytics->GetComponent<AnalyticsManager>()->Load({}));
        (AGame::GlobalEventAggregator()->Trigger(milestones), ...);
        AGame::GlobalEventAggregator()->Trigger(EventLoadCompleted{.LoadingTime = 1200});
        return Take();
    }
    // Hands over the lines recorded since the last call, after some frames in which pending work
    // can finish.
    std::vector<std::string> Take() {
        game.RunFrames();
        return analytics->GetComponent<RecordingAnalyticsBackend>()->TakeLines();
    }

    TestGame game;
    Ref<BaseCurrencyManager> currencies;
    Ref<SceneObject> analytics;
    int openCount = 0;
};

TEST_F(AnalyticsManagerTest, EachAssignmentToATestIsAnnouncedOnce) {
    const auto variant = [](const char* id) {
        return Format(R"(, "TestName": "prices", "VariantId": "{0}", "TargetUsers": "new_users",)"
                      R"( "ActivationEvent": "load_completed", "OtherSegmentation": "de")",
                      id);
    };
    const std::string loaded = "load_completed loadingTime=1200";
    const std::string assigned = "new_test_assigned target_users=new_users "
                                 "activation_event=load_completed other_segmentation=de";

    EXPECT_THAT(Open("", EventFirstAppOpen{}), ElementsAre("new_user", loaded));
    EXPECT_THAT(Open(variant("V1")), ElementsAre(loaded, assigned));
    EXPECT_THAT(Open(variant("V1")), ElementsAre(loaded));
    EXPECT_THAT(Open(variant("V2")), ElementsAre(loaded, assigned));
    // V1 is announced again although it was assigned before, because only the current assignment,
    // now V2, is compared.
    EXPECT_THAT(Open(variant("V1")), ElementsAre(loaded, assigned));
    EXPECT_THAT(Open(""), ElementsAre(loaded));

    const auto record = Assets::Load<AbTestContextVariable>("analytics/ab-test-assigned")->GetValue();
    // The start without a test has cleared the current assignment, but the past ones stay in the
    // record.
    EXPECT_FALSE(record->HasTestAssigned());
    EXPECT_EQ(record->PastAssignedTests().size(), 2u);
}

TEST_F(AnalyticsManagerTest, TheBalancesOfCoinsAndGemsAreUserProperties) {
    // The lines of the start are taken here and dropped, so the check below sees only the
    // balances. Adding 5 to 100 reports 105, and the tickets leave no line.
    Open("");
    currencies->SetCurrency(CurrencyGlobalData::Coins(), 100);
    currencies->AddCurrency(CurrencyGlobalData::Coins(), 5);
    currencies->SetCurrency(CurrencyGlobalData::Gems(), 7);
    currencies->SetCurrency(Assets::Load<ABaseCurrencyDefinition>("currencies/tickets"), 2);
    EXPECT_THAT(Take(), ElementsAre("property inv_coins=100", "property inv_coins=105", "property inv_gems=7"));
}

} // namespace
} // namespace Entities
