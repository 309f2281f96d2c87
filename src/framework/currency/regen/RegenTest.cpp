/*
 * Tests regeneration on a stopped clock, so time passes only when a test advances it. The fixture
 * drives one pocket directly, with the timer service refreshed by hand; the last test goes through
 * a saved game and the views on screen.
 */
#include "engine/base/Clock.h"
#include "engine/text/Text.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/currency/regen/CurrencyPocketRegenInt.h"
#include "framework/currency/wallets/Wallet.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "framework/view/windows/WindowManager.h"
#include "testing/BootedGame.h"
#include "testing/TestSaves.h"

#include <gtest/gtest.h>

namespace Qorv {

namespace {

const DateTime Morning(2030, 1, 7, 8);

struct Regen : testing::Test {
    Regen() {
        Clock::StopAt(Morning);
        LoadGlobalData(game);
        game.Add<LocalTimerManager>();
        // 48 units a day in the default steps of 1 make a cycle of 1800 seconds. The pocket starts
        // at its cap, so no timer runs at first.
        Assets::Define("test/energy", R"({"$type": "CurrencyDefinitionRegenInt", "UniqueID": "energy",
            "InitialAmount": 10, "RegenMax": 10, "RegenPerDay": 48})");
        energy = Assets::Load<CurrencyDefinitionRegenInt>("test/energy");
        pocket = energy->CreateNewCurrencyPocket(nullptr).As<CurrencyPocketRegenInt>();
        pocket->Start("");
    }

    void Pass(double seconds) {
        Clock::Advance(TimeSpan::FromSeconds(seconds));
        // Moving the clock alone expires nothing; the refresh lets the timers notice it.
        AGame::Service<ITimerManager>()->RefreshAll();
    }
    // The balance, and how many seconds after the test's start the next step comes.
    std::string State() const {
        const auto next = pocket->NextRegenTime();
        return Format("{0}, next {1}", pocket->Value(), next ? ToText((*next - Morning).TotalSeconds()) : "never");
    }

    TestGame game;
    Ref<CurrencyDefinitionRegenInt> energy;
    Ref<CurrencyPocketRegenInt> pocket;
};

TEST_F(Regen, GrowsInWholeCyclesUpToTheCap) {
    EXPECT_EQ(State(), "10, next never");
    pocket->Subtract(1);
    Pass(600);
    // The cycle that began with the first subtraction goes on, so the step is still due at 1800.
    pocket->Subtract(6);
    EXPECT_EQ(State(), "3, next 1800");
    // Now at 4000 s: the cycles ending at 1800 and 3600 s give two units, and the next ends at
    // 5400 s.
    Pass(3400);
    EXPECT_EQ(State(), "5, next 5400");
    Pass(100'000);
    EXPECT_EQ(State(), "10, next never");
}

TEST_F(Regen, AForcedStepKeepsTheScheduleAndAPurchaseEndsIt) {
    pocket->Set(3);
    Pass(900);
    // Halfway through the cycle nothing is due yet.
    EXPECT_FALSE(pocket->TryRegenerate());
    pocket->ForceRegenerate();
    EXPECT_EQ(State(), "4, next 1800");
    // Going over the cap drops the cycle, so falling below it again at 900 s starts a full one,
    // due at 2700 s.
    pocket->Add(8);
    EXPECT_EQ(State(), "12, next never");
    pocket->Set(9);
    EXPECT_EQ(State(), "9, next 2700");
}

TEST_F(Regen, NoStepIsGrantedTwice) {
    pocket->Set(0);
    Pass(1800);
    // With the clock set back and forward again, 1800 s comes round twice, but the first step has
    // already moved the start on.
    Pass(-1800);
    Pass(1800);
    EXPECT_EQ(State(), "1, next 3600");

    // Single precision makes this interval 3 ms shorter.
    energy->RegenIncrement(6);
    energy->RegenPerDay(7);
    energy->RegenMax(100);
    pocket->StartRegen(Clock::Now());
    // Stops less than a millisecond before the interval of 74057.142857 s ends. Together with the
    // next second this must give one step of 6 on top of 1, not two.
    Pass(74057.142);
    Pass(1);
    EXPECT_EQ(pocket->Value(), 7);
}

TEST_F(Regen, ExtremeRatesNeitherDivideByZeroNorOverflow) {
    // The interval is now 0, and the changes must get by without starting a cycle.
    energy->RegenPerDay(0);
    pocket->Subtract(1);
    pocket->Subtract(1);
    EXPECT_EQ(State(), "8, next never");

    energy->RegenPerDay(1'000'000'000);
    energy->RegenIncrement(1'000'000);
    pocket->Subtract(1);
    // Steps come every 86.4 s, so three days hold 3000 of them, worth 3,000,000,000 units: more
    // than an int holds, but the balance must end at the cap.
    Pass(3 * 86400);
    EXPECT_EQ(State(), "10, next never");

    // A reboot puts the authored 48 per day and steps of 1 back into force.
    game.Reboot();
    EXPECT_EQ(energy->RegenIntervalSeconds(), 1800);
}

TEST_F(Regen, ANewStartingAmountMovesTheBalanceByTheDifference) {
    pocket->Set(4);
    // From 15 to 2 stops at 0, and a deposit of 0 is one that was never recorded.
    for (const auto& [deposit, balance] : {std::pair{15, 9}, {15, 9}, {2, 0}, {0, 0}, {7, 0}, {8, 1}}) {
        pocket->OverrideInitialDeposit(deposit);
        EXPECT_EQ(pocket->Value(), balance) << deposit;
    }
}

TEST_F(Regen, ATimerThatOutlivedItsPocketHoldsNothingBack) {
    // A day-long timer under the pocket's ID, while the saved item has no start time. Start must
    // expire it without granting a step, then begin a cycle of 1800 s.
    AGame::Service<ITimerManager>()->CreateTimer(energy->RegenTimerID(), TimeSpan::FromDays(1));
    pocket = energy->InitCurrencyPocket(New<CurrencyPocketRegenIntSO>("energy", 3, 10), nullptr)
                 .As<CurrencyPocketRegenInt>();
    pocket->Start("");
    EXPECT_EQ(State(), "3, next 1800");
}

TEST_F(Regen, AnotherWalletHasACycleOfItsOwn) {
    pocket->Set(3);
    const auto other = New<Wallet>("Other", New<BaseWalletData>());
    // Reaching the cap ends the other wallet's cycle. With a shared timer ID that would stop this
    // pocket's timer too.
    for (const int balance : {5, 10})
        other->SetCurrency(energy, balance);
    EXPECT_EQ(State(), "3, next 1800");
}

CurrencyRef Keys() {
    return Assets::Load<ABaseCurrencyDefinition>("currencies/keys");
}

// Leaving the inner block closes the first game; the second must find its balance and start time
// in the save.
TEST(Keys, GrowBackWhileTheGameIsClosedAndCountDown) {
    {
        BootedGame game;
        Clock::StopAt(Morning);
        AGame::Service<ICurrencyManager>()->SpendCurrency(Keys(), 4);
    }
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    // Set before Start, so that the pocket catches up at this time: 4640 s are two cycles of 1800
    // s, with 760 s, or 12:40, left of the third.
    Clock::StopAt(Morning.AddSeconds(4640));
    game.Start();
    game.FinishLoading();

    Assets::Define("test/window", R"({"rect": {}, "components": [{"$type": "BaseWindowController"}], "children": [
        {"template": "ui/currency/keys"},
        {"template": "ui/kit/label", "name": "Countdown", "components": [{"$type": "CurrencyRegenTimeDisplay",
            "TargetCurrencyController": "#Keys", "TimeToNextRegenTick": "#."}]}]})");
    Assets::Define("test/keys", R"({"$type": "WindowDefinition", "ID": "keys", "TembrelReference": "test/window"})");
    AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>("test/keys"));
    const auto shownAfter = [&](double seconds) {
        Clock::Advance(TimeSpan::FromSeconds(seconds));
        // Longer than the countdown's one-second wait, so its text is written again after the
        // clock has moved.
        game.RunSeconds(1.3);
        return Format("{0} [{1}] [{2}]", game.TextOf("Keys/Value"),
                      game.Find("Keys/Time") ? game.TextOf("Keys/Time") : "", game.TextOf("Countdown"));
    };
    EXPECT_EQ(shownAfter(0), "2/4 [12:40] [12:40]");
    // At 5401 s, one second into the fourth cycle.
    EXPECT_EQ(shownAfter(761), "3/4 [29:59] [29:59]");
    EXPECT_EQ(shownAfter(1799), "4/4 [] []");
}

} // namespace

} // namespace Qorv
