/*
 * Tests what surrounds a purchase: the saved log, the button that sends it, the analytics event
 * and the condition that the player has bought something. The narrower tests put single components
 * into a bare TestGame, and the others boot the game to follow a purchase or an upload from end to
 * end. The log is checked through the same saved variable that the logger and the button use.
 */
#include "engine/base/Clock.h"
#include "engine/device/WebRequest.h"
#include "engine/widgets/Button.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/purchasing/IAPManager.h"
#include "framework/purchasing/history/HasPlayerMadeIAPCondition.h"
#include "framework/purchasing/logs/IAPPersistentLogger.h"
#include "framework/purchasing/logs/PurchasingAnalyticsModule.h"
#include "framework/purchasing/resolvers/PurchaseListener.h"
#include "framework/view/windows/WindowManager.h"
#include "testing/BootedGame.h"
#include "testing/FakePurchasingManager.h"
#include "testing/TestAnalytics.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

#include <thread>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

Ref<PersistentStringVariable> SavedPurchaseLog() {
    return Assets::Load<PersistentStringVariable>("purchasing/log");
}

// The settings are pasted in front of the last field, so they must be empty or end with a comma.
Ref<IAPPersistentLogger> AddPersistentLogger(TestGame& game, const std::string& settings) {
    LoadGlobalData(game);
    const auto root = game.Build(R"({"components": [{"$type": "IAPPersistentLogger", )" + settings +
                                 R"( "IAPLogsVariable": "purchasing/log"}]})");
    // The logger subscribes to the application's log in OnStart, which has to run before a test
    // writes there.
    game.RunFrames();
    return root->GetComponent<IAPPersistentLogger>();
}

TEST(IAPPersistentLogger, RecordsWhatItsSettingsAskFor) {
    // By default the error from the application's log is kept with its time, the warning "near" is
    // not, and "own error" is left out because global errors are recorded. Without global errors,
    // "own error" is stored instead of "far". The logger's own lines carry no time in any case.
    const std::pair<const char*, const char*> cases[] = {
        {"", "Error: 03/04 5:06:07 far\nWarning: own warning\nLog: own\n"},
        {R"("LogGlobalWarnings": true, "IncludeTimestamp": false,)",
         "Error: far\nWarning: near\nWarning: own warning\nLog: own\n"},
        {R"("LogGlobalErrors": false,)", "Error: own error\nWarning: own warning\nLog: own\n"}};
    for (const auto& [settings, expected] : cases) {
        TestGame game;
        Clock::StopAt(DateTime(2030, 3, 4, 5, 6, 7));
        const auto logger = AddPersistentLogger(game, settings);
        // Has to come before the first line is stored, since the logger reads the saved text just
        // once.
        SavedPurchaseLog()->SetValue("");
        // Written on another thread to go through the queue, and joined so that it surely stands
        // before "near".
        std::thread([] { Logger::Error("far"); }).join();
        Logger::Warning("near");
        logger->LogError("own error", nullptr);
        logger->LogWarning("own warning", nullptr);
        logger->Log("own", nullptr);
        // No frame has run since the lines were written: the first own line that is stored brings
        // the queued ones in ahead of it.
        EXPECT_EQ(SavedPurchaseLog()->GetValue(), expected);
        game.TakeErrors();
    }
}

TEST(IAPPersistentLogger, GoesOnFromTheSavedTextAndDropsTheOldestCharacters) {
    TestGame game;
    const auto logger = AddPersistentLogger(game, R"("MaxLogSize": 10, "IncludeTimestamp": false,)");
    SavedPurchaseLog()->SetValue("äöüß\n");
    logger->Log("é", nullptr);
    EXPECT_EQ(SavedPurchaseLog()->GetValue(), "üß\nLog: é\n");

    Logger::Guard([] { throw InvalidOperationException("broken"); });
    // No own line follows the exception, so it is the late frame that appends it.
    game.RunFrames();
    // The exception's line ends with "StackTrace:" and a line break, as its origin is empty. Its
    // last ten characters fill the whole limit, so nothing older remains.
    EXPECT_EQ(SavedPurchaseLog()->GetValue(), "ackTrace:\n");
    game.TakeErrors();
}

TEST(PurchasingAnalyticsModule, LogsEveryReportedPurchaseButNoFailure) {
    TestGame game;
    TestAnalytics analytics(game);
    game.Add<PurchasingAnalyticsModule>();
    const auto purchasing = game.Add<FakePurchasingManager>();
    // Throws away what the setup has logged, so that the check below sees the events of the two
    // purchases alone.
    analytics.Take();
    purchasing->Fail("pass");
    purchasing->Deliver("gems", *game.Add<PurchaseListener>());
    // Exactly one event is expected, which also proves that the failed "pass" logged none.
    EXPECT_THAT(analytics.Take(), ElementsAre(testing::StartsWith("purchase_completed product_id=gems")));
}

TEST(PurchaseLogs, APurchaseInTheGameMeetsTheConditionAndIsInTheNextSessionsLog) {
    {
        // This game ends with the block, before the next one boots, so the text found there must
        // have come through the save.
        BootedGame game;
        const auto hasBought = New<HasPlayerMadeIAPCondition>();
        int changes = 0;
        Watch(hasBought, [&] { ++changes; });
        EXPECT_FALSE(hasBought->Evaluate());

        game.RunSeconds(0.5);
        ASSERT_TRUE(AGame::Service<IPurchasingManager>()->InitiatePurchase("gems_1"));
        game.WaitFor("StoreSheet");
        game.RunSeconds(0.6);
        game.TapAndWait("StoreSheet/Accept");
        EXPECT_TRUE(hasBought->Evaluate());
        EXPECT_EQ(changes, 1);
    }
    BootedGame nextSession;
    EXPECT_THAT(SavedPurchaseLog()->GetValue(), HasSubstr("Log: Product 'gems_1' was awarded\n"));
}

// Takes the result by value, so the coroutine still has it after the handler has returned.
Task<WebResponse> AnswerWith(WebResult result) {
    co_return WebResponse{.result = result};
}

TEST(IAPLogsSendButton, EachSendsOnceAfterTheSharedCooldownAndThanksOnlyForASuccess) {
    BootedGame game;
    std::vector<WebRequest> posts;
    Web::Serve(".test", [&](WebRequest request) {
        posts.push_back(request);
        // The request is stored before it is counted, so the first post sees a size of 1 and
        // fails, and later ones succeed.
        return AnswerWith(posts.size() == 1 ? WebResult::ConnectionError : WebResult::Success);
    });
    const auto addButton = [&] {
        return game.Build(R"({"components": [{"$type": "Button"}, {"$type": "IAPLogsSendButton",
            "WebhookChannel": "chat/purchase-logs", "IAPLogsVariable": "purchasing/log",
            "UserIdVariable": "settings/user-id", "ThankYouWindow": "windows/settings"}]})");
    };
    const auto click = [&](const Ref<SceneObject>& button) {
        button->GetComponent<Button>()->OnClick().Invoke();
        game.RunSeconds(0.5);
    };
    const auto first = addButton(), second = addButton();

    click(first);
    // Half a second after the first click, this falls into the shared cool-down. It is dropped
    // without using up the one send of this button.
    click(second);
    EXPECT_EQ(game.TakeErrors().size(), 1u);
    // Beyond the default cool-down of 30 seconds, so the next click on the first button is stopped
    // just by its having sent before.
    Clock::Advance(TimeSpan::FromSeconds(31));
    click(first);
    EXPECT_EQ(posts.size(), 1u);
    EXPECT_FALSE(game.Find("SettingsWindow"));

    // Read before the click, as the post must carry the log as it stood when the button was
    // pressed.
    const std::string log = SavedPurchaseLog()->GetValue();
    click(second);
    EXPECT_TRUE(game.Find("SettingsWindow"));
    Web::Serve(".test", nullptr);
    // Ends the test if the second post is missing, since posts[1] would otherwise be read past the
    // end.
    ASSERT_EQ(posts.size(), 2u);
    EXPECT_THAT(posts[1].form,
                ElementsAre(testing::FieldsAre("payload_json", HasSubstr(R"("flags":"4096")"), "", "application/json"),
                            testing::FieldsAre("IAPLogs.txt", log, "IAPLogs.txt", "text/plain")));
}

} // namespace
} // namespace Qorv
