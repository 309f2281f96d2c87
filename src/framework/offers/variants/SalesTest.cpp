/*
 * Tests one-time, periodic and triggered sales through a provider, with a clock that stands still
 * until a test moves it. SaleRun defines the assets as JSON and loads two providers, and Start
 * then adds the timers and the offer manager. From there a test moves time with SkipTo, or
 * switches the trigger, and compares the current offer or the list of offers that a listener has
 * recorded. What is checked before Start shows what providers can answer from their data alone.
 */
#include "framework/offers/manager/OfferManager.h"
#include "framework/offers/providers/AOfferDefinitionProvider.h"
#include "framework/offers/variants/AOneTimeSaleVariant.h"
#include "framework/offers/variants/APeriodicSaleVariant.h"
#include "framework/offers/variants/TriggeredSaleOfferVariant.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "testing/TestGlobalData.h"
#include "testing/TestOffers.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Completes a sale class with the one method that the tests need. The offer passed in is ignored,
// and the new one takes its ID and pricing from the sale itself.
template <template <class> class Base> struct TestSale : Base<TestOffer> {
    Ref<TestOffer> CreateOfferDefinition(const Ref<TestOffer>&) override {
        return New<TestOffer>(this->OfferID(), this->PricingData());
    }
};
struct OneTimeTestSale : TestSale<AOneTimeSaleVariant> {};
struct PeriodicTestSale : TestSale<APeriodicSaleVariant> {};
struct TriggeredTestSale : TestSale<TriggeredSaleOfferVariant> {};

// The using declaration makes Variants public here, so that tests can read the sales themselves.
struct ProviderWithSales : AOfferDefinitionProvider<TestOffer, IBaseSaleVariant<TestOffer>> {
    using AOfferDefinitionProvider::Variants;
    Ref<TestOffer> CreateBaseDefinition() override { return New<TestOffer>(OfferID(), PricingData()); }
};

struct TriggerHolder : Object, virtual ISaleTriggerOwner {};

REGISTER_TYPE(OneTimeTestSale);
REGISTER_TYPE(PeriodicTestSale);
REGISTER_TYPE(TriggeredTestSale);
REGISTER_TYPE(ProviderWithSales);

// The 1st of June 2026 is a Monday.
DateTime June(int day, int hour = 0) {
    return DateTime(2026, 6, day, hour);
}

const std::string Once = R"({"$type": "OneTimeTestSale", "VariantID": "once", "StartDate": "2026-06-01T00:00:00",
    "EndDate": "2026-06-03T00:00:00", "PricingData": {"PricingType": "RealCurrency", "ProductID": "cheap"}})";
const std::string Triggered = R"({"$type": "TriggeredTestSale", "Trigger": "test/fair"})";

// The extra members are pasted in before StartDate, so a non-empty argument has to end with a
// comma.
std::string Weekly(const std::string& members = {}) {
    return R"({"$type": "PeriodicTestSale", "VariantID": "weekly", )" + members +
           R"("StartDate": "2026-06-01T00:00:00", "EndDate": "2026-06-22T00:00:00"})";
}

// One run of the program. The provider "pack" has these sales, and "other" a triggered one.
struct SaleRun : TestGame {
    SaleRun(DateTime now, const std::string& sales) {
        Clock::StopAt(now);
        Assets::Define("test/fair", R"({"$type": "SaleTriggerDefinition", "UniqueID": "fair"})");
        Assets::Define("test/triggers",
                       R"({"$type": "SaleTriggerDefinitionsTranslator", "Definitions": ["test/fair"]})");
        // The list starts with null on purpose. Tests use the first of Variants() as a sale, so
        // the provider has to leave empty entries out.
        DefineOfferProvider("pack",
                            R"("PricingData": {"PricingType": "RealCurrency", "ProductID": "dear"},
                                       "Variants": [null, )" +
                                sales + "]",
                            "ProviderWithSales");
        DefineOfferProvider("other",
                            R"("PricingData": {"PricingType": "Free", "ProductID": "unused"},
                                        "Variants": [)" +
                                Triggered + "]",
                            "ProviderWithSales");
        LoadOfferProviders(*this, {"pack", "other"}, {"test/triggers"});
        pack = OfferProviderNamed("pack").As<ProviderWithSales>();
        // Signals that leave the offer as it was add nothing to the list. The first one is
        // recorded in any case, so an empty list means that no signal has come at all.
        pack->OnStateChangedSignal().AddListener([this] {
            if (shown.empty() || shown.back() != Current()) shown.push_back(Current());
        });
    }

    // The timers are added first, so that they are there when the offer manager loads.
    void Start() {
        timers = Add<LocalTimerManager>();
        Finish(Add<OfferManager>()->Load({}));
    }
    // Moving the stopped clock tells nobody, so the timers have to be refreshed to notice that
    // they have run out.
    void SkipTo(DateTime time) {
        Clock::StopAt(time);
        timers->RefreshAll();
    }
    std::string Current() const { return pack->GetCurrentOffer()->OfferID(); }
    // Gives 0 for a timer that isn't running as well as for one that has run out.
    double HoursLeft(const std::string& timerID) const {
        TimeSpan left;
        return timers->GetRemainingTimeSpan(timerID, left) ? left.TotalHours() : 0;
    }

    Ref<ProviderWithSales> pack;
    Ref<ITimerManager> timers;
    // What an observer of the provider has seen.
    std::vector<std::string> shown;
};

TEST(Sales, AtStartUpTheClockSaysHowLongASaleIsLive) {
    const struct {
        std::string sale;
        DateTime now;
        double hoursLeft;
    } cases[] = {
        {Once, June(1), 0},          {Once, June(2, 6), 18},     {Once, June(3), 0},      {Weekly(), June(1), 0},
        {Weekly(), June(2, 12), 12}, {Weekly(), June(4, 12), 0}, {Weekly(), June(8), 48}, {Weekly(), June(22, 1), 0},
    };
    for (const auto& [sale, now, hoursLeft] : cases) {
        SCOPED_TRACE(sale + now.ToString());
        SaleRun run(now, sale);
        run.Start();
        run.RunFrames();
        const auto variant = run.pack->Variants().front();
        // The duration timer is named after the sale's offer, and it has time left just when that
        // offer is the current one.
        EXPECT_EQ(run.HoursLeft(variant->OfferID() + "_Duration"), hoursLeft);
        EXPECT_EQ(run.Current(), hoursLeft > 0 ? variant->OfferID() : "pack");
    }
}

TEST(Sales, ObserversSeeTheFirstLiveSaleAsTimePasses) {
    SaleRun run(June(1, 12), Once + "," + Weekly(R"("Duration": "3.00:00:00", )"));
    run.Start();
    EXPECT_EQ(run.Current(), "pack_once");
    EXPECT_THAT(run.shown, ElementsAre());

    // The last step passes over a whole live stretch, and over the end date.
    for (const int day : {3, 4, 8, 11, 23})
        run.SkipTo(June(day));
    // Both sales are live at first, and the one listed first wins. It ends on the 3rd, which
    // uncovers the weekly sale until the 4th. That sale returns from the 8th to the 11th. Its
    // stretch from the 15th to the 18th lies inside the jump to the 23rd, so observers don't see
    // it.
    EXPECT_THAT(run.shown, ElementsAre("pack_weekly", "pack", "pack_weekly", "pack"));
    EXPECT_EQ(run.HoursLeft("pack_weekly_Cooldown"), 0);
}

TEST(Sales, ASaleThatFillsItsCycleNeverPauses) {
    SaleRun run(June(2), Weekly(R"("Duration": "7.00:00:00", )"));
    run.Start();
    run.SkipTo(June(8));
    // On the 8th one stretch of 7 days ends and the next begins. A signal sent between the two
    // would have added "pack" to the list.
    EXPECT_THAT(run.shown, ElementsAre("pack_weekly"));
}

TEST(Sales, ASaleThatIsSetAMomentBeforeItsEndLastsUntilThen) {
    SaleRun run(June(3).AddTicks(-1), Once);
    run.Start();
    // Refreshing at an unchanged time must not end the sale, although just one tick is left.
    run.timers->RefreshAll();
    EXPECT_EQ(run.Current(), "pack_once");
    run.SkipTo(June(3).AddSeconds(1));
    EXPECT_EQ(run.Current(), "pack");
}

TEST(Sales, WithoutACycleOrWithoutTimersASaleIsNeverLive) {
    {
        SaleRun run(June(2), Weekly(R"("Cooldown": 0, )"));
        run.Start();
        EXPECT_THAT(run.TakeErrors(), ElementsAre(HasSubstr("'pack_weekly' needs a positive cooldown")));
        EXPECT_EQ(run.Current(), "pack");
    }
    SaleRun run(June(2), Once + "," + Weekly());
    // Start isn't called in this run, so there are no timers. By their dates both sales would be
    // live on the 2nd, but the provider keeps to its own offer.
    run.pack->Initialize(nullptr);
    run.pack->Reset();
    EXPECT_EQ(run.Current(), "pack");
    run.pack->Disable();
}

TEST(Sales, OffersAndProductsAreFoundAlsoWhileTheirSaleIsNotLive) {
    // On the 20th the one-time sale is long over, the weekly one is between its stretches of the
    // 15th and the 22nd, and nobody holds the trigger.
    SaleRun run(June(20), Once + "," + Weekly() + "," + Triggered);
    EXPECT_TRUE(run.pack->ContainsProduct("dear") && run.pack->ContainsProduct("cheap"));
    EXPECT_FALSE(OfferProviderNamed("other")->ContainsProduct("unused"));
    // Products can be found from the data at once, but offers can be found by ID only after Start.
    EXPECT_FALSE(run.pack->ContainsOffer("pack"));

    run.Start();
    EXPECT_TRUE(run.pack->ContainsOffer("pack") && run.pack->ContainsOffer("pack_fair"));
    Ref<TestOffer> offer;
    ASSERT_TRUE(run.pack->TryGetOfferByProductID("cheap", offer));
    EXPECT_EQ(offer->OfferID(), "pack_once");
    // This product belongs to the provider's own offer, so the very object that is current comes
    // back. Reset then replaces that object, which is why the two differ below.
    ASSERT_TRUE(run.pack->TryGetOfferByProductID("dear", offer));
    EXPECT_EQ(offer, run.pack->GetCurrentOffer());
    run.pack->Reset();
    EXPECT_NE(offer, run.pack->GetCurrentOffer());

    std::vector<std::string> summaries;
    for (const auto& sale : run.pack->Variants())
        summaries.push_back(sale->GetSummary());
    EXPECT_THAT(summaries, ElementsAre("once - Once (01.06.2026 - 03.06.2026)",
                                       "weekly - Periodic (01.06.2026 - 22.06.2026)", "fair - Triggered"));
}

TEST(Sales, ATriggeredSaleLastsWhileAnyOwnerHoldsItForThatProviderAndNotBeyondAReboot) {
    SaleRun run(June(2), Triggered);
    run.Start();
    const auto fair = Assets::Load<SaleTriggerDefinition>("test/fair");
    const auto first = New<TriggerHolder>(), second = New<TriggerHolder>();

    // Set reports whether it changed anything: switching off an owner that isn't in the list gives
    // false, and so does switching on the same owner twice.
    EXPECT_FALSE(fair->Set(run.pack, {first}, false));
    EXPECT_TRUE(fair->Set(run.pack, {first}, true));
    EXPECT_FALSE(fair->Set(run.pack, {first}, true));
    EXPECT_TRUE(fair->Set(run.pack, {second}, true));
    // Both providers use this trigger, but it is held for "pack" alone.
    EXPECT_EQ(OfferProviderNamed("other")->GetCurrentBaseOffer()->OfferID(), "other");

    EXPECT_TRUE(fair->Set(run.pack, {first}, false));
    // The second owner still holds the trigger, so observers have seen no change since the sale
    // began.
    EXPECT_THAT(run.shown, ElementsAre("pack_fair"));
    EXPECT_TRUE(fair->Set(run.pack, {second}, false));
    EXPECT_THAT(run.shown, ElementsAre("pack_fair", "pack"));

    // The trigger is left on across the reboot, to show that the new run starts without its
    // owners.
    fair->Set(run.pack, {first}, true);
    run.Reboot();
    LoadGlobalData(run);
    run.Start();
    EXPECT_EQ(run.Current(), "pack");
}

} // namespace
} // namespace Qorv
