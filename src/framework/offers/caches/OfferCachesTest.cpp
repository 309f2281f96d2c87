/*
 * Checks what the instance cache and the purchase counters keep when the program ends and starts
 * again. Each OfferRun is one run: it defines and loads one provider and takes the caches from
 * OfferGlobalData. A later OfferRun in the same test plays the restart, as it finds what the
 * earlier one has saved. The offers are built only when a test calls Initialize on the provider,
 * so an instance can be read before its offer is there.
 */
#include "engine/base/Clock.h"
#include "engine/device/Preferences.h"
#include "framework/offers/caches/OfferGlobalData.h"
#include "framework/offers/caches/OfferInstanceCachePravelVariable.h"
#include "testing/TestOffers.h"
#include "testing/TestRewards.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

// One run of the program, whose only provider has this ID and this variant.
struct OfferRun : TestGame {
    // The offer's ID joins both arguments: "deal" and "a" give "deal_a".
    explicit OfferRun(const std::string& providerID = "deal", const std::string& variantID = "a") {
        DefineOfferProvider(providerID,
                            R"("Variants": [{"PricingData": {"PricingType": "Free"}, "ID": ")" + variantID + "\"}]");
        LoadOfferProviders(*this, {providerID});
        provider = OfferProviderNamed(providerID).As<TestOfferProvider>();
        instances = OfferGlobalData::Instance()->OfferInstanceCache();
        counts = OfferGlobalData::Instance()->PeriodicOfferCache();
    }

    void StoreInstance() {
        // The offer has to be built first, since the new instance is made from the current one.
        provider->Initialize(nullptr);
        instances->SetInstance("deal_a", New<TestOfferInstance>(provider->GetCurrentOffer(), ParseReward("[5c 2g]")));
    }
    std::string InstancesKey() const { return instances.As<OfferInstanceCachePravelVariable>()->SaveID(); }

    Ref<TestOfferProvider> provider;
    Ref<IOfferInstanceCache> instances;
    Ref<IPeriodicOfferCache> counts;
};

TEST(OfferCaches, AnInstanceSurvivesARestartAndFindsItsOfferOnceThatIsBuilt) {
    // A temporary, so the first run is over at the end of this statement, before the second
    // begins.
    OfferRun().StoreInstance();

    OfferRun run;
    Ref<TestOfferInstance> instance;
    ASSERT_TRUE(run.instances->TryGetInstance("deal_a", instance));
    EXPECT_EQ(PrintReward(instance->RewardInstance()), "[5c 2g]");
    // The reward comes from the saved text and can be read at once, but the offer that the
    // instance refers to isn't built yet.
    EXPECT_FALSE(instance->IsAvailable());

    run.provider->Initialize(nullptr);
    EXPECT_EQ(instance->OfferID(), "deal_a");
    EXPECT_EQ(instance->PricingType(), PricingType::Free);
    EXPECT_TRUE(instance->IsAvailable());
    instance->RewardInstance()->IsClaimed(true);
    EXPECT_FALSE(instance->IsAvailable());

    Ref<TestOffer> otherClass;
    // The entry is there, but it isn't a TestOffer, so the typed lookup fails.
    EXPECT_FALSE(run.instances->TryGetInstance("deal_a", otherClass));
    run.instances->ClearInstance("deal_a");
    EXPECT_EQ(Preferences::GetString(run.InstancesKey()), R"({"data":{}})");
}

TEST(OfferCaches, AnInstanceWhoseOfferHasLeftTheGameIsUnavailableAndKeepsItsReference) {
    OfferRun().StoreInstance();

    // In the first case the provider is still there but has only "deal_b". In the second the
    // provider "deal" itself is gone, and only that counts as an error.
    for (const auto& [providerID, variantID, errorCount] : {std::tuple("deal", "b", 0u), {"other", "a", 1u}}) {
        OfferRun run(providerID, variantID);
        run.provider->Initialize(nullptr);
        Ref<TestOfferInstance> instance;
        ASSERT_TRUE(run.instances->TryGetInstance("deal_a", instance));
        EXPECT_EQ(run.TakeErrors().size(), errorCount);
        EXPECT_FALSE(instance->IsAvailable());
        EXPECT_EQ(instance->OfferID(), "");
        EXPECT_EQ(instance->PricingType(), PricingType::Undefined);
        EXPECT_TRUE(instance->Prices().empty());

        // Saved again while its offer can't be found, the instance must still write the old
        // reference and not an empty one.
        run.instances->SetInstance("deal_a", instance);
        EXPECT_THAT(Preferences::GetString(run.InstancesKey()),
                    testing::HasSubstr(R"("DefRef":{"Provider":"deal","Offer":"deal_a"})"));
    }
}

TEST(OfferCaches, AnUnreadableInstanceCacheStartsEmpty) {
    for (const char* text : {"", "null", R"({"data": {"deal_a": )", R"({"data": {"deal_a": {"$type": "Gone"}}})"}) {
        SCOPED_TRACE(text);
        OfferRun run;
        Preferences::SetString(run.InstancesKey(), text);
        Ref<IBaseOfferInstance> instance;
        EXPECT_FALSE(run.instances->TryGetInstance("deal_a", instance));
        // The cache must also be usable after the failed reading, so a new instance is stored and
        // looked for in the text.
        run.StoreInstance();
        EXPECT_THAT(Preferences::GetString(run.InstancesKey()), testing::HasSubstr("DefRef"));
    }
}

TEST(OfferCaches, ACounterKeepsTheTimeOfTheLastPurchaseOverAResetAndARestart) {
    DateTime lastPurchase;
    {
        OfferRun run;
        run.counts->RegisterOfferPurchased("a", DirtyFlag::OnEndOfFrame);
        run.counts->RegisterOfferPurchased("b", DirtyFlag::OnEndOfFrame);
        Clock::Advance(TimeSpan::FromHours(1));
        lastPurchase = Clock::UtcNow();
        run.counts->RegisterOfferPurchased("a", DirtyFlag::OnEndOfFrame);
        run.counts->RegisterOfferPurchased("b", DirtyFlag::OnEndOfFrame);
        Clock::Advance(TimeSpan::FromHours(1));
        // Both offers were bought at hour 0 and hour 1, and this is hour 2. Offer "a" must keep
        // the time of hour 1 with a count of 0, while "b" keeps its count of 2.
        run.counts->SetOfferPurchasedCount("a", 0, DirtyFlag::OnEndOfFrame);
        // The changes are saved at the end of a frame, so frames must run before this run is over.
        run.RunFrames();
    }
    OfferRun run;
    EXPECT_FALSE(run.counts->IsOfferPurchased("a"));
    EXPECT_EQ(run.counts->GetOfferPurchasedCount("b"), 2);
    UDateTime time;
    EXPECT_TRUE(run.counts->TryGetLastOfferPurchasedTimestamp("a", time));
    EXPECT_EQ(time.Value(), lastPurchase);
}

TEST(OfferCaches, AMissingTimeIsTheEarliestAndAMissingCounterTheLatest) {
    // Written before the run starts, with a count but no time, to get a counter that lacks its
    // date.
    WriteEntry("periodicOfferCache", R"({"L": [{"ID": "old", "Count": 4}]})");
    OfferRun run;
    UDateTime time;
    EXPECT_EQ(run.counts->GetOfferPurchasedCount("old"), 4);
    EXPECT_TRUE(run.counts->TryGetLastOfferPurchasedTimestamp("old", time));
    EXPECT_EQ(time.Value(), DateTime::MinValue);
    EXPECT_FALSE(run.counts->TryGetLastOfferPurchasedTimestamp("never", time));
    EXPECT_EQ(time.Value(), DateTime::MaxValue);
}

} // namespace
} // namespace Qorv
