/*
 * Plays days of purchases on a ladder of offers under a stopped clock. A LadderRun sets the time,
 * loads the provider "deal" and starts the timers and the offer manager. Purchases are then
 * announced through the manager's signal, as if a shop had completed them, and the ladder picks
 * its current offer from the counts. Runs within one test share what has been stored, which is how
 * restarts are played.
 */
#include "framework/offers/providers/APeriodicOfferSelectorDefinitionProvider.h"
#include "framework/offers/variants/ABasePeriodicOfferVariant.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "testing/TestGlobalData.h"
#include "testing/TestOffers.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

struct TestRung : ABasePeriodicOfferVariant<TestOffer> {
    Ref<TestOffer> CreateOfferDefinition(const Ref<TestOffer>&) override {
        return New<TestOffer>(OfferID(), PricingData());
    }
};

// The smallest concrete ladder. Its total lives in a plain member, so it starts at 0 in every run,
// unlike the counts per variant. The offer "none" stands in once no variant is left.
struct TestLadder : APeriodicOfferSelectorDefinitionProvider<TestOffer, TestRung> {
    int CurrentPurchaseCount() const override { return total; }
    void CurrentPurchaseCount(int count) override { total = count; }
    Ref<TestOffer> GetOfferTemplate() override { return New<TestOffer>(OfferID()); }
    Ref<TestOffer> GetUnavailableOfferTemplate() override { return New<TestOffer>("none"); }
    void OnStateChanged() override { ++changes; }

    int total = 0;
    int changes = 0;
};

REGISTER_TYPE(TestRung);
REGISTER_TYPE(TestLadder);

const std::string DailyPeriod = R"("Duration": "1.00:00:00")";
// The first rung allows 2 purchases, the second 1 by default, and the null is ignored, which makes
// 3 for the whole ladder.
const std::string TwoRungs = R"({"VariantID": "a", "UsageCountLimit": 2},
    {"VariantID": "b", "PricingData": {"PricingType": "RealCurrency", "ProductID": "last"}}, null)";

// One run of the program, which starts so many hours after the midnight that begins a Monday.
struct LadderRun : TestGame {
    // The clock is set before anything loads, because Start already compares the stored period
    // with the current time.
    explicit LadderRun(double hours, const std::string& members = DailyPeriod, const std::string& rungs = TwoRungs) {
        Clock::StopAt(DateTime(2026, 6, 1).AddHours(hours));
        Assets::Define("test/tries", R"({"$type": "PravelIntVariable", "UniqueSaveID": "tries"})");
        DefineOfferProvider("deal", members + R"(, "Variants": [)" + rungs + "]", "TestLadder");
        LoadOfferProviders(*this, {"deal"});
        ladder = OfferProviderNamed("deal").As<TestLadder>();
        Start();
    }

    // Kept apart from the constructor so that a test can call it again after a reboot.
    void Start() {
        timers = Add<LocalTimerManager>();
        manager = Add<OfferManager>();
        Finish(manager->Load({}));
    }
    void Buy(const Ref<IBaseOffer>& offer) { manager->OfferPurchased().Dispatch(offer, New<PurchaseContext>()); }
    void Buy() { Buy(ladder->GetCurrentOffer()); }
    // Moving the stopped clock ends no period by itself; the timers notice only when refreshed.
    void Skip(TimeSpan span) {
        Clock::Advance(span);
        timers->RefreshAll();
    }

    // The current offer, and how often it has been bought, can still be, and can be in all.
    std::string Current() const {
        // The -1 would show through if the ladder left a value unset.
        int bought = -1, left = -1, limit = -1;
        ladder->TryGetCurrentVariantUsages(bought, left, limit);
        return Format("{0} {1} {2} {3}", ladder->GetCurrentOffer()->OfferID(), bought, left, limit);
    }
    double HoursLeft() const {
        TimeSpan left;
        timers->GetRemainingTimeSpan("deal_Expiration", left);
        return left.TotalHours();
    }

    Ref<TestLadder> ladder;
    Ref<ITimerManager> timers;
    Ref<OfferManager> manager;
};

TEST(PeriodicOfferSelector, PurchasesClimbTheLadderAndMidnightStartsItAgain) {
    LadderRun run(20);
    // An offer that isn't the ladder's own must not be counted, so the next purchase is still the
    // first.
    run.Buy(New<TestOffer>("foreign"));
    run.Buy();
    EXPECT_EQ(run.Current(), "deal_a 1 1 2");
    EXPECT_EQ(run.ladder->TotalUsagesCountLimit(), 3);
    EXPECT_EQ(run.ladder->RemainingUsagesCountLimit(), 2);
    run.Buy();
    EXPECT_EQ(run.Current(), "deal_b 0 1 1");
    run.Buy();
    EXPECT_EQ(run.Current(), "none 0 0 0");
    EXPECT_EQ(run.ladder->total, 3);
    EXPECT_TRUE(run.ladder->IsAvailable() && run.ladder->ContainsProduct("last"));

    run.ladder->changes = 0;
    // 20:00 plus 4 hours is exactly midnight. The boundary already belongs to the new day, which
    // has its full 24 hours left.
    run.Skip(TimeSpan::FromHours(4));
    EXPECT_EQ(run.Current(), "deal_a 0 2 2");
    EXPECT_EQ(run.ladder->total, 0);
    EXPECT_EQ(run.ladder->changes, 1);
    EXPECT_EQ(run.HoursLeft(), 24);
}

TEST(PeriodicOfferSelector, WithInfiniteOffersTheLastVariantStays) {
    LadderRun run(0, R"("Duration": "7.00:00:00", "UseInfiniteOffers": true)");
    for (int count = 0; count < 5; ++count)
        run.Buy();
    // Of the 5 purchases 2 use up the first rung and 3 fall on the last. Its limit is the largest
    // int, and what remains isn't reduced by purchases.
    EXPECT_EQ(run.Current(), "deal_b 3 2147483647 2147483647");
    // Periods lie on a fixed grid and don't begin with the first start, so a run from Monday at
    // midnight has 3 of the 7 days left.
    EXPECT_EQ(run.HoursLeft(), 3 * 24) << "A week ends on Thursday.";
}

// Each block destroys its run before the next one starts, so only stored counts can carry over.
// The second run is still on the same day and keeps them; the last starts on Thursday at 01:00,
// after the period has ended, and begins at 0 with 23 hours left.
TEST(PeriodicOfferSelector, CountsOutlastARestartUnlessThePeriodHasEndedMeanwhile) {
    {
        LadderRun run(20);
        run.Buy();
        run.RunFrames();
    }
    {
        LadderRun run(23);
        EXPECT_EQ(run.Current(), "deal_a 1 1 2");
        run.Reboot();
        LoadGlobalData(run);
        run.Start();
        run.Buy();
        run.RunFrames();
        EXPECT_EQ(run.ladder->GetVariantPurchaseCount("deal_a"), 2);
    }
    LadderRun run(3 * 24 + 1);
    EXPECT_EQ(run.Current(), "deal_a 0 2 2");
    EXPECT_EQ(run.HoursLeft(), 23);
}

TEST(PeriodicOfferSelector, AResetHappensOnceAlsoAMomentBeforeTheBoundary) {
    LadderRun run(23);
    run.Buy();
    // This stops one tick before midnight. The manual reset must count for the boundary too, so
    // that the refresh after it doesn't add a second change.
    run.Skip(TimeSpan::FromHours(1) - TimeSpan(1));
    run.ladder->changes = 0;
    run.ladder->Reset();
    run.timers->RefreshAll();
    EXPECT_EQ(run.Current(), "deal_a 0 2 2");
    EXPECT_EQ(run.ladder->changes, 1);
}

TEST(PeriodicOfferSelector, AVariantPaidWithPointsLastsAsLongAsThose) {
    // A variant priced in a variable that isn't given can't be bought, so the ladder passes over
    // it.
    LadderRun run(0, DailyPeriod, R"({"VariantID": "broken", "PricingData": {"PricingType": "Variable"}},
        {"VariantID": "try", "PricingData": {"PricingType": "Variable", "Variable": "test/tries"}})");
    const auto tries = Assets::Load<AVariable<int>>("test/tries");
    tries->SetValue(4);
    run.Buy();
    run.Buy();
    // What is left comes from the variable, not from limit minus purchases: it stays 4 after 2
    // purchases, since the test only announces them and spends no points.
    EXPECT_EQ(run.Current(), "deal_try 2 4 1");
    tries->SetValue(-1);
    // A negative balance counts as 0.
    EXPECT_EQ(run.ladder->RemainingUsagesCountLimit(), 0);
}

TEST(PeriodicOfferSelector, APeriodWithoutALengthIsReportedAndNeverEnds) {
    // The second pass continues from the stored count. Its purchase is the second of "deal_a",
    // which uses up that rung and moves on to "deal_b".
    for (const std::string expected : {"deal_a 1 1 2", "deal_b 0 1 1"}) {
        LadderRun run(0, R"("Duration": 0)");
        EXPECT_THAT(run.TakeErrors(), ElementsAre(testing::HasSubstr("'deal' needs a positive duration")));
        run.Buy();
        run.RunFrames();
        EXPECT_EQ(run.Current(), expected);
    }
}

} // namespace
} // namespace Qorv
