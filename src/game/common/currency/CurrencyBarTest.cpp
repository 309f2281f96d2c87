/*
 * Drives the currency bar of a booted game and checks that the value it displays catches up with
 * the stored balance. A gain is stored silently first, then animated, and the display value
 * follows as flying chunks arrive; most tests record those steps or look at the objects on the
 * way. The last test mixes random actions and compares the outcome with a simple model of the
 * balances.
 */
#include "engine/audio/AudioSource.h"
#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "framework/currency/flyin/CurrencyChunk.h"
#include "framework/currency/flyin/CurrencyChunksManager.h"
#include "framework/currency/flyin/MultiCurrencyChunksManager.h"
#include "framework/currency/overlay/DynamicCurrencyOverlay.h"
#include "framework/currency/overlay/DynamicCurrencyOverlayItem.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/persistence/timers/TimerHandler.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"
#include "framework/view/windows/WindowManager.h"
#include "game/common/currency/CurrencyGlobalData.h"
#include "game/shop/claiming/ClaimMetaData.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

#include <random>

namespace Entities {
namespace {

using State = DynamicCurrencyOverlayItem::State;

// The bar and the manager come from the booted game; a test that destroys the bar must assign a
// new one to the member.
struct CurrencyBar : testing::Test {
    Ref<CurrencyPocketInt> Pocket(const CurrencyRef& currency) const {
        return manager->GetCurrencyPocket<int>(currency);
    }

    // Hands the built object to the WindowManager's top layer, so it stands where the bar does.
    // The JSON must include an EventBehaviour, since that is looked up here.
    Ref<SceneObject> PutOnTop(std::string_view json) {
        const auto object = game.Build(json);
        AGame::Service<WindowManager>()->AddViewToTopUI(&object->GetTransform(),
                                                        object->GetComponent<EventBehaviour>());
        return object;
    }

    // The steps in which the display value follows a gain.
    std::vector<int> Fly(const CurrencyRef& currency, int gain, double seconds) {
        std::vector<int> steps;
        const CurrencyPocketInt::ChangeSignal::Listener note = [&](auto&, auto& change) {
            steps.push_back(change.ChangeDelta);
        };
        Pocket(currency)->SignalOnCurrencyDisplayValueChange().AddListener(note);
        // The listener is attached before the animation starts, so a step made at once is recorded
        // even when seconds is 0.
        manager->AddCurrencySilent(currency, gain).Animate(Vector3());
        game.RunSeconds(seconds);
        Pocket(currency)->SignalOnCurrencyDisplayValueChange().RemoveListener(note);
        return steps;
    }

    BootedGame game;
    Ref<ICurrencyManager> manager = AGame::Service<ICurrencyManager>();
    Ref<DynamicCurrencyOverlay> bar = game.ComponentOf<DynamicCurrencyOverlay>("CurrencyBar");
    CurrencyRef coins = CurrencyGlobalData::Coins();
    CurrencyRef gems = CurrencyGlobalData::Gems();
};

TEST_F(CurrencyBar, AGainArrivesInChunksWhileTheGameIsPaused) {
    // Game time stands still, so chunks that counted it would never arrive.
    Time::Scale(0);
    EXPECT_EQ(Fly(coins, 3, 1), std::vector(3, 1));
    // 30 in 12 chunks is 2 each with 6 left over, which go to the first six: 6 * 3 + 6 * 2 = 30.
    EXPECT_EQ(Fly(coins, 30, 2), (std::vector{3, 3, 3, 3, 3, 3, 2, 2, 2, 2, 2, 2}));
    EXPECT_EQ(game.TextOf("Upper"), "33");
    EXPECT_FALSE(bar->IsAnimatingAddedChunks());
}

TEST_F(CurrencyBar, EachCoinThatArrivesIsHeardAndNothingElse) {
    const auto chimes = [] {
        return std::ranges::count_if(Scene::FindAllComponents<AudioSource>(), [](const Ref<AudioSource>& source) {
            return source->IsPlaying() && source->Clip()->Name().starts_with("coin-arrival");
        });
    };
    // A spending and a gain of nothing come first; the counts below show that neither is heard.
    manager->SpendCurrency(coins, 5);
    Fly(coins, 0, 0);
    Fly(coins, 3, 0.6);
    // After 0.6 seconds the coins are still on their way.
    EXPECT_EQ(chimes(), 0);
    game.RunSeconds(0.3);
    // One sound for each of the three coins, still playing together.
    EXPECT_EQ(chimes(), 3);
}

TEST_F(CurrencyBar, OtherPicturesFlyWithoutChangingABalanceOrTheNextCoin) {
    const auto chunks = bar->MultiCurrencyChunksManager();
    const auto picture = Assets::Load<Sprite>("ui/icon-food");
    const auto flying = [&] { return game.ComponentOf<Image>("FlyingCoin")->GetSprite(); };
    int arrived = 0;
    chunks->AnimateItems(bar->GetTransform(), picture, {})->Then([&] { arrived += 1; });
    // The sizes of the chunks add up to 10, and the finished item flight adds 1, which makes 11.
    chunks->AnimateCustomChunk(bar->GetTransform(), picture, {}, 10, [&](int size) { arrived += size; });
    EXPECT_EQ(flying(), picture);
    game.RunSeconds(1);
    EXPECT_EQ(arrived, 11);
    // These flights have a picture and a callback but no currency, so no pocket may move.
    EXPECT_EQ(Pocket(coins)->DisplayValue(), 0);

    Fly(coins, 1, 0.1);
    // The coin must bring its own sprite and not keep the food picture set before.
    EXPECT_EQ(flying(), Assets::Load<Sprite>("ui/icon-coin"));
}

TEST_F(CurrencyBar, AnEntryComesForASpendingAndLeavesAgain) {
    // An empty list sends the entries away, and the second gives them time to leave.
    bar->SetDisplayedCurrencies({});
    game.RunSeconds(1);
    ASSERT_TRUE(bar->ActiveItems().empty());

    manager->SpendCurrency(gems, 1200);
    const auto entry = bar->ActiveItems().at(0);
    EXPECT_FALSE(game.Find("Spent"));
    EXPECT_EQ(game.TextOf("Spent"), "-1200");
    EXPECT_EQ(entry->CurrentState(), State::Visible);

    ASSERT_TRUE(game.RunUntil([&] { return entry->CurrentState() == State::HideTimeOut; }, 2));
    // Hidden for a while in the middle of its time-out, the entry must still leave once the bar is
    // back.
    bar->GetObject().SetActive(false);
    game.RunFrames();
    bar->GetObject().SetActive(true);
    EXPECT_TRUE(game.RunUntil([&] { return bar->ActiveItems().empty(); }, 2));
}

TEST_F(CurrencyBar, ABalanceThatComesBackDoesNotCountUpFromZeroAgain) {
    Fly(coins, 30, 2);
    bar->SetDisplayedCurrencies({});
    game.RunSeconds(1);
    ASSERT_TRUE(bar->ActiveItems().empty());

    bar->SetDisplayedCurrencies({coins, gems});
    // No frame runs after the entry returns, so the text must be right from the start.
    EXPECT_EQ(game.TextOf("Upper"), "30");
}

TEST_F(CurrencyBar, SpendingsOfOneFrameStandBelowEachOther) {
    // No frame runs between the two spendings, so their numbers appear together and must be set
    // apart in height.
    manager->SpendCurrency(gems, 1);
    manager->SpendCurrency(gems, 2);
    game.RunSeconds(0.3);
    const auto numbers = bar->GetComponentsInChildren<CurrencyChunk>();
    ASSERT_EQ(numbers.size(), 2u);
    EXPECT_GT(std::abs(numbers[0]->GetTransform().LocalPosition().y - numbers[1]->GetTransform().LocalPosition().y),
              36);
}

TEST_F(CurrencyBar, AnEntryIsMarkedWhileItsTimerIsIdle) {
    const auto timer = New<TimerHandler>("freeGems");
    timer->Enable();
    // The timer is enabled but not started, so the badge shows; starting it hides the badge
    // without waiting for a frame.
    bar->ActiveItems().at(1)->SetNotificationTimer("freeGems");
    EXPECT_TRUE(game.Find("Entry/Badge"));
    timer->StartTimer(60.0f);
    EXPECT_FALSE(game.Find("Entry/Badge"));
}

TEST_F(CurrencyBar, ACounterWithItsOwnFlyInLosesNothingWhenItIsHidden) {
    const auto food = Assets::Load<ABaseCurrencyDefinition>("currencies/food");
    const auto counter = PutOnTop(R"({"rect": {}, "components": [{
        "$type": "GlobalCurrencyChunksManager", "CurrencyDefinition": "currencies/food", "TweenTarget": "#.",
        "AdditionPoolUniqueID": "in", "AdditionChunkTembrel": "ui/currency/flying-coin",
        "SubtractionPoolUniqueID": "out", "SubtractionChunkTembrel": "ui/currency/spent"}]})");
    // This counter puts the remainder in the last chunk: 4 * 2 + 3 = 11.
    EXPECT_EQ(Fly(food, 11, 2), (std::vector{2, 2, 2, 2, 3}));
    // A spending reaches the display value at once and in one piece, which leaves 5.
    EXPECT_EQ(Fly(food, -6, 0), std::vector{-6});

    Fly(food, 100, 0.2);
    // Hidden while the 100 are in flight; the chunks under way must still be counted, 5 + 100 =
    // 105.
    counter->SetActive(false);
    game.RunSeconds(1);
    EXPECT_EQ(Pocket(food)->DisplayValue(), 105);
}

TEST_F(CurrencyBar, AWrapperPassesChangesOnWhileItIsShown) {
    // Claims every change and never touches the display value, so a recorded step means that the
    // change did not reach it.
    struct Taker : Object, virtual ICurrencyAnimatedChangeHandler<int> {
        bool TryHandleCurrencyAnimatedChange(CurrencyPocketInt&, const CurrencyAnimatedChange<int>&) override {
            return true;
        }
    };
    const auto food = Assets::Load<ABaseCurrencyDefinition>("currencies/food");
    const auto wrapper = PutOnTop(R"({"rect": {}, "components": [{"$type": "WalletChunksWrapper"}]})")
                             ->GetComponent<WalletChunksWrapper>();
    wrapper->SetWalletAndCurrency(manager->GlobalWallet(), food);
    // With no handler registered, the gain is applied whole and at once.
    EXPECT_EQ(Fly(food, 1, 0), std::vector{1});

    const auto taker = New<Taker>();
    wrapper->RegisterCurrencyAnimatedChangeHandler<int>(taker);
    EXPECT_TRUE(Fly(food, 2, 0).empty());
    // A hidden wrapper no longer passes changes on, so the 4 arrive although the taker is still
    // registered.
    wrapper->GetObject().SetActive(false);
    EXPECT_EQ(Fly(food, 4, 0), std::vector{4});
}

TEST_F(CurrencyBar, TheShownBalanceAlwaysEndsAtTheStoredOne) {
    // A fixed seed repeats the same sequence of actions, so a failing round can be reproduced.
    std::mt19937 random(7);
    const auto below = [&](int limit) { return static_cast<int>(random() % limit); };
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    // The model of the stored balances. Only claims, successful spendings and silent sets change
    // it; the other actions touch just the view.
    std::unordered_map<CurrencyRef, int> expected;
    // Silent changes that are stored but not yet shown, kept over several steps.
    std::vector<Ref<IUpdateCurrencyDisplayValue>> heldBack;

    const auto doSomething = [&] {
        const CurrencyRef currency = below(2) ? coins : gems;
        // Two times out of three the value is below 20, which gives small chunks and zeros;
        // otherwise it goes up to 4999.
        const int value = below(3) ? below(20) : below(5000);
        switch (below(12)) {
        case 0:
        case 1:
        case 2: {
            const auto reward = New<CurrencyIntRewardInstance>(currency, value);
            claimer->TryClaim(reward, New<FlyInClaimMetaData>());
            expected[currency] += value;
            break;
        }
        case 3:
            // A spending that the balance does not cover fails and leaves the model alone.
            if (manager->TrySpendCurrency(currency->CreateAmount(value))) expected[currency] -= value;
            break;
        case 4:
            // Sets the balance outright, so the model takes the value instead of adding it.
            heldBack.push_back(manager->SetCurrencySilent(currency->CreateAmount(expected[currency] = value)));
            break;
        case 5:
            // The list is emptied first, so no update is used twice. Each one gets a start point
            // or none, and a delay of 0 or 0.3.
            for (const auto& update : std::exchange(heldBack, {}))
                update->Animate(below(2) ? std::optional(Vector3()) : std::nullopt, below(2) * 0.3f);
            break;
        // 0, 1 or 2, so the game may be paused, normal or fast.
        case 6: Time::Scale(below(3)); break;
        case 7: bar->SetDisplayedCurrencies(below(2) ? std::vector{currency} : std::vector<CurrencyRef>()); break;
        case 8: bar->GetObject().SetActive(below(3) > 0); break;
        case 9: bar->IndicateNotEnoughCurrency(currency); break;
        case 10:
            // Removes about half of the chunks in flight, whose amounts must not be lost.
            for (const auto& chunk : Scene::FindAllComponents<CurrencyChunk>())
                if (below(2)) Destroy(Ref(&chunk->GetObject()));
            break;
        case 11:
            // Goes on only one time in three, as it replaces the whole bar while changes may be in
            // flight.
            if (below(3) > 0) break;
            DestroyNow(Ref(&bar->GetObject()));
            bar = PutOnTop(R"({"base": "ui/currency/bar"})")->GetComponent<DynamicCurrencyOverlay>();
        }
    };

    for (int round = 0; round < 12; ++round) {
        for (int step = 0; step < 30; ++step) {
            doSomething();
            // 0 to 9 frames, so actions may also fall into the same frame.
            game.RunFrames(below(10));
        }
        // What is still held back goes straight to the display value, or it would lag behind the
        // stored one for good.
        for (const auto& update : std::exchange(heldBack, {}))
            update->ApplyToDisplayValue();
        // Undoes what the random steps may have left, a pause, a hidden bar or other entries, and
        // then gives the flights 3 seconds to end.
        Time::Scale(1);
        bar->GetObject().SetActive(true);
        bar->SetDisplayedCurrencies({coins});
        game.RunSeconds(3);

        for (const CurrencyRef& currency : {coins, gems}) {
            // The stored value is checked first, so a wrong balance is not mistaken for a wrong
            // display.
            ASSERT_EQ(Pocket(currency)->Value(), expected[currency]) << "round " << round;
            ASSERT_EQ(Pocket(currency)->DisplayValue(), expected[currency]) << "round " << round;
        }
        ASSERT_EQ(bar->ActiveItems().size(), 1u) << "round " << round;
        const auto display = bar->ActiveItems()[0]->GetComponentInChildren<CurrencyDisplay>();
        // The expected text comes from the display's own formatting, so the check holds for large
        // balances too.
        ASSERT_EQ(display->GetComponentInChildren<Text>()->Content(),
                  display->FormatValue(*Pocket(coins)->CurrencyAmount()));
    }
}

} // namespace
} // namespace Entities
