#include "engine/scene/LifeCycle.h"
#include "engine/widgets/Button.h"
#include "game/shop/view/products/RewardDisplayPurchaseController.h"
#include "testing/OfferStall.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using namespace OfferJson;
using testing::ElementsAre;

// Shares only the abstract base with PurchaseDefinition, so a controller that requires a
// PurchaseDefinition has to refuse it.
struct ForeignPurchaseDefinition : APurchaseDefinition {};
REGISTER_TYPE(ForeignPurchaseDefinition);

// The product "pouch" belongs to an offer, and has a definition too.
struct ProductStall : OfferStall {
    // Offer and definition both give 80 gems, so the amount on the button and the balance after a
    // delivery can be compared with the same number.
    ProductStall() : OfferStall({{"heap", Offer(Product("pouch"), Bundle(80, "gems"))}}) {
        Assets::Define("test/pouch", R"({"$type": "PurchaseDefinition", "UniqueID": "pouch", "ProductID": "pouch",
            "NameLocalized": "demo-store/gems-2", "RewardGenerator": )" +
                                         Bundle(80, "gems") + "}");
        Assets::Define("test/product-button", R"({"base": "ui/kit/button", "children": [
            {"template": "ui/kit/label", "name": "Name"}, {"template": "ui/rewards/inline"},
            {"template": "ui/kit/label", "name": "Amount",
             "components": [{"$type": "CurrencyDisplay", "ValueText": "#."}]}]})");
    }

    // The argument lands right after "$type":, so it must begin with the quoted type name and may
    // go on with further members. Doubled braces are how Format writes a literal brace.
    Ref<SceneObject> ShowButton(std::string_view typeAndMembers) {
        return Show(
            Format(R"({{"template": "test/product-button", "components": [{{"$type": {0}, "PurchaseButton": "#.",
            "PriceText": "#Label", "NameText": "#Name", "Definition": "test/pouch"}}]}})",
                   typeAndMembers));
    }
};

TEST(PurchaseControllers, ShowTheProductAndAskTheStoreForIt) {
    ProductStall stall;
    const auto button = stall.ShowButton(R"("CurrencyPurchaseController", "CurrencyDisplay": "#Amount")");
    EXPECT_EQ(stall.WordsOn(button), "499c|Pouch of Gems|80");
    stall.Tap(button);
    EXPECT_THAT(stall.store->Requests, ElementsAre("pouch"));
    // The tap only sends a request; the gems arrive with the delivery.
    EXPECT_EQ(stall.Balance("gems"), 0);
    stall.Deliver("pouch");
    EXPECT_EQ(stall.Balance("gems"), 80);
}

TEST(PurchaseControllers, FollowTheStoreWhileTheyAreShown) {
    ProductStall stall;
    const auto careful = stall.ShowButton(R"("CurrencyPurchaseController")");
    const auto eager = stall.ShowButton(R"("CurrencyPurchaseController", "DisableInteractionWhenPurchasing": false)");
    // Tells the listeners of a change first, then returns the label followed by the names of the
    // buttons that can be pressed, such as "pending eager".
    const auto state = [&] {
        stall.store->OnStateChange().Dispatch();
        const auto usable = [](const Ref<SceneObject>& button) {
            return button->GetComponent<Button>()->Interactable();
        };
        return stall.TextOf("Label") + (usable(careful) ? " careful" : "") + (usable(eager) ? " eager" : "");
    };
    stall.store->IsReady = false;
    EXPECT_EQ(state(), "unavailable");
    // While the store is busy, only the button that opted out of being disabled stays usable.
    stall.store->IsReady = stall.store->IsBusy = true;
    stall.store->DeferredProduct = "pouch";
    EXPECT_EQ(state(), "pending eager");
    stall.store->IsBusy = false;
    // DeferredProduct is still "pouch" here, yet without a price the idle store makes the label
    // read "missing".
    stall.store->Prices.clear();
    EXPECT_EQ(state(), "missing careful eager");

    eager->SetActive(false);
    stall.store->IsReady = false;
    // No state change was dispatched since IsReady fell, so the return of focus alone must make
    // the visible button read the store again.
    LifeCycle::TellAppFocus(true);
    EXPECT_EQ(stall.TextOf("Label"), "unavailable");
    // The hidden button misses this change and stays pressable, which is why "eager" is still in
    // the result.
    EXPECT_EQ(state(), "unavailable eager");
}

TEST(PurchaseControllers, ReplaceTheirRewardAndRefuseAForeignDefinition) {
    ProductStall stall;
    const auto button = stall.ShowButton(R"("RewardDisplayPurchaseController", "RewardDisplay": "#Rewards")");
    const auto controller = button->GetComponent<RewardDisplayPurchaseController>();
    // Setting the same definition again must replace the displayed reward; a second copy would add
    // another 80 to the words.
    controller->SetDefinition(controller->BaseDefinition());
    controller->SetDefinition(New<ForeignPurchaseDefinition>());
    stall.RunFrames();
    EXPECT_EQ(stall.WordsOn(button), "499c|Pouch of Gems|80");
    EXPECT_THAT(stall.TakeErrors(),
                ElementsAre("[PurchaseController] Cannot set definition of type "
                            "ForeignPurchaseDefinition to controller requiring type PurchaseDefinition"));

    // Unlike a foreign type, null is accepted: the label turns to "unavailable" and a tap requests
    // nothing.
    controller->SetDefinition(nullptr);
    stall.Tap(button);
    EXPECT_EQ(stall.TextOf("Label"), "unavailable");
    EXPECT_TRUE(stall.store->Requests.empty());
}

} // namespace
} // namespace Entities
