/*
 * Builds shop cards from JSON and drives them with a fake store and fake ads to check the offer
 * controller, the offer display and the price displays together. OfferCard is the shared fixture:
 * it defines the offers, loads an OfferManager with its handlers and then shows a card. A test
 * calls Offer() to give the controller a definition, the controller passes the offer on to the
 * display, and the test reads back label texts, states and the button. Where a change comes from
 * outside, the test first sets the data and then dispatches the signal by hand, so the order of
 * those two lines matters.
 */
#include "framework/offers/view/ABaseOfferController.h"
#include "framework/offers/view/AdvertDisplay.h"
#include "framework/offers/view/ProductPriceDisplay.h"

#include "engine/device/Device.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "framework/offers/handlers/AAdvertOfferHandler.h"
#include "framework/offers/handlers/AVirtualCurrencyOfferHandler.h"
#include "testing/FakePurchasingManager.h"
#include "testing/TestOffers.h"
#include "testing/VideoStall.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Answers a claim inside the call itself by handing the same context straight back, so a purchase
// never waits for a reward and a test can check the outcome right after Tap().
template <class Handler> struct GrantingAtOnce : Handler {
    void TryClaimReward(const Ref<IBaseOffer>&, const Ref<PurchaseContext>& context,
                        const PurchaseCallback& onClaimed) override {
        onClaimed(context);
    }
};
struct CardCurrencyHandler : GrantingAtOnce<AVirtualCurrencyOfferHandler<TestOffer>> {};
struct CardVideoHandler : GrantingAtOnce<AAdvertOfferHandler<TestOffer>> {};
struct CardDisplay : AOfferDisplay<TestOffer> {
    static void Describe(TypeBuilder<CardDisplay>& type) {
        type.Base<AOfferDisplay<TestOffer>>();
        // The card's JSON calls this method by name from OnPurchaseSucceeded, so the text here
        // must match the one there.
        type.Method<&CardDisplay::Celebrate>("Celebrate");
    }
    void Celebrate() { ++successes; }
    int successes = 0;
};
struct CardController : ABaseOfferController<TestOffer> {};

REGISTER_TYPE(CardCurrencyHandler);
REGISTER_TYPE(CardVideoHandler);
REGISTER_TYPE(CardDisplay);
REGISTER_TYPE(CardController);

// Each pricing text starts in the middle of a JSON object and leaves it open. For "video" the
// pieces join to "PricingData": {"PricingType": "Advert"}}], where the closing brackets come from
// the loop. The variant ID "a" is why a later test expects the offer "points_a".
std::vector<std::string> DefineCardOffers() {
    const std::pair<std::string, std::string> offers[] = {
        {"single", R"("VirtualCurrency", "Price": {"Currency": "currencies/gems", "Amount": 80})"},
        {"list", R"("VirtualCurrency", "PriceList": [{"Currency": "currencies/coins", "Amount": 30},
                                                     {"Currency": "currencies/gems", "Amount": 5}])"},
        {"videos", R"("Advert", "AdvertCount": 3)"},
        {"video", R"("Advert")"},
        {"points", R"("Variable", "VariablePrice": 1200)"},
        {"product", R"("RealCurrency", "ProductID": "gems")"}};
    std::vector<std::string> ids;
    for (const auto& [id, pricing] : offers) {
        DefineOfferProvider(id, R"("Variants": [{"ID": "a", "PricingData": {"PricingType": )" + pricing + "}}]");
        ids.push_back(id);
    }
    return ids;
}

// A card with every part of a display, in a shop that sells for currencies and videos.
struct OfferCard : VideoStall {
    // The order matters: the manager and its handlers are loaded before the card appears, so
    // handlers exist when the first offer arrives. pairsPrices is pasted into the JSON as it is,
    // so it has to be the word true or false.
    explicit OfferCard(const std::string& pairsPrices = "true") : VideoStall(DefineCardOffers) {
        Finish(Build(R"({"components": [{"$type": "CardCurrencyHandler"}, {"$type": "CardVideoHandler"},
            {"$type": "OfferManager", "OfferHandlers": ["#:CardCurrencyHandler", "#:CardVideoHandler"]}]})")
                   ->GetComponent<OfferManager>()
                   ->Load({}));
        Assets::Define("test/amount", R"({"base": "ui/kit/label",
            "components": [{"$type": "CurrencyDisplay", "ValueText": "#."}]})");
        // The currency displays start at 9 so that a test can tell a written 0 from an untouched
        // display. The null in their list checks that a gap does no harm. The toggle switches Bar,
        // which makes the AdvertDisplay's multi-video state visible to Find().
        card = Show(R"({"template": "ui/kit/pressable", "name": "Card", "components": [
            {"$type": "CardDisplay", "LocationID": "shop", "PurchaseButton": "#.", "CurrencyPriceDisplay": "#Single",
             "CurrencyPriceDisplays": ["#Gems", "#Coins", "#Tickets", null], "PairCurrencyPriceDisplays": )" +
                    pairsPrices + R"(, "ProductPriceDisplay": "#.", "AdvertPriceDisplay": "#.",
             "VariablePriceDisplay": "#Points",
             "OnPurchaseSucceeded": [{"target": "#Card:CardDisplay", "method": "Celebrate"}]},
            {"$type": "ProductPriceDisplay", "PriceText": "#Product"},
            {"$type": "AdvertDisplay", "AdCountText": "#Count", "MultiAdToggleState": "#.", "AdProgressSlider": "#Bar"},
            {"$type": "ToggleStagel", "OnStagel": "#Bar"},
            {"$type": "CardController", "Display": "#."}], "children": [
            {"template": "test/amount", "name": "Single"},
            {"template": "test/amount", "name": "Gems", "set": {"#:CurrencyDisplay": {"CurrentAmount": "9 gems"}}},
            {"template": "test/amount", "name": "Coins", "set": {"#:CurrencyDisplay": {"CurrentAmount": "9 coins"}}},
            {"template": "test/amount", "name": "Tickets", "set": {"#:CurrencyDisplay": {"CurrentAmount": "9 tickets"}}},
            {"template": "ui/kit/label", "name": "Points"}, {"template": "ui/kit/label", "name": "Product"},
            {"template": "ui/kit/label", "name": "Count"},
            {"name": "Bar", "rect": {}, "components": [{"$type": "Slider"}]}]})");
        display = card->GetComponent<CardDisplay>();
        controller = card->GetComponent<CardController>();
    }

    void Offer(const std::string& id) { controller->SetDefinition(OfferProviderNamed(id)); }
    bool CanBeTapped() const { return display->PurchaseButton()->IsInteractable(); }

    // Member initializers run after the VideoStall constructor and before this constructor's body,
    // so the fake store is in place before the manager and the card are built. The three
    // references below stay null until the body fills them.
    Ref<FakePurchasingManager> store = Add<FakePurchasingManager>();
    Ref<SceneObject> card;
    Ref<CardDisplay> display;
    Ref<CardController> controller;
};

TEST(OfferDisplay, SellsItsOfferAndTellsHowThatWent) {
    OfferCard shop;
    std::vector<PurchaseState> results;
    shop.display->SignalPurchaseResult().AddListener([&](Ref<PurchaseContext> context) {
        EXPECT_EQ(context->LocationID(), "shop");
        EXPECT_EQ(context->OfferDisplay(), shop.display);
        results.push_back(context->State());
    });
    EXPECT_FALSE(shop.CanBeTapped());
    shop.Offer("single");
    EXPECT_EQ(shop.TextOf("Single"), "80");

    // One gem short of the price of 80. The tap still reaches the purchase, which reports Failed,
    // the first of the two results expected at the end.
    shop.Balance("gems", 79);
    EXPECT_FALSE(shop.controller->HasEnoughCurrencyToBuy());
    shop.Tap("Card");
    EXPECT_EQ(shop.display->successes, 0);

    shop.Balance("gems", 80);
    EXPECT_TRUE(shop.controller->HasEnoughCurrencyToBuy());
    shop.Tap("Card");
    EXPECT_EQ(shop.display->successes, 1);
    EXPECT_EQ(shop.Balance("gems"), 0);
    EXPECT_THAT(results, ElementsAre(PurchaseState::Failed, PurchaseState::Success));
}

// The offer lists 30 coins and then 5 gems, while the displays stand in the order gems, coins,
// tickets. Matched by currency they read 5, 30 and 0; matched by index, the first display takes
// the first price and they read 30, 5 and 0. Tickets has no price in either case and must drop
// from 9 to 0.
TEST(OfferDisplay, MatchesPricesByCurrencyOrByIndex) {
    for (const auto& [pairs, expected] : {std::pair("true", "5 30 0"), std::pair("false", "30 5 0")}) {
        OfferCard shop(pairs);
        shop.Offer("list");
        EXPECT_EQ(shop.TextOf("Gems") + " " + shop.TextOf("Coins") + " " + shop.TextOf("Tickets"), expected);
    }
}

TEST(OfferDisplay, CountsVideosWhileTheDeviceIsOnline) {
    OfferCard shop;
    shop.Offer("videos");
    EXPECT_TRUE(shop.controller->HasEnoughCurrencyToBuy());
    shop.Tap("Card");
    EXPECT_EQ(shop.display->successes, 1);
    // The location has to equal the card's LocationID. One of three videos then gives "1/3" and a
    // bar filled to a third.
    shop.video->Complete("shop");
    EXPECT_EQ(shop.TextOf("Count"), "1/3");
    EXPECT_FLOAT_EQ(shop.Find("Bar")->GetComponent<Slider>()->NormalizedValue(), 1.f / 3);

    const auto price = shop.card->GetComponent<AdvertDisplay>();
    // No video is ready but the device is still online, so the state is Loading and not
    // Unavailable.
    shop.ads->OnRewardedVideoAvailabilityChangeSignal().Dispatch(false);
    EXPECT_EQ(price->CurrentState(), AdvertState::Loading);
    shop.Offer("video");
    EXPECT_EQ(shop.TextOf("Count"), "0/1");
    // An offer for one video turns the multi-video toggle off and Bar with it, so Find() comes
    // back empty.
    EXPECT_FALSE(shop.Find("Bar"));

    // Offline, the state becomes Unavailable and the count is not rewritten: the label keeps "0/1"
    // from the previous offer although this one needs three videos.
    Device::OverrideReachability(NetworkReachability::NotReachable);
    shop.Offer("videos");
    EXPECT_EQ(price->CurrentState(), AdvertState::Unavailable);
    EXPECT_EQ(shop.TextOf("Count"), "0/1");
}

TEST(OfferDisplay, FollowsTheOfferItHoldsAndTheHandlerOnlyWhileShown) {
    OfferCard shop;
    shop.Offer("video");
    const Ref<TestOffer> former = shop.display->OfferInstance();
    const auto formerHandler = shop.display->Handler();
    // Clearing the definition and hiding the card come first, so that the next offer reaches the
    // display through SetInstance() alone, while it is hidden.
    shop.controller->SetDefinition(nullptr);
    shop.card->SetActive(false);

    bool isAvailable = true;
    // The offer reads isAvailable by reference each time it is asked, so flipping the variable
    // changes its answer, but the display notices when a signal is dispatched.
    const auto offer = New<TestOffer>("x", New<PricingData>(PricingData::Amounts{}), [&] { return isAvailable; });
    shop.display->SetInstance(offer);
    EXPECT_EQ(former->OnStateChangedSignal().ListenerCount(), 0);
    EXPECT_EQ(formerHandler->StateChangedSignal().ListenerCount(), 0);
    isAvailable = false;
    offer->OnStateChangedSignal().Dispatch();
    EXPECT_FALSE(shop.display->PurchaseButton()->Interactable());

    shop.card->SetActive(true);
    // Set after the card is shown again, so showing it still finds the offer unavailable. The
    // handler's signal is then what makes the button usable, which proves that the display listens
    // to the handler again.
    isAvailable = true;
    shop.display->Handler()->StateChangedSignal().Dispatch();
    EXPECT_TRUE(shop.CanBeTapped());
}

TEST(OfferDisplay, KeepsWhatItHasWhenItIsGivenSomethingThatItCannotUse) {
    OfferCard shop;
    shop.Offer("single");
    const auto handler = shop.display->Handler();
    // An offer without pricing is accepted without an error. The "points" offer after it has a
    // price but no handler, so it is logged and shown while the earlier handler stays.
    shop.display->SetInstance(New<TestOffer>("unpriced"));
    shop.Offer("points");
    EXPECT_EQ(shop.TextOf("Points"), "1200");
    // A typed null reference is refused with an error and the old offer stays, unlike the plain
    // nullptr in the next test, which empties the display.
    shop.display->SetInstance(Ref<IBaseOffer>());
    shop.controller->SetDefinition(OfferProviderRef());

    EXPECT_THAT(shop.TakeErrors(), ElementsAre(HasSubstr("Cannot find purchase handler for offer 'points_a'"),
                                               HasSubstr("type '' to display requiring type 'TestOffer'"),
                                               HasSubstr("Cannot set Definition of type ''")));
    EXPECT_EQ(shop.display->Handler(), handler);
    EXPECT_EQ(shop.display->BaseOffer()->OfferID(), "points_a");
}

TEST(OfferController, FollowsItsAuthoredProviderWhileItIsShown) {
    OfferCard shop;
    const Ref<SceneObject> shelf = shop.Show(R"({"components": [{"$type": "CardDisplay"},
        {"$type": "CardController", "OfferDefinition": "test/offers/single", "Display": "#.",
         "OfferAvailableToggle": "#."}, {"$type": "ToggleStagel", "OnStagel": "#OnSale"}],
        "children": [{"name": "OnSale", "active": false}]})");
    EXPECT_TRUE(shop.Find("OnSale"));

    const auto display = shelf->GetComponent<CardDisplay>();
    for (const bool isShown : {true, false}) {
        shelf->SetActive(isShown);
        // Emptied before each dispatch, because an offer left over from the previous step would
        // pass for one that the controller had just delivered.
        display->SetInstance(nullptr);
        OfferProviderNamed("single")->OnStateChangedSignal().Dispatch();
        EXPECT_EQ(bool(display->BaseOffer()), isShown);
    }
}

TEST(ProductPriceDisplay, FollowsTheStoreAndSaysWhyThereIsNoPrice) {
    OfferCard shop;
    shop.store->IsReady = false;
    shop.store->UnknownProduct = "unknown";
    shop.store->DeferredProduct = "deferred";
    shop.store->GetProduct("gems")->Metadata.LocalizedPriceText = "4.99 demo";
    shop.Offer("product");
    shop.TakeErrors(); // This shop has no handler for the store.
    EXPECT_EQ(shop.TextOf("Product"), "unavailable");
    // Readiness alone changes nothing on screen; the dispatch below makes the display read the
    // store again.
    shop.store->IsReady = true;
    shop.store->OnStateChange().Dispatch();
    EXPECT_EQ(shop.TextOf("Product"), "4.99 demo");

    using enum ProductPriceState;
    const auto price = shop.card->GetComponent<ProductPriceDisplay>();
    // Each row takes a different way out of Refresh(). A single space has to count as no product,
    // and the last row shows that a price returns after the three states without one.
    const std::tuple<const char*, const char*, ProductPriceState> cases[] = {{" ", "unavailable", Unavailable},
                                                                             {"unknown", "missing", NotFound},
                                                                             {"deferred", "pending", Pending},
                                                                             {"gems", "4.99 demo", Initialized}};
    for (const auto& [product, text, state] : cases) {
        price->SetProduct(product);
        EXPECT_EQ(shop.TextOf("Product"), text);
        EXPECT_EQ(price->CurrentPriceState(), state);
    }
}

} // namespace
} // namespace Qorv
