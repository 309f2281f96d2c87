/*
 * Checks how purchases begun on this device are told apart from those that merely arrive, and how
 * charges come off a price. The fixture builds the tracker and a reporting component on one
 * object, then adds a fake store and a listener for its deliveries. Claims end up in one of two
 * lists: reported for purchases begun here, restored for the others.
 */
#include "engine/reflection/Describe.h"
#include "framework/purchasing/attribution/AttributionPurchaseTracker.h"
#include "framework/purchasing/attribution/IAPChargesDefinition.h"
#include "framework/purchasing/attribution/ILocallyInitiatedPurchases.h"
#include "framework/purchasing/resolvers/PurchaseListener.h"
#include "testing/FakePurchasingManager.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Accepts every product ID and answers with result, which a test may change between deliveries.
class EagerPurchaseListener : public APurchaseListener {
public:
    void OnPurchaseInitiated(const std::string&) override {}
    PurchaseProcessingResult ProcessPurchase(const Ref<StoreProduct>&) override { return result; }
    void OnPurchaseFailed(const Ref<StoreProduct>&, PurchaseFailureReason) override {}
    bool IsListeningToId(const std::string&) const override { return true; }

    PurchaseProcessingResult result = PurchaseProcessingResult::Complete;
};
REGISTER_SUBTYPE(EagerPurchaseListener, APurchaseListener);

// Records the claims that the base class would ignore.
class ReportingTracker : public AttributionPurchaseTracker {
public:
    std::vector<std::string> reported;

protected:
    void OnPurchaseClaimed(Ref<StoreProduct> product) override { reported.push_back(product->ID); }
};
REGISTER_SUBTYPE(ReportingTracker, AttributionPurchaseTracker);

struct StartedPurchases : testing::Test {
    StartedPurchases() { StartTracker(); }

    // Runs again after a reboot to build everything anew. The reports then come from a new
    // component with an empty list, while restored belongs to the fixture and keeps its entries.
    void StartTracker() {
        Assets::Define("started", R"({"$type": "PravelStringListVariable", "UniqueSaveID": "started"})");
        const auto object = game.Build(R"({"components": [
            {"$type": "LocallyInitiatedPurchasesTracker", "PurchaseIDs": "started"}, {"$type": "ReportingTracker"}]})");
        reports = object->GetComponent<ReportingTracker>();
        // The object is built, but its tracker can't be found as a service yet. It can once the
        // manager and the listener below have been added.
        EXPECT_FALSE(AGame::Service<ILocallyInitiatedPurchases>());
        purchasing = game.Add<FakePurchasingManager>();
        listener = game.Add<EagerPurchaseListener>();
        AGame::Service<ILocallyInitiatedPurchases>()->OnRestorePurchaseClaimed().AddListener(
            [this](Ref<StoreProduct> product) { restored.push_back(product->ID); });
    }
    static bool IsStarted(const std::string& productID) {
        return AGame::Service<ILocallyInitiatedPurchases>()->IsLocallyInitiatedPurchase(productID);
    }

    TestGame game;
    Ref<FakePurchasingManager> purchasing;
    Ref<EagerPurchaseListener> listener;
    Ref<ReportingTracker> reports;
    std::vector<std::string> restored;
};

TEST_F(StartedPurchases, EachCountsUntilItFailsOrIsAwarded) {
    purchasing->InitiatePurchase("gems");
    purchasing->InitiatePurchase("gems");
    // Two starts less one failure leave one, so the product still counts as started.
    purchasing->Fail("gems");
    EXPECT_TRUE(IsStarted("gems"));
    EXPECT_FALSE(IsStarted("pass"));

    // Never started here, so the claim goes to restored and not to the reports.
    purchasing->Deliver("pass", *listener);
    EXPECT_THAT(restored, ElementsAre("pass"));
    EXPECT_THAT(reports->reported, IsEmpty());

    purchasing->Deliver("gems", *listener);
    EXPECT_THAT(reports->reported, ElementsAre("gems"));
    EXPECT_FALSE(IsStarted("gems"));
    // The delivery before used up the last start, so the same product now counts as restored.
    purchasing->Deliver("gems", *listener);
    EXPECT_THAT(restored, ElementsAre("pass", "gems"));
    EXPECT_THAT(reports->reported, ElementsAre("gems"));
}

TEST_F(StartedPurchases, APendingOneIsStillKnownAfterARestart) {
    purchasing->InitiatePurchase("gems");
    listener->result = PurchaseProcessingResult::Pending;
    // A pending result awards nothing, so the start isn't used up and must survive the reboot.
    purchasing->Deliver("gems", *listener);

    game.Reboot();
    StartTracker();
    purchasing->Deliver("gems", *listener);
    EXPECT_THAT(reports->reported, ElementsAre("gems"));
    EXPECT_THAT(restored, IsEmpty());
}

TEST(IAPCharges, TheStoreTakesItsShareBeforeTheFirstMatchingTax) {
    TestGame game;
    Assets::Define("charges", R"({"$type": "IAPChargesDefinition", "TaxCuts": [
        {"CurrencyIsoCode": "EUR", "Cut": 20}, {"CurrencyIsoCode": "EUR", "Cut": 50}]})");
    const auto charges = Assets::Load<IAPChargesDefinition>("charges");
    // The factors are floats because the definition computes its shares in float; a double 0.7
    // would differ by more than the comparison allows.
    EXPECT_DOUBLE_EQ(charges->GetPriceWithoutCharges(4.99, "USD"), 4.99 * 0.7f);
    // Case matters: "eur" matches no tax, so only the store's cut applies.
    EXPECT_DOUBLE_EQ(charges->GetPriceWithoutCharges(4.99, "eur"), 4.99 * 0.7f);
    // The first EUR entry takes 20 percent; the second, with 50, is never reached.
    EXPECT_DOUBLE_EQ(charges->GetPriceWithoutCharges(4.99, "EUR"), 4.99 * 0.7f * 0.8f);
}

} // namespace
} // namespace Qorv
