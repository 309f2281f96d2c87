/*
 * Tests the dividers from asset text to printed slots, and the random shares by their invariants.
 * Rewards are written as short text: c stands for coins, g for gems, brackets for a multi reward,
 * and an asterisk for a claimed one.
 */
#include "framework/rewards/divider/RewardDivider.h"

#include "framework/rewards/currency/CurrencyRewardDefinitions.h"
#include "testing/TestRewards.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

#include <numeric>
#include <set>

namespace Qorv {

namespace {

struct Dividing : testing::Test {
    // With an IntCurrencyDivider for each of the settings.
    Ref<RewardDivider> Divider(const std::vector<std::string>& settings) {
        std::string dividers;
        for (const std::string& setting : settings) {
            const std::string id = NewID();
            // The single divider is an asset of its own, because the IntCurrencyDivider refers to
            // it by ID.
            Assets::Define(id + "-single", R"({"$type": "SingleIntCurrencyDivider", )" + setting + "}");
            Assets::Define(id, R"({"$type": "IntCurrencyDivider", "SingleIntCurrencyDivider": ")" + id + "-single\"}");
            dividers += (dividers.empty() ? "\"" : ", \"") + id + '"';
        }
        const std::string id = NewID();
        Assets::Define(id, R"({"$type": "RewardDivider", "SingleTypeDividers": [)" + dividers + "]}");
        return Assets::Load<RewardDivider>(id);
    }
    // The counter gives each asset its own ID, so a test can define several dividers side by side.
    std::string NewID() { return Format("test/divider-{0}", ++assetCount); }

    TestWorld world;
    int assetCount = 0;
};

TEST_F(Dividing, EachDistributionFillsItsSlots) {
    // Each case has a setting, a reward, the number of slots and the slots expected. An empty text
    // means that the list never got its entries, while "none" is an entry without a reward. In the
    // case of 9 coins on 6 slots, each share would be 1.5, rounded to 2, until the units reserved
    // for later slots force it down to 1.
    const std::tuple<std::string, std::string, int, std::string> cases[] = {
        {R"("Steepness": 3)", "100c", 4, "12c 21c 29c 38c"},
        {R"("Steepness": 0.5)", "100c", 4, "33c 28c 22c 17c"},
        {R"("Steepness": 5)", "10c", 3, "1c 3c 6c"},
        {R"("Steepness": 1)", "[30c 20c]", 4, "12c 12c 12c 14c"},
        {R"("Steepness": 1)", "9c", 6, "2c 2c 2c 1c 1c 1c"},
        {R"("Steepness": 1)", "[7c item 2g]", 2, "[4c 1g] [3c 1g]"},
        {R"("Steepness": 1)", "0c", 2, ""},
        {R"("AbundanceDistribution": "LinearWithRandom", "RandomPortion": 0)", "7c", 2, "4c 3c"},
        {R"("AbundanceDistribution": "LinearWithRandom", "RandomPortion": 0.5)", "7c", 1, "7c"},
        {R"("ShortageDistribution": "FillFromLeft")", "2c", 3, "1c 1c none"},
        {R"("ShortageDistribution": "FillFromRight")", "2c", 3, "none 1c 1c"},
        {R"("ShortageDistribution": "Equidistant")", "1c", 3, "none none 1c"},
        {R"("ShortageDistribution": "Equidistant")", "5c", 6, "1c 1c 1c none 1c 1c"},
        {R"("FilterMode": "Whitelist")", "4c", 2, ""},
        {R"("FilterMode": "Blacklist", "Currencies": ["currencies/gems"])", "[4c 4g]", 2, "2c 2c"}};
    for (const auto& [setting, reward, count, slots] : cases)
        EXPECT_EQ(PrintRewards(Divider({setting})->DivideToInstances(ParseReward(reward), count)), slots) << setting;
}

TEST_F(Dividing, ChanceNeitherMakesNorLosesUnits) {
    // The results are random, so only what must hold for every roll is checked, and many times
    // over.
    for (int round = 0; round < 100; ++round) {
        const auto shares = RewardShares::RandomShares(11, 10);
        ASSERT_EQ(std::accumulate(shares.begin(), shares.end(), 0), 11);
        const auto flat = RewardShares::ShortageSlots(3, 5, ShortageDistribution::FlatRandom);
        // A set drops duplicates, so its size shows that the three units got three different
        // slots.
        ASSERT_EQ(std::set(flat.begin(), flat.end()).size(), 3u);
        ASSERT_LT(std::ranges::max(RewardShares::ShortageSlots(3, 5, ShortageDistribution::Random)), 5);
    }
}

TEST_F(Dividing, ASecondDividerSeesTheRewardAsItWasGiven) {
    const auto divider = Divider({R"("FilterMode": "Whitelist", "Currencies": ["currencies/coins"])",
                                  R"("FilterMode": "Whitelist", "Currencies": ["currencies/gems"])"});
    // The gems lie at two depths, so they must be found and summed: 30 and 10 make 40, which is 20
    // for each slot. The first divider marks them as claimed although its filter refuses them, and
    // the second must still count them.
    const auto reward = ParseReward("[[30g 6c] 10g item]");
    EXPECT_EQ(PrintRewards(divider->DivideToInstances(reward, 2)), "[3c 20g] [3c 20g]");
    EXPECT_EQ(PrintReward(reward), "[[30g* 6c*]* 10g* item]");
}

TEST_F(Dividing, ADefinitionAddsToWhatTheSlotsHoldIfItsChancePasses) {
    const auto divider = Divider({R"("Steepness": 1)"});
    CurrencyIntRewardDefinition coins(Assets::Load<ABaseCurrencyDefinition>("currencies/coins"), 15);
    RewardList slots{ParseReward("10c"), ParseReward("item"), ParseReward("[2g 1c]")};
    // The 15 coins give 5 to each slot: 10 becomes 15, the item is wrapped with its 5 in a multi
    // reward, and the 1 beside the gems becomes 6.
    slots = divider->DivideToInstances(coins, 3, slots);
    coins.RandomMode(RandomMode::ZeroToOneChance);
    // With no chance left, the second division must return the slots as the first one left them.
    coins.Probability(0);
    EXPECT_EQ(PrintRewards(divider->DivideToInstances(coins, 3, slots)), "15c [item 5c] [2g 6c]");
}

} // namespace

} // namespace Qorv
