/*
 * Runs a price label and a purchase button from one small view against a real currency manager.
 * The wallet is moved across the price of 100 coins, and the label's colors and the count of
 * successful purchases must follow. At the end the service is taken away to show that a click then
 * buys nothing.
 */
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/currency/global/BaseCurrencyManager.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "game/common/currency/PurchaseWithCurrencyButton.h"
#include "testing/TestGame.h"
#include "testing/TestGlobalData.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(CurrencyWidgets, APriceTurnsGreenAndCanBePaidFromTheVeryCoinThatCoversIt) {
    TestGame game;
    LoadGlobalData(game);
    const auto wallet = game.Add<BaseCurrencyManager>();
    game.Finish(wallet->Load({}));
    const auto root = game.Build(R"({"rect": {}, "components": [{"$type": "ParentViewBehaviour"}], "children": [
        {"components": [{"$type": "Text"}, {"$type": "Button"},
            {"$type": "ColoredCurrencyDisplayWithTotalAmount", "ValueText": "#.", "Suffix": "c"},
            {"$type": "Currencies::PurchaseWithCurrencyButton", "PurchaseCost": "100 coins", "PurchaseButton": "#.",
             "CurrencyDisplay": "#."}]}]})");
    root->GetComponent<ParentViewBehaviour>()->OnShowView(nullptr);
    const auto purchase = root->GetComponentInChildren<Currencies::PurchaseWithCurrencyButton>();
    const auto text = purchase->GetComponent<Text>();
    // Taken from the parsed price, so that the wallet is filled with the very currency the button
    // charges.
    const CurrencyRef coins = purchase->PurchaseCost()->CurrencyDefinition();
    int purchases = 0;
    purchase->SignalOnPurchaseSuccess().AddListener([&] { ++purchases; });

    // One coin short: both numbers are red, and the click below must not count as a purchase.
    wallet->SetCurrency(coins, 99);
    EXPECT_EQ(text->Content(), "<color=#FF0000>99c</color>/<color=#FF0000>100c</color>");
    purchase->PurchaseButton()->OnClick().Invoke();
    // Exactly the price is enough, so 99 + 1 turns the label green.
    wallet->AddCurrency(coins, 1);
    EXPECT_EQ(text->Content(), "<color=#00FF00>100c</color>/<color=#00FF00>100c</color>");
    purchase->PurchaseButton()->OnClick().Invoke();
    EXPECT_EQ(purchases, 1);
    // All 100 coins were spent, so not even one is left.
    EXPECT_FALSE(wallet->HasEnoughCurrency(coins, 1));

    // The price is covered again, so the missing service is what stops the next purchase.
    wallet->SetCurrency(coins, 100);
    AGame::UnregisterService<ICurrencyManager>();
    purchase->PurchaseButton()->OnClick().Invoke();
    EXPECT_EQ(purchases, 1);
    purchase->Interactable(false);
    EXPECT_FALSE(purchase->PurchaseButton()->Interactable());
}

} // namespace
} // namespace Entities
