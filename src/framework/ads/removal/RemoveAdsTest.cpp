/*
 * Follows the reward from its making to its claim, with and without an ads service, and checks
 * that the conditions see the result. A second test takes it through a preset and a round trip of
 * JSON.
 */
#include "framework/ads/IAds.h"
#include "framework/ads/removal/RemoveAdsConditions.h"
#include "framework/ads/removal/RemoveAdsReward.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(RemoveAds, TheRewardWaitsForTheServiceAndIsGrantedOnce) {
    Ref<IRewardInstance> reward = New<RemoveAdsRewardDefinition>()->CreateReward();
    {
        // The inner scope ends this game before the booted one is made. The reward lives outside
        // it and has to come through the failed claim still unclaimed.
        TestGame withoutAds;
        EXPECT_FALSE(New<RemoveAdsRewardClaimer>()->TryClaim(reward));
        EXPECT_FALSE(New<HasRemoveAdsCondition>()->Evaluate());
    }
    BootedGame game;
    // A reward of another type is refused and must not set the flag, which the next line confirms.
    EXPECT_FALSE(New<RemoveAdsRewardClaimer>()->TryClaim(New<EmptyRewardInstance>()));
    EXPECT_FALSE(New<HasRemoveAdsCondition>()->Evaluate());
    EXPECT_TRUE(AGame::Service<IGlobalRewardClaimer>()->TryClaim(reward, nullptr));
    EXPECT_TRUE(New<HasRemoveAdsCondition>()->Evaluate());
    // The copy is a new object, so this fails only because the claimed state was copied too.
    EXPECT_FALSE(New<RemoveAdsRewardClaimer>()->TryClaim(reward->GetCopy(CopyDepth::Deep)));

    // The two flags are separate: the claim above set the first and must leave this one false.
    EXPECT_FALSE(New<ForceRemoveAdsCondition>()->Evaluate());
    AGame::Service<IAds>()->ForceRemoveAds(true);
    EXPECT_TRUE(New<ForceRemoveAdsCondition>()->Evaluate());
}

TEST(RemoveAds, RemoteDataCanGiveTheRewardAndASaveCanKeepIt) {
    using namespace JsonNetDataStorageUtils;
    BootedGame game;
    Ref<IRewardInstance> reward;
    const auto preset = Deserialize<Ref<ARewardPreset>>(R"({"$type": "RemoveAdsRewPres"})");
    ASSERT_TRUE(preset->TryGenerateReward({}, {}, reward));

    std::vector<AnalyticsRewardData> entries;
    // Reading the entry from the restored object shows that the type survives saving, as the base
    // type alone could not supply "RemoveAds".
    Deserialize<Ref<IRewardInstance>>(Serialize(reward))->PopulateAnalyticsRewardData(entries);
    EXPECT_EQ(entries, (std::vector<AnalyticsRewardData>{{"RemoveAds", 1}}));
}

} // namespace
} // namespace Qorv
