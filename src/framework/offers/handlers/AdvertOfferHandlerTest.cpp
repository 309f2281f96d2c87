/*
 * Runs the advert handler against scripted videos and a wallet of gems, and checks when a purchase
 * is paid, kept open or dropped. Each VideoShop loads the global data, fills the wallet and
 * records the sales. A test starts a purchase with Buy, which gives the immediate answer, and then
 * raises the video's events by location. RunSeconds moves time on, which matters because the
 * handler holds a purchase for half a second after its video closes.
 */
#include "engine/device/Preferences.h"
#include "framework/currency/global/BaseCurrencyManager.h"
#include "framework/offers/caches/OfferAdWatchedPravelVariable.h"
#include "framework/offers/handlers/AAdvertOfferHandler.h"
#include "testing/ScriptedAds.h"
#include "testing/TestGlobalData.h"
#include "testing/TestOffers.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct AdvertTestHandler : AAdvertOfferHandler<TestOffer> {
    // Unless it is told to wait, the claim step grants at once.
    void TryClaimReward(const Ref<IBaseOffer>&, const Ref<PurchaseContext>& context,
                        const PurchaseCallback& onClaimed) override {
        if (waits)
            answerClaim = onClaimed.Weak();
        else
            onClaimed(context);
    }

    // While true, a claim stays open until the test calls answerClaim.
    bool waits = false;
    // The latest claim that was put off. Null or a failed context refuses the reward, and any
    // other context grants it.
    PurchaseCallback answerClaim;
};
REGISTER_TYPE(AdvertTestHandler);

// One run of the program, in which the player has 10 gems.
struct VideoShop : Networks {
    explicit VideoShop(const std::vector<std::string>& globals = {"global/currencies", "global/offer-stores"}) {
        LoadGlobalData(*this, globals);
        wallet = Build(R"({"components": [{"$type": "BaseCurrencyManager",
                           "CurrencyDefinitions": ["currencies/coins", "currencies/gems"]}]})")
                     ->GetComponent<BaseCurrencyManager>();
        Finish(wallet->Load({}));
        wallet->SetCurrency(PricingData::Amounts{gems->CreateAmount(10)});
        handler->Initialize();
        handler->OfferPurchased().AddListener([this](Ref<IBaseOffer> offer, Ref<PurchaseContext> context) {
            sold.push_back(offer->OfferID() + " at " + context->LocationID());
        });
    }

    static Ref<TestOffer> ForVideos(int count) {
        const std::string pricing = Format(R"({{"Type": "Advert", "AdCount": {0}}})", count);
        return New<TestOffer>("chest", JsonNetDataStorageUtils::Deserialize<Ref<PricingData>>(pricing));
    }
    Ref<TestOffer> ForAVideoAndGems(int amount) const {
        return New<TestOffer>("pack", New<PricingData>(PricingType::AdvertVirtualCurrency, ProductID(),
                                                       gems->CreateAmount(amount), PricingData::Amounts{}));
    }

    // Gives "Pending", or why the purchase has failed.
    std::string Buy(const Ref<IBaseOffer>& offer, const std::string& location = "shop") {
        std::string answer;
        handler->TryPurchaseOffer(offer, New<PurchaseContext>(location), [&](Ref<PurchaseContext> result) {
            // Appended and not assigned, so a second callback would show up as a doubled answer
            // such as "PendingPending".
            answer += result->HasFailed() ? ToText(result->FailureReason()) : ToText(result->State());
        });
        return answer;
    }
    void Watch(const Ref<IBaseOffer>& offer) {
        ASSERT_EQ(Buy(offer), "Pending");
        video->Complete("shop");
        video->Close("shop");
        // Outlasts the wait of 0.5 seconds after the close, so a purchase that is still held has
        // ended when this returns.
        RunSeconds(0.6);
    }
    int Gems() const { return wallet->GetCurrencyPocket<int>(gems)->Value(); }

    CurrencyRef gems = Assets::Load<ABaseCurrencyDefinition>("currencies/gems");
    Ref<BaseCurrencyManager> wallet;
    Ref<ScriptedVideo> video = videos[0];
    Ref<AdvertTestHandler> handler = Add<AdvertTestHandler>();
    std::vector<std::string> sold;
};

TEST(AdvertOfferHandler, HoldsOnePurchaseUntilItsVideoIsCompleted) {
    VideoShop shop;
    // The price of 11 is one more than the wallet holds, and it is refused before any video is
    // shown.
    EXPECT_EQ(shop.Buy(shop.ForAVideoAndGems(11)), "InsufficientFunds");
    EXPECT_EQ(shop.video->shows, 0);

    EXPECT_EQ(shop.Buy(shop.ForAVideoAndGems(4)), "Pending");
    EXPECT_EQ(shop.Buy(shop.ForVideos(1), "menu"), "ExistingPurchasePending");
    // Starting the video takes nothing. The gems go only once the reward is granted.
    EXPECT_EQ(shop.Gems(), 10);
    shop.video->Complete("shop");
    // The first report has ended the purchase, so this one neither sells nor pays again: 10 - 4
    // leaves 6 gems, not 2.
    shop.video->Complete("shop");
    EXPECT_THAT(shop.sold, ElementsAre("pack at shop"));
    EXPECT_EQ(shop.Gems(), 6);
}

TEST(AdvertOfferHandler, AnAttemptThatComesToNothingCostsNothingAndFreesTheHandler) {
    VideoShop shop;
    const Ref<TestOffer> offer = shop.ForAVideoAndGems(4);
    EXPECT_EQ(shop.Buy(offer, ""), "Unknown");
    EXPECT_EQ(shop.video->shows, 0);

    shop.videos[0]->isLoaded = shop.videos[1]->isLoaded = false;
    EXPECT_EQ(shop.Buy(offer), "VideoNotLoaded");
    shop.video->isLoaded = true;

    ASSERT_EQ(shop.Buy(offer), "Pending");
    // A failure to display ends the held purchase whatever location it names, so the next attempt
    // can start.
    shop.video->OnFailedToDisplaySignal().Dispatch("elsewhere", shop.video->info);
    shop.video->Close("shop");

    ASSERT_EQ(shop.Buy(offer), "Pending");
    shop.video->Close("shop");
    shop.RunSeconds(0.6);
    // The wait after the close is over and the purchase is gone, so this completion earns nothing.
    shop.video->Complete("shop");

    ASSERT_EQ(shop.Buy(offer), "Pending");
    // A report for another location is logged and leaves the purchase held, which is why the next
    // attempt is refused.
    shop.video->Complete("menu");
    EXPECT_THAT(shop.TakeErrors(), ElementsAre(HasSubstr("dont match! current shop, received: menu")));
    EXPECT_EQ(shop.Buy(offer), "ExistingPurchasePending");
    shop.video->Close("shop");
    shop.RunSeconds(0.6);

    shop.handler->waits = true;
    ASSERT_EQ(shop.Buy(offer), "Pending");
    shop.video->Complete("shop");
    // The claim is refused after the video was watched. That frees the handler too, and no gems
    // are taken.
    shop.handler->answerClaim(nullptr);
    EXPECT_EQ(shop.Buy(offer), "Pending");

    EXPECT_THAT(shop.sold, IsEmpty());
    EXPECT_EQ(shop.Gems(), 10);
}

TEST(AdvertOfferHandler, ACompletionAfterTheClosePaysAndSparesTheNextPurchase) {
    VideoShop shop;
    shop.Buy(shop.ForVideos(1));
    shop.video->Close("shop");
    shop.RunSeconds(0.3);
    // Only 0.3 of the 0.5 seconds have passed, so the purchase is still held and gets paid.
    shop.video->Complete("shop");

    ASSERT_EQ(shop.Buy(shop.ForVideos(1), "menu"), "Pending");
    // Had the first close's wait gone on, its last 0.2 seconds would run out here and end the
    // purchase at the menu.
    shop.RunSeconds(1);
    shop.video->Complete("menu");
    EXPECT_THAT(shop.sold, ElementsAre("chest at shop", "chest at menu"));
}

TEST(AdvertOfferHandler, AClaimThatAnswersLateCompletesItsOwnPurchaseOnly) {
    VideoShop shop;
    shop.handler->waits = true;
    // The video is watched but its claim is unanswered, and the wait after the close has already
    // freed the handler.
    shop.Watch(shop.ForAVideoAndGems(4));
    shop.handler->waits = false;

    ASSERT_EQ(shop.Buy(shop.ForVideos(1), "menu"), "Pending");
    // The claim remembers the purchase it was made for, so this context of neither purchase still
    // sells the pack at the shop for 4 gems. The purchase at the menu stays held for its own
    // video.
    shop.handler->answerClaim(New<PurchaseContext>());
    shop.video->Complete("menu");
    EXPECT_THAT(shop.sold, ElementsAre("pack at shop", "chest at menu"));
    EXPECT_EQ(shop.Gems(), 6);
}

TEST(AdvertOfferHandler, AListenersMistakeEndsThePurchaseAllTheSame) {
    VideoShop shop;
    shop.handler->OfferPurchased().AddListener(
        [](auto&&...) { throw InvalidOperationException("The sale is misread"); });
    shop.Buy(shop.ForVideos(1));
    shop.video->Complete("shop");
    // The exception is caught around the dispatch, so the cleanup that follows still runs and a
    // new purchase can start.
    EXPECT_EQ(shop.Buy(shop.ForVideos(1), "menu"), "Pending");
    EXPECT_THAT(shop.TakeErrors(), ElementsAre(HasSubstr("sale is misread")));
}

TEST(AdvertOfferHandler, SeveralVideosAreCountedAcrossARestart) {
    // Reads the saved text itself, to show what is kept between runs.
    const auto stored = [] {
        const auto counts = OfferGlobalData::Instance()->OfferAdWatchedCache().As<OfferAdWatchedPravelVariable>();
        return Preferences::GetString(counts->SaveID());
    };
    {
        VideoShop shop;
        shop.Watch(shop.ForVideos(3));
        // Each video is a purchase of its own, and after two of three the count is saved but
        // nothing is sold.
        shop.Watch(shop.ForVideos(3));
        EXPECT_THAT(shop.sold, IsEmpty());
        EXPECT_EQ(stored(), R"({"d":[{"id":"chest","c":2}]})");
    }
    // A second shop plays the next run. Its single video brings the saved count from 2 to 3, which
    // sells the chest and clears the count.
    VideoShop shop;
    shop.Watch(shop.ForVideos(3));
    EXPECT_THAT(shop.sold, ElementsAre("chest at shop"));
    EXPECT_EQ(stored(), R"({"d":[]})");
}

TEST(AdvertOfferHandler, WithoutAStoreForTheCountsOnlySingleVideosAreSold) {
    // Leaves out the offer stores, so there is nothing to count videos with.
    VideoShop shop({"global/currencies"});
    EXPECT_EQ(shop.Buy(shop.ForVideos(2)), "Unknown");
    EXPECT_THAT(shop.TakeErrors(), ElementsAre(HasSubstr("'chest' costs several videos")));
    // A single video is settled without asking for a count, so it sells even here.
    shop.Watch(shop.ForVideos(1));
    EXPECT_THAT(shop.sold, ElementsAre("chest at shop"));
}

} // namespace
} // namespace Qorv
