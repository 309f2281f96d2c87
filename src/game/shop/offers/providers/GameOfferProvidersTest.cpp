/*
 * Tests the offer bound to the player's age, the sales laid over a base offer and the periodic
 * ladder. The shops are built from JSON, and the tests then buy, move the clock, or set ages and
 * balances. LadderShop sums up the ladder and its dot in one string, so that a single comparison
 * covers the current rung, its uses, the purchase count and the dot. KeyLadder adds a rung that is
 * paid with a regenerating currency.
 */
#include "engine/base/Clock.h"
#include "framework/offers/variants/SaleTriggerDefinition.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/shop/offers/decorators/FirstTimePurchaseDecorator.h"
#include "game/shop/offers/providers/PeriodicOfferSelectorDefinitionProvider.h"
#include "testing/TestShop.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

using namespace OfferJson;

const std::string FirstTimeMark = R"("Decorators": [{"Decorator": {"$type": "FirstTimePurchaseDecorator"},
                                                     "Context": {"$type": "FirstTimePurchaseDecoratorContext"}}])";

// Needs an offer with at least one decorator, whose last one has the context of a first-time mark.
// FirstTimeMark itself names no offer, so an ID found here was assigned while the shop was set up.
std::string MarkedOfferOf(const IOffer& offer) {
    return offer.Decorators().back()->Context.As<FirstTimePurchaseDecoratorContext>()->OfferID;
}

// Counts from this call on; earlier signals are missed. The listener shares the counter, which
// therefore outlives whichever of the two lets go first.
std::shared_ptr<int> CountChangesOf(const std::string& providerID) {
    const auto count = std::make_shared<int>();
    OfferProviderNamed(providerID)->OnStateChangedSignal().AddListener([count] { ++*count; });
    return count;
}

TEST(ChapterPackOffer, FollowsThePlayersAge) {
    TestShop shop(
        {{"pack", Offer(Free, Bundle(1, "gems"), R"("StageToUnlock": 3)"), "ChapterPackOfferDefinitionProvider"}});
    const auto changes = CountChangesOf("pack");
    std::string seen;
    // A change of age is signalled even if availability stays the same: 2 is still off but counts
    // 1, and 4 is on just like 3 but counts 3. The repeated 3 adds nothing, and the fall to 0
    // switches the offer off again with the fourth signal.
    for (const int age : {2, 3, 3, 4, 0}) {
        CurrentCampaign().CurrentPlayerAgeIndex(age);
        seen += Format("{0}{1} ", shop.Current("pack")->IsAvailable() ? "on" : "off", *changes);
    }
    EXPECT_EQ(seen, "off1 on2 on2 on3 off4 ");
}

TEST(GameSales, SellTheBaseRewardAtTheirOwnPriceAndUnderTheirOwnID) {
    struct Season : Object, virtual ISaleTriggerOwner {};
    const std::string dates =
        R"("VariantID": "sale", "StartDate": "2026-06-01T00:00:00", "EndDate": "2026-06-03T00:00:00")";
    const struct {
        std::string type, members, timer;
    } sales[] = {
        {"OneTimeSaleVariant", dates, "OneTimeSaleVariant_sale_Duration"},
        {"PeriodicSaleVariant", dates, "PeriodicSaleVariant_sale_Duration"},
        {"TriggeredSaleVariant", R"("Trigger": "test/trigger")", ""},
    };
    for (const auto& sale : sales) {
        // One day into the two-day window of the dated sales. The skip of two days below lands one
        // day past its end. Each round moves the clock, so each has to set it again.
        Clock::StopAt(DateTime(2026, 6, 2));
        const std::string& id = sale.type;
        const std::string variant =
            Format(R"({{"$type": "{0}", {1}, "PricingData": {2} }})", sale.type, sale.members, Costing(3, "gems"));
        // The triggered variant refers to this asset by its path, so it is defined as part of the
        // shop's setup.
        const auto defineTrigger = [] {
            Assets::Define("test/trigger", R"({"$type": "SaleTriggerDefinition", "UniqueID": "sale"})");
        };
        TestShop shop({{id, Offer(Costing(9, "gems"), Bundle(100, "coins"),
                                  R"("DoubleFirstPurchase": true,
            "VisualBundle": {)" + FirstTimeMark +
                                      R"(}, "Variants": [)" + variant + "]")}},
                      defineTrigger);
        const auto season = New<Season>();
        const auto trigger = Assets::Load<SaleTriggerDefinition>("test/trigger");
        // Switched on before the counting starts, so the one change expected below is that of the
        // purchase.
        trigger->Set(OfferProviderNamed(id), {season}, true);
        const auto changes = CountChangesOf(id);
        shop.Balance("gems", 10);

        EXPECT_EQ(shop.Current(id)->DurationTimerID(), sale.timer);
        // The mark in the base offer's bundle is not carried over to the sale.
        EXPECT_TRUE(shop.Current(id)->Decorators().empty());
        EXPECT_EQ(shop.Buy(id.c_str()), "Success");
        // 10 - 3 = 7 gems, where the base price would have left 1. The coins stay at 100, as the
        // base offer's doubling doesn't reach the sale.
        EXPECT_EQ(std::pair(shop.Balance("gems"), shop.Balance("coins")), std::pair(7, 100));
        // The sale counts under its own ID, so the first purchase of the base offer is still to
        // come.
        EXPECT_EQ(shop.offers->OfferPurchasedCount(id + "_sale"), 1);
        EXPECT_EQ(shop.offers->OfferPurchasedCount(id), 0);
        EXPECT_EQ(*changes, 1);

        // This ends the triggered sale, and the skip ends the dated ones. The base offer is then
        // current again, with a mark that carries its own ID.
        trigger->Set(OfferProviderNamed(id), {season}, false);
        shop.Skip(TimeSpan::FromDays(2));
        EXPECT_EQ(shop.Current(id)->OfferID(), id);
        EXPECT_EQ(MarkedOfferOf(*shop.Current(id)), id);
    }
}

// A shop with one ladder named "daily" whose period lasts a day. The members are written in front
// of "Duration", so they must end with a comma unless they are empty.
struct LadderShop : TestShop {
    explicit LadderShop(const std::string& rungs, const std::string& members = "")
        : TestShop({{"daily",
                     members + R"("Duration": "1.00:00:00", "NotificationHolder": "badges/upgrades/base",
                                            "Variants": [)" +
                         rungs + "]",
                     "PeriodicOfferSelectorDefinitionProvider"}}) {}

    // The current offer, its uses left of all, the purchases of this period, and the dot.
    std::string State() const {
        return Format("{0} {1}/{2} {3}{4}", ladder->GetCurrentOffer()->OfferID(),
                      ladder->RemainingUsagesForCurrentVariant(), ladder->UsageCountLimitForCurrentVariant(),
                      ladder->CurrentPurchaseCount(), dot->OwnNotificationEnabled() ? " dot" : "");
    }

    // Looked up after the base class has built the shop, since before that there is no such
    // provider.
    Ref<PeriodicOfferSelectorDefinitionProvider> ladder =
        OfferProviderNamed("daily").As<PeriodicOfferSelectorDefinitionProvider>();
    Ref<GlobalNotificationHolder> dot = Assets::Load<GlobalNotificationHolder>("badges/upgrades/base");
};

// The offer's ID becomes that of the ladder, an underscore and this ID: "free" turns into
// "daily_free".
std::string Rung(const std::string& id, const std::string& members) {
    return R"({"$type": "PeriodicOfferVariant", "VariantID": ")" + id + R"(", )" + members + "}";
}

TEST(GameLadder, IsClimbedAndStartsAgainAtMidnight) {
    // From 20:00, the skip of 4.1 hours at the end leads to 00:06. The period thus ends at
    // midnight, not a full day after the shop was made.
    Clock::StopAt(DateTime(2026, 6, 1).AddHours(20));
    LadderShop shop(Rung("free", Offer(Free, Bundle(1, "gems"), R"("UsageCountLimit": 2)")) + "," +
                    Rung("paid", Offer(Costing(2, "gems"), Bundle(50, "coins"), R"("DoubleFirstPurchase": true,
                        "VisualBundleOverride": {)" + FirstTimeMark + "}")));
    EXPECT_EQ(shop.State(), "daily_free 2/2 0 dot");
    shop.Buy("daily");
    EXPECT_EQ(shop.State(), "daily_free 1/2 1 dot");
    shop.Buy("daily");
    // No dot, because by default it lights for free offers alone and this rung costs gems.
    EXPECT_EQ(shop.State(), "daily_paid 1/1 2");
    EXPECT_EQ(shop.Current("daily")->DurationTimerID(), "daily_Expiration");
    EXPECT_EQ(MarkedOfferOf(*shop.Current("daily")), "daily_paid");

    // The two free uses gave 1 gem each, which covers the price of 2. As this is the rung's first
    // purchase, its 50 coins are doubled to 100.
    shop.Buy("daily");
    EXPECT_EQ(shop.Balance("coins"), 100);
    // With both rungs used up, a template under the ladder's own ID stands in. The count of 3
    // remains until the period ends, and so does the expiration timer.
    EXPECT_EQ(shop.State(), "daily 0/0 3");
    EXPECT_FALSE(shop.Current("daily")->IsAvailable());
    EXPECT_EQ(shop.Current("daily")->DurationTimerID(), "daily_Expiration");

    shop.Skip(TimeSpan::FromHours(4.1));
    EXPECT_EQ(shop.State(), "daily_free 2/2 0 dot");
}

TEST(GameLadder, ItsDotFollowsTheBalanceAndTheRequirement) {
    LadderShop shop(Rung("paid", Offer(Costing(5, "gems"), Bundle(1, "coins"))),
                    R"("NotifyWhenPricingType": ["VirtualCurrency"],
        "NotificationRequirement": {"$type": "ProgressRequirement", "TimelineIndex": 0, "AgeIndex": 1},)");
    // The balance covers the price, but at age 0 the requirement isn't met, so there is no dot
    // yet.
    shop.Balance("gems", 5);
    EXPECT_EQ(shop.State(), "daily_paid 1/1 0");
    // The requirement alone switches the dot on, with no purchase and no change of balance.
    CurrentCampaign().CurrentPlayerAgeIndex(1);
    EXPECT_EQ(shop.State(), "daily_paid 1/1 0 dot");
    // One gem short, the offer loses its dot but stays the current one with its use unspent.
    shop.Balance("gems", 4);
    EXPECT_EQ(shop.State(), "daily_paid 1/1 0");
}

// A rung paid with keys, followed by one paid with a video. The price is in keys. The video rung
// gets no dot, as the filter names VirtualCurrency alone.
struct KeyLadder : LadderShop {
    explicit KeyLadder(int price)
        : LadderShop(Format(R"({{"$type": "RegenCurrencyPeriodicOfferVariant", "VariantID": "key", "Price": {0},
                        "LinkedRegenCurrency": "currencies/keys", "RewardGenerator": {1} }},)",
                            price, Bundle(1, "gems")) +
                         Rung("video", Offer(Videos(1), Bundle(1, "gems"))),
                     R"("NotifyWhenPricingType": ["VirtualCurrency"],)") {}
};

TEST(GameLadder, ARungForKeysLastsAsLongAsTheKeys) {
    // Early enough for the 31 minutes below to stay within the day. Past midnight the count of 1
    // would start again at 0.
    Clock::StopAt(DateTime(2026, 6, 1).AddHours(8));
    KeyLadder shop(1);
    shop.Balance("keys", 1);
    EXPECT_EQ(shop.State(), "daily_key 1/4 0 dot");
    EXPECT_EQ(shop.Buy("daily"), "Success");
    EXPECT_EQ(shop.State(), "daily_video 1/1 1");
    // By now a key has grown back, so the ladder returns to the earlier rung while the purchase
    // count stays at 1.
    shop.Skip(TimeSpan::FromMinutes(31));
    EXPECT_EQ(shop.State(), "daily_key 1/4 1 dot");
    // Emptying the balance moves the ladder on as a purchase would, but the count stays.
    shop.Balance("keys", 0);
    EXPECT_EQ(shop.State(), "daily_video 1/1 1");
}

TEST(GameLadder, ARungForTwoKeysIsPassedOverWithOne) {
    KeyLadder shop(2);
    // 3 keys pay a price of 2 once, so one use is left of two.
    shop.Balance("keys", 3);
    EXPECT_EQ(shop.State(), "daily_key 1/2 0 dot");
    // One key is left, but it doesn't cover the price of 2, so the rung is skipped.
    shop.Balance("keys", 1);
    EXPECT_EQ(shop.State(), "daily_video 1/1 0");
}

} // namespace
} // namespace Entities
