/*
 * Checks the reward tree functions on trees written as short text, parsed before and printed after
 * each step. In that text a number with c or g is an amount of coins or gems, square brackets are
 * a multi reward, round ones a holder, a dash is an empty reward and a star marks what is claimed.
 * The later tests cover equality, filters, analytics and saves.
 */
#include "engine/serialization/JsonSerializer.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/rewards/currency/CurrencyRewardsAnalytics.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/rewards/model/RewardFilters.h"
#include "framework/rewards/model/RewardsAnalytics.h"
#include "testing/TestRewards.h"
#include "testing/TestSaves.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

using namespace CurrencyRewardsExtensionMethods;

struct RewardTrees : testing::Test {
    TestGame game;
    CurrencyRef coins = Assets::Load<ABaseCurrencyDefinition>("currencies/coins");
};

// In the last case the coins 5, 3 and 1 become 9 in the place of the first. Lists without leaves
// end as one empty reward. The tree is printed once more at the end to show that neither function
// changed it.
TEST_F(RewardTrees, FlatteningOpensEverythingAndSimplifyingSumsACopy) {
    const struct {
        const char *tree, *flat, *simple;
    } cases[] = {
        {"[[5c]]", "5c", "5c"},
        {"[[] []]", "-", "-"},
        {"([5c (2g) [3c item] - 1c])", "[5c 2g 3c item - 1c]", "[9c 2g item -]"},
    };
    for (const auto& [tree, flat, simple] : cases) {
        const auto reward = ParseReward(tree);
        EXPECT_EQ(PrintReward(RewardUtils::FlattenRewardInstance(reward)), flat);
        EXPECT_EQ(PrintReward(FlattenAndSimplifyCurrencies(reward)), simple);
        EXPECT_EQ(PrintReward(reward), tree);
    }
}

TEST_F(RewardTrees, ExtractionListsChildrenBeforeTheirParentAndHeedsItsLimits) {
    using namespace RewardUtils;
    const auto tree = ParseReward("[1c [2c] ([3c])]");
    // Depth 1 opens the root only, so [2c] is listed but its 2c is not. The holder starts the
    // depth anew, so 3c is found although it lies deeper.
    EXPECT_EQ(PrintRewards(ExtractRewardInstanceType<IRewardInstance>(tree, 1)),
              "1c [2c] 3c [3c] ([3c]) [1c [2c] ([3c])]");
    EXPECT_EQ(ExtractRewardInstanceType<ICurrencyRewardInstance>(tree).size(), 3u);
    // The root is itself a multi reward of the class left out, so nothing below it is reached
    // either.
    EXPECT_TRUE((FilteredExtractRewardInstanceType<IRewardInstance, MultiRewardInstance>(tree).empty()));
}

// Each change works on the parsed tree itself, so the same reference is printed afterwards.
TEST_F(RewardTrees, ChangesInPlace) {
    using Reward = const Ref<IRewardInstance>&;
    const auto onlyCoins = [&](const CurrencyRef& currency) { return currency == coins; };
    // Skip leaves nested lists alone, while Include enters them. Summing puts 5 + 3 = 8 into the
    // first coin reward and marks the nested one as claimed along with its list. Removal with
    // GiveNone also drops a list that it empties, whereas GiveEmptyReward leaves an empty reward
    // in the place. SimplifyAndAdd raises the nested 5c to 8c and drops the zero gems. Resetting
    // stops at the holder, so its 2g stays claimed. The last case adds through a second instance
    // that shares the list.
    const struct {
        const char* before;
        std::function<void(Reward)> change;
        const char* after;
    } cases[] = {
        {"[5c [2g] (1c)]", [](Reward tree) { MultiplyCurrencies(tree, 2, NestedCurrencies::Skip); }, "[10c [2g] (1c)]"},
        {"[5g [2g 1c]]", [&](Reward tree) { MultiplyCurrencies(tree, 3, NestedCurrencies::Include, onlyCoins); },
         "[5g [2g 3c]]"},
        {"[5c [3c] item]", [](Reward tree) { ExtractAndSumUpCurrencyInstances(tree, MarkAsClaimed::Yes); },
         "[8c* [3c*]* item]"},
        {"[5c [1c] 2g]", [&](Reward tree) { RemoveCurrencyDefinitions(tree, {coins}, IfNothing::GiveNone); }, "[2g]"},
        {"[5c 2g]", [&](Reward tree) { RemoveCurrencyDefinitions(tree, {coins}, IfNothing::GiveEmptyReward); },
         "[- 2g]"},
        {"[[5c]]", [](Reward tree) { SimplifyAndAdd(*tree.As<MultiRewardInstance>(), ParseReward("[3c 0g item]")); },
         "[[8c] item]"},
        {"[5c* (2g*)*]*", RewardUtils::ResetClaimedState, "[5c (2g*)]"},
        {"[5c]", [](Reward tree) { New<MultiRewardInstance>(tree)->AddReward(ParseReward("1g")); }, "[5c 1g]"},
    };
    for (const auto& [before, change, after] : cases) {
        const auto tree = ParseReward(before);
        change(tree);
        EXPECT_EQ(PrintReward(tree), after);
    }
}

// Being claimed makes no difference. Two items parsed separately are not equal, although their
// text is the same.
TEST_F(RewardTrees, EqualRewardsHaveTheSameCurrencyAndAmount) {
    const auto equal = [](auto first, auto second) {
        return RewardComparer()(ParseReward(first), ParseReward(second));
    };
    EXPECT_TRUE(equal("5c", "5c*"));
    EXPECT_TRUE(equal("-", "-"));
    EXPECT_FALSE(equal("5c", "5g"));
    EXPECT_FALSE(equal("5c", "6c"));
    EXPECT_FALSE(equal("item", "item"));
}

// The reward holds a whole number, so a double amount logs one error and leaves the 5 as it was.
TEST_F(RewardTrees, AnAmountOfTheOtherNumberTypeIsRefused) {
    const auto reward = ParseReward("5c");
    reward.As<ICurrencyRewardInstance>()->CurrencyAmount(New<CurrencyAmountDouble>(coins, 1.5));
    EXPECT_EQ(game.TakeErrors().size(), 1u);
    EXPECT_EQ(PrintReward(reward), "5c");
}

TEST_F(RewardTrees, FiltersCombine) {
    Assets::Define("test/gems", R"({"$type": "RewardFilterDefinition", "Filter":
        {"$type": "CurrencyRewardFilter", "FilterType": "Whitelist", "CurrencyDefinitions": ["currencies/gems"]}})");
    // No operation is given here, so the default And applies and both filters have to pass.
    Assets::Define("test/only-gems", R"({"$type": "RewardFilterDefinition", "Filter": {"$type": "MultiRewardFilter",
        "Filters": [{"$type": "CurrencyRewardFilter"}, {"$type": "RewardFilterDefinitionHolder", "Definition": "test/gems"}]}})");
    const auto filter = Assets::Load<RewardFilterDefinition>("test/only-gems");
    // The list [1g] fails although it holds nothing but gems, since the filters judge the reward
    // they are given and not its children.
    for (const auto& [reward, passes] : {std::pair{"1g", true}, {"1c", false}, {"item", false}, {"[1g]", false}})
        EXPECT_EQ(filter->Evaluate(ParseReward(reward)), passes) << reward;
}

TEST_F(RewardTrees, AnalyticsGetOneTotalForEachCurrency) {
    // No reward gives an empty string, while an empty reward gives a pair of quotes, so the two
    // can be told apart.
    EXPECT_EQ(RewardsAnalytics::GetRewardString(nullptr), "");
    EXPECT_EQ(RewardsAnalytics::GetRewardString(ParseReward("-")), "\"\"");

    const auto tree = ParseReward("[100c 5g [50c]]");
    AnalyticsEvent event;
    // The event already has 1 gem, and the 5 from the tree are added to it, which makes 6. Coins
    // come to 100 + 50 = 150, nested ones included.
    RewardsAnalytics::ParamRewards(event.Param("gems_gained", 1), tree);
    CurrencyRewardsAnalytics::ParamsCurrenciesGainedFromReward(event, tree);
    const std::vector<AnalyticsParameter> expected{
        {"rewards", std::string("\"coins:150,gems:5\"")}, {"gems_gained", 6}, {"coins_gained", 150}};
    EXPECT_EQ(event.Parameters(), expected);
}

TEST_F(RewardTrees, KeepTheirFormInSaves) {
    LoadGlobalData(game);
    JsonSerializer& serializer = JsonNetDataStorageUtils::GetJsonSerializer();
    // Compared character for character, so type names, keys and their order are all part of the
    // saved form.
    const std::string saved = R"({"$type":"multiRew","clmd":false,"rews":[)"
                              R"({"$type":"crcIRew","clmd":true,"UID":"coins","V":5},)"
                              R"({"$type":"EmptyRew","clmd":false}]})";
    EXPECT_EQ(serializer.Serialize(ParseReward("[5c* -]")), saved);
    EXPECT_EQ(PrintReward(serializer.Deserialize<Ref<IRewardInstance>>(saved)), "[5c* -]");
    // A null list loads as a multi reward without children, and a missing claimed flag as
    // unclaimed.
    EXPECT_EQ(PrintReward(serializer.Deserialize<Ref<IRewardInstance>>(R"({"$type":"multiRew","rews":null})")), "[]");
}

} // namespace
} // namespace Qorv
