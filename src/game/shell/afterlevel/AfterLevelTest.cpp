/*
 * Plays whole battles in a booted game and checks what the window after them pays. AfterBattle
 * sets up the kind of multiplier, loses a battle worth 40 coins and leaves the window open; each
 * test then taps its way through and compares the coins with those from before the battle. The
 * later tests pause or restart the game at awkward moments, where the sum must be paid neither
 * twice nor not at all.
 */
#include "engine/app/Application.h"
#include "framework/currency/wallets/Wallet.h"
#include "framework/persistence/storage/JsonNetDataStorageDirty.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/LevelWorld.h"
#include "game/progression/wheel/LuckyWheelController.h"
#include "game/shell/upgrades/Purchases.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

constexpr double TrailerSeconds = 5.7;

// A lost battle that brought 40 coins, with the window open.
struct AfterBattle : BootedGame {
    // The boot is held before its first scene so that the two assets are in place when the game
    // starts and reads them.
    explicit AfterBattle(std::string_view type, std::string_view multipliers = "2, 3, 5, 3, 2, 4, 3, 4", int delay = 0)
        : BootedGame(Until::BeforeTheBootScene) {
        Assets::Define("global/after-level",
                       Format(R"({{"$type": "AfterLevelConfig", "MultiplierType": "{0}", "DefaultButtonMultiplier": 2,
            "NoThanksDelay": {1}, "MultiplierShowCondition": {{"$type": "CooldownMultiplierRestrictionType"}}}})",
                              type, delay));
        Assets::Define("wheels/multipliers",
                       Format(R"({{"$type": "MultiplierLuckyWheelDefinition", "UniqueID": "m", "Multipliers": [{0}]}})",
                              multipliers));
        Start();
        FinishLoading();
        // Taken before the battle, so a gain holds everything the battle paid, whether that came
        // from a pause, a tap or both.
        coinsBefore = Coins();
        LoseABattle();
    }

    void LoseABattle() {
        Tap("Play");
        const auto world = ComponentOf<LevelWorld>("LevelWorld");
        world->LevelWallet()->AddCurrency(world->CoinsCurrency(), 40);
        // Surrendering ends the battle as a defeat, and the coins put into the level wallet are
        // still paid out.
        world->Surrender();
        WaitFor("AfterLevelWindow/Defeat");
        RunSeconds(0.8);
    }

    int GainOnceClosed() {
        // Allows 15 seconds because a video, a spin and the delay before the claim may all come
        // first. A window that stays open fails the test.
        EXPECT_TRUE(RunUntil([&] { return !Find("AfterLevelWindow"); }, 15));
        return Coins() - coinsBefore;
    }

    static ACurrencyPocket<int>& Tickets() {
        return *RequireCurrencyManager().GetCurrencyPocket<int>(
            Assets::Load<ABaseCurrencyDefinition>("currencies/tickets"));
    }
    void UseATicket(std::string_view button) {
        TapAndWait(button, 0.3);
        Tap("UseTicket");
    }

    int coinsBefore = 0;
};

TEST(AfterLevel, APlainClaimPaysOnceWhateverIsOffered) {
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"Disabled", "Collect"}, {"Button", "NoThanks"}, {"LuckyWheel", "NoThanks"}, {"BounceBar", "NoThanks"}};
    for (const auto& [type, button] : cases) {
        AfterBattle game(type);
        game.Tap(button);
        // The second tap comes while the window is on its way out. Were it to claim again, the
        // gain would be 80.
        game.Tap(button);
        EXPECT_EQ(game.GainOnceClosed(), 40) << type;
    }
}

TEST(AfterLevel, AVictoryIsCheeredAndTheShippedSettingsLetThePlayerLeaveAtOnce) {
    BootedGame game;
    game.Tap("Play");
    const auto world = game.ComponentOf<LevelWorld>("LevelWorld");
    Defeat(*world, Teams::Enemy);
    game.WaitFor("AfterLevelWindow/Victory");
    EXPECT_FALSE(game.Find("AfterLevelWindow/Defeat"));
    const int collected = *world->CollectedCoins();
    const int before = Coins();
    game.RunSeconds(0.7);
    ASSERT_TRUE(game.Find("NoThanks"));
    game.Tap("NoThanks");
    // Read right after the tap: the coins are granted before the window closes, not when their
    // flight ends.
    EXPECT_EQ(Coins() - before, collected);
}

TEST(AfterLevel, TheButtonDoublesAndTheRestrictionCountsBattles) {
    AfterBattle game("Button");
    EXPECT_EQ(game.TextOf("Double/Factor"), "x2");
    EXPECT_EQ(game.TextOf("Double/Amount"), "80");
    game.Tap("Double");
    EXPECT_EQ(game.GainOnceClosed(), 80);

    // The next battle follows at once, so the cooldown holds the offer back. Both battles count as
    // session rounds, with or without an offer.
    game.LoseABattle();
    EXPECT_FALSE(game.Find("Double"));
    EXPECT_EQ(AGame::Service<ProgressManager>()->SessionRounds(), 2);
}

TEST(AfterLevel, TheBarSwingsOnAfterAClosedVideoAndPaysWhatItsButtonSaid) {
    // The delay of 60 seconds keeps the way out hidden during the test, so when it appears after
    // the closed video, that is not the timer's doing.
    AfterBattle game("BounceBar", "2, 3, 5, 3, 2", 60);
    EXPECT_FALSE(game.Find("NoThanks"));
    game.TapAndWait("Stop", 0.6);
    game.TapAndWait("TrailerWindow/Close", 1);
    EXPECT_TRUE(game.Find("NoThanks"));
    EXPECT_EQ(game.ComponentOf<LuckyWheelController>("BounceBar")->State(), LuckyWheelState::Spinning);

    game.TapAndWait("Stop", 0.2);
    // The amount is noted soon after the second stop and compared as text with what is paid in the
    // end. The factors differ, so a wrong segment would mostly show.
    const std::string promised = game.TextOf("Stop/Amount");
    EXPECT_EQ(std::to_string(game.GainOnceClosed()), promised);
}

TEST(AfterLevel, TheWheelSpinsOnceAndClaimsByItself) {
    // With 3 on all eight segments the result does not depend on chance: 40 × 3 = 120.
    AfterBattle game("LuckyWheel", "3, 3, 3, 3, 3, 3, 3, 3");
    game.Tap("Spin");
    game.RunSeconds(TrailerSeconds);
    EXPECT_FALSE(game.Find("NoThanks"));
    // A second tap after the video must not open another one while the wheel is busy with its only
    // spin.
    game.Tap("Spin");
    EXPECT_FALSE(game.Find("TrailerWindow"));
    EXPECT_EQ(game.GainOnceClosed(), 120);
}

TEST(AfterLevel, AStopWithoutAMultiplierIsNoDeadEnd) {
    for (const auto& [type, button] : {std::pair("LuckyWheel", "Spin"), std::pair("BounceBar", "Stop")}) {
        // An empty list makes every segment worth 0, so no factor is won. The player must still be
        // able to leave with the plain 40, long before the 60 seconds are over.
        AfterBattle game(type, "", 60);
        game.Tap(button);
        game.Tap("NoThanks");
        EXPECT_EQ(game.GainOnceClosed(), 40) << type;
    }
}

TEST(AfterLevel, OneTicketTakesThePlaceOfTheVideo) {
    for (const auto& [type, button] : {std::pair("LuckyWheel", "Spin"), std::pair("BounceBar", "Stop")}) {
        AfterBattle game(type, "3, 3, 3, 3, 3, 3, 3, 3");
        // Two tickets are given so that a second tap could use up another; one has to be left at
        // the end.
        game.Tickets().Set(2);
        game.UseATicket(button);
        game.TapAndWait(button, 0.3);
        EXPECT_FALSE(game.Find("UseTicket") || game.Find("TrailerWindow") || game.Find("NoThanks")) << type;
        EXPECT_EQ(game.GainOnceClosed(), 120) << type;
        EXPECT_EQ(game.Tickets().Value(), 1) << type;
    }
}

TEST(AfterLevel, TheBarStillTakesAVideoAfterATicketThatBroughtNoMultiplier) {
    AfterBattle game("BounceBar", "", 60);
    game.Tickets().Set(1);
    game.UseATicket("Stop");
    game.WaitFor("NoThanks");
    // The only ticket is gone, so this stop goes to a video. The way out vanishes while it plays
    // and comes back afterwards, as the list is still empty.
    game.TapAndWait("Stop");
    EXPECT_FALSE(game.Find("NoThanks"));
    game.Tap("NoThanks");
    EXPECT_EQ(game.GainOnceClosed(), 40);
}

TEST(AfterLevel, TheCoinsAreSafeWhenThePlayerLeavesTheGame) {
    // The block ends the first game before the next one boots, so the coins found there must have
    // come from storage.
    int before = 0;
    {
        AfterBattle game("BounceBar");
        before = game.coinsBefore;
        Application::NotifyPause(true);
        EXPECT_EQ(RequireCurrencyManager().GetCurrencyDataStorage()->CurrentSavingTime(), SavingTime::None);
    }
    BootedGame nextDay;
    EXPECT_EQ(Coins() - before, 40);
}

TEST(AfterLevel, ATicketPaysOnceForWhoLeavesTheGameWhileTheMultiplierIsFound) {
    for (const auto& [type, button] : {std::pair("LuckyWheel", "Spin"), std::pair("BounceBar", "Stop")}) {
        // The three moments fall at the start of the search for the factor and further into it. A
        // pause at any of them must pay the full 40 × 3 = 120 at once.
        for (const double seconds : {0.0, 1.0, 3.0}) {
            AfterBattle game(type, "3, 3, 3, 3, 3, 3, 3, 3");
            game.Tickets().Set(1);
            game.UseATicket(button);
            game.RunSeconds(seconds);
            Application::NotifyPause(true);
            EXPECT_EQ(Coins() - game.coinsBefore, 120) << type << " after " << seconds << " s";
            Application::NotifyPause(false);
            // After the return the window runs to its end and claims as usual, but the gain must
            // stay at 120.
            EXPECT_EQ(game.GainOnceClosed(), 120) << type << " after " << seconds << " s";
        }
    }
}

TEST(AfterLevel, AVictoryCountsAndPaysOnceForWhoLeavesTheGameBeforeTheWindowOpens) {
    int coins = 0;
    for (const bool gateFalls : {true, false}) { // Or else the window loads.
        BootedGame game;
        game.Tap("Play");
        const auto world = game.ComponentOf<LevelWorld>("LevelWorld");
        Defeat(*world, Teams::Enemy);
        game.RunUntil([&] { return gateFalls ? world->GameEnded() : !LevelWorld::IsGameInProgress().Value(); });
        // The sum grows over both rounds, since each new boot carries on from the coins the last
        // one saved.
        coins += *world->CollectedCoins();
        Application::NotifyPause(true);
        EXPECT_EQ(Coins(), coins);
        Application::NotifyPause(false);
        game.WaitFor("AfterLevelWindow/Victory");
        game.RunSeconds(0.7);
        game.TapAndWait("NoThanks");
    }
    BootedGame nextDay;
    EXPECT_EQ(Coins(), coins);
    // Two victories, one for each moment of leaving, must each be counted once: two games played
    // and the second unlock reached.
    EXPECT_EQ(CurrentCampaign().GamesPlayedCount(), 2);
    EXPECT_EQ(CurrentCampaign().CurrentUnlockedEnemyAgeIndex(), 2);
}

TEST(AfterLevel, TheOfferOutlastsAnyNumberOfInterruptionsAndPaysOnce) {
    const std::tuple<std::string_view, std::string_view, int> cases[] = {
        {"BounceBar", "NoThanks", 40}, {"BounceBar", "Stop", 120}, {"Button", "Double", 80}};
    for (const auto& [type, button, gain] : cases) {
        AfterBattle game(type, "3, 3, 3, 3, 3");
        const auto interrupt = [] {
            Application::NotifyPause(true);
            Application::NotifyPause(false);
        };
        // This first pause already pays the plain 40. A factor won later may add only what is
        // missing, such as 80 more for a total of 120.
        interrupt();
        game.Tap(button);
        // Up to 20 interruptions half a second apart cover about 10 seconds, so they strike during
        // videos, spins and the delay before the claim.
        for (int times = 0; times < 20 && game.Find("AfterLevelWindow"); ++times) {
            interrupt();
            game.RunSeconds(0.5);
        }
        EXPECT_EQ(game.GainOnceClosed(), gain) << button;
        // The shown number may lag behind while coins fly, but it has to end at the real one.
        EXPECT_TRUE(game.RunUntil([] { return CoinPocket().DisplayValue() == Coins(); }));
    }
}

} // namespace
} // namespace Entities
