/*
 * Plays purchases of advert offers in a test shop and compares tickets, videos and gems
 * afterwards. Buy returns what the purchase callback reported, while a started video pays out only
 * once WatchVideo completes it.
 */
#include "testing/TestShop.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

using namespace OfferJson;

TEST(AdvertWithSkipOfferHandler, SpendsATicketUnlessThereIsNoneOrTheVideoIsChosen) {
    using enum AdSkipOverride;
    const struct {
        int tickets;
        AdSkipOverride choice;
        bool isVideoLoaded;
        const char* location;
        const char* outcome;
    } cases[] = {
        {2, NoOverride, true, "shop", "'', 1 tickets, 0 videos, 5 gems"},
        {1, Skip, false, "shop", "'', 0 tickets, 0 videos, 5 gems"},
        {2, Video, true, "shop", "'Success', 2 tickets, 1 videos, 0 gems"},
        {0, Skip, true, "shop", "'Success', 0 tickets, 1 videos, 0 gems"},
        {0, NoOverride, false, "shop", "'VideoNotLoaded', 0 tickets, 0 videos, 0 gems"},
        {1, Skip, true, "", "'Unknown', 1 tickets, 0 videos, 0 gems"},
    };
    TestShop shop({{"gems", Offer(Videos(1), Bundle(5, "gems"))}});
    for (const auto& test : cases) {
        shop.Balance("tickets", test.tickets);
        // All cases share one shop, so the balances are set anew for each.
        shop.Balance("gems", 0);
        for (const Ref<ScriptedVideo>& video : shop.videos)
            video->isLoaded = test.isVideoLoaded;
        shop.Current("gems")->AdSkipOverride(test.choice);

        const std::string answer = shop.Buy(shop.Current("gems"), test.location);
        // The exchange reads the number of shows and sets it back to 0, so each case counts only
        // its own. Gems are read before the video ends, hence 0 after a "Success".
        EXPECT_EQ(Format("'{0}', {1} tickets, {2} videos, {3} gems", answer, shop.Balance("tickets"),
                         std::exchange(shop.videos[0]->shows, 0), shop.Balance("gems")),
                  test.outcome);
        // A video left running would make the next case's purchase a pending one.
        if (answer == "Success") shop.WatchVideo();
    }
    // Two cases paid with a ticket and two with a watched video; the two failures aren't counted.
    EXPECT_EQ(shop.offers->OfferPurchasedCount("gems"), 4);
}

// The offer asks for three videos: a ticket counts as the first, a watched video as the second and
// another ticket as the third, which brings the 5 gems and one counted purchase.
TEST(AdvertWithSkipOfferHandler, TicketsAndVideosAddUpAndNoTicketIsSpentDuringAVideo) {
    TestShop shop({{"chest", Offer(Videos(3), Bundle(5, "gems"))}});
    Ref<AOfferHandler<>> handler;
    ASSERT_TRUE(shop.offers->TryGetPurchaseHandler(shop.Current("chest"), handler));
    const auto changes = std::make_shared<int>();
    handler->StateChangedSignal().AddListener([changes] { ++*changes; });
    shop.Balance("tickets", 1);
    EXPECT_EQ(*changes, 1);

    EXPECT_EQ(shop.Buy("chest"), "");
    EXPECT_EQ(shop.Buy("chest"), "Success");
    // This ticket arrives while the video runs. The next purchase is refused and leaves it
    // unspent, so it can pay for the third step.
    shop.Balance("tickets", 1);
    EXPECT_EQ(shop.Buy("chest"), "ExistingPurchasePending");
    shop.WatchVideo();
    EXPECT_EQ(shop.Balance("gems"), 0);

    EXPECT_EQ(shop.Buy("chest"), "");
    EXPECT_EQ(shop.Balance("gems"), 5);
    EXPECT_EQ(shop.offers->OfferPurchasedCount("chest"), 1);
}

TEST(AdvertWithSkipOfferHandler, AnotherPlacesLateVideoCostsThePlayerNothing) {
    TestShop shop({{"gems", Offer(Videos(1), Bundle(5, "gems"))}});
    EXPECT_EQ(shop.Buy("gems"), "Success");
    // A completion reported for another place is logged as an error and grants nothing, but the
    // pending purchase survives it and its own video still pays out.
    shop.videos[0]->Complete("menu");
    EXPECT_EQ(shop.TakeErrors().size(), 1u);
    EXPECT_EQ(shop.Balance("gems"), 0);
    shop.WatchVideo();
    EXPECT_EQ(shop.Balance("gems"), 5);
}

TEST(AdvertWithSkipOfferHandler, ATicketForAClaimThatThrowsLeavesTheOtherOffersOpen) {
    // Doubled, this reward would be 4,000,000,000 gems, more than a signed 32-bit integer can
    // hold.
    TestShop shop({{"huge", Offer(Videos(1), Bundle(2'000'000'000, "gems"), R"("DoubleFirstPurchase": true)")},
                   {"gems", Offer(Videos(1), Bundle(5, "gems"))}});
    shop.Balance("tickets", 2);
    shop.Buy("huge");
    EXPECT_EQ(shop.TakeErrors().size(), 1u);
    // This works only if the failed claim has left no purchase pending.
    shop.Buy("gems");
    EXPECT_EQ(shop.Balance("gems"), 5);
}

} // namespace
} // namespace Entities
