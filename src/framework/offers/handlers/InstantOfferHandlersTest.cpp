/*
 * Tests the three handlers that sell an offer without the store: for nothing, for currency from
 * the wallet, and for a persistent integer. Their claim step is replaced by one that parks its
 * callback in pendingClaim, so a test can look at the balance while the claim is open and then
 * answer with success, null or a failed context. Buy resets the balances, starts one purchase and
 * records in steps what the listener and the caller hear. The test then calls pendingClaim itself
 * and compares steps with Balance().
 */
#include "framework/currency/global/BaseCurrencyManager.h"
#include "framework/offers/handlers/AFreeCurrencyOfferHandler.h"
#include "framework/offers/handlers/AVariableOfferHandler.h"
#include "framework/offers/handlers/AVirtualCurrencyOfferHandler.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "testing/TestOffers.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

// The claim step waits until the test answers it.
PurchaseCallback pendingClaim;

// Overrides the claim alone, so the checks before it and the payment after it are still those of
// the handler under test.
template <template <class> class Base> struct WaitingHandler : Base<TestOffer> {
    void TryClaimReward(const Ref<IBaseOffer>&, const Ref<PurchaseContext>&,
                        const PurchaseCallback& onClaimed) override {
        pendingClaim = onClaimed;
    }
};
struct FreeTestHandler : WaitingHandler<AFreeCurrencyOfferHandler> {};
struct CurrencyTestHandler : WaitingHandler<AVirtualCurrencyOfferHandler> {};
struct PointsTestHandler : WaitingHandler<AVariableOfferHandler> {};
REGISTER_TYPE(FreeTestHandler);
REGISTER_TYPE(CurrencyTestHandler);
REGISTER_TYPE(PointsTestHandler);

struct InstantOfferHandlers : testing::Test {
    InstantOfferHandlers() {
        LoadOfferProviders(game, {});
        wallet = game.Build(R"({"components": [{"$type": "BaseCurrencyManager",
                                "CurrencyDefinitions": ["currencies/coins", "currencies/gems"]}]})")
                     ->GetComponent<BaseCurrencyManager>();
        game.Finish(wallet->Load({}));
        points = CreatePersistent<PersistentIntVariable>("points");
    }
    // The callback is a global and would outlive the fixture. This body runs before the members
    // are destroyed, so the callback goes while the game still exists.
    ~InstantOfferHandlers() override { pendingClaim = nullptr; }

    // A price can be a single amount, a list, or both, and the handler charges all of it together.
    static Ref<PricingData> Costs(const Ref<ICurrencyAmount>& price, const PricingData::Amounts& prices = {}) {
        return New<PricingData>(PricingType::VirtualCurrency, ProductID(), price, prices);
    }
    Ref<ICurrencyAmount> Coins(int amount) const { return coins->CreateAmount(amount); }
    Ref<ICurrencyAmount> Gems(int amount) const { return gems->CreateAmount(amount); }
    std::string Balance() const {
        return Format("{0}c {1}g {2}p", wallet->GetCurrencyPocket<int>(coins)->Value(),
                      wallet->GetCurrencyPocket<int>(gems)->Value(), points->GetValue());
    }

    // Starts with "100c 10g 3p", and writes down what listeners and the caller are told.
    void Buy(const Ref<AOfferHandler<>>& handler, const Ref<IBaseOffer>& offer) {
        wallet->SetCurrency(PricingData::Amounts{Coins(100), Gems(10)});
        points->SetValue(3, DirtyFlag::Immediate);
        steps.clear();
        // Emptied so that a callback left by the previous case can't pass for a claim of this one.
        pendingClaim = nullptr;
        context = New<PurchaseContext>("shop");
        // The same handler serves several purchases, and without this the listener of an earlier
        // Buy would add its step once more.
        handler->OfferPurchased().RemoveAllListeners();
        handler->OfferPurchased().AddListener([this](Ref<IBaseOffer>, Ref<PurchaseContext> purchase) {
            // The balance is read at the moment of the signal, which proves that the price is
            // already gone when listeners hear of the purchase, while its state is still Pending.
            steps.push_back(Format("purchased while {0} at {1}", purchase->State(), Balance()));
        });
        handler->TryPurchaseOffer(offer, context, [this](Ref<PurchaseContext> result) {
            steps.push_back(Format("{0} {1}", result->State(), result->FailureReason()));
        });
    }

    // Stays the first member: the handlers below are added to it as they are initialised, and it
    // is destroyed after them.
    TestGame game;
    CurrencyRef coins = Assets::Load<ABaseCurrencyDefinition>("currencies/coins");
    CurrencyRef gems = Assets::Load<ABaseCurrencyDefinition>("currencies/gems");
    Ref<AOfferHandler<>> forFree = game.Add<FreeTestHandler>();
    Ref<AOfferHandler<>> forCurrency = game.Add<CurrencyTestHandler>();
    Ref<AOfferHandler<>> forPoints = game.Add<PointsTestHandler>();
    Ref<BaseCurrencyManager> wallet;
    Ref<PersistentIntVariable> points;
    Ref<PurchaseContext> context;
    std::vector<std::string> steps;
};

TEST_F(InstantOfferHandlers, ThePriceIsTakenOnlyAfterTheRewardIsGranted) {
    const struct {
        Ref<AOfferHandler<>> handler;
        Ref<PricingData> pricing;
        // What is left of "100c 10g 3p". For 30 coins with a list of 4 gems and 20 coins that is
        // 100 - 50 = 50 coins and 10 - 4 = 6 gems.
        std::string balance;
    } cases[] = {
        {forFree, New<PricingData>(PricingType::Free), "100c 10g 3p"},
        {forCurrency, Costs(nullptr), "100c 10g 3p"},
        {forCurrency, New<PricingData>(Coins(100)), "0c 10g 3p"},
        {forCurrency, Costs(Coins(30), {Gems(4), Coins(20)}), "50c 6g 3p"},
        {forPoints, New<PricingData>(points, 3), "100c 10g 0p"},
    };
    for (const auto& [handler, pricing, balance] : cases) {
        SCOPED_TRACE(balance);
        const auto offer = New<TestOffer>("chest", pricing);
        Buy(handler, offer);
        // The claim is still open here, so nothing may have been paid yet.
        EXPECT_EQ(Balance(), "100c 10g 3p");
        pendingClaim(context);
        EXPECT_THAT(steps, ElementsAre("purchased while Pending at " + balance, "Success None"));
        game.RunFrames();
        // The saved entry has to match the value in memory, whether this case has spent the points
        // or left them at 3.
        EXPECT_EQ(ReadEntry("points"), ToText(points->GetValue()));

        Buy(handler, offer);
        // A null answer counts as a failed claim: the price stays unpaid and no listener is told.
        pendingClaim(nullptr);
        EXPECT_THAT(steps, ElementsAre("Failed ClaimingRewardFailed"));
        EXPECT_EQ(Balance(), "100c 10g 3p");

        Buy(handler, offer);
        // A context that has already failed keeps its own reason, and ClaimingRewardFailed doesn't
        // replace it.
        context->SetFailed(OfferPurchaseFailureReason::InvalidOfferType);
        pendingClaim(context);
        EXPECT_THAT(steps, ElementsAre("Failed InvalidOfferType"));
        EXPECT_EQ(Balance(), "100c 10g 3p");

        // One error comes from the null answer and one from the failed context. The successful run
        // adds none.
        const auto error = testing::HasSubstr("[PurchaseHandler] Unable to Apply reward for 'chest'");
        EXPECT_THAT(game.TakeErrors(), ElementsAre(error, error));
    }
}

TEST_F(InstantOfferHandlers, ARefusedPurchaseNeverReachesTheClaim) {
    const auto offer = [](const Ref<PricingData>& pricing) { return New<TestOffer>("chest", pricing); };
    // The amounts miss by one: 101 coins of 100, 11 gems of 10, 4 points of 3. In the second
    // currency case the coins could be paid, yet the gems refuse the whole purchase. A Variable
    // price that names no variable also ends as InsufficientFunds.
    const struct {
        Ref<AOfferHandler<>> handler;
        Ref<IBaseOffer> offer;
        std::string reason;
    } cases[] = {
        {forFree, nullptr, "Unknown"},
        {forFree, offer(Costs(Coins(1))), "Unknown"},
        {forFree, New<TestOffer>("gone", New<PricingData>(PricingType::Free), [] { return false; }), "Unknown"},
        {forCurrency, offer(Costs(Coins(101))), "InsufficientFunds"},
        {forCurrency, offer(Costs(Coins(1), {Coins(1), Gems(11)})), "InsufficientFunds"},
        {forPoints, offer(New<PricingData>(points, 4)), "InsufficientFunds"},
        {forPoints, offer(New<PricingData>(PricingType::Variable)), "InsufficientFunds"},
    };
    for (const auto& [handler, refused, reason] : cases) {
        Buy(handler, refused);
        // A single step means that only the caller was answered, and the listener heard nothing.
        EXPECT_THAT(steps, ElementsAre("Failed " + reason));
        EXPECT_FALSE(pendingClaim);
    }
}

TEST_F(InstantOfferHandlers, APriceWithoutACurrencyIsReportedAndTheOthersAreSpent) {
    // Just the null inside the list is an error. A null single price is normal when a list is
    // given, so one message is expected, and the 4 gems still leave 6 of 10.
    Buy(forCurrency, New<TestOffer>("chest", Costs(nullptr, {nullptr, Gems(4)})));
    pendingClaim(context);
    EXPECT_THAT(steps, ElementsAre("purchased while Pending at 100c 6g 3p", "Success None"));
    EXPECT_THAT(game.TakeErrors(), ElementsAre(testing::HasSubstr("Price in Prices is null!")));
}

} // namespace
} // namespace Qorv
