/*
 * Tests how purchases and resets decide whether an offer is open, each in a shop built from
 * authored offers. A test buys by offer ID, moves the stopped clock or resets, and then asks the
 * offer service for its record and the current offer for its availability. Where a second shop is
 * built, it stands for a later run and knows the first only through the save.
 */
#include "engine/base/Clock.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/data/logic/IRequirement.h"
#include "game/shop/offers/handlers/OfferUtility.h"
#include "game/shop/offers/manager/PurchasedOfferCounterVariable.h"
#include "game/shop/offers/providers/OfferDefinitionProvider.h"
#include "testing/TestShop.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

using namespace OfferJson;

// An asset that holds just a condition, so that a test can write one in JSON and load it.
struct PurchaseQuestion : DataAsset {
    static void Describe(TypeBuilder<PurchaseQuestion>& type) {
        type.Base<DataAsset>();
        type.Field("Condition", &PurchaseQuestion::condition);
    }

    Ref<ICondition> condition;
};
REGISTER_TYPE(PurchaseQuestion);

// Being free, it needs no balance. Being one-time, its availability shows whether its last
// purchase still counts.
const AuthoredOffer Starter{"starter", Offer(Free, Bundle(1, "gems"), R"("OneTimePurchase": true)")};

TEST(LocalOfferManager, AOneTimeOfferReturnsAfterAResetAlsoInALaterRun) {
    Clock::StopAt(DateTime(2026, 6, 1));
    {
        TestShop shop({Starter});
        EXPECT_EQ(shop.Buy("starter"), "Success");
        EXPECT_EQ(shop.Buy("starter"), "Unknown");
        shop.offers->ResetOfferPurchased("starter");
        // The reset marks its list dirty for the end of the frame, so a frame has to pass before
        // this shop goes.
        shop.RunFrames();
    }
    Clock::StopAt(DateTime(2026, 6, 2));
    TestShop shop({Starter});
    // The purchase of the first run still counts as Ever, although it was reset.
    EXPECT_TRUE(shop.offers->IsOfferPurchased("starter", Purchased::Ever));
    EXPECT_EQ(shop.Buy("starter"), "Success");
    EXPECT_FALSE(shop.Current("starter")->IsAvailable());
    EXPECT_EQ(shop.offers->OfferPurchasedCount("starter"), 2);

    // With the clock stopped, the reset would otherwise bear the same time as the purchase.
    shop.Skip(TimeSpan::FromSeconds(1));
    shop.offers->ResetOfferPurchased("starter");
    EXPECT_TRUE(shop.Current("starter")->IsAvailable());
}

TEST(LocalOfferManager, PurchasesAndResetsKeepTheirOrderWhenTheClockGoesBack) {
    Clock::StopAt(DateTime(2026, 6, 8));
    TestShop shop({Starter});
    EXPECT_EQ(shop.Buy("starter"), "Success");
    Clock::StopAt(DateTime(2026, 6, 5));
    // This reset of 5 June must undo a purchase dated 8 June, so comparing the two dates alone
    // would leave the offer closed. The next purchase, of 1 June, must likewise close it although
    // the reset looks newer.
    shop.offers->ResetOfferPurchased("starter");
    EXPECT_TRUE(shop.Current("starter")->IsAvailable());
    Clock::StopAt(DateTime(2026, 6, 1));
    EXPECT_EQ(shop.Buy("starter"), "Success");
    EXPECT_FALSE(shop.Current("starter")->IsAvailable());
}

TEST(LocalOfferManager, APurchaseWithoutATimeIsOlderThanAnyReset) {
    TestShop shop({Starter});
    const auto purchases = Assets::Load<PurchasedOfferCounterVariable>("offers/stores/purchases");
    // Neither record has a time. "starter" stands second, so that its index 1 differs from the 0
    // that a miss gives.
    purchases->List() = JsonNetDataStorageUtils::Deserialize<std::vector<PurchasedOfferCounter>>(
        R"([{"ID": "other", "Count": 1}, {"ID": "starter", "Count": 3}])");
    EXPECT_FALSE(shop.Current("starter")->IsAvailable());
    shop.offers->ResetOfferPurchased("starter");
    EXPECT_TRUE(shop.Current("starter")->IsAvailable());

    PurchasedOfferCounter record;
    int index = 0;
    EXPECT_TRUE(purchases->TryGetOfferEntry("starter", record, index));
    // The reset leaves the record in its place with its count of 3.
    EXPECT_EQ(std::pair(index, record.PurchaseCount), std::pair(1, 3));
}

TEST(LocalOfferManager, AnOfferCanBeGrantedAndRecordedWithoutAHandler) {
    TestShop shop({Starter});
    const auto provider = OfferProviderNamed("starter").As<OfferDefinitionProvider>();
    // Does by hand what a handler would: the claim pays the gem, and registering the purchase
    // closes the offer.
    EXPECT_TRUE(OfferUtility::TryClaimReward(*provider->GetCurrentOffer(), New<PurchaseContext>()));
    EXPECT_EQ(shop.Balance("gems"), 1);
    EXPECT_TRUE(provider->RegisterOfferPurchased());
    EXPECT_FALSE(provider->IsAvailable());
    provider->ResetPurchasedCount();
    EXPECT_TRUE(provider->IsAvailable());

    // The reset had just opened the offer. Without the service no purchase can be recorded, and so
    // the offer closes too.
    AGame::UnregisterService<OfferManager>();
    EXPECT_FALSE(provider->RegisterOfferPurchased());
    EXPECT_FALSE(provider->IsAvailable());
}

TEST(LocalOfferManager, APurchaseOpensWhatRequiresItAlsoInALaterRun) {
    const AuthoredOffer sequel{"sequel", Offer(Free, Bundle(1, "gems"), R"("Requirement":
        {"$type": "OfferPurchasedRequirement", "Offer": "test/offers/starter"})")};
    {
        TestShop shop({sequel, Starter});
        Assets::Define("test/bought", R"({"$type": "PurchaseQuestion", "Condition":
            {"$type": "IsOfferPurchasedCondition", "OfferProvider": "test/offers/starter"}})");
        const Ref<ICondition> isBought = Assets::Load<PurchaseQuestion>("test/bought")->condition;
        EXPECT_FALSE(shop.Current("sequel")->IsAvailable() || isBought->Evaluate());
        shop.Buy("starter");
        EXPECT_TRUE(shop.Current("sequel")->IsAvailable() && isBought->Evaluate());
        shop.RunFrames();
    }
    // Nothing is bought in this run, so only the saved purchase can open the sequel.
    const TestShop shop({sequel, Starter});
    EXPECT_TRUE(shop.Current("sequel")->IsAvailable());
}

} // namespace
} // namespace Entities
