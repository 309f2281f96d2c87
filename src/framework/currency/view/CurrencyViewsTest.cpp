/*
 * Builds currency views in a test game with a real currency manager and checks the texts they
 * show. The fixture loads the global data and then the manager, and Show places one view under a
 * parent that is shown. The tests change balances, run frames or seconds so that tweens get on,
 * and read the label. The expected texts rest on the game's own formatters and templates as well
 * as on the code.
 */
#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/currency/global/BaseCurrencyManager.h"
#include "framework/currency/view/CurrencyController.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/currency/view/CurrencyFormatters.h"
#include "framework/currency/view/PurchaseWithCurrencyButton.h"
#include "testing/TestGame.h"
#include "testing/TestGlobalData.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct CurrencyViews : testing::Test {
    CurrencyViews() {
        LoadGlobalData(game);
        manager->Load({}).Result();
    }
    Ref<SceneObject> Show(const std::string& view) {
        const auto root =
            game.Build(R"({"rect": {}, "components": [{"$type": "ParentViewBehaviour"}], "children": [)" + view + "]}");
        // The views begin to listen when they are shown, so this has to come before the test
        // changes a balance.
        root->GetComponent<ParentViewBehaviour>()->OnShowView(nullptr);
        return &root->GetTransform().GetChild(0).GetObject();
    }
    static Ref<Text> Label(const Ref<SceneObject>& view) { return view->GetComponentInChildren<Text>(); }

    // Members are built in the order of declaration and before the constructor's body, so the game
    // is there when the manager is added to it.
    TestGame game;
    Ref<BaseCurrencyManager> manager = game.Add<BaseCurrencyManager>();
    CurrencyRef coins = Assets::Load<ABaseCurrencyDefinition>("currencies/coins");
    CurrencyRef gems = Assets::Load<ABaseCurrencyDefinition>("currencies/gems");
};

TEST_F(CurrencyViews, FormattersShortenLargeAmounts) {
    Assets::Define("letters", R"({"$type": "SimpleLetterSuffixedCurrencyFormatter", "UseThousandSeparator": true})");
    // The letter cases sit at the edges: just below a unit, the largest int, and a negative
    // number, which isn't shortened. The game's own two round in opposite directions: a balance of
    // 32'499 goes down to "32.4K", a price of 32'401 up to "32.5K".
    const std::tuple<const char*, int, const char*> cases[] = {{"letters", 999, "999"},
                                                               {"letters", 999'999, "999K"},
                                                               {"letters", 2'147'483'647, "2,147M"},
                                                               {"letters", -5000, "-5,000"},
                                                               {"formatters/currency", 1284, "1284"},
                                                               {"formatters/currency", 32'499, "32.4K"},
                                                               {"formatters/currency", 30'000, "30K"},
                                                               {"formatters/price", 9999, "9999"},
                                                               {"formatters/price", 32'401, "32.5K"}};
    for (const auto& [id, value, text] : cases)
        EXPECT_EQ(Assets::Load<ABaseCurrencyFormatter>(id)->FormatValue(*coins->CreateAmount(value)), text);
}

TEST_F(CurrencyViews, ABalanceRunsToTheDisplayValueAndCatchesUpWhenShown) {
    const auto balance = Show(R"({"template": "ui/currency/balance"})");
    // Game time stands still from here, so the count can only move on unscaled time.
    Time::Scale(0);
    // The silent 5 is stored but not yet in the display value, so the count below runs to 900 and
    // not to 905.
    manager->AddCurrencySilent(coins, 5);
    manager->AddCurrency(coins, 900);
    game.RunFrames(5);
    EXPECT_NE(Label(balance)->Content(), "0");
    EXPECT_NE(Label(balance)->Content(), "900");
    balance->SetActive(false);
    // The view is inactive and misses this. Its text stays at 900, which also shows that hiding
    // finished the count.
    manager->SpendCurrency(coins, 100);
    EXPECT_EQ(balance->GetComponentInChildren<Text>(Search::IncludeInactive)->Content(), "900");

    balance->SetActive(true);
    game.RunFrames(30);
    EXPECT_EQ(Label(balance)->Content(), "800");

    balance->GetComponent<ACurrencyController>()->CurrencyDefinition(gems);
    manager->AddCurrency(gems, 3);
    // The controller has moved on to gems, so this coin must not change the text.
    manager->AddCurrency(coins, 1);
    game.RunFrames(30);
    EXPECT_EQ(Label(balance)->Content(), "3");
    EXPECT_EQ(balance->GetTransform().Find("Icon")->GetComponent<Image>()->GetSprite(),
              Assets::Load<Sprite>("ui/icon-gem"));
}

TEST_F(CurrencyViews, SpendingAGainThatStillFliesShowsNoDebt) {
    const auto counter =
        Show(R"({"template": "ui/currency/counter", "components": [{"$type": "GlobalCurrencyController"}]})");
    counter->GetComponent<ACurrencyController>()->CurrencyDefinition(gems);
    const auto gain = manager->AddCurrencySilent(gems, 10);
    // This leaves 3 stored but a display value of -7, as the 10 haven't landed. The counter has to
    // show 0 in the meantime.
    manager->SpendCurrency(gems, 7);
    game.RunSeconds(1);
    EXPECT_EQ(Label(counter)->Content(), "0");
    // Now the 10 land: -7 + 10 is 3, the same as the stored value.
    gain.ApplyToDisplayValue();
    game.RunSeconds(1);
    EXPECT_EQ(Label(counter)->Content(), "3");
}

TEST_F(CurrencyViews, AControllerLeavesItsOldWallet) {
    const auto counter = Show(R"({"template": "ui/currency/counter", "components": [
        {"$type": "CurrencyController"}, {"$type": "CurrencyDisplayPunch", "AnimatedTransform": "#Icon"}]})");
    const auto first = New<Wallet>("First", New<BaseWalletData>());
    const auto second = New<Wallet>("Second", New<BaseWalletData>());
    counter->GetComponent<CurrencyController>()->SetWalletAndCurrency(first, coins);
    // Only the wallet is replaced; the controller keeps coins as its currency.
    counter->GetComponent<CurrencyController>()->SetWallet(second);
    const auto icon = counter->GetTransform().Find("Icon");
    const Vector3 rest = icon->LocalPosition();
    // The changes follow each other closely, so a knock can start before the last one has ended.
    for (int hit = 0; hit < 4; ++hit) {
        second->AddCurrency(coins, 1);
        first->AddCurrency(coins, 50);
        game.RunFrames(3);
    }
    game.RunSeconds(1);
    // Four single coins in the second wallet. The first one's balance would read 200.
    EXPECT_EQ(Label(counter)->Content(), "4");
    // Had the knocks left offsets behind, the icon would now rest at another height.
    EXPECT_NEAR(icon->LocalPosition().y, rest.y, 0.001);
}

TEST_F(CurrencyViews, APriceShowsWhetherItCanBePaidAndIsPaidOnce) {
    const auto button = Show(R"({"template": "ui/currency/price-button",
        "set": {"#Price:CurrencyDisplayWithTotalAmount": {"ShowTotalAmount": true}}, "components": [
        {"$type": "PurchaseWithCurrencyButton", "PurchaseCost": "50 coins", "PurchaseButton": "#.", "CurrencyDisplay": "#Price"}]})");
    int purchases = 0;
    button->GetComponent<PurchaseWithCurrencyButton>()->SignalOnPurchaseSuccess().AddListener([&] { ++purchases; });
    // The balance arrives while the price is inactive, so "80/50" has to come from the refresh in
    // OnShow.
    button->SetActive(false);
    manager->AddCurrency(coins, 80);
    button->SetActive(true);
    EXPECT_EQ(Label(button)->Content(), "80/50");
    EXPECT_EQ(Label(button)->GetColor(), Color::White());

    // The first click pays 50 of the 80. The second finds only 30, so it must neither count as a
    // purchase nor change the balance.
    for (int click = 0; click < 2; ++click)
        button->GetComponent<Button>()->OnClick().Invoke();
    EXPECT_EQ(purchases, 1);
    EXPECT_EQ(Label(button)->Content(), "30/50");
    EXPECT_NE(Label(button)->GetColor(), Color::White());
}

TEST_F(CurrencyViews, ATranslatedPriceFollowsTheBalance) {
    Assets::Define("texts/test",
                   R"({"$type": "StringTable", "entries": {"need": {"en": "{TOTAL_VALUE} of {VALUE}"}}})");
    // No formatter is set, so 1500 gets the thousands separator that is on by default. The entry
    // itself puts the balance first.
    const auto price = Show(R"({"template": "ui/kit/label", "components": [{"$type": "TextBinder", "term": "test/need"},
        {"$type": "CurrencyDisplayWithTotalAmount", "LocalizedValueText": "#.", "CurrentAmount": "1500 coins"}]})");
    // The amount isn't set again after this, so the text can only follow through the manager's
    // signal.
    manager->AddCurrency(coins, 80);
    EXPECT_EQ(Label(price)->Content(), "80 of 1,500");
}

TEST_F(CurrencyViews, APrizeCountsUpFromZeroAtItsFirstShowOnly) {
    const auto window = game.Build(R"({"rect": {}, "components": [{"$type": "ParentViewBehaviour"}], "children": [
        {"template": "ui/currency/counter", "set": {"#:CurrencyDisplayFillAnimation": {"AnimateOnFirstShow": true}}}]})")
                            ->GetComponent<ParentViewBehaviour>();
    // The window hasn't been shown yet, so the animation doesn't hear of this amount and its first
    // count is still to come.
    window->GetComponentInChildren<CurrencyDisplay>()->SetAmount(coins, 500);
    for (const char* start : {"0", "500"}) {
        window->OnHideView(nullptr);
        window->OnShowView(nullptr);
        // In the first round the count has just written its start, 0. In the second, hasAnimated_
        // is set and the text is 500 from the beginning.
        EXPECT_EQ(Label(&window->GetObject())->Content(), start);
        // The class's default duration of 2 seconds would not be over by now, so this relies on a
        // shorter one in the template.
        game.RunSeconds(0.5);
        EXPECT_EQ(Label(&window->GetObject())->Content(), "500");
    }
}

} // namespace
} // namespace Qorv
