/*
 * Shows offer templates on a test stall and compares the words on them with what the offers hold.
 * A test defines its offers as JSON when it makes the stall, puts a template on show, then hands
 * over offers, taps or changes balances, and reads the outcome. WordsOn joins the texts with bars,
 * so one comparison covers both what is written and what is absent. The cases go from single
 * displays to controllers that choose, count or scroll.
 */
#include "engine/canvas/Image.h"
#include "engine/widgets/Button.h"
#include "game/shop/offers/model/OfferInstance.h"
#include "game/shop/offers/providers/OfferDefinitionProvider.h"
#include "game/shop/view/MultiOfferController.h"
#include "game/shop/view/OfferDisplay.h"
#include "game/shop/view/OfferScrollerController.h"
#include "testing/Gestures.h"
#include "testing/OfferStall.h"
#include "testing/TestRewards.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using namespace OfferJson;
using testing::HasSubstr;

const std::string SomeCoins = Bundle(5, "coins");

TEST(OfferCards, APosterShowsTextsWithTheirGapsFilledTheRewardAndASalesTimer) {
    const std::string looks = R"("VisualBundle": {"NameLocalized": "demo-store/pack-starter",
        "DescriptionLocalized": "skip/tickets-owned", "Icon": "ui/icon-gift",
        "LocalizationParameters": {"VALUE": "7"}})";
    // The sale lasts for two centuries, so it is on whenever the test runs.
    OfferStall stall({{"plain", Offer(Product("pouch"), SomeCoins, looks)},
                      {"sale", Offer(Product("pouch"), SomeCoins, looks + R"(, "Variants": [
        {"$type": "OneTimeSaleVariant", "VariantID": "now", "StartDate": "2000-01-01T00:00:00",
         "EndDate": "2200-01-01T00:00:00", "PricingData": {"PricingType": "Free"}}])")}});
    // The extra label is bound to the same text as the description but has no value of its own, so
    // it shows whether the offer's parameters reach other texts on the poster.
    const auto poster = stall.Show(R"({"template": "ui/offers/poster", "children": [{"template": "ui/kit/label",
        "components": [{"$type": "TextBinder", "term": "skip/tickets-owned"}]}]})");
    const auto display = poster->GetComponent<OfferDisplay>();

    display->SetInstance(TestShop::Current("sale"));
    stall.RunFrames();
    // The days left differ from run to run, hence a pattern in place of the exact words.
    EXPECT_THAT(stall.WordsOn(poster), testing::ContainsRegex(R"(\|5\|Ends in\|[0-9]+d.*\|Free\|)"));

    display->SetInstance(TestShop::Current("plain"));
    stall.RunFrames();
    // The same poster held the sale a moment ago, so the missing timer shows that it was taken
    // away again. The 7 comes from VALUE and appears twice, in the description and in the extra
    // label.
    EXPECT_EQ(stall.WordsOn(poster),
              "Your tickets: 7|5|499c|Demo store: no real money is charged|Starter Pack|Your tickets: 7");
    EXPECT_EQ(stall.Find("Goods")->GetComponent<Image>()->GetSprite(), Assets::Load<Sprite>("ui/icon-gift"));

    display->SetInstance(nullptr);
    stall.RunFrames();
    // Taking the offer away has to clear its rewards as well.
    EXPECT_EQ(stall.WordsOn(stall.Find("Rewards")), "");
}

TEST(OfferCards, AHeapSumsItsFirstCurrencyWithoutChangingTheReward) {
    OfferStall stall({{"heap", Offer(Free, SomeCoins)}});
    const auto display = stall.Show(R"({"template": "ui/offers/heap-card"})")->GetComponent<OfferDisplay>();
    // The deal carries a reward of its own in place of the offer's five coins.
    const auto deal = New<OfferInstance>(TestShop::Current("heap"), ParseReward("[100c 3g 50c]"));
    display->SetInstance(deal);
    // A further refresh would bring out a sum that had been written back into the reward.
    display->RefreshVisual();
    // The amounts 100c and 50c are added although 3g stands between them.
    EXPECT_EQ(stall.TextOf("Amount"), "150");
    EXPECT_EQ(PrintReward(deal->RewardInstance()), "[100c 3g 50c]");
}

TEST(OfferCards, WhatCannotBeSoldSaysSoInOneLine) {
    OfferStall stall(
        {{"unknown", Offer(Product("nothing"), SomeCoins)}, {"pouch", Offer(Product("pouch"), SomeCoins)}});
    const auto card = stall.Show(R"({"template": "ui/offers/deal-card"})");
    const auto display = card->GetComponent<OfferDisplay>();
    const auto faceOf = [&](const Ref<IOffer>& offer) {
        display->SetInstance(offer);
        return stall.WordsOn(stall.Find("Buy"));
    };
    EXPECT_EQ(faceOf(TestShop::Current("unknown")), "missing");
    EXPECT_THAT(stall.TakeWarnings(), testing::Contains(HasSubstr("Consider adding RewardGeneratorDisplay")));
    // The product is a known one this time, so the text below comes from the state of the store.
    stall.store->IsReady = false;
    EXPECT_EQ(faceOf(TestShop::Current("pouch")), "unavailable");

    // This is what remains of a deal whose offer has left the game.
    EXPECT_EQ(faceOf(New<OfferInstance>()), "Unavailable");
    // A tap on a card without an offer must not reach the store.
    stall.Tap(card);
    EXPECT_TRUE(stall.store->Requests.empty());
}

TEST(MultiOfferController, ShowsTheBestAvailableAlternativeWhileThePriceIsOutOfReach) {
    OfferStall stall({{"main", Offer(Costing(50, "gems"), SomeCoins)},
                      {"once", Offer(Free, SomeCoins, R"("OneTimePurchase": true)")},
                      {"early", Offer(Free, SomeCoins)},
                      {"late", Offer(Free, SomeCoins)}});
    // Forty gems fall short of the price of fifty, so the controller turns to its alternatives.
    stall.Balance("gems", 40);
    const auto card = stall.Show(R"({"template": "ui/offers/button", "components": [
        {"$type": "MultiOfferController", "Display": "#."},
        {"$type": "MultiOfferSetter", "Controllers": [{"Controller": "#.", "Offer": "test/offers/main",
          "AlternativeOffers": [{"OfferDefinition": "test/offers/early", "Priority": 2},
                                {"OfferDefinition": "test/offers/once", "Priority": 1},
                                {"OfferDefinition": "test/offers/late", "Priority": 2}]}]}]})");
    const auto controller = card->GetComponent<MultiOfferController>();
    const auto shown = [&] { return controller->Display()->BaseOffer()->OfferID(); };
    // Priority 1 goes before the two with 2, though it is listed between them.
    EXPECT_EQ(shown(), "once");

    // The tap takes the offer that can be had once, which puts it out of the running. The other
    // two tie at 2, and "early" is listed first.
    stall.Tap(card);
    controller->RefreshOffer();
    EXPECT_EQ(shown(), "early");

    // A balance equal to the price is enough to bring the own offer back.
    stall.Balance("gems", 50);
    controller->RefreshOffer();
    EXPECT_EQ(shown(), "main");

    stall.Balance("gems", 0);
    // With no alternative left, the own offer is shown even though it can't be paid for. No
    // refresh is needed here, as SetAltOffers does it.
    controller->SetAltOffers({});
    EXPECT_EQ(shown(), "main");
}

TEST(PeriodicOfferController, CountsTheUsesOfTheRungAndOfTheLadder) {
    const auto rung = [](const char* id, int uses, const std::string& pricing) {
        // Doubled braces in the format give single ones, and the blank before the last pair keeps
        // it apart from {2}.
        return Format(R"({{"$type": "PeriodicOfferVariant", "VariantID": "{0}", "UsageCountLimit": {1}, {2} }})", id,
                      uses, Offer(pricing, SomeCoins));
    };
    // Two free uses and one for 4 gems make three in all, and the 10 gems below cover the paid
    // one.
    const std::string rungs = rung("free", 2, Free) + "," + rung("paid", 1, Costing(4, "gems"));
    OfferStall stall({{"ladder", R"("Duration": "1.00:00:00", "Variants": [)" + rungs + "]",
                       "PeriodicOfferSelectorDefinitionProvider"}});
    stall.Balance("gems", 10);
    const auto button = stall.Show(R"({"template": "ui/offers/ladder-button",
        "children": [{"template": "ui/kit/label", "name": "All"}, {"template": "ui/kit/label", "name": "Rung"}],
        "set": {"#:PeriodicOfferController": {"OfferDefinition": "test/offers/ladder", "UsesText": "#All",
          "CurrentOfferCountPresets": [{"Text": "#UsesLeft", "ShowTotal": true},
                                       {"Text": "#Rung", "Prefix": "[", "Suffix": "]"}]}}})");
    EXPECT_NE(stall.TextOf("Time"), "");
    // The time left would make the words differ from run to run, so it is hidden once it is known
    // to be filled in.
    stall.Find("Renewal")->SetActive(false);

    // The parts are the price, the rung's uses left out of its limit, the uses left on the whole
    // ladder, and the rung's uses again in brackets. Two free taps lead to the paid rung, whose
    // count starts at 1/1; after the third tap the count with the limit is gone.
    for (const char* words : {"Free|2/2|3|[2]", "Free|1/2|2|[1]", "4|1/1|1|[1]", "None left|0|[0]"}) {
        EXPECT_EQ(stall.WordsOn(button), words);
        stall.Tap(button);
    }
    // Three uses of five coins make 15, so the fourth tap, with none left, gave nothing.
    EXPECT_EQ(stall.Balance("coins"), 15);
}

TEST(OfferScroller, CentresOnePackAndStepsToItsNeighbours) {
    // The amounts differ, so the balance tells which pack was bought.
    OfferStall stall({{"a", Offer(Free, Bundle(1, "coins"))},
                      {"b", Offer(Free, Bundle(20, "coins"))},
                      {"c", Offer(Free, Bundle(300, "coins"))}});
    const auto root = stall.Show(R"({"template": "ui/offers/pack-scroller"})");
    const auto scroller = root->GetComponent<OfferScrollerController>();
    const auto previous = stall.Find("Previous")->GetComponent<Button>(),
               next = stall.Find("Next")->GetComponent<Button>();
    // The arrows that can be pressed, around the pack in the middle.
    const auto view = [&] {
        // The scroller gets a moment to settle before positions are compared.
        stall.RunSeconds(0.1);
        std::string middle;
        // A card within one unit of the centre adds its ID, so an empty middle or two cards in it
        // would show in the text.
        for (const auto& card : root->GetComponentsInChildren<OfferController>())
            if (std::abs(ScreenPointOf(card->GetObject()).x - ScreenPointOf(*root).x) < 1)
                middle += card->OfferDefinition()->OfferID();
        return (previous->Interactable() ? "<" : "") + middle + (next->Interactable() ? ">" : "");
    };
    OfferScrollerController::Offers packs;
    for (const char* id : {"a", "b", "c"})
        packs.push_back(OfferProviderNamed(id).As<OfferDefinitionProvider>());

    scroller->SetOffers(packs, 2);
    // Index 2 is the last of three packs, so just the arrow back can be pressed.
    EXPECT_EQ(view(), "<c");
    stall.Tap("Previous");
    EXPECT_EQ(view(), "<b>");
    // This spot is centred across the scroller and level with the arrows, where a tap buys the
    // middle pack. The 20 coins are those of b.
    Tap(stall, Vector2{ScreenPointOf(*root).x, ScreenPointOf(next->GetObject()).y});
    EXPECT_EQ(stall.Balance("coins"), 20);
    stall.Tap("Previous");
    EXPECT_EQ(view(), "a>");
    stall.Tap("Next");
    EXPECT_EQ(view(), "<b>");
    scroller->SetOffers(packs, 0);
    EXPECT_EQ(view(), "a>");

    // A slow swipe that is short springs back, and a flick turns the page.
    const Vector2 middle = ScreenPointOf(*root);
    // Both drags cover 120 units, at 2 a frame over 60 frames and at 24 over 5, so speed alone
    // decides. The first has to return to a for the second to end at b.
    for (const auto& [frames, expected] : {std::pair(60, "a>"), {5, "<b>"}}) {
        Drag(stall, middle, middle - Vector2(120, 0), frames);
        Release(stall);
        stall.RunSeconds(0.4);
        EXPECT_EQ(view(), expected);
    }

    scroller->SetOffers({}, 0);
    stall.RunFrames();
    EXPECT_FALSE(stall.Find("Previous") || stall.Find("Next") || stall.Find("PackButton"));
    // Inactive cards are searched too, since one that is merely hidden must not hold on to its old
    // offer.
    for (const auto& card : root->GetComponentsInChildren<OfferController>(Search::IncludeInactive))
        EXPECT_FALSE(card->OfferDefinition());
}

} // namespace
} // namespace Entities
