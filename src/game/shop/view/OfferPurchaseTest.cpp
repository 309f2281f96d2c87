/*
 * Plays purchases through the cards as a player would, by taps, and compares what was paid with
 * what was granted. Most of the tests use an OfferStall, whose balances, video and store they
 * steer directly; the last boots the game and defers a store purchase. The large table runs
 * scripts of steps, which Play carries out one by one. The others look at which parts of a card
 * buy, at answers that come after the offer has changed, and at deals that are sold once.
 */
#include "engine/app/DebugCommands.h"
#include "framework/view/windows/WindowManager.h"
#include "game/shop/claiming/ClaimMetaData.h"
#include "game/shop/offers/model/OfferInstance.h"
#include "game/shop/view/OfferDisplay.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/OfferStall.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using namespace OfferJson;

// A bare JSON member, handed to Offer as its last argument. It gives the offer the claim data on
// which OfferDisplay notes where a reward flies from.
const std::string Flying = R"("ClaimMetaData": {"$type": "FlyInClaimMetaData"})";

// A window with one card, which is destroyed as it closes.
Ref<WindowDefinition> CardWindow(const std::string& providerID) {
    // The window's layout is defined before the definition that refers to it. Both carry the
    // provider's ID in their path, so windows for different offers don't overwrite each other.
    Assets::Define("test/card-window/" + providerID,
                   R"({"base": "ui/kit/window", "components": [{"$type": "BaseWindowController"}],
                       "set": {"#Body": {"children": [)" +
                       OfferStall::Card("heap-card", providerID) + "]}}}");
    // Format turns the doubled braces into single ones and puts the provider's ID in both places
    // marked {0}.
    Assets::Define("test/windows/" + providerID, Format(R"({{"$type": "WindowDefinition", "ID": "{0}",
        "PreloadSetting": "LoadAndDestroy", "TembrelReference": "test/card-window/{0}"}})",
                                                        providerID));
    return Assets::Load<WindowDefinition>("test/windows/" + providerID);
}

// Carries out one word of a script. Steps that return early leave any waiting to the stall, and
// the rest run 0.6 seconds at the end. An unknown word fails the test, and as FAIL returns from
// the function, it must stay void.
void Play(OfferStall& stall, const std::string& step) {
    if (step == "tap") return stall.Tap("Buy");
    if (step == "Watch" || step == "UseTicket") return stall.Tap(step);
    if (step == "elsewhere") return stall.TapElsewhere();
    if (step == "ticket") return stall.Balance("tickets", 1);
    if (step == "poor") return stall.Balance("gems", 3);
    if (step == "watch") return stall.WatchVideo();
    if (step == "pay") return stall.Deliver("pouch");
    if (step == "cancel") return stall.store->Fail("pouch");
    if (step == "no-video")
        stall.video->refuses = true;
    else if (step == "no-store")
        stall.store->AcceptsRequests = false;
    else if (step == "leave")
        stall.video->Close("shop");
    else if (step == "close")
        stall.windows->CloseAllWindows();
    else if (step == "defer") {
        // The product is named first, so that whoever hears of the state change finds it deferred
        // already.
        stall.store->DeferredProduct = "pouch";
        stall.store->OnStateChange().Dispatch();
    } else
        FAIL() << step;
    stall.RunSeconds(0.6);
}

TEST(OfferCards, PaidAndGrantedGoTogether) {
    const std::string gems = Costing(6, "gems"), video = Videos(1), money = Product("pouch");
    const std::string both =
        R"({"PricingType": "AdvertVirtualCurrency", "Price": {"Currency": "currencies/gems", "Amount": 4}})";
    // The player has 10 gems. An outcome reads: sales, gems and tickets left, videos and store requests begun, and what
    // the card's button says.
    const struct {
        std::string pricing;
        const char* steps;
        // For a price of 6 gems, one tap leaves 10 - 6 = 4 and the button still says 6. With two
        // videos to watch, the first brings no sale and the button says 1/2; a ticket then stands
        // in for the second, which makes one sale and sets the count back to 0/2.
        const char* outcome;
    } cases[] = {
        {Free, "tap", "1: 10g 0t, 0v 0s, Free"},
        {Free, "tap tap close", "2: 10g 0t, 0v 0s, closed"},

        {gems, "tap", "1: 4g 0t, 0v 0s, 6"},
        {gems, "poor tap", "0: 3g 0t, 0v 0s, 6"},
        {gems, "tap tap close", "1: 4g 0t, 0v 0s, closed"},

        {video, "tap watch", "1: 10g 0t, 1v 0s, Free"},
        {video, "tap leave", "0: 10g 0t, 1v 0s, Free"},
        {video, "no-video tap", "0: 10g 0t, 0v 0s, Free"},
        {video, "tap tap watch", "1: 10g 0t, 1v 0s, Free"},
        {video, "tap close watch", "1: 10g 0t, 1v 0s, closed"},
        {Videos(2), "tap watch", "0: 10g 0t, 1v 0s, 1/2"},
        {Videos(2), "tap watch ticket tap UseTicket", "1: 10g 0t, 1v 0s, 0/2"},

        {video, "ticket tap UseTicket", "1: 10g 0t, 0v 0s, Free"},
        {video, "ticket tap Watch watch", "1: 10g 1t, 1v 0s, Free"},
        {video, "ticket tap elsewhere", "0: 10g 1t, 0v 0s, Free"},
        {video, "ticket tap close", "0: 10g 1t, 0v 0s, closed"},

        {both, "tap watch", "1: 6g 0t, 1v 0s, +"},
        {both, "poor tap", "0: 3g 0t, 0v 0s, +"},
        {both, "tap leave", "0: 10g 0t, 1v 0s, +"},
        {both, "tap tap close watch", "1: 6g 0t, 1v 0s, closed"},

        {money, "tap pay", "1: 10g 0t, 0v 1s, 499c"},
        {money, "tap cancel", "0: 10g 0t, 0v 1s, 499c"},
        {money, "tap cancel tap pay", "1: 10g 0t, 0v 2s, 499c"},
        {money, "no-store tap", "0: 10g 0t, 0v 0s, 499c"},
        {money, "tap tap pay", "1: 10g 0t, 0v 1s, 499c"},
        {money, "tap close pay", "1: 10g 0t, 0v 1s, closed"},
        {money, "tap close cancel", "0: 10g 0t, 0v 1s, closed"},
        {money, "tap defer tap", "0: 10g 0t, 0v 1s, pending"},
        {money, "tap defer pay", "1: 10g 0t, 0v 1s, 499c"},
        {money, "tap defer close pay", "1: 10g 0t, 0v 1s, closed"},
    };
    int number = 0;
    for (const auto& test : cases) {
        SCOPED_TRACE(test.pricing + ": " + test.steps);
        // A fresh ID for each case, offer1, offer2 and so on, keeps its assets and purchase count
        // apart from those of the cases before.
        const std::string id = Format("offer{0}", ++number);
        OfferStall stall({{id, Offer(test.pricing, Bundle(100, "coins"), Flying)}});
        stall.Balance("gems", 10);
        stall.windows->OpenWindowOnRoot(CardWindow(id));
        // The window gets time to open before the first tap.
        stall.RunSeconds(0.6);
        for (const std::string& step : Strings::Split(test.steps, " "))
            Play(stall, step);

        // The count comes from the offers service and not from the card, so it can be read after
        // the window has closed.
        const int sales = stall.offers->OfferPurchasedCount(id);
        // Closing destroys the card, so a missing button is what the outcomes call closed.
        const Ref<SceneObject> face = stall.Find("Buy");
        EXPECT_EQ(Format("{0}: {1}g {2}t, {3}v {4}s, {5}", sales, stall.Balance("gems"), stall.Balance("tickets"),
                         stall.video->shows, stall.store->Requests.size(), face ? stall.WordsOn(face) : "closed"),
                  test.outcome);
        // Each sale grants 100 coins, so two free taps must give 200 and a cancelled payment none.
        EXPECT_EQ(stall.Balance("coins"), 100 * sales);
        // The amount on show has to catch up with the balance too, even if the card went away in
        // between.
        EXPECT_EQ(stall.Pocket("coins").DisplayValue(), 100 * sales);
        // However the script ended, no choice between video and ticket may stay behind on the
        // shared offer.
        EXPECT_EQ(TestShop::Current(id)->AdSkipOverride(), AdSkipOverride::NoOverride);
        EXPECT_THAT(stall.TakeWarnings(), testing::Not(testing::Contains(testing::HasSubstr("LinkViewBehavior"))));
    }
}

TEST(OfferCards, OnlyTheirPriceSpendsGemsAndTheWholeCardTakesWhatIsFree) {
    OfferStall stall(
        {{"gems", Offer(Costing(1, "gems"), Bundle(5, "coins"))}, {"free", Offer(Free, Bundle(5, "coins"))}});
    // The cards have 2, 3 and 2 parts to try, and each try buys once for 1 gem, so 7 of the 10
    // gems are spent.
    stall.Balance("gems", 10);
    for (const auto& [card, parts] :
         {std::pair("heap-card", "Goods Amount"), {"tall-card", "Goods Title Lines"}, {"deal-card", "Rewards Title"}}) {
        for (const std::string& part : Strings::Split(parts, " ")) {
            SCOPED_TRACE(Format("{0}: {1}", card, part));
            const auto object = stall.ShowCard(card, "gems");
            const auto sales = [&] { return stall.offers->OfferPurchasedCount("gems"); };
            // The stall serves all rounds, so sales are compared with the count before the tap and
            // not with zero.
            const int before = sales();
            stall.Tap(part);
            EXPECT_EQ(sales(), before);
            stall.Tap("Buy");
            EXPECT_EQ(sales(), before + 1);

            const int gifts = stall.offers->OfferPurchasedCount("free");
            // The same card is given the free offer. Its refresh must open the whole card to taps,
            // so the part that bought nothing a moment ago now buys.
            object->GetComponent<OfferDisplay>()->SetInstance(TestShop::Current("free"));
            stall.Tap(part);
            EXPECT_EQ(stall.offers->OfferPurchasedCount("free"), gifts + 1);
            // The next round shows another card with parts of the same names, so this one is
            // hidden first.
            object->SetActive(false);
        }
    }
}

TEST(OfferCards, TheBubblesAnswerBuysOnlyWhatItWasAskedFor) {
    OfferStall stall(
        {{"asked", Offer(Videos(1), Bundle(1, "coins"))}, {"later", Offer(Costing(6, "gems"), Bundle(1, "coins"))}});
    stall.Balance("tickets", 1);
    stall.Balance("gems", 10);
    const auto display = stall.ShowCard("heap-card", "asked")->GetComponent<OfferDisplay>();
    stall.Tap("Card");
    // The offer changes while the bubble is still open, so the answer no longer fits what the card
    // shows and must buy neither.
    display->SetInstance(TestShop::Current("later"));
    stall.Tap("UseTicket");
    // Either offer would grant 1 coin, so zero rules out both.
    EXPECT_EQ(stall.Balance("coins"), 0);

    // Nor does the tap that closes the bubble buy what lies under it.
    display->SetInstance(TestShop::Current("asked"));
    stall.Tap("Card");
    display->SetInstance(TestShop::Current("later"));
    stall.Tap("Card");
    EXPECT_FALSE(stall.Find("UseTicket"));
    EXPECT_EQ(stall.Balance("coins"), 0);
}

TEST(OfferCards, ADealIsBoughtOnceAndItsCoinsFlyFromItsButton) {
    // Each script ends with one more tap after the deal has been bought, which must have no
    // effect.
    for (const auto& [id, pricing, steps] : {std::tuple("gems", Costing(1, "gems"), "tap tap"),
                                             {"video", Videos(1), "tap watch tap"},
                                             {"ticket", Videos(1), "ticket tap UseTicket tap"}}) {
        SCOPED_TRACE(id);
        OfferStall stall({{id, Offer(pricing, Bundle(5, "coins"), Flying)}});
        stall.Balance("gems", 10);
        const auto card = stall.Show(R"({"template": "ui/offers/deal-card", "name": "Card"})");
        // The deal is an instance with a reward of its own, so the card shows that reward and not
        // the generator's.
        const auto deal = OfferInstance::CreateInstance(TestShop::Current(id), Simplify::Yes);
        card->GetComponent<OfferDisplay>()->SetInstance(deal);
        for (const std::string& step : Strings::Split(steps, " "))
            Play(stall, step);

        // A second sale would make this 10.
        EXPECT_EQ(stall.Balance("coins"), 5);
        EXPECT_EQ(stall.WordsOn(stall.Find("Rewards")) + " " + stall.WordsOn(stall.Find("Buy")), "5 Yours");
        // OfferDisplay notes the transform of the purchase button, which on this card is the
        // card's own.
        EXPECT_EQ(deal->ClaimMetaData().As<FlyInClaimMetaData>()->SourcePosition().SourceTransform().Get(),
                  &card->GetTransform());
    }
}

// The real game, whose only offer is a heap of gems from the demo store.
struct GameWithACard : BootedGame {
    // The boot halts before its first scene, so the assets below are defined by the time Start
    // lets the game load them.
    GameWithACard() : BootedGame(Until::BeforeTheBootScene) {
        DefineOfferProvider("heap", Offer(Product("gems_1"), Bundle(80, "gems"), Flying), "OfferDefinitionProvider");
        Assets::Define("global/offers",
                       R"({"$type": "OfferDefinitionsTranslator", "Definitions": ["test/offers/heap"]})");
        Assets::Define("shop/daily-deals", R"({"$type": "DailyShopDefinition", "RefreshTime": "1.00:00:00"})");
        Start();
        FinishLoading();
        RunSeconds(0.5);
    }
};

TEST(OfferCards, ADeferredPurchaseArrivesInTheGameAfterItsWindowHasGone) {
    GameWithACard game;
    const int before = Gems();
    const auto windows = AGame::Service<WindowManager>();
    windows->OpenWindowOnRoot(CardWindow("heap"));
    game.RunSeconds(0.6);
    EXPECT_EQ(game.TextOf("Card/Buy"), "0.99 demo");

    // The store is told to defer before the tap, so that accepting the sheet leaves the purchase
    // pending.
    DebugCommands::Parse("store:defer")();
    game.TapAndWait("Card", 0.7);
    game.TapAndWait("StoreSheet/Accept");
    EXPECT_EQ(game.TextOf("Card/Buy"), "Pending");
    // The card is destroyed here, so the gems that come later can't depend on it.
    windows->CloseAllWindows();
    game.RunSeconds(0.6);
    // A pending purchase grants nothing yet.
    EXPECT_EQ(Gems(), before);

    DebugCommands::Parse("store:approve")();
    // Two seconds leave time for the grant and for the shown amount to follow it.
    game.RunSeconds(2);
    EXPECT_EQ(Gems(), before + 80);
    EXPECT_EQ(GemPocket().DisplayValue(), before + 80);
}

} // namespace
} // namespace Entities
