/*
 * Tests the purchase and restore buttons against a fake purchasing service inside a small test
 * game. The fixture builds a view from JSON, shows it, and lets each test change the fake's
 * fields. Some changes are announced through OnStateChange, others are left for the per-frame
 * refresh to find, so both ways of updating are covered. The restore button has a test of its own
 * without the fixture, since it must start with no service at all.
 */
#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/purchasing/resolvers/PurchaseListener.h"
#include "framework/purchasing/view/IAPPurchaseButton.h"
#include "framework/purchasing/view/RestorePurchasesButton.h"
#include "testing/FakePurchasingManager.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// A button with all its labels, for the product "gems", on a view that is shown.
struct PurchaseButton : testing::Test {
    // "pass" gets a title only, so its description and price show as empty. The store starts out
    // not ready, and tests that need it ready say so before they call Show.
    PurchaseButton() {
        store->GetProduct("gems")->Metadata = {
            .LocalizedTitle = "Gems", .LocalizedDescription = "A handful", .LocalizedPriceText = "4.99 demo"};
        store->GetProduct("pass")->Metadata.LocalizedTitle = "Pass";
        store->IsReady = false;
    }

    // The settings are pasted into the JSON of the purchase button right after its last field, so
    // they have to begin with a comma. A second call builds another view and points root, view and
    // button at it.
    void Show(const std::string& settings = "") {
        root = game.Build(R"({"rect": {}, "components": [{"$type": "ParentViewBehaviour", "LinkType": "External"}],
            "children": [{"rect": {}, "components": [{"$type": "Button"},
                {"$type": "IAPPurchaseButton", "ProductID": "gems", "TitleText": "#Title:Text",
                 "DescriptionText": "#Description:Text", "PriceText": "#Price:Text")" +
                          settings + R"(}], "children": [
                    {"name": "Title", "rect": {}, "components": [{"$type": "Text"}]},
                    {"name": "Description", "rect": {}, "components": [{"$type": "Text"}]},
                    {"name": "Price", "rect": {}, "components": [{"$type": "Text"}]}]}]})");
        view = root->GetComponentInChildren<IAPPurchaseButton>();
        button = view->GetComponent<Button>();
        root->GetComponent<ParentViewBehaviour>()->OnShowView(nullptr);
    }
    // Joins the labels in the order of the children: title, description, price.
    std::string Texts() const {
        std::vector<std::string> texts;
        for (const auto& text : view->GetComponentsInChildren<Text>())
            texts.push_back(text->Content());
        return Engine::Strings::Join("|", texts);
    }

    // Declared before the store, whose initializer adds the fake service to this game.
    TestGame game;
    Ref<FakePurchasingManager> store = game.Add<FakePurchasingManager>();
    Ref<SceneObject> root;
    Ref<IAPPurchaseButton> view;
    Ref<Button> button;
};

// Covers the three states in turn: not ready, ready, and ready with a deferred purchase, where
// only the price changes.
TEST_F(PurchaseButton, FollowsTheStoreWhileItIsShown) {
    Show();
    EXPECT_EQ(Texts(), "unavailable|unavailable|unavailable");
    EXPECT_FALSE(button->Interactable());

    store->IsReady = true;
    store->OnStateChange().Dispatch();
    EXPECT_EQ(Texts(), "Gems|A handful|4.99 demo");
    EXPECT_TRUE(button->Interactable());
    store->DeferredProduct = "gems";
    store->OnStateChange().Dispatch();
    EXPECT_EQ(Texts(), "Gems|A handful|pending");

    // Once hidden, the view has dropped its listeners. The cleared deferral is announced but the
    // price stays "pending", and a click no longer leads to a request.
    root->GetComponent<ParentViewBehaviour>()->OnHideView(nullptr);
    store->DeferredProduct = "";
    store->OnStateChange().Dispatch();
    button->OnClick().Invoke();
    EXPECT_EQ(Texts(), "Gems|A handful|pending");
    EXPECT_THAT(store->Requests, IsEmpty());
}

// The list holds exactly one warning, so showing the view refreshes it once. Changing the ID to
// "pass" refreshes at once, without a store event, because the object is active.
TEST_F(PurchaseButton, WarnsOfAProductThatTheStoreLacksAtEachRefresh) {
    store->IsReady = true;
    store->UnknownProduct = "gems";
    Show();
    EXPECT_EQ(Texts(), "missing|missing|missing");
    EXPECT_THAT(game.TakeWarnings(), ElementsAre("[IAPPurchaseButton] Product ID 'gems' not found!"));
    view->ProductID("pass");
    EXPECT_EQ(Texts(), "Pass||");
    EXPECT_THAT(game.TakeWarnings(), IsEmpty());
}

// Runs four combinations: the setting on and off, each with a purchase and with a restore in
// progress. The pointer to member lets one loop body set either flag of the fake.
TEST_F(PurchaseButton, RestsWhileTheStoreIsBusyUnlessToldOtherwise) {
    store->IsReady = true;
    for (const bool staysOn : {false, true}) {
        Show(staysOn ? R"(, "UninteractiveWhenPurchasing": false)" : "");
        for (bool FakePurchasingManager::*occupation :
             {&FakePurchasingManager::IsBusy, &FakePurchasingManager::IsRestoring}) {
            (*store).*occupation = true;
            // No state change is dispatched here, so only the refresh in OnFrame can notice the
            // flag.
            game.RunFrames();
            EXPECT_EQ(button->Interactable(), staysOn);
            (*store).*occupation = false;
            game.RunFrames();
            EXPECT_TRUE(button->Interactable());
        }
    }
}

// The service reports the failures of both "pass" and "gems", but the view passes on just the
// second, as the single entry in the results shows.
TEST_F(PurchaseButton, TellsOnlyOfItsOwnProduct) {
    store->IsReady = true;
    Show();
    std::vector<std::string> results;
    view->OnPurchaseResult().Add([&](Ref<StoreProduct> product, bool isSuccessful, PurchaseFailureReason reason) {
        results.push_back(Format("{0} {1} {2}", product->ID, isSuccessful, reason));
    });
    button->OnClick().Invoke();
    EXPECT_THAT(store->Requests, ElementsAre("gems"));
    store->Fail("pass");
    store->Fail("gems");
    EXPECT_THAT(results, ElementsAre("gems False UserCancelled"));
}

// The first build has no service, so the button's object switches itself off. The second finds the
// fake, which is ready unless told otherwise.
TEST(RestorePurchasesButton, NeedsAServiceAndAnIdleStore) {
    TestGame game;
    const auto build = [&] {
        return game.Build(R"({"rect": {}, "components": [{"$type": "RestorePurchasesButton"}]})");
    };
    EXPECT_FALSE(build()->ActiveSelf());

    const auto store = game.Add<FakePurchasingManager>();
    const auto button = build()->GetComponent<Button>();
    EXPECT_TRUE(button->Interactable());
    button->OnClick().Invoke();
    EXPECT_EQ(store->Restores, 1);
    // True comes first, so the second pass proves that the button recovers after a restore.
    for (const bool isRestoring : {true, false}) {
        store->IsRestoring = isRestoring;
        game.RunFrames();
        EXPECT_EQ(button->Interactable(), !isRestoring);
    }
}

} // namespace
} // namespace Qorv
