/*
 * Tests the rating manager together with its conditions, the manual button and the simple window.
 * The clock is stopped and moved by hand, so half an hour of cool-down passes at once, and opened
 * links are collected for the tests to inspect. Each test creates the manager itself, because one
 * needs a time without it and another needs a fresh one per case.
 */
#include "engine/app/Application.h"
#include "engine/base/Clock.h"
#include "engine/widgets/Button.h"
#include "framework/data/variables/Variables.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "framework/rating/ManualRateAppButton.h"
#include "framework/rating/RateAppConditions.h"
#include "framework/rating/RateAppManager.h"
#include "framework/rating/view/RateAppSimpleController.h"
#include "testing/OpenedLinks.h"
#include "testing/TestGame.h"
#include "testing/TestGlobalData.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The manager built here has no ManualStoreLink, so it falls back to this address.
const std::string StorePage = "market://details?id=" + Application::Identifier();

struct Rating : testing::Test {
    Rating() {
        Clock::StopAt(DateTime(2026, 3, 1));
        LoadGlobalData(game, {});
        game.Add<LocalTimerManager>();
    }

    // The config text is pasted into the RateAppConfig object after its type, so it must begin
    // with a comma or be empty. The three variables are defined as assets first, since the
    // manager's JSON refers to them by path.
    void CreateManager(const std::string& config = {}) {
        Assets::Define("test/times-asked", R"({"$type": "IntVariable"})");
        Assets::Define("test/rated", R"({"$type": "BoolVariable"})");
        Assets::Define("test/sent", R"({"$type": "BoolVariable"})");
        manager =
            game.Build(R"({"components": [{"$type": "RateAppManager", "RateAppConfig": {"$type": "RateAppConfig")" +
                       config + R"(}, "NumTimesRateAppShownVariable": "test/times-asked",
                                "UserRatedAppVariable": "test/rated", "UserSentToRateOnStoreVariable": "test/sent"}]})")
                ->GetComponent<RateAppManager>();
    }
    // The time adds up over calls: 29 minutes and then 1 more make 30.
    bool IsReadyAfter(TimeSpan time) {
        Clock::Advance(time);
        game.RunSeconds(1.1); // The timers look at the clock once a second.
        return manager->IsReadyToShow();
    }

    TestGame game;
    OpenedLinks opened;
    Ref<RateAppManager> manager;
};

// Each case answers once and then checks the links, the stored flags and whether the player may be
// asked again.
TEST_F(Rating, OnlyAGoodOneLeadsToTheStoreAndWhoeverHasRatedIsLeftAlone) {
    struct Case {
        std::optional<int> rating;
        bool asksFilteredOutAgain, leadsToTheStore, isAskedAgain;
    };
    // The default minimum of 5 applies. Only a 4 depends on the setting, and a missing rating
    // leaves the player free to be asked again.
    const Case cases[] = {{5, false, true, false},
                          {5, true, true, false},
                          {4, false, false, false},
                          {4, true, false, true},
                          {std::nullopt, false, false, true}};
    for (const Case& each : cases) {
        SCOPED_TRACE(Format("{0} stars", each.rating.value_or(0)));
        CreateManager(each.asksFilteredOutAgain ? R"(, "ShowRatingWhenRatingWasFilteredOut": true)" : "");
        EXPECT_TRUE(manager->IsReadyToShow());

        manager->CompleteRateFlow(each.rating);
        EXPECT_EQ(opened.Take().size(), each.leadsToTheStore ? 1u : 0u);
        EXPECT_EQ(manager->UserRatedApp(), each.rating.has_value());
        EXPECT_EQ(manager->UserSentToRateOnStore(), each.leadsToTheStore);
        // The default cool-down is 30 minutes, so after 29 nobody may be asked, whatever they
        // answered. The next minute completes it, and from then on only the stored flags decide.
        EXPECT_FALSE(IsReadyAfter(TimeSpan::FromMinutes(29)));
        EXPECT_EQ(IsReadyAfter(TimeSpan::FromMinutes(1)), each.isAskedAgain);
        // Clears the answer and the cool-down while the manager still exists, so that the next
        // case starts from nothing.
        manager->ResetState();
        Destroy(&manager->GetObject());
        game.RunFrames(2);
    }
}

TEST_F(Rating, AResetEndsTheCooldownAndForgetsTheAnswer) {
    const auto hasRated = New<HasRatedAppCondition>();
    const auto wasAsked = New<NumTimesRateAppShownCondition>();
    // The first condition is false, so the second is evaluated as well. That gives the two errors
    // expected below, one for each.
    EXPECT_FALSE(hasRated->Evaluate() || wasAsked->Evaluate());
    EXPECT_EQ(game.TakeErrors().size(), 2u) << "There is no manager yet.";

    CreateManager();
    manager->PrepareRateFlow();
    // A 5 sets both flags and starts the cool-down, which gives the reset something to undo in
    // each respect.
    manager->CompleteRateFlow(5);
    EXPECT_TRUE(hasRated->Evaluate());
    EXPECT_EQ(manager->NumTimesRateAppShown(), 1);

    manager->ResetState();
    // No time is added to the clock. The frames that run inside are enough for the timer to
    // expire.
    EXPECT_TRUE(IsReadyAfter({}));
    EXPECT_FALSE(hasRated->Evaluate());
    EXPECT_EQ(manager->NumTimesRateAppShown(), 0);
}

// The list of decline buttons holds a null on purpose, so the controller has to cope with an empty
// entry.
TEST_F(Rating, TheSimpleWindowNeverLeadsToTheStoreButTheManualButtonDoes) {
    CreateManager();
    const auto view = game.Build(R"({"components": [{"$type": "ParentViewBehaviour"}], "children": [
        {"name": "Yes", "rect": {}, "components": [{"$type": "Image"}, {"$type": "Button"}]},
        {"name": "No", "rect": {}, "components": [{"$type": "Image"}, {"$type": "Button"}]},
        {"name": "Manual", "rect": {}, "components": [{"$type": "Image"}, {"$type": "Button"},
                                                      {"$type": "ManualRateAppButton"}]},
        {"components": [{"$type": "RateAppSimpleController", "ConfirmButton": "#Yes", "DeclineButtons": ["#No", null]}]}]})");
    const auto controller = view->GetComponentInChildren<RateAppSimpleController>();
    controller->OnShowView(nullptr);
    std::string heard;
    controller->RatingCompleted().AddListener([&] { heard += "completed "; });
    controller->RatingPostponed().AddListener([&] { heard += "postponed "; });
    const auto click = [&](const char* name) {
        view->GetTransform().Find(name)->GetComponent<Button>()->OnClick().Invoke();
    };

    // The second "No" is not heard, but a "Yes" after it still is.
    for (const char* button : {"No", "No", "Yes"})
        click(button);
    EXPECT_EQ(heard, "postponed completed ");
    // Completing the simple window gives no star rating, so the player doesn't count as having
    // rated.
    EXPECT_FALSE(manager->UserRatedApp());
    EXPECT_THAT(opened.Take(), IsEmpty());

    click("Manual");
    EXPECT_THAT(opened.Take(), ElementsAre(StorePage));
}

} // namespace
} // namespace Qorv
