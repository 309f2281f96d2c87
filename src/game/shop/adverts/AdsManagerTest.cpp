/*
 * Checks the ads service against test networks, and the purchase of a speed-up in a test shop. The
 * first test follows removal from the event through a requirement to the saved flag, and makes
 * sure that videos the player asks for still play. The second resolves purchases through assets
 * defined on the spot.
 */
#include "game/shop/adverts/AdsManager.h"
#include "engine/reflection/Describe.h"
#include "framework/offers/older/BaseOfferManager.h"
#include "framework/purchasing/resolvers/APurchaseRewardResolver.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"
#include "game/shop/adverts/HasRemoveAdsRequirement.h"
#include "testing/GameState.h"
#include "testing/TestShop.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(AdsManager, RemovingAdvertsIsAnnouncedOnceAndEndsOnlyTheUninvited) {
    Networks game(R"("AdsManager", "Adverts": ["#A"], "HasRemoveAdsVariable": "adverts/removed",
        "RewardedAdsWatched": "adverts/videos-watched", "InterstitialAdsWatched": "adverts/interstitials-watched")");
    int removals = 0;
    const auto requirement = New<HasRemoveAdsRequirement>();
    // Adds 1 only if the requirement is met when it reports a change.
    const Action<> count = [&] { removals += requirement->Evaluate(); };
    Watch(requirement, count);

    EXPECT_TRUE(game.ads->ShowInterstitialIfReady("level"));
    for (const bool isRemoved : {true, true, false, true})
        game.ads->HasRemoveAds(isRemoved);
    // Of true, true, false, true only the first and the last turn removal on. The repeat and the
    // false announce nothing.
    EXPECT_EQ(removals, 2);
    Unwatch(requirement, count);

    // Interstitials are now refused, so their counter stays at the 1 from before the removal,
    // while a rewarded video still plays and counts.
    EXPECT_FALSE(game.ads->ShowInterstitialIfReady("level"));
    ASSERT_TRUE(game.ads->ShowRewardedVideoIfReady("food"));
    game.videos[0]->Complete("food");
    EXPECT_EQ(Saved<int>("adverts/interstitials-watched"), 1);
    EXPECT_EQ(Saved<int>("adverts/videos-watched"), 1);

    game.Reboot();
    EXPECT_TRUE(Saved<bool>("adverts/removed"));
}

TEST(SpeedupPurchaseRewardResolver, UnlocksItsSpeedOrLeavesThePurchasePending) {
    TestShop shop({});
    Assets::Define("test/older", R"({"$type": "IAPOfferGenerator", "RealCurrencyOffers": [
        {"$type": "IAPOfferDefinition", "OfferID": "fast"}]})");
    shop.Build(R"({"components": [{"$type": "BaseOfferManager", "OfferGenerators": ["test/older"]}]})");
    const auto product = New<StoreProduct>();
    product->ID = "fast";
    const auto buy = [&](const std::string& speed) {
        // Each speed gets an asset of its own, so no definition replaces another.
        const std::string id = "test/" + speed;
        Assets::Define(id, R"({"$type": "SpeedupPurchaseRewardResolver", "Speedup": ")" + speed + "\"}");
        return Assets::Load<APurchaseRewardResolver>(id)->OnPurchaseCompleted(product);
    };
    EXPECT_TRUE(buy("Times3"));
    // The slower speed is accepted after the faster one but must not lower it: Times3 stays.
    EXPECT_TRUE(buy("Times2"));
    EXPECT_EQ(AGame::Service<SpeedupManager>()->PurchasedSpeedupType(), SpeedupType::Times3);
    // No speed to unlock, so the resolver must report failure.
    EXPECT_FALSE(buy("None"));
}

} // namespace
} // namespace Entities
