/*
 * Plays purchases, evolution and travel in a booted game by tapping widgets found by path, then
 * checks the campaign, the wallet and the purchase events. The helpers put the campaign straight
 * into the state a test needs, and the labels are read before a purchase to compare what they
 * promised with what came of it. Where a result has to survive a restart, the first game lives in
 * an inner scope and is gone before the second boots.
 */
#include "engine/canvas/Image.h"
#include "engine/widgets/Button.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"
#include "game/battle/world/PurchaseEvents.h"
#include "game/shell/upgrades/Purchases.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/Gestures.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

using Texts = std::vector<std::string>;

// Ages count from 0. The timeline's fill is expected to be the age divided by this: 0 at the first
// age, 0.2 at the second, 1 at the last.
constexpr int LastAge = 5;

// Puts the campaign into one line, so that a single comparison also catches a value that should
// not have changed.
std::string Progress() {
    const GameplayPreset& campaign = CurrentCampaign();
    return Format("timeline {0}, age {1}, enemy {2} of {3}, levels {4} {5}, units {6} {7}",
                  campaign.CurrentTimelineIndex(), campaign.CurrentPlayerAgeIndex(),
                  campaign.CurrentSelectedEnemyAgeIndex(), campaign.CurrentUnlockedEnemyAgeIndex(),
                  campaign.CurrentProductionLevel(), campaign.CurrentBaseLevel(), campaign.IsUnit2Unlocked(),
                  campaign.IsUnit3Unlocked());
}

// Sets the state directly, without purchases, so no purchase event comes of it. Levels, units and
// the selected enemy all differ from a fresh campaign's, or a reset by evolution or travel would
// not show.
void OwnEverythingIn(int age, int unlockedEnemyAge) {
    GameplayPreset& campaign = CurrentCampaign();
    campaign.CurrentPlayerAgeIndex(age);
    campaign.CurrentUnlockedEnemyAgeIndex(unlockedEnemyAge);
    campaign.CurrentSelectedEnemyAgeIndex(1);
    campaign.CurrentProductionLevel(7);
    campaign.CurrentBaseLevel(3);
    campaign.IsUnit2Unlocked(true);
    campaign.IsUnit3Unlocked(true);
}

// A booted game with the upgrades unlocked. It keeps a text such as "Food for 66" for each
// purchase event, in order, and the value of the latest one.
class Shopper : public BootedGame {
public:
    Shopper() {
        AGame::GlobalEventAggregator()->Register<EventUpgradeBought>([this](EventUpgradeBought purchase) {
            purchases.push_back(Format("{0} for {1}", purchase.Type, purchase.Price->Value()));
            lastValue = purchase.Value;
        });
        UnlockUpgrades();
        RunSeconds(0.6);
    }

    void PressBack() {
        PressBackKey(*this);
        RunSeconds(0.5);
    }

    float TimelineFill() { return ComponentOf<Image>("Ages/Bar/Track/Fill")->FillAmount(); }

    Texts purchases;
    std::string lastValue;
};

// The coins cover exactly one level of food, one of base health and the second unit, so everything
// after that has to be refused.
TEST(Upgrades, AreBoughtWhileTheCoinsLastAndSurviveARestart) {
    const std::string bought = "timeline 0, age 0, enemy 0 of 0, levels 1 1, units True False";
    {
        Shopper game;
        // Prices are read before anything is bought, as the events must report what was paid, not
        // the price of the next level.
        const int food = CurrentCampaign().CurrentProductionUpgradePrice();
        const int base = CurrentCampaign().CurrentBaseUpgradePrice();
        const int unit = CurrentCampaign().CurrentUnitUnlockCosts().Unit2Cost;
        SetCoins(food + base + unit);
        game.TapAndWait("UpgradesTab");
        // The first unit is never for sale.
        EXPECT_FALSE(game.Find("Unit1/Unlock"));

        for (const std::string row : {"Food", "Base"}) {
            const std::string promised = game.TextOf(row + "/Gain/Next");
            game.TapAndWait(row + "/Buy");
            // For food the promised gain ends in "/s" and the current one does not, so the test
            // adds it. Levels count from 0 in the campaign and from 1 on the screen: level 1 reads
            // "Lv 2".
            EXPECT_EQ(game.TextOf(row + "/Gain/Now") + (row == "Food" ? "/s" : ""), promised);
            EXPECT_EQ(game.TextOf(row + "/Level"), "Lv 2");
        }
        EXPECT_EQ(game.TextOf("Unit2/Portrait/FoodPrice"), ToText(CurrentCampaign().CurrentUnitSpawnCosts().Unit2Cost));
        game.TapAndWait("Unit2/Unlock");
        EXPECT_TRUE(game.Find("Unit2/Ready") && !game.Find("Unit2/Unlock"));

        for (const char* path : {"Food/Buy", "Base/Buy", "Unit3/Unlock"}) {
            EXPECT_FALSE(game.ComponentOf<Button>(path)->Interactable()) << path;
            // Calls the click handlers directly, past the disabled button, so that the purchase
            // itself has to refuse too. The list below must still hold just three entries.
            game.ComponentOf<Button>(path)->OnClick().Invoke();
        }
        EXPECT_EQ(game.purchases, (Texts{Format("Food for {0}", food), Format("BaseHealth for {0}", base),
                                         Format("Unit for {0}", unit)}));
        EXPECT_EQ(Progress(), bought);
    }
    BootedGame nextDay;
    EXPECT_EQ(Progress(), bought);
    EXPECT_EQ(Coins(), 0);
}

TEST(Upgrades, AHeldButtonBuysEverFasterUntilItIsReleasedOrTheCoinsRunOut) {
    Shopper game;
    SetCoins(100'000);
    game.TapAndWait("UpgradesTab");
    const Vector2 buy = ScreenPointOf(*game.WaitFor("Food/Buy"));

    Press(game, buy);
    game.RunSeconds(1.32); // At 0.5, 0.9 and 1.2 seconds.
    EXPECT_EQ(game.purchases.size(), 3);
    // Exactly one more purchase may follow the release, though at the pace above a whole second
    // has room for several.
    Release(game);
    game.RunSeconds(1);
    EXPECT_EQ(game.purchases.size(), 4);

    // Enough for one purchase with a coin to spare. The press buys the fifth level and stops
    // there, and coins that arrive while the finger is still down must not start it again.
    SetCoins(CurrentCampaign().CurrentProductionUpgradePrice() + 1);
    Press(game, buy);
    game.RunSeconds(2);
    EXPECT_EQ(Coins(), 1);
    SetCoins(100'000);
    game.RunSeconds(1);
    EXPECT_EQ(game.purchases.size(), 5);
}

TEST(Upgrades, TheVideoPaysWhatItPromisesAndASpeedUpShowsBothProductions) {
    Shopper game;
    AGame::Service<SpeedupManager>()->UnlockTempSpeedup();
    game.TapAndWait("UpgradesTab");
    // The production with the speed-up stands in brackets after the plain one.
    EXPECT_TRUE(game.TextOf("Food/Gain/Now").ends_with("</color> <size=75%>(1.25)</size>"));

    const std::string promised = game.TextOf("Video/Content/Coins");
    // Below the limit the power turns negative: 66 times 0.958 to the power of -48 is 66 times
    // 7.84, about 518.
    EXPECT_EQ(promised, "518"); // 66 coins for food, 48 levels below the limit, at 0.958 each.
    game.TapAndWait("FreeCoins/Video", 6.5);
    // The wallet was empty before the video, so its whole content is the reward. That covers the
    // 66 coins for food, and the button wakes up.
    EXPECT_EQ(ToText(Coins()), promised);
    EXPECT_TRUE(game.ComponentOf<Button>("Food/Buy")->Interactable());
}

TEST(Evolution, TakesEverythingButGemsRevealsTheNextAgeAndSurvivesARestart) {
    const std::string evolved = "timeline 0, age 1, enemy 0 of 0, levels 0 0, units False False";
    {
        Shopper game;
        const int price = CurrentCampaign().Definition()->EvolutionCosts()[0];
        OwnEverythingIn(0, 2);
        // One coin short: the tap must buy nothing and show what is missing.
        SetCoins(price - 1);
        game.TapAndWait("UpgradesTab");
        game.TapAndWait("Banner/Pulse/Open");
        game.TapAndWait("Evolve/Go");
        EXPECT_TRUE(game.purchases.empty() && game.Find("Evolve/Missing"));
        game.PressBack();

        // The 500 coins above the price are lost as well, which the checks for 0 coins below rely
        // on.
        SetCoins(price + 500);
        game.TapAndWait("Banner/Pulse/Open");
        const std::string promised = game.TextOf("AgeReward");
        game.TapAndWait("Evolve/Go");
        EXPECT_EQ(Progress(), evolved);
        EXPECT_EQ(ToText(Gems()), promised);
        EXPECT_EQ(game.purchases, Texts{Format("Evolution for {0}", price)});
        EXPECT_EQ(game.lastValue, "0-1");

        // The window opens on the old age and holds back its button until the new one is revealed.
        // Only then does the fill move to a fifth.
        EXPECT_EQ(game.TimelineFill(), 0);
        EXPECT_FALSE(game.Find("Continue"));
        game.WaitFor("Continue");
        game.RunSeconds(0.5);
        EXPECT_EQ(game.TimelineFill(), 1.f / LastAge);
        EXPECT_NEAR(ScreenPointOf(*game.WaitFor("Card/New")).x, ScreenPointOf(*game.WaitFor("Continue")).x, 1);
        game.TapAndWait("Continue");
        EXPECT_EQ(game.TextOf("Unit1/Title"), "Hoplite");
        EXPECT_TRUE(game.Find("Unit2/Unlock"));
        // The displayed amounts are separate from the real ones and must have caught up by now.
        EXPECT_EQ(CoinPocket().DisplayValue(), 0);
        EXPECT_EQ(GemPocket().DisplayValue(), Gems());
    }
    BootedGame nextDay;
    EXPECT_EQ(Progress(), evolved);
    EXPECT_EQ(Coins(), 0);
    EXPECT_GT(Gems(), 0);
}

TEST(Evolution, ASaveFromTheEndOfTheThreeAgeCampaignGoesOnIntoThePowderAge) {
    {
        Shopper game;
        // With three ages, indices 0 to 2, an unlocked enemy of 3 meant that the last one was
        // beaten. Here it has to mean the fourth age.
        OwnEverythingIn(2, 3);
        CurrentCampaign().CurrentSelectedEnemyAgeIndex(2);
    }
    Shopper game;
    EXPECT_EQ(Progress(), "timeline 0, age 2, enemy 2 of 3, levels 7 3, units True True");
    game.TapAndWait("Enemy/Next");
    EXPECT_EQ(game.TextOf("EnemyAge"), "Powder Age");

    // The costs are indexed by the age that is left, so entry 2 pays the way from age 2 to age 3.
    SetCoins(CurrentCampaign().Definition()->EvolutionCosts()[2]);
    for (const char* button : {"UpgradesTab", "Banner/Pulse/Open", "Evolve/Go"})
        game.TapAndWait(button);
    EXPECT_EQ(CurrentCampaign().CurrentPlayerAgeIndex(), 3);
}

TEST(Evolution, TravelWaitsForTheLastVictoryAndLeadsToTheNextTimeline) {
    const std::string arrived = "timeline 1, age 0, enemy 0 of 0, levels 0 0, units False False";
    {
        Shopper game;
        // The last enemy is unlocked but not beaten. Victory over it is an unlocked index one past
        // the last age, which is set further down.
        OwnEverythingIn(LastAge, LastAge);
        SetCoins(900);
        game.TapAndWait("UpgradesTab");
        game.TapAndWait("Banner/Pulse/Open");
        EXPECT_FALSE(game.Find("Evolve") || game.ComponentOf<Button>("Travel/Go")->Interactable());
        game.TapAndWait("Head/Back");

        CurrentCampaign().CurrentUnlockedEnemyAgeIndex(LastAge + 1);
        game.TapAndWait("Banner/Pulse/Open");
        const std::string promised = game.TextOf("TimelineReward");
        game.TapAndWait("Travel/Go");
        EXPECT_TRUE(game.Find("CountedLoadingOverlay/Waiting"));
        EXPECT_EQ(ToText(Gems()), promised);

        game.WaitFor("Continue");
        game.RunSeconds(0.5);
        EXPECT_EQ(game.TextOf("Heading/Title"), "Dusk of Time");
        EXPECT_EQ(game.TextOf("New/Title"), "BACK IN TIME!");
        game.TapAndWait("Continue");
        // Timeline index 1 is shown as 2. Travel takes all the coins but is no purchase, so it
        // raises no event.
        EXPECT_EQ(game.TextOf("Where/Number"), "2");
        EXPECT_TRUE(game.purchases.empty());
    }
    BootedGame nextDay;
    EXPECT_EQ(Progress(), arrived);
    EXPECT_EQ(Coins(), 0);
}

TEST(Evolution, TheBackKeyNeverLeavesTheTravelOverlayUp) {
    Shopper game;
    game.TapAndWait("UpgradesTab");
    // The key is pressed at two different moments of the journey. Tap is used without its wait, so
    // that the seconds count from the tap itself.
    for (const double secondsOnTheWay : {0.2, 1.55}) {
        // Set again on each pass, since a completed journey would leave the campaign in its first
        // age.
        OwnEverythingIn(LastAge, LastAge + 1);
        game.TapAndWait("Banner/Pulse/Open");
        game.Tap("Travel/Go");
        game.RunSeconds(secondsOnTheWay);
        game.PressBack();
        game.RunSeconds(0.5);
        EXPECT_FALSE(game.Find("CountedLoadingOverlay/Waiting")) << secondsOnTheWay;
    }
}

TEST(Evolution, ATimelineWindowThatFailsToLoadDoesNotLeaveItUpEither) {
    Shopper game;
    // Spoils the definition that the window manager will use, so that opening the window fails
    // halfway through the journey.
    Assets::Load<WindowDefinition>("windows/timeline")->TembrelReference(AssetReference("nowhere"));
    OwnEverythingIn(LastAge, LastAge + 1);
    game.TapAndWait("UpgradesTab");
    game.TapAndWait("Banner/Pulse/Open");
    game.TapAndWait("Travel/Go", 2.5);
    EXPECT_FALSE(game.Find("CountedLoadingOverlay/Waiting"));
    // The failure must be reported, not just tidied up.
    EXPECT_FALSE(game.TakeErrors().empty());
}

TEST(TimelineWindow, WithoutAContextStandsOnThePlayersAgeAtOnce) {
    Shopper game;
    CurrentCampaign().CurrentPlayerAgeIndex(LastAge);
    const Ref<WindowManager> windows = AGame::Service<WindowManager>();
    // Opened without a context there is nothing to reveal: half a second later the fill is full,
    // the button is there, and no card is marked as new.
    windows->OpenWindowOnRoot(windows->GetWindowDefinitionFromID("timeline"));
    game.RunSeconds(0.5);

    EXPECT_EQ(game.TimelineFill(), 1);
    EXPECT_FALSE(game.Find("Medal/Lock") || game.Find("Card/New"));
    // Has to be an assertion, as the next line dereferences the same widget.
    ASSERT_TRUE(game.Find("Continue"));
    EXPECT_NEAR(ScreenPointOf(*game.WaitFor("Age/Stop")).x, ScreenPointOf(*game.Find("Continue")).x, 1);
}

} // namespace
} // namespace Entities
