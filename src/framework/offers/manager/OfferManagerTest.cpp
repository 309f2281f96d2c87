/*
 * Tests the life of the offer service, its search for handlers and offers, and the announcement
 * and logging of purchases. Two handlers that differ in their offer class write their start and
 * end into OfferJournal, where the enabling and disabling of gift_a appears as well. Build only
 * creates the manager with its handlers, while Start also loads it, so a test can choose how far
 * the service gets.
 */
#include "framework/offers/manager/OfferManager.h"

#include "framework/offers/handlers/AFreeCurrencyOfferHandler.h"
#include "framework/persistence/timers/ITimerManager.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "testing/TestAnalytics.h"
#include "testing/TestOffers.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

template <class TOffer> struct JournalingHandler : AFreeCurrencyOfferHandler<TOffer> {
    // The offer class serves as a marker: finding it among the manager's dependencies proves that
    // this handler was asked.
    void PopulateDependencies(TypeSet& dependencies) const override { dependencies.Add<TOffer>(); }
    void Initialize() override { Note("initialize"); }
    void Disable() override { Note("disable"); }
    // Answers at once with the same context, so a purchase is complete before TryPurchaseOffer
    // returns.
    void TryClaimReward(const Ref<IBaseOffer>&, const Ref<PurchaseContext>& context,
                        const PurchaseCallback& onClaimed) override {
        onClaimed(context);
    }
    void Note(const std::string& step) const {
        // Adds " too late" if the manager can be found as a service at that moment. The journal
        // expects no such entry, so handlers must start before the manager is registered and end
        // after it is withdrawn.
        OfferJournal().push_back(step + " " + this->TypeName() + (AGame::Service<OfferManager>() ? " too late" : ""));
    }
};

struct PlainHandler : JournalingHandler<TestOffer> {};

struct SpecialHandler : JournalingHandler<SpecialTestOffer>, virtual IOngoingOfferPurchases<SpecialTestOffer> {
    bool TryGetOngoingPurchase(const std::string& productID, Ref<SpecialTestOffer>& offer) const override {
        // Assigns first and then tests the result, so an unknown product also clears the caller's
        // offer.
        return bool(offer = productID == "open" ? New<SpecialTestOffer>("tapped") : nullptr);
    }
};

REGISTER_TYPE(PlainHandler);
REGISTER_TYPE(SpecialHandler);

struct OfferService : testing::Test {
    OfferService() {
        DefineOfferProvider("gift", R"("Variants": [{"ID": "a", "PricingData": {"PricingType": "Free"}}])");
        LoadOfferProviders(game, {"gift"});
    }

    // The null entry checks that empty slots are skipped. One handler stands before the manager
    // and one after it, so the references have to resolve in both directions.
    Ref<OfferManager> Build() {
        return game
            .Build(R"({"components": [
                {"$type": "PlainHandler"},
                {"$type": "OfferManager", "OfferHandlers": [null, "#:PlainHandler", "#:SpecialHandler"]},
                {"$type": "SpecialHandler"}]})")
            ->GetComponent<OfferManager>();
    }
    Ref<OfferManager> Start() {
        const Ref<OfferManager> manager = Build();
        game.Finish(manager->Load({}));
        return manager;
    }

    TestGame game;
};

TEST_F(OfferService, ProvidersStartBeforeTheHandlersAndEndAfterThem) {
    const Ref<OfferManager> manager = Start();
    const TypeSet needs = manager->GetDependencies();
    // The first two are the manager's own needs, and each handler adds one of the others.
    for (const std::type_info* type : TypeSet::Of<IPurchasingManager, ITimerManager, TestOffer, SpecialTestOffer>())
        EXPECT_TRUE(needs.Contains(*type));
    EXPECT_EQ(AGame::Service<OfferManager>(), manager);

    game.Reboot();
    // Providers and handlers end in the reverse order of their start, but among themselves the
    // handlers keep the order of the list.
    EXPECT_THAT(OfferJournal(), ElementsAre("enable gift_a", "initialize PlainHandler", "initialize SpecialHandler",
                                            "disable PlainHandler", "disable SpecialHandler", "disable gift_a"));
}

TEST_F(OfferService, AManagerThatNeverLoadedDisablesNothing) {
    // The handlers are in the list but were never initialised, so the reboot must not disable
    // them.
    Build();
    game.Reboot();
    EXPECT_THAT(OfferJournal(), ElementsAre());
}

TEST_F(OfferService, TheFirstHandlerThatFitsGetsTheOffer) {
    const Ref<OfferManager> manager = Start();
    Ref<IBaseOffer> gift;
    ASSERT_TRUE(manager->TryGetDefinition("gift_a", gift));

    Ref<AOfferHandler<>> any;
    // Both handlers accept gift_a, so the order of the list decides.
    EXPECT_TRUE(manager->TryGetPurchaseHandler(gift, any));
    EXPECT_TRUE(any.Is<PlainHandler>());
    EXPECT_FALSE(manager->TryGetPurchaseHandler(New<TestOffer>("unpriced"), any));
    // The variable still held PlainHandler from the search before, and a miss has to clear it.
    EXPECT_FALSE(any);

    Ref<AOfferHandler<SpecialTestOffer>> typed;
    // PlainHandler comes first in the list but is passed over, as it isn't a handler of
    // SpecialTestOffer.
    EXPECT_TRUE(manager->TryGetPurchaseHandler(gift, typed));
    EXPECT_TRUE(typed.Is<SpecialHandler>());

    Ref<SpecialTestOffer> tapped;
    Ref<TestOffer> otherClass;
    EXPECT_TRUE(manager->TryGetOngoingOfferPurchase("open", tapped));
    EXPECT_FALSE(manager->TryGetOngoingOfferPurchase("closed", tapped));
    // The product is open, but the handler keeps it as a SpecialTestOffer, and a search for
    // another class doesn't see it.
    EXPECT_FALSE(manager->TryGetOngoingOfferPurchase("open", otherClass));
}

TEST_F(OfferService, APurchaseWithoutAContextIsAnnouncedWithTheDefaultOne) {
    const Ref<OfferManager> manager = Start();
    std::vector<std::string> heard;
    manager->OfferPurchased().AddListener([&](Ref<IBaseOffer> offer, Ref<PurchaseContext> context) {
        heard.push_back(offer->OfferID() + " at " + context->LocationID());
    });
    manager->GetComponent<SpecialHandler>()->TryPurchaseOffer(
        manager->GetDefinitions().at(0), nullptr,
        [&](Ref<PurchaseContext> context) { heard.push_back(ToText(context->State())); });
    // The listener hears of the purchase before the caller gets its answer. The null context was
    // replaced by one whose location reads "Undefined".
    EXPECT_THAT(heard, ElementsAre("gift_a at Undefined", "Success"));
}

TEST_F(OfferService, EveryPurchaseIsLoggedWithWhatWasPaid) {
    TestAnalytics analytics(game);
    const Ref<OfferManager> manager = Start();
    // Drops what the start has logged, so that each case below sees its own event alone.
    analytics.Take();

    const auto gems = Assets::Load<ABaseCurrencyDefinition>("currencies/gems")->CreateAmount(80);
    const auto pack = New<PricingData>(ProductID(" pack "));
    // The hundredth character takes two bytes.
    const std::string hundred = std::string(99, 'x') + "é";
    const struct {
        Ref<PricingData> pricing;
        // Nothing here means a context without a product, and an empty string a product without a
        // transaction. Neither logs transaction fields.
        std::optional<std::string> transactionID;
        // A single amount is itemised, as in gems_spent=80, but a list isn't. A transaction ID is
        // cut after 100 characters, not bytes: 99 x and the é fill the first part with 101 bytes,
        // and "end" goes to the second.
        std::string logged;
    } cases[] = {
        {New<PricingData>(PricingType::Free), "t", "Free"},
        {New<PricingData>(gems), {}, "VirtualCurrency gems_spent=80"},
        {New<PricingData>(PricingData::Amounts{gems}), {}, "VirtualCurrency"},
        {pack, {}, "RealCurrency offer_product_id=pack"},
        {pack, "", "RealCurrency offer_product_id=pack"},
        {pack, "t", "RealCurrency offer_product_id=pack transaction_id_pt1=t transaction_id_pt2="},
        {pack, hundred + "end",
         "RealCurrency offer_product_id=pack transaction_id_pt1=" + hundred + " transaction_id_pt2=end"},
    };
    for (const auto& [pricing, transactionID, logged] : cases) {
        const auto context = New<PurchaseContext>();
        if (transactionID) {
            context->Product(New<StoreProduct>());
            context->Product()->TransactionID = *transactionID;
        }
        // Dispatched straight from the handler's signal, with no purchase behind it, so a handler
        // for free offers can announce prices of the other types too.
        manager->GetComponent<PlainHandler>()->OfferPurchased().Dispatch(New<TestOffer>("o", pricing), context);
        EXPECT_THAT(analytics.Take(), ElementsAre("offer_purchase_completed offer_id=o offer_price_type_id=" + logged));
    }
}

} // namespace
} // namespace Qorv
