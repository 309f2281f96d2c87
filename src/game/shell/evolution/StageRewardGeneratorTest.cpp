/*
 * Loads a generator from JSON and compares its rewards with worked amounts, for claiming and for
 * the preview.
 */
#include "game/shell/evolution/StageRewardGenerator.h"

#include "engine/assets/Assets.h"
#include "testing/TestRewards.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(StageRewardGenerator, FollowsItsPatternLeavesOutWhatIsBelowOneAndPreviewsItsStandIn) {
    TestWorld world;
    Assets::Define("test/stages", R"({"$type": "StageRewardGenerator", "Entries": [
      {"BaseCurrencyDefinitionPool": ["currencies/gems"], "BaseCurrencyAmount": 100, "CurrencyChangePerLevel": 50,
       "PatternMultiplier": [1, 1, 2], "OverrideDisplayCurrency": true, "BaseVisualCurrencyDefinition": "currencies/coins"},
      {"BaseCurrencyDefinitionPool": ["currencies/coins"], "CurrencyChangePerLevel": 0.6},
      {"BaseCurrencyAmount": 5}]})");
    const auto stages = Assets::Load<StageRewardGenerator>("test/stages");

    int index = 0;
    // The gems go 100, 150, 2 * 200 and, as the pattern starts over, 250. The coins are 0, 0.6,
    // 1.2 and 1.8 before rounding down, so they first appear at index 2. The entry without a
    // currency adds nothing.
    for (const char* expected : {"[100g]", "[150g]", "[400g 1c]", "[250g 1c]"})
        EXPECT_EQ(PrintReward(stages->GenerateReward(Simplify::No, New<RewardIndexContext>(index++))), expected);

    Ref<IRewardInstance> reward;
    EXPECT_TRUE(stages->TryGenerateDisplayReward(Simplify::No, New<RewardIndexContext>(0), reward));
    EXPECT_EQ(PrintReward(reward), "[100c]");
    // The call fails without a context, yet it still replaces the preview held in reward.
    EXPECT_FALSE(stages->TryGenerateReward(Simplify::No, nullptr, reward));
    EXPECT_EQ(PrintReward(reward), "[]");
}

} // namespace
} // namespace Entities
