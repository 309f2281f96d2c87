/*
 * Tests bundles that choose their record by a number, either a tier variable or a saved counter
 * that advances on a claim, and the wrapper that packs several draws together. Helpers define the
 * bundles as JSON assets. The tier and wrapper tests compare the generated rewards as printed
 * text, in which 2g is two gems, while the counter tests claim them in a running game and tell the
 * record from the gems gained.
 */
#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/data/variables/Variables.h"
#include "framework/rewards/display/generators/RewardGeneratorDisplayController.h"
#include "game/shop/claiming/GlobalRewardClaimer.h"
#include "game/shop/rewards/IncrementingBundleDefinition.h"
#include "game/shop/rewards/IncrementingBundleReward.h"
#include "game/shop/rewards/RewardWrapperDefinition.h"
#include "game/shop/rewards/TieredBundleDefinition.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/TestRewards.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

// A record for each index, which gives one gem more than that.
std::string GemRecords(std::initializer_list<int> indexes) {
    // The indexes 1, 5 and 10 make records of 2, 6 and 11 gems, so the amount alone tells which
    // record was drawn.
    std::string records;
    for (const int index : indexes)
        records += (records.empty() ? "" : ",") + std::string(R"({"Index": )") + ToText(index) +
                   R"(, "Preset": {"$type": "CurrencyRewardPreset", "Currency": "currencies/gems", "Amount": )" +
                   ToText(index + 1) + "}}";
    return R"("Records": [)" + records + "]";
}

// The preset is wrapped in a bundle of one record, loaded as an asset and taken out again. The
// static counter gives each call an asset ID of its own, so that one call cannot pick up the
// preset of another. A preset that returns false is reported as "fails", which keeps it apart from
// one that succeeds with an empty list, "[]".
std::string Generate(const std::string& presetJson, Simplify simplify = Simplify::No) {
    static int count = 0;
    const std::string id = "test/bundle-" + ToText(++count);
    Assets::Define(id, R"({"$type": "BundleDefinition", "Records": [{"Preset": )" + presetJson + "}]}");
    const auto preset = Assets::Load<ARecordRewardGenerator<>>(id)->BaseRecords().at(0)->RewardPreset();
    Ref<IRewardInstance> reward;
    return preset->TryGenerateReward(simplify, nullptr, reward) ? PrintReward(reward) : "fails";
}

// The game is a member, so it is constructed before the constructor's body defines the assets.
// Until SetTier is called, the tier lies below the first record's index.
struct TieredBundles : testing::Test {
    TieredBundles() {
        Assets::Define("test/tier", R"({"$type": "IntVariable"})");
        Assets::Define("test/tiered", R"({"$type": "TieredBundleDefinition", "TierControlVariable": "test/tier", )" +
                                          GemRecords({1, 5, 10}) + "}");
    }
    void SetTier(int tier) { Assets::Load<IntVariable>("test/tier")->SetValue(tier); }

    TestGame game;
};

TEST_F(TieredBundles, TheTierChoosesTheRecord) {
    const auto bundle = Assets::Load<TieredBundleDefinition>("test/tiered");
    // A record serves from its own index up to the next one: tier 7 is past 5 but short of 10, so
    // it takes the record at position 1 and gives 6 gems. Tier 12 is past the last index and stays
    // with the last record. Tier 0 is below them all, so both lookups return false and the reward
    // is empty, yet the position is set to 0 and does not keep its -1.
    for (const auto& [tier, reward, position] : {std::tuple{0, "-", 0}, {1, "2g", 0}, {7, "6g", 1}, {12, "11g", 2}}) {
        SetTier(tier);
        int found = -1;
        Ref<RangeIndexBundleRecord> record;
        EXPECT_EQ(bundle->TryGetCurrentRecordIndex(found), tier > 0);
        EXPECT_EQ(bundle->TryGetCurrentRecord(record), tier > 0);
        EXPECT_EQ(found, position);
        EXPECT_EQ(PrintReward(bundle->GenerateReward()), reward);
    }
    EXPECT_THROW(New<TieredBundle>()->GenerateReward(), NotImplementedException);
}

TEST_F(TieredBundles, APresetDrawsSeveralTimesAndNeverFails) {
    const auto preset = [](int amount) {
        return R"({"$type": "TieredBundleRewardPreset", "Generator": "test/tiered", "Amount": )" + ToText(amount) + "}";
    };
    // No tier has been set, so both draws come up empty. The preset still succeeds, with an empty
    // list.
    EXPECT_EQ(Generate(preset(2)), "[]");
    SetTier(5);
    EXPECT_EQ(Generate(preset(1)), "6g");
    EXPECT_EQ(Generate(preset(2)), "[6g 6g]");
    // Simplifying merges the two draws of 6 gems into a single reward of 12.
    EXPECT_EQ(Generate(preset(2), Simplify::Yes), "12g");
}

TEST_F(TieredBundles, AWrapperGivesAllItsDrawsOrNone) {
    const std::string preset = R"({"$type": "RewardWrapperRewardPreset", "Amount": 2,
        "Definition": {"RewardGenerator": "test/tiered"},
        "Modifier": {"$type": "CurrencyRewardMultiplierModifier", "Multiplier": 3}})";
    // The same empty draws that leave the tiered preset with an empty list make the wrapper fail.
    EXPECT_EQ(Generate(preset), "fails");
    SetTier(1);
    // Tier 1 draws 2 gems, the modifier triples them to 6, and the two draws stay separate.
    EXPECT_EQ(Generate(preset), "[6g 6g]");
    EXPECT_EQ(Generate(R"({"$type": "RewardWrapperRewardPreset"})"), "fails");
}

TEST(RewardWrappers, AListShowsThePackageAndHowMany) {
    BootedGame game;
    Assets::Define("test/packs", R"({"$type": "BundleDefinition", "Records": [{"Preset": {
        "$type": "RewardWrapperRewardPreset", "Amount": 3,
        "Definition": {"VisualBundle": {"sprites": {"visuals/ids/item-icon": "ui/icon-gift"}}}}}]})");
    // The definition has looks but no reward generator, and the list must still show its tile with
    // the amount.
    const auto region = Instantiate(Assets::Load<RewardGeneratorDisplayController>("ui/rewards/generator-tiles"));
    region->DisplayRewardGenerator(Assets::Load<ARewardGenerator>("test/packs"), nullptr);
    EXPECT_EQ(game.TextOf("WrapperRecordTile/Value"), "3");
}

// The real game, with one such bundle in its list of generators.
struct GameWithLadder : BootedGame {
    // The boot is held before its scene so that the ladder, its data variable and the list of
    // generators that names it are all defined before loading starts. The bundle is fetched only
    // when loading has finished.
    explicit GameWithLadder(const std::string& modeAndMax) : BootedGame(Until::BeforeTheBootScene) {
        Assets::Define("test/ladder-data", R"({"$type": "IncrementingBundleDataVariable", "SaveID": "ladder",
            "DataContainerDefinition": "saves/game"})");
        Assets::Define("test/ladder", R"({"$type": "IncrementingBundleDefinition", "UniqueID": "ladder",
            "DataVariable": "test/ladder-data", )" +
                                          modeAndMax + "," + GemRecords({0, 1, 2, 3}) + "}");
        Assets::Define("global/reward-generators",
                       R"({"$type": "RewardGeneratorDefinitionsTranslator", "Definitions": ["test/ladder"]})");
        Start();
        FinishLoading();
        bundle = Assets::Load<IncrementingBundleDefinition>("test/ladder");
    }

    // How many gems it gave.
    int Claim(const Ref<IRewardInstance>& reward) {
        // Measuring the balance on both sides makes a refused claim read as 0.
        const int before = Gems();
        AGame::Service<GlobalRewardClaimer>()->TryClaim(reward);
        return Gems() - before;
    }
    std::vector<int> ClaimTimes(int count) {
        std::vector<int> indexes;
        // Each pass generates and claims, because generating alone does not move the counter. A
        // record gives one gem more than its index, so a gain of 3 gems is noted as index 2.
        while (std::ssize(indexes) < count)
            indexes.push_back(Claim(bundle->GenerateReward(Simplify::Yes)) - 1);
        return indexes;
    }

    Ref<IncrementingBundleDefinition> bundle;
};

TEST(IncrementingBundles, CycleOrStayAtTheTopAndRememberTheirCounter) {
    {
        GameWithLadder game(R"("RewardGenMode": "Max", "MaxIndex": 2)");
        // In this mode the index climbs to the maximum of 2 and stays there.
        EXPECT_EQ(game.ClaimTimes(4), (std::vector{0, 1, 2, 2}));
    }
    GameWithLadder nextSession(R"("RewardGenMode": "Modulo", "MaxIndex": 3)");
    // The saved counter carries over, so this session does not begin at index 0. After 3 the cycle
    // goes back to 1 and not to 0.
    EXPECT_EQ(nextSession.ClaimTimes(5), (std::vector{1, 2, 3, 1, 2}));
}

TEST(IncrementingBundles, OnlyAGrantedRewardAdvancesTheCounterAndOnlyOnce) {
    GameWithLadder game(R"("RewardGenMode": "Modulo", "MaxIndex": 3)");
    // Both are generated before either is claimed, so both come from the record at index 0 and are
    // worth 1 gem each.
    const auto first = game.bundle->GenerateReward(), second = game.bundle->GenerateReward();
    // The item makes the claim of the whole list fail: no gems are given, one error is logged and
    // the counter stays at 0.
    EXPECT_EQ(game.Claim(New<MultiRewardInstance>(RewardList{first, ParseReward("item")})), 0);
    EXPECT_EQ(game.TakeErrors().size(), 1u);
    EXPECT_EQ(game.bundle->Data()->Index(), 0);

    // The second goes through a save, as that of a daily deal does.
    JsonSerializer& serializer = JsonNetDataStorageUtils::GetJsonSerializer();
    std::string saved = serializer.Serialize(second);
    EXPECT_EQ(game.Claim(first), 1);
    // A reward that is already claimed gives nothing, and must not advance the counter either.
    // Only the two successful claims count, which makes the index 2 below.
    EXPECT_EQ(game.Claim(first), 0);
    EXPECT_EQ(game.Claim(serializer.Deserialize<Ref<IRewardInstance>>(saved)), 1);
    EXPECT_EQ(game.bundle->Data()->Index(), 2);

    // Replacing the bundle's ID in the saved text leaves a reward whose bundle cannot be found. It
    // still pays its gem, but it is not marked as claimed and the ladder's counter stays at 2.
    saved.replace(saved.find("ladder"), 6, "gone");
    const auto orphan = serializer.Deserialize<Ref<IRewardInstance>>(saved);
    game.TakeErrors();
    EXPECT_EQ(game.Claim(orphan), 1);
    EXPECT_FALSE(orphan->IsClaimed());
    EXPECT_EQ(game.bundle->Data()->Index(), 2);
}

} // namespace
} // namespace Entities
