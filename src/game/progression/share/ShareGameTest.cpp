/*
 * Plays the share feature in a booted game: the tests tap through the windows, answer the share
 * sheet by hand or take it away, and check gems, result events, toasts and logged analytics. The
 * fixture collects each result event as text in results, so a test can compare whole lists. Each
 * test gets a new fixture, so balances and flags carry over only within a test.
 */
#include "engine/device/Device.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/LevelWorld.h"
#include "game/progression/share/ShareGameManager.h"
#include "standins/Journal.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::ElementsAre;
using testing::SizeIs;

constexpr int SteamAge = 4;
// The gems paid for the first share. The balance is 0 before it, so this is also the whole balance
// afterwards.
constexpr int Reward = 50;

// Reports back when the test says so.
class ScriptedSheet : public AService<IShareSheet>, public virtual IShareSheet {
public:
    // Starts a fresh source for each call, so that a second share does not get the finished task
    // of the first. A test must therefore set the outcome after the share has begun; one set
    // earlier would go to the source that is dropped here.
    Task<ShareOutcome> Share(std::string, std::string, std::string) override {
        outcome = {};
        return outcome.GetTask();
    }

    // Stays pending until a test completes it, as while the player still has the sheet open.
    TaskSource<ShareOutcome> outcome;
};

class ShareGame : public testing::Test {
protected:
    ShareGame() {
        AGame::GlobalEventAggregator()->Register<EventShareGameResult>(
            [this](EventShareGameResult event) { results.push_back(Engine::ToString(event.Result)); });
    }

    // A test that wants a ScriptedSheet calls this before it adds its own, so that the sheet the
    // game booted with does not answer instead.
    void TakeTheSheetAway() {
        Destroy(AGame::Service<IShareSheet>().As<Component>());
        game.RunFrames(2);
    }
    void OpenFromSettings() {
        game.TapAndWait("Settings");
        game.TapAndWait("SettingsWindow/Share");
    }
    // Closes what is still open, and says whether the window had closed by itself.
    bool HasClosedItself() {
        // Gives a window that is on its way out time to go; looked for at once, it could still be
        // found.
        game.RunSeconds(0.5);
        const bool hasClosed = !game.Find("ShareWindow");
        // Leaves by the window's own button, so a case without a share goes through the
        // controller's closing path and reports Ignored.
        if (!hasClosed) game.TapAndWait("ShareWindow/Later");
        // Clears the settings window too, so that the next case can tap its way in from the main
        // screen.
        AGame::Service<WindowManager>()->CloseAllWindowsImmediately();
        game.RunSeconds(0.5);
        return hasClosed;
    }
    void WinABattle() {
        game.TapAndWait("Play");
        Defeat(*game.ComponentOf<LevelWorld>("MainScreen"), Teams::Enemy);
        game.WaitFor("AfterLevelWindow");
        game.RunSeconds(0.5);
        AGame::Service<WindowManager>()->CloseWindow("after-level");
        // Leaves time for a proposal to open, so that a test can also trust that none has come.
        game.RunSeconds(1);
    }
    void Evolve() {
        // Sets exactly the price of leaving the current age, so the evolution can be paid for
        // whatever the battles have earned.
        SetCoins(CurrentCampaign().Definition()->EvolutionCosts()[CurrentCampaign().CurrentPlayerAgeIndex()]);
        for (const char* button : {"UpgradesTab", "Banner/Pulse/Open", "Evolve/Go"})
            game.TapAndWait(button);
        game.WaitFor("Continue");
        game.RunSeconds(0.5);
        game.TapAndWait("Continue", 1);
    }

    std::vector<std::string> results; // Heard until the game has ended.
    BootedGame game;
    // Must stay below game: members are initialized in order, and the service exists only once the
    // game has booted.
    const Ref<ShareGameManager> sharing = AGame::Service<ShareGameManager>();
};

// All cases run in one game, so their order matters. Unknown comes first among those that pay and
// raises the balance from 0 to 50; Shared then finds the reward taken, reports SharedWithoutReward
// and leaves the balance at 50.
TEST_F(ShareGame, PaysForTheFirstShareThatMayHaveHappened) {
    TakeTheSheetAway();
    const auto sheet = game.Add<ScriptedSheet>();
    struct Case {
        // Empty where the player never taps the share button.
        std::optional<ShareOutcome> outcome;
        const char* result;
        bool closesByItself;
        int gems;
    };
    const Case cases[] = {{std::nullopt, "Ignored", false, 0},
                          {ShareOutcome::NotShared, "Canceled", false, 0},
                          {ShareOutcome::Unknown, "Unknown", true, Reward},
                          {ShareOutcome::Shared, "SharedWithoutReward", true, Reward}};
    for (const Case& each : cases) {
        SCOPED_TRACE(each.result);
        OpenFromSettings();
        if (each.outcome) {
            game.TapAndWait("ShareWindow/Share");
            sheet->outcome.TrySetResult(*each.outcome);
        }
        EXPECT_EQ(HasClosedItself(), each.closesByItself);
        EXPECT_EQ(Gems(), each.gems);
        // Empties the list for the next case. The single element also shows that closing the
        // window after a canceled share does not add an Ignored.
        EXPECT_THAT(std::exchange(results, {}), ElementsAre(each.result));
    }

    // Shares without a window, with an outcome outside the named ones: it is expected to log an
    // error and send no event.
    sharing->Share();
    sheet->outcome.TrySetResult(ShareOutcome(7));
    EXPECT_THAT(game.TakeErrors(), ElementsAre("Unknown share result: 7"));
    EXPECT_THAT(results, SizeIs(0));
}

TEST_F(ShareGame, WithoutASheetCopiesTheMessageAndPaysWhenTheWindowCloses) {
    TakeTheSheetAway();
    std::string toast;
    const Action<std::string, ToastLength> hear = [&](const std::string& text, ToastLength) { toast = text; };
    Device::OnToast().Add(hear);
    OpenFromSettings();
    game.TapAndWait("ShareWindow/Share");
    // Nothing is paid yet, because the controller grants the reward only when the window closes.
    EXPECT_EQ(Gems(), 0);
    // More than a check: it also taps the window shut, and that closing brings the payment
    // expected below.
    EXPECT_FALSE(HasClosedItself());
    // The listener refers to the local toast, so it must be gone before the test returns.
    Device::OnToast().Remove(hear);

    EXPECT_EQ(Device::Clipboard(), "Two Gates: https://two-gates.test/go");
    EXPECT_EQ(toast, "The invitation is copied. Send it to a friend!");
    EXPECT_EQ(Gems(), Reward);
    EXPECT_THAT(results, ElementsAre("CopiedToClipboardWithReward"));
}

TEST_F(ShareGame, IsProposedOnceAfterAWinAndAfterEachEvolutionUntilItHasPaid) {
    CurrentCampaign().CurrentPlayerAgeIndex(SteamAge);
    // Evolve goes through the upgrades tab, so the tutorial is marked as seen beforehand.
    Assets::Load<PersistentBoolVariable>("menu/upgrades-tutorial-seen")->SetValue(true);
    WinABattle();
    EXPECT_FALSE(game.Find("ShareWindow")) << "The player is asked for a rating first.";
    game.TapAndWait("RatingWindow/Later");
    WinABattle();
    // Declining uses up the one proposal after a level but not the reward, so the third win brings
    // no window while the evolution still does.
    game.TapAndWait("ShareWindow/Later");
    EXPECT_TRUE(sharing->IsRewardAvailable());
    WinABattle();
    EXPECT_FALSE(game.Find("ShareWindow"));

    Evolve();
    game.TapAndWait("ShareWindow/Share", 1);
    EXPECT_FALSE(game.Find("ShareWindow"));
    EXPECT_TRUE(sharing->HasReceivedReward());

    std::vector<std::string> logged;
    // Keeps only this feature's events. Two openings give two pairs: the first result comes from
    // declining, the second from sharing.
    for (const JsonValue& line : StandIns::Journal("analytics"))
        if (const std::string name = line["arguments"]["name"].AsString(); name.starts_with("share_game"))
            logged.push_back(name);
    EXPECT_THAT(logged, ElementsAre("share_game_shown", "share_game_result", "share_game_shown", "share_game_result"));
}

TEST_F(ShareGame, AButtonMayWaitForTheFirstProposalAndGoWithTheReward) {
    // The first two children carry the activators and point by name at the three toggles below
    // them: one waits for the first proposal, the other goes with the reward and also tracks
    // whether the window has been seen.
    const auto view = game.Build(R"({"components": [{"$type": "ParentViewBehaviour"}], "children": [
        {"components": [{"$type": "ShareGameButtonActivator", "HideUntilPopupShown": true,
                         "ToggleShareGameButtonActive": "#Proposed"}]},
        {"components": [{"$type": "ShareGameButtonActivator", "HideWhenRewardUnavailable": true,
                         "ToggleShareGameButtonActive": "#Paying", "ToggleSeenShareWindow": "#Seen"}]},
        {"name": "Proposed", "components": [{"$type": "ToggleStagel"}]},
        {"name": "Paying", "components": [{"$type": "ToggleStagel"}]},
        {"name": "Seen", "components": [{"$type": "ToggleStagel"}]}]})");
    view->GetComponent<ParentViewBehaviour>()->OnShowView(nullptr);
    // Writes one digit for each toggle, in the order Proposed, Paying, Seen. So 010 means that
    // only the paying button shows, and 101 that it alone has gone.
    const auto states = [&] {
        std::string text;
        for (const auto& toggle : view->GetComponentsInChildren<AToggleableBehaviour>())
            text += toggle->State() ? "1" : "0";
        return text;
    };
    EXPECT_EQ(states(), "010");
    sharing->ShowShareGameWindow();
    game.RunSeconds(1);
    EXPECT_EQ(states(), "111");
    // The view is not shown again before the next check, so the activator has to follow the change
    // by itself.
    sharing->TryGrantReward();
    EXPECT_EQ(states(), "101");
}

} // namespace
} // namespace Entities
