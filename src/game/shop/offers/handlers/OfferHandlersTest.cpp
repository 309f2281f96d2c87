/*
 * Checks that a price is taken exactly when its reward is granted, for each kind of price. The
 * first tests use a test shop whose videos and store are driven by hand. The last ones boot the
 * game with a single offer, to cover saves, remote settings and content that the running version
 * doesn't know. Errors are expected results too, and are taken from the log where they should
 * appear.
 */
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "framework/persistence/remote/RemoteConfig.h"
#include "framework/rewards/model/RewardInstances.h"
#include "game/shop/claiming/GlobalRewardClaimer.h"
#include "game/shop/offers/handlers/OfferCollectionPurchaseListener.h"
#include "game/shop/offers/model/OfferInstance.h"
#include "game/shop/rewards/IncrementingBundleReward.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/TestRewards.h"
#include "testing/TestShop.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using namespace OfferJson;
using testing::Contains;
using testing::ElementsAre;

const std::string Doubled = R"("DoubleFirstPurchase": true)";
const std::string VideoAndGems =
    R"({"PricingType": "AdvertVirtualCurrency", "Price": {"Currency": "currencies/gems", "Amount": 4}})";

// Each case taps twice and then lets the first purchase end in its own way. The two answers show
// that no second purchase starts while one is open, and the totals that price and reward came
// together or not at all.
TEST(OfferHandlers, PaidAndGrantedGoTogether) {
    using Ending = std::function<void(TestShop&)>;
    const Ending nothing = [](TestShop&) {};
    const Ending watch = [](TestShop& shop) { shop.WatchVideo(); };
    // Closing the video without completing it must cost nothing and grant nothing, even after some
    // time has passed.
    const Ending leave = [](TestShop& shop) {
        shop.videos[0]->Close("shop");
        shop.RunSeconds(0.6);
    };
    const Ending pay = [](TestShop& shop) { shop.Deliver("pouch"); };
    const Ending cancel = [](TestShop& shop) { shop.store->Fail("pouch"); };
    // The player has 10 gems, and taps twice.
    const struct {
        std::string pricing;
        Ending ending;
        // With a price of 6, the first tap leaves 10 - 6 = 4 gems, too few for the second. With a
        // video and 4 gems, the gems go only when the video has been watched: 6 are left then, but
        // 10 if it was closed.
        const char* outcome;
    } cases[] = {
        {Free, nothing, "Success Success: 2 sold, 200 coins, 10 gems"},
        {Costing(6, "gems"), nothing, "Success InsufficientFunds: 1 sold, 100 coins, 4 gems"},
        {Videos(1), watch, "Success ExistingPurchasePending: 1 sold, 100 coins, 10 gems"},
        {Videos(1), leave, "Success ExistingPurchasePending: 0 sold, 0 coins, 10 gems"},
        {VideoAndGems, watch, "Pending ExistingPurchasePending: 1 sold, 100 coins, 6 gems"},
        {VideoAndGems, leave, "Pending ExistingPurchasePending: 0 sold, 0 coins, 10 gems"},
        {Product("pouch"), pay, "Success ExistingPurchasePending: 1 sold, 100 coins, 10 gems"},
        {Product("pouch"), cancel, "Success ExistingPurchasePending: 0 sold, 0 coins, 10 gems"},
        {Product("pouch"), nothing, "Success ExistingPurchasePending: 0 sold, 0 coins, 10 gems"},
    };
    int number = 0;
    for (const auto& test : cases) {
        // Each case has an id of its own, offer1 to offer9, so a count from one can't be taken for
        // another's.
        const std::string id = Format("offer{0}", ++number);
        TestShop shop({{id, Offer(test.pricing, Bundle(100, "coins"))}});
        shop.Balance("gems", 10);
        const std::string first = shop.Buy(id.c_str());
        const std::string second = shop.Buy(id.c_str());
        // The ending comes after both taps, so the second one meets a purchase that is still open
        // unless the first was settled at once.
        test.ending(shop);
        EXPECT_EQ(Format("{0} {1}: {2} sold, {3} coins, {4} gems", first, second, shop.offers->OfferPurchasedCount(id),
                         shop.Balance("coins"), shop.Balance("gems")),
                  test.outcome)
            << test.pricing;
    }
}

TEST(OfferHandlers, TheFirstPurchaseIsDoubledUntilItIsCounted) {
    TestShop shop({{"gift", Offer(Free, Bundle(100, "coins"), Doubled)},
                   {"pouch", Offer(Product("pouch"), Bundle(10, "gems"), Doubled)}});
    // The coins are set to 0 first, so the balance afterwards is what this one purchase gave.
    const auto gainOfGift = [&] {
        shop.Balance("coins", 0);
        shop.Buy("gift");
        return shop.Balance("coins");
    };
    EXPECT_EQ(gainOfGift(), 200);
    EXPECT_EQ(gainOfGift(), 100);
    shop.offers->ResetOfferPurchased("gift");
    // A reset makes the offer count as not purchased but keeps its number of purchases, and the
    // doubling goes by that number. Only clearing the number brings the 200 back.
    EXPECT_EQ(gainOfGift(), 100);
    shop.offers->ClearOfferPurchasedCount("gift");
    EXPECT_EQ(gainOfGift(), 200);

    // Nobody has asked for these in this run.
    EXPECT_TRUE(shop.Deliver("pouch"));
    EXPECT_TRUE(shop.Deliver("pouch"));
    // The first delivery is doubled and the second isn't: 10 * 2 + 10 = 30.
    EXPECT_EQ(shop.Balance("gems"), 30);
}

// Each part makes the reward impossible in another way: an item that can't be claimed, an offer of
// a foreign type, a missing claimer. The balances and counts at the end cover them all.
TEST(OfferHandlers, WhatCannotBeGrantedCostsNothingAndStaysAsItIs) {
    TestShop shop({{"deal", Offer(Costing(6, "gems"), Bundle(1, "coins"), Doubled)},
                   {"film", Offer(Videos(1), Bundle(1, "coins"))},
                   {"pouch", Offer(Product("pouch"), Bundle(1, "gems"))},
                   {"empty-pouch", Offer(Product("empty-pouch"), R"({"$type": "RollTableDefinition"})")}});
    shop.Balance("gems", 10);
    shop.Balance("tickets", 1);
    // This instance keeps its own reward in place of the definition's bundle. Its coins could be
    // granted but its item can't, and a reward is given whole or not at all.
    const auto deal = New<OfferInstance>(shop.Current("deal"), ParseReward("[5c item]"));
    EXPECT_EQ(shop.Buy(deal), "ClaimingRewardFailed");
    EXPECT_THAT(shop.TakeErrors(), ElementsAre("[OfferController] Unable to claim all rewards",
                                               "[PurchaseHandler] Unable to Apply reward for 'deal'"));
    // The offer is due to be doubled, yet the reward still has 5 coins, since the doubling comes
    // only after the check. Otherwise each failed attempt would double it again.
    EXPECT_EQ(PrintReward(deal->RewardInstance()), "[5c item]");

    // Neither the ticket nor the money could be given back, so nobody asks for them.
    EXPECT_EQ(shop.Buy(New<OfferInstance>(shop.Current("film"), ParseReward("item"))), "ClaimingRewardFailed");
    EXPECT_EQ(shop.Balance("tickets"), 1);
    EXPECT_EQ(shop.Buy("empty-pouch"), "ClaimingRewardFailed");
    EXPECT_FALSE(shop.Deliver("empty-pouch")) << "What was paid for before waits for an update.";
    // Only the delivery logs an error. The film and the pouch were refused before a claim was
    // tried, unlike the deal above, whose claim was tried and logged.
    EXPECT_THAT(shop.TakeErrors(), ElementsAre("[ClaimWindowController] Unable to claim all rewards"));

    // The foreign offer has the deal's price but isn't an IOffer, so the handler finds no reward
    // to claim.
    EXPECT_EQ(shop.Buy(New<TestOffer>("foreign", deal->PricingData())), "InvalidOfferType");
    EXPECT_THAT(shop.TakeErrors(), ElementsAre("[PurchaseHandler] Unable to Apply reward for 'foreign'"));

    // This comes last, because without the claimer nothing could be granted any more.
    AGame::UnregisterService<IGlobalRewardClaimer>();
    EXPECT_FALSE(shop.Deliver("pouch"));
    EXPECT_THAT(shop.TakeErrors(), ElementsAre("[OfferCollectionPurchaseListener] GlobalRewardClaimer is null"));

    EXPECT_EQ(shop.Balance("gems"), 10);
    // Counts aren't negative, so a sum of 0 means that neither was recorded.
    EXPECT_EQ(shop.offers->OfferPurchasedCount("deal") + shop.offers->OfferPurchasedCount("pouch"), 0);
}

// Once part of a reward has reached the player, the sale stands and its price is kept, even if the
// rest fails or a listener throws.
TEST(OfferHandlers, WhatIsGrantedIsPaidForWhateverGoesWrongBesides) {
    TestShop shop({{"deal", Offer(Costing(4, "gems"), Bundle(1, "coins"))}});
    shop.Balance("gems", 10);
    const auto dealOf = [&](RewardList rewards) {
        return New<OfferInstance>(shop.Current("deal"), New<MultiRewardInstance>(std::move(rewards)));
    };
    // The marker's bundle is missing, which only the claim finds out.
    const auto halfADeal = dealOf({ParseReward("5c"), New<IncrementingBundleRewardInstance>()});
    EXPECT_EQ(shop.Buy(halfADeal), "Success");
    // The coins of this instance are already claimed, so a second purchase must be refused and
    // must take no gems.
    EXPECT_EQ(shop.Buy(halfADeal), "Unknown") << "The rest of it isn't for sale.";

    // The listener throws when the claim is announced, after the coins have been granted.
    AGame::Service<GlobalRewardClaimer>()->RewardClaimedSignal().AddListener(
        [](auto&&...) { throw InvalidOperationException("The claim is misread"); });
    EXPECT_EQ(shop.Buy(dealOf({ParseReward("5c")})), "Success");
    EXPECT_THAT(shop.TakeErrors(), Contains(testing::HasSubstr("The claim is misread")));

    EXPECT_EQ(shop.Balance("coins"), 10);
    // Two sales went through at 4 gems each, so 10 - 8 = 2 are left, and each gave 5 coins. The
    // refused purchase changed neither.
    EXPECT_EQ(shop.Balance("gems"), 2);
}

TEST(OfferHandlers, ARefusalOfTheStoreIsExplainedUnlessItsSheetIsComing) {
    TestShop shop({{"pouch", Offer(Product("pouch"), Bundle(1, "gems"))}});
    int toasts = 0;
    // The action has a name because the same one is needed again to remove it.
    const Action<std::string, ToastLength> countToast = [&](auto&&...) { ++toasts; };
    Device::OnToast().Add(countToast);
    shop.Buy("pouch");
    EXPECT_EQ(shop.Buy("pouch"), "ExistingPurchasePending");
    EXPECT_EQ(toasts, 0);
    // The open purchase has to end first, or the next one would be refused as pending and show no
    // toast.
    shop.store->Fail("pouch");
    shop.store->AcceptsRequests = false;
    EXPECT_EQ(shop.Buy("pouch"), "Unknown");
    EXPECT_EQ(toasts, 1);
    // The event belongs to the device and outlives this test, while the action refers to a local
    // counter.
    Device::OnToast().Remove(countToast);
}

// The real game, whose only offer is a pack from the demo store.
struct GameWithAPack : BootedGame {
    // The boot stops before its first scene so that the assets below can be defined before Start
    // reads them. The generators are put into a JSON list as they are, and none leaves that list
    // empty.
    explicit GameWithAPack(const std::string& generators = "") : BootedGame(Until::BeforeTheBootScene) {
        Assets::Define("test/moon-pack", R"({"$type": "BundleDefinition", "UniqueID": "moon-pack"})");
        Assets::Define("global/reward-generators",
                       R"({"$type": "RewardGeneratorDefinitionsTranslator", "Definitions": [)" + generators + "]}");
        DefineOfferProvider("pack",
                            Offer(Product("gems_1"), Bundle(80, "gems"), R"("OneTimePurchase": true, )" + Doubled),
                            "OfferDefinitionProvider");
        Assets::Define("global/offers",
                       R"({"$type": "OfferDefinitionsTranslator", "Definitions": ["test/offers/pack"]})");
        Assets::Define("shop/daily-deals", R"({"$type": "DailyShopDefinition", "RefreshTime": "1.00:00:00"})");
        Start();
        FinishLoading();
    }
};

// The first block buys the pack and reboots, and the second game starts from what the first has
// saved. Both the gems and the purchase must survive, without being granted twice.
TEST(OfferHandlers, TheGameSellsThroughTheDemoStoreAndRemembers) {
    int expected = 0;
    {
        GameWithAPack game;
        // The pack holds 80 gems, doubled for the first purchase.
        expected = Gems() + 160;
        const Ref<IOffer> pack = TestShop::Current("pack");
        Ref<AOfferHandler<>> handler;
        ASSERT_TRUE(LocalOfferManager::Find()->TryGetPurchaseHandler(pack, handler));
        game.RunSeconds(0.5);
        handler->TryPurchaseOffer(pack, New<PurchaseContext>("shop"), [](Ref<PurchaseContext>) {});
        game.WaitFor("StoreSheet");
        game.RunSeconds(0.6);
        game.TapAndWait("StoreSheet/Accept");
        EXPECT_EQ(Gems(), expected);

        game.Reboot();
        // The pack can be bought only once, so it being unavailable shows that the purchase was
        // remembered across the reboot.
        EXPECT_FALSE(TestShop::Current("pack")->IsAvailable());
    }
    GameWithAPack nextSession;
    nextSession.RunSeconds(0.5);
    // A store that delivered the pack again would raise the gems here.
    EXPECT_EQ(Gems(), expected);
    EXPECT_EQ(LocalOfferManager::Find()->OfferPurchasedCount("pack"), 1);
}

// Remote settings change the pack's reward to a bundle that the game knows only if its generator
// is listed. The first round is the older version, without it; the second is the updated one.
TEST(OfferHandlers, ARewardOfALaterVersionIsSoldAndDeliveredFromThatVersionOn) {
    Files::Write(FileRemoteConfig::FilePath(), R"({"Values": {"offers": {"pack": {"Reward": "moon-pack"}}}})");
    // The store reports the same paid product in both rounds. The older version must not complete
    // it, so that the updated one can still deliver it.
    const auto paid = New<StoreProduct>();
    paid->ID = "gems_1";
    for (const std::string generators : {"", R"("test/moon-pack")"}) {
        GameWithAPack game(generators);
        const bool isUpdated = !generators.empty();
        EXPECT_EQ(TestShop::Current("pack")->IsAvailable(), isUpdated);
        // While its reward is unknown, the pack doesn't count as an offer for real money either.
        EXPECT_EQ(TestShop::Current("pack")->PricingType() == PricingType::RealCurrency, isUpdated);
        const auto result = game.Add<OfferCollectionPurchaseListener>()->ProcessPurchase(paid);
        EXPECT_EQ(result == PurchaseProcessingResult::Complete, isUpdated);
        game.TakeErrors();
    }
}

// The remote settings replace the pack's price with one in a currency the game doesn't know. Such
// a price becomes undefined, and the offer can't be bought rather than being free.
TEST(OfferHandlers, NothingIsOfferedForACurrencyOfALaterVersion) {
    Files::Write(FileRemoteConfig::FilePath(), R"({"Values": {"offers": {
        "pack": {"Pricing": {"Type": "VirtualCurrency", "Price": {"Crc": "moonstones", "Amt": 3}}}}}})");
    GameWithAPack game;
    EXPECT_EQ(TestShop::Current("pack")->PricingType(), PricingType::Undefined);
    EXPECT_FALSE(TestShop::Current("pack")->IsAvailable());
    game.TakeErrors();
}

} // namespace
} // namespace Entities
