/*
 * Tests bundles, roll tables, index ranges and the search for circles from end to end. The helpers
 * build the text of records and generators, Define registers it under an ID, and each test then
 * loads the asset by that ID and compares the printed rewards. Presets name other generators by
 * ID, so a test can link assets into chains and circles. In the printed form \"-\" is an empty
 * reward and brackets hold a list.
 */
#include "engine/math/Random.h"
#include "framework/rewards/generators/ARangeIndexBundleDefinition.h"
#include "framework/rewards/generators/RewardGeneratorDefinitionsTranslator.h"
#include "testing/TestRewards.h"
#include "testing/TestSaves.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// Would succeed with an empty reward if it were picked, so a \"-\" among the rolls would give it
// away.
struct LockedPreset : EmptyRewardPreset {
    bool IsAvailable(const GeneratorContext&) const override { return false; }
};
REGISTER_TYPE(LockedPreset);

// Uses its public stage as the index, so a test sets that field before it asks for a reward.
struct StageRewards : ARangeIndexBundleDefinition<ARangeIndexBundleRecord> {
    int MinIndex() const override { return 1; }
    int MaxIndex() const override { return 99; }
    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context, Ref<IRewardInstance>& reward) override {
        return ARangeIndexBundleDefinition::TryGenerateReward(stage, simplify, context, reward);
    }
    int stage = 0;
};
REGISTER_TYPE(StageRewards);

// A record's text, from its preset's keys and its own.
std::string Record(const std::string& preset, const std::string& keys = "") {
    // The extra keys go in front of the preset, so they must bring their own trailing comma. The
    // same holds for the keys in Define.
    return "{" + keys + R"("Preset": {)" + preset + "}}";
}
std::string Coins(double amount, const std::string& keys = "") {
    return Record(R"("$type": "CurrencyRewardPreset", "Currency": "currencies/coins", "Amount": )" + ToText(amount),
                  keys);
}
std::string BundleOf(const std::string& id) {
    return Record(R"("$type": "BundleRewardPreset", "Generator": ")" + id + '"');
}
void Define(const std::string& id, const std::string& type, const std::string& records, const std::string& keys = "") {
    Assets::Define(id, R"({"$type": ")" + type + R"(", )" + keys + R"("Records": [)" + records + "]}");
}
Ref<ARewardGenerator> Load(const std::string& id) {
    return Assets::Load<ARewardGenerator>(id);
}

TEST(Generators, ABundleGivesAllAndModifiesWhatIsNested) {
    TestGame game;
    Define("test/table", "RollTableDefinition", Coins(2));
    Define("test/one", "BundleDefinition", Coins(12.7));
    Define("test/all", "BundleDefinition",
           BundleOf("test/one") + "," + Record(R"("$type": "CurrencyRewardPreset")") + "," +
               Record(R"("$type": "RollTableRewardPreset", "Generator": "test/table", "Amount": 2,
                         "Modifier": {"$type": "CurrencyRewardMultiplierModifier", "Multiplier": 10})") +
               "," + Record(R"("$type": "RangeCurrencyRewardPreset", "Currency": "currencies/gems",
                               "MinAmount": 3.6, "MaxAmount": 4.4)"));
    // The 12.7 coins are cut to 12, and the record without a currency gives nothing and is left
    // out. Two rolls of 2 coins, each times 10, make the inner list, and any draw from 3.6 to 4.4
    // gems rounds to 4.
    EXPECT_EQ(PrintReward(Load("test/all")->GenerateReward()), "[12c [20c 20c] 4g]");
    // The coins merge across the nested list: 12 + 20 + 20 = 52.
    EXPECT_EQ(PrintReward(Load("test/all")->GenerateReward(Simplify::Yes)), "[52c 4g]");
}

TEST(Generators, ARollTablePicksAvailableRecordsByFrequency) {
    TestGame game;
    // A fixed seed, so the counts below are the same in each run.
    Random::InitState(1);
    Define("test/table", "RollTableDefinition",
           Coins(1) + "," + Coins(2, R"("Frequency": 3,)") + "," +
               Record(R"("$type": "LockedPreset")", R"("Frequency": 4,)"));
    const auto table = Assets::Load<RollTableDefinition>("test/table");
    const std::string rolls = PrintRewards(table->GenerateRewards(1000));
    // With the locked record left out, frequencies 1 and 3 remain, so 2 coins should come up in
    // three quarters of 1000 rolls.
    EXPECT_NEAR(std::ranges::count(rolls, '2'), 750, 50);
    EXPECT_EQ(std::ranges::count(rolls, '-'), 0);
    // The locked record does count here: the total is 1 + 3 + 4 = 8, which gives 1/8, 3/8 and 4/8.
    EXPECT_EQ(table->CalculateProbabilities(), (std::vector{0.125f, 0.375f, 0.5f}));

    Define("test/fair", "RollTableDefinition", Coins(1) + "," + Coins(2),
           R"("UseAdaptiveWeights": true, "SkewnessCoefficient": 9,)");
    // Equal frequencies share 6 rolls as 3 and 3. The rewards come in the order of the records,
    // since the adaptive way goes through them one by one.
    EXPECT_EQ(PrintRewards(Load("test/fair")->GenerateRewards(6)), "1c 1c 1c 2c 2c 2c");
}

TEST(Generators, ATableWithoutRecordsGivesNothing) {
    TestGame game;
    Define("test/bare", "RollTableDefinition", "", R"("UseAdaptiveWeights": true,)");
    Define("test/rolls", "BundleDefinition",
           Record(R"("$type": "RollTableRewardPreset", "Generator": "test/bare", "Amount": 3)"));
    EXPECT_EQ(PrintReward(Load("test/bare")->GenerateReward()), "-");
    // The preset logs that it got 0 of 3 but still succeeds, so the bundle holds an empty list
    // instead of failing.
    EXPECT_EQ(PrintReward(Load("test/rolls")->GenerateReward()), "[]");
    EXPECT_EQ(game.TakeErrors(),
              std::vector<std::string>{"RollTableRewardPreset: Failed to generate all rewards (0/3)"});

    LoadGlobalData(game);
    EXPECT_EQ(PrintReward(RewardGeneratorDefinitionsTranslator::Instance()->GetDefinition("gone")->GenerateReward()),
              "-");
    EXPECT_EQ(game.TakeErrors().size(), 1u);
}

TEST(Generators, AnIndexFallsIntoTheLastRangeThatStartsBeforeIt) {
    TestGame game;
    Define("test/stages", "StageRewards",
           Coins(1) + "," + Coins(2, R"("Index": 5,)") + "," + Coins(3, R"("Index": 10,)"));
    const auto stages = Assets::Load<StageRewards>("test/stages");
    // Index 0 lies before the first range. Index 4 still belongs to the first record, as the next
    // one starts at 5, and 500 gets the last record although it is above MaxIndex.
    for (const auto& [stage, expected] : {std::pair{0, "-"}, {1, "1c"}, {4, "1c"}, {5, "2c"}, {500, "3c"}}) {
        stages->stage = stage;
        EXPECT_EQ(PrintReward(stages->GenerateReward()), expected);
    }
}

TEST(Generators, ACircleIsFoundOnlyInThoseThatAreOnIt) {
    TestGame game;
    Define("test/outside", "BundleDefinition", BundleOf("test/hen"));
    Define("test/hen", "BundleDefinition", BundleOf("test/egg"));
    Define("test/egg", "BundleDefinition", BundleOf("test/hen"));
    // The search from outside goes to hen, egg and hen again, where the mark on hen ends it
    // without having met outside. From hen it comes back to hen itself, which is the circle to
    // report.
    for (const char* id : {"test/outside", "test/hen"})
        Assets::Load<ARecordRewardGenerator<>>(id)->Check(Location(id));
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"test/hen: Contains cyclic reference!"});
}

} // namespace
} // namespace Qorv
