/*
 * Tests the speed-up reward from purchase to display, and the coin reward that is priced by the
 * next evolution. The purchase goes through a saved and reloaded offer instance, so a speed lost
 * in the save would show. The coin test sets the age and generates the reward from JSON, so its
 * amounts cover the price lookup, the multiplier and the upper limit.
 */
#include "engine/text/TextBlock.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"
#include "game/shop/offers/model/OfferInstance.h"
#include "game/shop/offers/rewards/SpeedupReward.h"
#include "testing/BootedGame.h"
#include "testing/TestRewards.h"
#include "testing/TestShop.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using namespace OfferJson;
using testing::Contains;

TEST(SpeedupReward, UnlocksItsSpeedAlsoAfterASaveButNeverLowersIt) {
    TestShop shop({{"fast", Offer(Free, R"({"$type": "BundleDefinition", "Records": [
        {"Preset": {"$type": "SpeedupRewardDefinition", "Type": "Times3"}}]})")}});
    const std::string saved =
        JsonNetDataStorageUtils::Serialize(OfferInstance::CreateInstance(shop.Current("fast"), Simplify::Yes));
    EXPECT_EQ(shop.Buy(JsonNetDataStorageUtils::Deserialize<Ref<OfferInstance>>(saved)), "Success");

    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    // A lower speed is still claimed successfully. It leaves one error in the log, and Times3
    // stays.
    EXPECT_TRUE(claimer->TryClaim(New<SpeedupRewardInstance>(SpeedupType::Times2), nullptr));
    EXPECT_EQ(shop.TakeErrors().size(), 1u);
    // Unregistering returns the manager for a last look and also takes it away, which sets up the
    // failing claim below.
    EXPECT_EQ(AGame::UnregisterService<SpeedupManager>()->PurchasedSpeedupType(), SpeedupType::Times3);

    EXPECT_FALSE(claimer->TryClaim(New<SpeedupRewardInstance>(SpeedupType::Times4), nullptr));
    EXPECT_THAT(shop.TakeErrors(), Contains("[SpeedupRewardClaimer] Speedup manager not found"));
}

TEST(SpeedupReward, IsShownByItsFactor) {
    BootedGame game;
    // Each region has its own shelf, and its name is printed if the text is wrong.
    for (const char* region : {"tiles", "inline", "prize"}) {
        const auto shelf = Instantiate(Assets::Load<SceneObject>(std::string("ui/rewards/") + region));
        shelf->GetComponent<ARewardInstanceDisplayController>()->SetRewardInstance(
            New<SpeedupRewardInstance>(SpeedupType::Times2));
        EXPECT_EQ(shelf->GetComponentInChildren<TextBlock>()->Content(), "x2") << region;
    }
}

TEST(TimelinePriceMultipliedReward, IsAMultipleOfTheNextEvolution) {
    const TestShop shop({});
    JsonNetDataStorageUtils::Populate(R"({"coinTmlCostMult": 1.03})", CurrentCampaign());
    const auto rewardAt = [](int age, const char* multiplier) {
        // Has to come before the reward is generated, as the price depends on the age.
        CurrentCampaign().CurrentPlayerAgeIndex(age);
        const auto preset = JsonNetDataStorageUtils::Deserialize<Ref<ARewardPreset>>(
            Format(R"({{"$type": "RewPres_TmlnPriceMult", "Crc": "coins", "Mlt": {0} }})", multiplier));
        Ref<IRewardInstance> reward;
        preset->TryGenerateReward(Simplify::No, nullptr, reward);
        return PrintReward(reward);
    };
    // 12360 / 2.5 = 4944, which is 4800 with the campaign's factor of 1.03. At age 5 it is 3296 /
    // 0.2 = 16480, or 16000 * 1.03.
    EXPECT_EQ(rewardAt(0, "2.5"), "12360c");
    EXPECT_EQ(rewardAt(5, "0.2"), "3296c");
    // 16480 * 200000 is 3296000000, more than an int can hold, so the amount stops at the largest
    // int instead of wrapping round.
    EXPECT_EQ(rewardAt(5, "200000"), "2147483647c");
}

} // namespace
} // namespace Entities
