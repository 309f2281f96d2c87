/*
 * Tests both halves of a store purchase: the handler opens it and requests the product, and later
 * the listener receives the delivery and grants an offer. OfferManager links the two, as it
 * forwards the handler's signal and the listener can't grant without it. The tests drive this with
 * Buy and with the fake store's Deliver and Fail, then read the announcements in sold and the
 * offers in granted.
 */
#include "framework/offers/handlers/AOfferCollectionPurchaseListener.h"
#include "framework/offers/handlers/ARealCurrencyOfferHandler.h"
#include "testing/FakePurchasingManager.h"
#include "testing/TestOffers.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct StoreTestHandler : ARealCurrencyOfferHandler<IBaseOffer> {};

struct StoreTestListener : AOfferCollectionPurchaseListener<IBaseOffer> {
    bool ApplyPurchase(const Ref<IBaseOffer>& offer) override {
        if (canGrant) granted.push_back(offer);
        // The answer decides the delivery: after false, Deliver returns false and the purchase
        // stays open for another try.
        return canGrant;
    }

    bool canGrant = true;
    std::vector<Ref<IBaseOffer>> granted;
};

REGISTER_TYPE(StoreTestHandler);
REGISTER_TYPE(StoreTestListener);

struct RealCurrencyOffers : testing::Test {
    RealCurrencyOffers() {
        // Offer IDs join the provider's and the variant's, as in gems_small. The product ID loses
        // its outer spaces, so " few " is requested as "few".
        DefineOfferProvider("gems", R"("Variants": [
            {"ID": "small", "PricingData": {"PricingType": "RealCurrency", "ProductID": " few "}},
            {"ID": "large", "PricingData": {"PricingType": "RealCurrency", "ProductID": "many"}}])");
        LoadOfferProviders(game, {"gems"});
        manager = game.Build(R"({"components": [{"$type": "StoreTestHandler"},
                                 {"$type": "OfferManager", "OfferHandlers": ["#:StoreTestHandler"]}]})")
                      ->GetComponent<OfferManager>();
        // The load is what connects the handler's signal to the manager's. Without it nothing
        // would arrive in sold.
        game.Finish(manager->Load({}));
        manager->TryGetDefinition("gems_small", small);
        manager->TryGetDefinition("gems_large", large);
        manager->OfferPurchased().AddListener([this](Ref<IBaseOffer> offer, Ref<PurchaseContext> context) {
            sold.push_back(Format("{0} at '{1}' as {2}, {3}", offer->OfferID(), context->LocationID(),
                                  context->Product()->ID, context->State()));
        });
    }

    // Gives "Success", or why the purchase has failed.
    std::string Buy(const Ref<IBaseOffer>& offer) {
        std::string answer;
        const auto onResult = [&](Ref<PurchaseContext> result) {
            // Appending exposes a double answer, which would read "SuccessSuccess".
            answer += result->HasFailed() ? ToText(result->FailureReason()) : ToText(result->State());
        };
        manager->GetComponent<StoreTestHandler>()->TryPurchaseOffer(offer, New<PurchaseContext>("shop"), onResult);
        return answer;
    }

    TestGame game;
    // Members are built before the constructor's body runs, so the store is there when the
    // manager, which depends on purchasing, gets loaded.
    Ref<FakePurchasingManager> store = game.Add<FakePurchasingManager>();
    Ref<StoreTestListener> listener = game.Add<StoreTestListener>();
    Ref<OfferManager> manager;
    Ref<IBaseOffer> small, large;
    std::vector<std::string> sold;
};

TEST_F(RealCurrencyOffers, EachProductHasOneOpenPurchaseUntilItFailsOrIsClaimed) {
    // A request that the store turns down must leave no open purchase behind, or the next Buy
    // would get ExistingPurchasePending.
    store->AcceptsRequests = false;
    EXPECT_EQ(Buy(small), "Unknown");
    store->AcceptsRequests = true;

    // Success only means here that the store has taken the request. The sale is announced on
    // delivery.
    EXPECT_EQ(Buy(small), "Success");
    EXPECT_EQ(Buy(small), "ExistingPurchasePending");
    EXPECT_EQ(Buy(large), "Success");
    // The second tap on small was stopped before the store, so "few" is listed once.
    EXPECT_THAT(store->Requests, ElementsAre("few", "many"));

    // A failure frees the product for a new purchase and announces nothing.
    store->Fail("many");
    EXPECT_THAT(sold, IsEmpty());
    EXPECT_EQ(Buy(large), "Success");

    EXPECT_TRUE(store->Deliver("few", *listener));
    EXPECT_THAT(sold, ElementsAre("gems_small at 'shop' as few, Success"));
    EXPECT_EQ(Buy(small), "Success");
}

TEST_F(RealCurrencyOffers, ADeliveryGrantsTheCachedInstanceOrElseTheTappedOfferOrElseTheProviders) {
    // Nobody has tapped anything, so the offer comes from the provider, and the context has
    // neither a location nor a state.
    EXPECT_TRUE(store->Deliver("few", *listener));
    EXPECT_THAT(sold, ElementsAre("gems_small at '' as few, Undefined"));

    // Shares the price of small, and so its product "few", but no provider knows this offer. Only
    // the open purchase can lead to it.
    const Ref<IBaseOffer> tapped = New<TestOffer>("tapped", small->PricingData());
    Buy(tapped);
    store->Deliver("few", *listener);

    const auto cached = New<TestOfferInstance>(small.As<TestOffer>(), nullptr);
    // Stored under the ID of the offer that is tapped next, so the instance is granted in its
    // place.
    OfferGlobalData::Instance()->OfferInstanceCache()->SetInstance("gems_small", cached);
    Buy(small);
    store->Deliver("few", *listener);
    EXPECT_THAT(listener->granted, ElementsAre(small, tapped, cached.As<IBaseOffer>()));
}

TEST_F(RealCurrencyOffers, WhatCannotBeGrantedStaysPendingWithTheStore) {
    EXPECT_TRUE(listener->IsListeningToId("few"));
    EXPECT_FALSE(listener->IsListeningToId("other"));
    EXPECT_FALSE(store->Deliver("other", *listener));
    EXPECT_THAT(store->LogLines, Contains(HasSubstr("Unable to retrieve ongoing offer purchase for 'other'")));

    Buy(small);
    listener->canGrant = false;
    EXPECT_FALSE(store->Deliver("few", *listener));
    // The refused grant hasn't closed the purchase, so a new tap is still turned away.
    EXPECT_EQ(Buy(small), "ExistingPurchasePending");
    EXPECT_THAT(sold, IsEmpty());

    listener->canGrant = true;
    EXPECT_TRUE(store->Deliver("few", *listener));
    // The retry still knows 'shop', so the context of the first tap was kept through the failed
    // delivery.
    EXPECT_THAT(sold, ElementsAre("gems_small at 'shop' as few, Success"));

    // The listener finds offers through the registered service, so without it even a known product
    // can't be granted.
    AGame::UnregisterService<OfferManager>(manager);
    EXPECT_FALSE(store->Deliver("few", *listener));
    EXPECT_THAT(store->LogLines, Contains(HasSubstr("Unable to find OfferManager")));
}

} // namespace
} // namespace Qorv
