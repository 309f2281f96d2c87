/*
 * Plays the pass's windows in a booted game with a stopped clock, and checks them through the
 * texts, states and objects a player would see. Start boots into a fixed season day; tests then
 * move time with SetClock, points with Kill or AddProgressPoints, and windows with taps or Open.
 * Changed assets and config files have to be in place before Start, unless they are loaded later
 * by the test itself. The expected numbers rest on the pass's data, such as 200 points for the
 * first tier and 300 for the second.
 */
#include "engine/base/Clock.h"
#include "engine/device/Files.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "framework/liveops/pass/MultiBattlePassSeasonModule.h"
#include "framework/liveops/pass/view/BattlePassDisplay.h"
#include "framework/liveops/pass/view/BattlePassTierDisplay.h"
#include "framework/liveops/pass/view/BattlePassWindowContexts.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/liveops/seasons/view/SeasonController.h"
#include "framework/persistence/remote/RemoteConfig.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/timers/BaseTimerController.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/GameplayPreset.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/BattleEvents.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"
#include "game/shell/upgrades/Purchases.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/Gestures.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::Contains;
using testing::HasSubstr;

// The real game in the Powder Age, on the second day of a Harvest Moon.
struct PassViews : testing::Test {
    void Start() {
        // The clock is stopped before the boot, so that the game comes up in the wanted season at
        // once.
        SetClock(1);
        // No offer is to pop up in between.
        Assets::Define("queues/main-menu", R"({"$type": "TaskQueueDefinition", "UniqueID": "main-menu",
                                               "Category": "queues/popups"})");
        game.Start();
        game.FinishLoading();
        CurrentCampaign().CurrentPlayerAgeIndex(3);
        game.RunSeconds(0.6);
    }
    // Days count from the start of a Harvest Moon, as 800 * 28 is a whole number of 28-day
    // seasons. Day 1 is its second day, day 28 opens the next season and day 56 the one after
    // that.
    static void SetClock(double day) {
        Clock::StopAt(DateTime(1969, 12, 29, 0, 0, 0, DateTimeKind::Utc).AddDays(800 * 28 + day));
    }
    static Ref<SeasonModuleID> ID(const std::string& id) {
        return Assets::Load<SeasonModuleID>("seasons/modules/" + id);
    }
    // Looks the module up anew each time, so after a change of season it gives the new season's
    // pass. A reference kept from before would still point to the old one.
    static Ref<BattlePassSeasonModule> Pass(const std::string& id = "pass") {
        Ref<BattlePassSeasonModule> pass;
        AGame::Service<SeasonalityManager>()->TryGetActiveUniqueModule(ID(id), pass);
        return pass;
    }
    static void Kill() { AGame::GlobalEventAggregator()->Trigger(UnitKilledEvent{}); }
    static void Open(const std::string& window, const Any& context = {}) {
        AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>("windows/" + window), context);
    }

    void OpenPass() { game.TapAndWait("PassStrip", 1.1); }
    void CloseRewards() {
        AGame::Service<WindowManager>()->CloseWindowImmediately("claim");
        game.RunSeconds(0.1);
    }
    // Compares DataIndex, since a row's place among the children need not be its tier. A tier
    // without a row gives null, which StatesOf dereferences, so ask it just for tiers that the
    // list has built.
    Ref<SceneObject> Row(int tier) {
        for (const auto& row : game.WaitFor("Tiers")->GetComponentsInChildren<BattlePassTierDisplay>())
            if (row->DataIndex() == tier) return &row->GetObject();
        return nullptr;
    }
    // The state of the row, then those of its free and its golden cell.
    std::string StatesOf(int tier) {
        // The order is that of the components under the row, so another AMultiStateBehaviour in a
        // row would lengthen the string and break the comparisons.
        std::string states;
        for (const auto& state : Row(tier)->GetComponentsInChildren<AMultiStateBehaviour>())
            states += (states.empty() ? "" : " ") + state->CurrentState();
        return states;
    }
    std::string StateOf(std::string_view path) { return game.ComponentOf<AMultiStateBehaviour>(path)->CurrentState(); }

    // Stops before the boot scene, which leaves a test room to define assets and write files that
    // the boot will read.
    BootedGame game{BootedGame::Until::BeforeTheBootScene};
};

TEST_F(PassViews, KillsAndClaimedQuestsCountOnceAndTheStripFollowsIntoTheNextSeason) {
    Start();
    EXPECT_EQ(game.TextOf("PassStrip/Title"), "Harvest Moon");
    EXPECT_TRUE(game.Find("PassStrip/New") && game.Find("PassStrip/Dot"));
    OpenPass();
    game.TapAndWait("PassWindow/Close");
    EXPECT_FALSE(game.Find("PassWindow") || game.Find("PassStrip/New"));
    Kill();
    EXPECT_EQ(game.TextOf("PassBar"), "1 / 200");

    CurrentCampaign().GamesPlayedCount(3);
    game.RunSeconds(0.6);
    // The point from the first kill has to survive this reboot, which the total below shows.
    game.Reboot();
    const auto daily = Assets::Load<AQuestCategoryDefinition>("quests/categories/daily");
    const auto quest = daily->GetCurrentQuests().at(0).As<ACountingQuestInstance>();
    quest->SetQuestComplete();
    Kill();
    // One kill before the reboot and one after it make 2, so completing a quest adds nothing by
    // itself. Claiming it then adds 60, for 62.
    EXPECT_EQ(Pass()->CumulativeProgressPoints(), 2);
    quest->ClaimQuestRewards();
    EXPECT_EQ(Pass()->CumulativeProgressPoints(), 62);

    SetClock(28);
    game.RunSeconds(0.5);
    EXPECT_EQ(game.TextOf("PassStrip/Title"), "Frost Fair");
    Pass()->MarkAsSeen();
    // The first tier takes 200 of the 275 points, which leaves 75 of the 300 for the second: a
    // quarter of the bar. Tier index 1 is shown to the player as 2.
    Pass()->AddProgressPoints(275);
    EXPECT_EQ(game.TextOf("PassBar"), "75 / 300");
    EXPECT_EQ(game.TextOf("PassStrip/Number"), "2");
    EXPECT_EQ(game.ComponentOf<Slider>("PassBar")->Value(), 0.25f);
}

TEST_F(PassViews, TiersAreClaimedOneByOneAndAllAtOnceAndTheGoldenTrackIsBought) {
    Start();
    // 200 and 300 points pay for two tiers, so row 2 is the current one and rows 0 to 2 each hold
    // a free reward. These three just reach the number that shows the claim-all button.
    Pass()->AddProgressPoints(500);
    OpenPass();
    EXPECT_TRUE(Pass()->HasSeen());
    EXPECT_EQ(StatesOf(1), "Unlocked Unclaimed NotPurchased");
    EXPECT_EQ(StatesOf(2), "Current Unclaimed NotPurchased");
    EXPECT_EQ(StatesOf(3), "Next Locked NotPurchased");
    EXPECT_EQ(StatesOf(4), "Locked Locked NotPurchased");
    EXPECT_TRUE(game.Find("ClaimAll"));

    const int gems = Gems();
    Tap(game, *Row(0)->GetComponentInChildren<Button>());
    game.RunSeconds(0.6);
    CloseRewards();
    EXPECT_EQ(Gems(), gems + 15);
    EXPECT_EQ(StatesOf(0), "Unlocked Claimed NotPurchased");
    // Two unclaimed rewards are left, one fewer than the button needs.
    EXPECT_FALSE(game.Find("ClaimAll"));

    game.TapAndWait("GoldenTrack/Unlock");
    // The current tier is 2, so the golden rewards of rows 0 to 2 are on offer at once, and they
    // come to three entries.
    EXPECT_EQ(game.WaitFor("AtOnce")->GetTransform().ChildCount(), 3);
    game.TapAndWait("PassUnlockWindow/OfferButton", 1);
    game.TapAndWait("StoreSheet/Accept", 1);
    CloseRewards();
    game.RunSeconds(0.5);
    // Nothing taps a close button here: the window goes because the track was unlocked.
    EXPECT_FALSE(game.Find("PassUnlockWindow"));
    EXPECT_TRUE(game.Find("GoldenTrack/Bought"));
    EXPECT_EQ(StatesOf(0), "Unlocked Claimed Unclaimed");

    // The button is back, since the golden track adds three rewards to the two free ones that were
    // left. Together they bring 40 gems.
    game.Tap("ClaimAll");
    EXPECT_EQ(Gems(), gems + 15 + 40);
    EXPECT_EQ(StatesOf(2), "Current Claimed Claimed");
    EXPECT_FALSE(game.Find("ClaimAll"));
}

TEST_F(PassViews, ASkipTakesItsPriceAndNothingIsSoldOnceTheSeasonHasEnded) {
    Start();
    Pass()->AddProgressPoints(50);
    // A fixed balance makes the price readable: 100 gems less 20 for the skip leave 80.
    RequireCurrencyManager().SetCurrency(RequireCurrencyManager().HardCurrency(), 100);
    OpenPass();
    game.TapAndWait("Tiers/Skip");
    game.TapAndWait("PassSkipWindow/Buy");
    EXPECT_EQ(Gems(), 80);
    EXPECT_FALSE(game.Find("PassSkipWindow"));
    // The skip keeps the progress within the tier. The pass goes from 50 points to 250, and 250
    // less the first tier's 200 is 50 of the next 300.
    EXPECT_EQ(game.TextOf("PassWindow/PassBar"), "50 / 300");
    EXPECT_EQ(StatesOf(1), "Current Unclaimed NotPurchased");

    // The skip window is left open over the pass window, so that the season's end has to close
    // both.
    game.TapAndWait("Tiers/Skip");
    SetClock(28);
    game.RunSeconds(1);
    EXPECT_FALSE(game.Find("PassSkipWindow") || game.Find("PassWindow"));

    // The same again with the unlock window, now in the season that runs from day 28 to day 56.
    OpenPass();
    game.TapAndWait("GoldenTrack/Unlock");
    EXPECT_TRUE(game.Find("PassUnlockWindow"));
    SetClock(56);
    game.RunSeconds(1);
    EXPECT_FALSE(game.Find("PassUnlockWindow") || game.Find("PassWindow"));
}

TEST_F(PassViews, ASeasonThatEndsAsItsWindowOpensClosesIt) {
    Start();
    game.Tap("PassStrip");
    // Two frames are enough for the window to exist but not to finish opening. That leads to the
    // branch of OnSeasonStateChanged that closes at once, which a longer wait would miss.
    game.RunFrames(2);
    ASSERT_TRUE(game.Find("PassWindow"));
    SetClock(28);
    game.RunSeconds(1);
    EXPECT_FALSE(game.Find("PassWindow"));
}

// An error in the log would fail it.
TEST_F(PassViews, AWindowThatIsTheFirstToNoticeTheSeasonsEndStaysClosed) {
    Start();
    // No frame runs between the clock's jump and the opening, so the window itself can be the
    // first to come upon the season's end.
    SetClock(28);
    Open("pass");
    game.RunSeconds(1);
    EXPECT_FALSE(game.Find("PassWindow"));
}

TEST_F(PassViews, TheSkipWindowSaysWhyItCannotOpen) {
    Start();
    // Puts the pass at its last tier, which the third case needs. The first two fail earlier, on
    // the context's type and on the ID.
    Pass()->AddProgressPoints(Pass()->Template()->TotalTrackRequiredPoints());
    const std::pair<Any, std::string> cases[] = {
        {Any(3), "Invalid context type."},
        {New<BattlePassWindowContext>(ID("look")), "Invalid BattlePassID."},
        {New<BattlePassWindowContext>(ID("pass")), "Battle Pass is already at max tier."}};
    for (const auto& [context, message] : cases) {
        // Errors are taken after each case, so a message can't be credited to the next one.
        Open("pass-skip", context);
        game.RunSeconds(0.2);
        EXPECT_THAT(game.TakeErrors(), Contains(HasSubstr(message)));
        EXPECT_FALSE(game.Find("PassSkipWindow"));
    }
}

TEST_F(PassViews, TheBankOpensAfterTheLastTierPaysAndIsCompleted) {
    Start();
    // Adds the difference to the tier's cumulative requirement, so the total lands exactly on it.
    // From tier 28 to 29 that is the price of a single tier. The tier must lie ahead, or the
    // amount would be negative.
    const auto growTo = [&](int tier) {
        Pass()->AddProgressPoints(Pass()->GetCumulativeRequiredPoints(tier) - Pass()->CumulativeProgressPoints());
        game.RunFrames();
        return StateOf("Bank");
    };
    Pass()->AddProgressPoints(Pass()->GetCumulativeRequiredPoints(28));
    OpenPass();
    EXPECT_EQ(StateOf("Bank"), "Disabled");
    // The text counts tiers from 1, so its tier 30 is index 29, the one at which the bank turns
    // from Disabled to Empty.
    EXPECT_THAT(game.TextOf("Bank/About"), HasSubstr("tier 30, every 500 points"));
    EXPECT_EQ(StateOf("PassWindow/PassBar"), "InProgress");
    EXPECT_EQ(growTo(29), "Empty");
    EXPECT_EQ(StateOf("PassWindow/PassBar"), "InBonusBank");
    EXPECT_EQ(growTo(49), "ReadyToClaim");
    EXPECT_EQ(StateOf("PassWindow/PassBar"), "Completed");
    EXPECT_EQ(game.TextOf("Bank/Saved"), "200");

    const int gems = Gems();
    // Invokes the click directly, so the button need not be within reach of a tap.
    game.ComponentOf<Button>("Bank/Claim")->OnClick().Invoke();
    EXPECT_EQ(Gems(), gems + 200);
    EXPECT_EQ(StateOf("Bank"), "Completed");
}

TEST_F(PassViews, ABankThatOnlyALaterVersionCanPayIsNotCalledDone) {
    // Written before Start, so that the boot reads it. It gives the free track a bank reward whose
    // table does not exist.
    Files::Write(FileRemoteConfig::FilePath(),
                 R"({"Values": {"seasons": {"harvest_moon": {"modules": {"pass": {"tracks": [
        {"trackDefinition": "free", "bonusBankReward": {"$type": "RollTableRewPres", "Gen": "moon-table"}},
        {"trackDefinition": "golden"}]}}}}}})");
    Start();
    // The error is expected, and is taken here so that it does not fail the test.
    EXPECT_THAT(game.TakeErrors(), Contains(HasSubstr("'moon-table' not found")));
    // The same points make the bank ReadyToClaim in the test above. Here it has no reward to pay,
    // and has to stay Empty instead of turning Completed.
    Pass()->AddProgressPoints(Pass()->GetCumulativeRequiredPoints(49));
    OpenPass();
    EXPECT_EQ(StateOf("Bank"), "Empty");
}

TEST_F(PassViews, SwapButtonsTurnTheWholeWindowAndOnlyActivatingChangesWhoEarns) {
    // Builds a pass with a free track and a single reward of the given gems. Doubled braces are
    // Format's escape for plain ones, while {0} and {1} take the ID and the amount.
    const auto pass = [](const std::string& id, int gems) {
        return Format(R"({{"$type": "BattlePassSeasonModule", "ID": "seasons/modules/{0}", "Template": "pass/rules",
            "Tracks": [{{"TrackDefinition": "pass/tracks/free", "RewardTiers": [{{"Preset":
            {{"$type": "CurrencyRewardPreset", "Currency": "currencies/gems", "Amount": {1} }} }}]}}]}})",
                      id, gems);
    };
    for (const std::string id : {"other", "multi"})
        Assets::Define("seasons/modules/" + id, R"({"$type": "SeasonModuleID", "UniqueID": ")" + id + "\"}");
    // Replaces the season with a group and its two passes. The rewards of 1 and 10 gems differ so
    // that the balance tells which pass was claimed.
    Assets::Define("seasons/themes/harvest-moon",
                   R"({"$type": "SeasonDefinition", "UniqueID": "harvest_moon", "ModulesTemplates": [
        {"$type": "MultiBattlePassSeasonModule", "ID": "seasons/modules/multi",
         "BattlePassModules": ["seasons/modules/pass", "seasons/modules/other"]},)" +
                       pass("pass", 1) + "," + pass("other", 10) + "]}");
    // The nested objects make a button's three toggles visible to Find: Marks is there when the
    // button has a pass, Earns when that pass collects points, and Shown when the window displays
    // it.
    Assets::Define("test/swap", R"({"name": "Swap", "rect": {}, "components": [{"$type": "Button"},
        {"$type": "ToggleStagel", "OnStagel": "#Marks"}, {"$type": "SeasonSwapButton", "Button": "#",
         "AvailableToggle": "#", "ActiveToggle": "#Marks", "SelectedToggle": "#Frame"}],
        "children": [{"name": "Marks", "components": [{"$type": "ToggleStagel", "OnStagel": "#Earns"}], "children": [
          {"name": "Earns"}, {"name": "Frame", "components": [{"$type": "ToggleStagel", "OnStagel": "#Shown"}],
                              "children": [{"name": "Shown"}]}]}]})");
    Assets::Define("windows/pass", R"({"$type": "WindowDefinition", "ID": "pass", "TembrelReference": "test/window"})");
    // Extends the real window with the group's ID and a forced UponOpen mode. It has three swap
    // buttons for two passes, so the third must stay without its Marks.
    Assets::Define("test/window", R"({"base": "ui/windows/pass", "name": "PassWindow", "set": {
        "#:BattlePassWindow": {"MultiBattlePassModuleID": "seasons/modules/multi",
                               "OverrideClaimMode": {"IsToggled": true, "Field": "UponOpen"}},
        "#:ResolverSeasonController": {"Components": [{"$type": "MultiBattlePassComponent",
          "ID": "seasons/modules/multi", "BattlePassDisplay": "#Summary", "BattlePassActivateButton": "#Activate",
          "SeasonSwapButton": ["#First", "#Second", "#Third"]}]}},
        "children": [{"template": "test/swap", "name": "First"}, {"template": "test/swap", "name": "Second"},
                     {"template": "test/swap", "name": "Third"},
                     {"name": "Activate", "components": [{"$type": "Button"}]}]})");
    Start();
    // Exactly the first tier's price, so the other pass stands at 0 of 300 on tier 1 before it is
    // ever displayed.
    Pass("other")->AddProgressPoints(200);
    const int gems = Gems();
    OpenPass();
    CloseRewards();
    // Opening claims the displayed pass alone. The other one's 10 gems wait until it is swapped
    // in, which makes 11 in all.
    EXPECT_EQ(Gems(), gems + 1);
    EXPECT_TRUE(game.Find("First/Earns") && game.Find("First/Shown") && !game.Find("Third/Marks"));

    game.ComponentOf<Button>("Second")->OnClick().Invoke();
    game.RunSeconds(0.6);
    CloseRewards();
    // This kill still goes to the first pass, as a swap changes just the display. The other's bar
    // therefore stays at 0.
    Kill();
    EXPECT_EQ(Gems(), gems + 11);
    EXPECT_EQ(game.TextOf("PassWindow/PassBar"), "0 / 300");
    // These passes have no golden track, so just the row and its free cell are compared.
    EXPECT_THAT(StatesOf(1), testing::StartsWith("Current Claimed"));
    EXPECT_TRUE(game.Find("First/Earns") && game.Find("Second/Shown") && !game.Find("Second/Earns"));

    game.ComponentOf<Button>("Activate")->OnClick().Invoke();
    Kill();
    EXPECT_EQ(game.TextOf("PassWindow/PassBar"), "1 / 300");
    // Still the one point from the kill before the activation; the second kill went to the other
    // pass.
    EXPECT_EQ(Pass()->CumulativeProgressPoints(), 1);
    EXPECT_TRUE(game.Find("Second/Earns"));
}

TEST_F(PassViews, TheTimerDisplayCountsDownToTheEndOfTheOffersAndShowsNothingWithoutThem) {
    Start();
    Assets::Define("test/timer", R"({"name": "Timer", "rect": {}, "components": [
        {"$type": "Text"}, {"$type": "BaseTimerController"},
        {"$type": "TimerView", "TimeText": "#", "BaseTimerController": "#"},
        {"$type": "SeasonController",
         "Components": [{"$type": "TimedModuleTimerDisplayComponent", "TimerView": "#"}]}]})");
    const auto view = Instantiate(Assets::Load<SceneObject>("test/timer"));
    const auto timer = view->GetComponent<BaseTimerController>();
    view->GetComponent<SeasonController>()->SetSeason(Pass()->ParentSeason());
    game.RunFrames(2);
    // From day 1 to the season's end on day 28 there are 27 days of 86,400 seconds, with one
    // second of tolerance.
    EXPECT_NEAR(timer->GetRemainingTime(), 27 * 86400, 1);

    // A bare season has no modules to time, so the timer must stop rather than keep the last
    // countdown.
    view->GetComponent<SeasonController>()->SetSeason(New<SeasonInstance>());
    game.RunFrames(2);
    EXPECT_FALSE(timer->IsRunning());
}

} // namespace
} // namespace Entities
