/*
 * Tests the marks on real card templates, with a stall that stands in for the shop and its store.
 * Offers are written as JSON with one mark each, shown on a display, and the words that can be
 * read on the card are compared. One display is reused within a test, so what an earlier offer or
 * price left behind is part of what is checked.
 */
#include "engine/canvas/Image.h"
#include "game/shop/view/OfferDisplay.h"
#include "testing/OfferStall.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using namespace OfferJson;

// Doubled braces come out of Format as single ones. The context is inserted as raw JSON, so "null"
// gives a mark without a context.
std::string Marked(std::string_view decorator, std::string_view context) {
    return Format(R"("VisualBundle": {{"Decorators": [{{"Decorator": "offers/decorators/{0}", "Context": {1} }}]}})",
                  decorator, context);
}

// The decorator's name also serves as the offer's id, by which the tests look it up.
AuthoredOffer MarkedOffer(const char* decorator, std::string_view context) {
    return {decorator, Offer(Free, Bundle(5, "coins"), Marked(decorator, context))};
}

const char* const Discount =
    R"({"$type": "IAPDiscountDecoratorContext", "OriginalProduct": "full", "CurrentProduct": "pouch"})";

TEST(OfferDecorators, ACardShowsTheMarksOfItsOfferAndNoOthers) {
    OfferStall stall({
        MarkedOffer("best-value", "null"),
        MarkedOffer("label", R"({"$type": "TextDecoratorContext", "Text": "+20%"})"),
        MarkedOffer("rarity", R"({"$type": "RarityDecoratorContext", "RarityDefinition": "inventory/rarities/epic"})"),
        MarkedOffer("old-price", R"({"$type": "PriceDecoratorContext", "Product": "full"})"),
        MarkedOffer("discount", Discount),
        MarkedOffer("look", R"({"$type": "UniversalVisualDecoratorContext", "Preset": "offers/looks/bronze"})"),
        {"wrong", Offer(Free, Bundle(5, "coins"), Marked("label", Discount))},
    });
    stall.store->Prices["full"] = 999;
    const auto display = stall.Show(R"({"template": "ui/offers/pack-card"})")->GetComponent<OfferDisplay>();
    const auto marksOf = [&](const char* id) {
        display->SetInstance(TestShop::Current(id));
        return stall.WordsOn(stall.Find("Tags")) + stall.WordsOn(stall.Find("Saving"));
    };
    EXPECT_EQ(marksOf("best-value"), "Best value");
    EXPECT_EQ(marksOf("label"), "+20%");
    EXPECT_EQ(marksOf("rarity"), "Epic");
    EXPECT_EQ(marksOf("old-price"), "999c");
    EXPECT_EQ(marksOf("discount"), "999c|-|50%");
    // This mark has no words of its own. Its effect is the sprite checked next.
    EXPECT_EQ(marksOf("look"), "");
    EXPECT_EQ(stall.Find("Hills")->GetComponent<Image>()->GetSprite(),
              Assets::Load<Sprite>("units/backgrounds/bronze-2-hills"));

    // The discount context is refused by the text applier, so the label's place goes on with the
    // text it got from the earlier "label" offer.
    EXPECT_EQ(marksOf("wrong"), "+20%");
    // One error for the whole run also shows that "best-value", with its null context, logged
    // none.
    EXPECT_THAT(stall.TakeErrors(), testing::ElementsAre("Trying to apply invalid decorator context type"));

    stall.store->IsReady = false;
    EXPECT_EQ(marksOf("discount"), "");
}

TEST(OfferDecorators, ADiscountRoundsHalvesToEvenAndNeedsAnOriginalPrice) {
    OfferStall stall({MarkedOffer("discount", Discount)});
    const auto display = stall.ShowCard("pack-card", "discount")->GetComponent<OfferDisplay>();
    // The order matters for the last case: an original price of 0 leaves the text alone, so it
    // still reads "-2%" from the case before. 575 and 565 are the exact halves, 42.5 and 43.5, and
    // 574 lies just past one.
    const struct {
        int original, current;
        const char* text;
    } cases[] = {{499, 249, "50%"},  {499, 499, "0%"},    {1000, 575, "42%"}, {1000, 565, "44%"},
                 {1000, 574, "43%"}, {1000, 1025, "-2%"}, {0, 100, "-2%"}};
    for (const auto& test : cases) {
        stall.store->Prices = {{"full", test.original}, {"pouch", test.current}};
        display->RefreshVisual();
        EXPECT_EQ(stall.TextOf("Percent"), test.text) << test.original << " to " << test.current;
    }
}

TEST(OfferDecorators, TheFirstPurchaseMarkShowsTheBonusUntilTheOfferIsBought) {
    const std::string doubled = R"("DoubleFirstPurchase": true, )" +
                                Marked("first-purchase", R"({"$type": "FirstTimePurchaseDecoratorContext"})");
    OfferStall stall({{"heap", Offer(Free, Bundle(250, "gems"), doubled)}, {"other", Offer(Free, Bundle(1, "coins"))}});
    const auto display = stall.ShowCard("heap-card", "heap")->GetComponent<OfferDisplay>();
    const auto marks = [&] { return stall.WordsOn(stall.Find("Tags")); };
    // Sends only the event, without a purchase, so what follows it is the work of the applier's
    // listener and not of a redraw.
    const auto announce = [&](const char* id) {
        stall.offers->OfferPurchased().Dispatch(TestShop::Current(id), New<PurchaseContext>());
    };
    announce("other");
    EXPECT_EQ(marks(), "×2 first time|+250");
    announce("heap");
    EXPECT_EQ(marks(), "");

    // The announcement didn't use up the first purchase, so this one is still doubled: 250 gems
    // twice.
    stall.Tap("Card");
    EXPECT_EQ(stall.Balance("gems"), 500);
    EXPECT_EQ(marks(), "");

    // With the count cleared, the redraw asks the manager again and the mark returns, although the
    // listener had turned it off.
    stall.offers->ClearOfferPurchasedCount("heap");
    display->RefreshVisual();
    EXPECT_EQ(marks(), "×2 first time|+250");
}

} // namespace
} // namespace Entities
