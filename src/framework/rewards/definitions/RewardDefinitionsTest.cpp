/*
 * Checks reward definitions from their saved form to the printed reward. The cases cover the share
 * of each random outcome, the order in which guarantees are used, the shape of a reward made from
 * a list, and the depth limit of the nested search. Rewards are compared as short text, where
 * brackets enclose a multi reward and a dash is the empty one.
 */
#include "engine/math/Random.h"
#include "engine/serialization/JsonSerializer.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/rewards/currency/CurrencyRewardDefinitions.h"
#include "framework/rewards/definitions/MultiRewardDefinitions.h"
#include "framework/rewards/definitions/RewardDefinitionUtils.h"
#include "testing/TestRewards.h"
#include "testing/TestSaves.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct RewardDefinitions : testing::Test {
    Ref<IRewardDefinition> Coins(int value, RewardChance chance = {}) const {
        return New<CurrencyIntRewardDefinition>(Assets::Load<ABaseCurrencyDefinition>("currencies/coins"), value,
                                                chance);
    }
    static Ref<MultiRewardDefinition> Multi(RewardDefinitionList entries) {
        return New<MultiRewardDefinition>(entries);
    }

    // A chance of 0 percent fails on each roll, so tests that use it have a fixed outcome.
    static constexpr RewardChance Never{RandomMode::PercentChance, 0};
    TestGame game;
};

TEST_F(RewardDefinitions, EachOutcomeComesAsOftenAsItsChanceSays) {
    // Each case pairs a saved definition with the expected share of its outcomes. Weights 1 and 3
    // give 1/4 and 3/4, and the 7 gems beside them have no random mode, so they come with both.
    // Amount mode 1 is Linear, where 0 to 2 gives three equal shares; 7 is Normal_99, where
    // rounding leaves about a tenth at each end of 1 to 3.
    const struct {
        const char* json;
        std::map<std::string, double> shares;
    } cases[] = {
        {R"({"$type":"crcIRewDef","UID":"coins","V":5,"RM":1,"Prob":25})", {{"5c", 0.25}, {"-", 0.75}}},
        {R"({"$type":"crcIRewDef","UID":"coins","V":5,"RM":2,"Prob":0.25})", {{"5c", 0.25}, {"-", 0.75}}},
        {R"({"$type":"crcIRewDef","UID":"coins","V":5,"RM":3,"Prob":9})", {{"-", 1}}},
        {R"({"$type":"crcIRndRewDef","UID":"gems","Min":1,"Max":2,"F":3})", {{"3g", 0.5}, {"6g", 0.5}}},
        {R"({"$type":"RndMultiCrcRewDef","RndAmMode":1,"Min":0,"Max":0,"CrcDef":[{"C":"coins","W":3},{"C":"gems"}]})",
         {{"0c", 0.75}, {"0g", 0.25}}},
        {R"({"$type":"MultiRewDef","Rews":[{"$type":"crcIRewDef","UID":"coins","V":1,"RM":3,"Prob":1},
             {"$type":"crcIRewDef","UID":"coins","V":2,"RM":3,"Prob":3},{"$type":"crcIRewDef","UID":"gems","V":7}]})",
         {{"[7g 1c]", 0.25}, {"[7g 2c]", 0.75}}},
        {R"({"$type":"MultiRewDef","Rews":[{"$type":"crcIRewDef","UID":"coins","V":1,"RM":3,"Prob":0}]})", {{"-", 1}}},
        {R"({"$type":"MultiRewDef","RndAmMode":1,"Min":0,"Max":2,"Rews":[{"$type":"crcIRewDef","UID":"gems","V":1}]})",
         {{"-", 0.33}, {"[1g]", 0.33}, {"[[1g] [1g]]", 0.33}}},
        {R"({"$type":"RndMultiCrcRewDef","RndAmMode":7,"Min":1,"Max":3,"CrcDef":[{"C":"gems"}]})",
         {{"1g", 0.1}, {"2g", 0.8}, {"3g", 0.1}}},
    };
    LoadGlobalData(game);
    // The fixed seed makes runs repeatable. It is set once for all cases, so adding or moving a
    // case can change the draws of those after it.
    Random::InitState(1);
    for (const auto& [json, shares] : cases) {
        SCOPED_TRACE(json);
        const auto definition =
            JsonNetDataStorageUtils::GetJsonSerializer().Deserialize<Ref<IRewardDefinition>>(std::string(json));
        std::map<std::string, double> seen;
        // A thousand draws of 0.001 add up to 1. For an even chance the standard deviation is
        // about 0.016, so the tolerance of 0.05 is roughly three of them.
        for (int draw = 0; draw < 1000; ++draw)
            seen[PrintReward(definition->CreateReward())] += 0.001;
        // Catches outcomes that nobody expected. It must come before the loop below, where looking
        // up a missing outcome adds it to the map.
        EXPECT_EQ(seen.size(), shares.size());
        for (const auto& [outcome, share] : shares)
            EXPECT_NEAR(seen[outcome], share, 0.05) << outcome;
    }
}

TEST_F(RewardDefinitions, GuaranteesTakeTheFirstPlaceOfTheFirstDraws) {
    const auto chest = New<MultiRewardDefinitionWithGuarantee>(*Multi({Coins(1), Coins(2)}),
                                                               RewardDefinitionList{Coins(50), Coins(60, Never)});
    // The first draw puts 50 in place of the 1. The second guarantee fails its roll but still
    // takes the place, which stays empty. By the third draw the guarantees are used up, and the 1
    // is back.
    for (const char* expected : {"[50c 2c]", "[- 2c]", "[1c 2c]"})
        EXPECT_EQ(PrintReward(chest->CreateReward()), expected);

    // The only entry is null, yet the guarantee fills its place, and a single error is logged.
    const auto bare = New<MultiRewardDefinitionWithGuarantee>(*Multi({nullptr}), RewardDefinitionList{Coins(50)});
    EXPECT_EQ(PrintReward(bare->CreateReward()), "[50c]");
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"[MultiRewardDefinitionWithGuarantee] null reward!"});
}

TEST_F(RewardDefinitions, AListBecomesOneReward) {
    using RewardUtils::ToRewardInstance;
    EXPECT_EQ(PrintReward(ToRewardInstance({Coins(1)}, IfNothing::GiveNone)), "1c");
    // Two definitions make a multi reward although only one passes; a list of one gives its reward
    // without brackets.
    EXPECT_EQ(PrintReward(ToRewardInstance({Coins(1, Never), Coins(2)}, IfNothing::GiveNone)), "[2c]");
    EXPECT_EQ(PrintReward(ToRewardInstance({Coins(1, Never)}, IfNothing::GiveNone)), "none");
    EXPECT_EQ(PrintReward(ToRewardInstance({Coins(1, Never)}, IfNothing::GiveEmptyReward)), "-");
}

TEST_F(RewardDefinitions, NestedOnesAreFoundLevelByLevel) {
    // The root is depth 0, its two multi definitions are depth 1, the 2 is at depth 2 and the 3 at
    // depth 3. A limit of 1 therefore finds nothing.
    const auto root = Multi({Multi({Coins(2), Multi({Coins(3)})}), Multi({})});
    // The match at depth 2 lets the walk see one of depth 3.
    for (const auto& [depth, expected] : {std::pair{1, ""}, {2, "23"}}) {
        std::string found;
        for (const auto& definition : RewardUtils::RewardDefinitionType<CurrencyIntRewardDefinition>(root, depth))
            found += ToText(definition->Value());
        EXPECT_EQ(found, expected) << depth;
    }
}

} // namespace
} // namespace Qorv
