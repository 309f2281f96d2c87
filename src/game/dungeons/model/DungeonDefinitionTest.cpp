/*
 * Checks how a dungeon maps levels to ages, where that mapping stops, and what a level shows and
 * pays. The dungeons are put together from JSON text, with the helpers supplying the ages, so each
 * test states only the members it is about. Levels are compared through PlaceOf, which packs the
 * answer into one vector.
 */
#include "game/dungeons/model/DungeonDefinition.h"

#include "engine/assets/Assets.h"
#include "framework/currency/definitions/CurrencyDefinition.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"
#include "game/dungeons/model/DungeonAgeDefinition.h"
#include "game/dungeons/model/DungeonRewardGenerator.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

// The members are pasted in after a comma, so they must be at least one well-formed JSON member,
// without a comma at the end.
Ref<DungeonDefinition> DefineDungeon(const std::string& id, const std::string& members) {
    Assets::Define(id, R"({"$type": "DungeonDefinition", "UniqueID": "test", )" + members + "}");
    return Assets::Load<DungeonDefinition>(id);
}

// All levels share the same waves, as only their number matters here. A count of 0 gives an empty
// list.
std::string AgeWithLevels(int count) {
    std::string waves;
    for (int level = 0; level < count; ++level)
        waves += Format("{0}\"campaign/waves/stone\"", level > 0 ? ", " : "");
    return R"({"$type": "DungeonAgeDefinition", "EnemySpawnSequences": [)" + waves + "]}";
}

// The age's index, the level in it, and the age's length; or nothing.
std::vector<int> PlaceOf(const DungeonDefinition& dungeon, int level) {
    Ref<DungeonAgeDefinition> age;
    // Starting at -1 makes an index that a successful call forgot to set stand out.
    int ageIndex = -1, levelInAge = -1;
    if (!dungeon.TryGetDungeonAgeDefinition(level, age, ageIndex, levelInAge)) return {};
    return {ageIndex, levelInAge, age->NumberOfLevels()};
}

// Level 5 is the first age again, but under index 2. For level 12 the rest goes 9, 7, 4, 2, and 2
// fits into the age of three levels at index 4.
TEST(DungeonDefinition, TheAgesRepeatAndKeepCounting) {
    TestGame game;
    const auto dungeon = DefineDungeon("test/two", "\"Ages\": [" + AgeWithLevels(3) + ", " + AgeWithLevels(2) + "]");
    EXPECT_EQ(dungeon->GetTotalLevelCount(), 5);
    const std::map<int, std::vector<int>> places = {{-1, {}},       {0, {0, 0, 3}}, {3, {1, 0, 2}}, {4, {1, 1, 2}},
                                                    {5, {2, 0, 3}}, {8, {3, 0, 2}}, {12, {4, 2, 3}}};
    for (const auto& [level, place] : places)
        EXPECT_EQ(PlaceOf(*dungeon, level), place) << "level " << level;
}

TEST(DungeonDefinition, TheLadderEndsAtAnAgeWithoutLevels) {
    TestGame game;
    EXPECT_THAT(PlaceOf(*DefineDungeon("test/none", "\"Ages\": []"), 0), testing::IsEmpty());
    // Level 0 is found before the empty age is reached, so only the query for level 1 logs. The
    // dungeon with no ages at all fails silently, which is why exactly one error is expected.
    const auto dungeon = DefineDungeon("test/gap", "\"Ages\": [" + AgeWithLevels(1) + ", " + AgeWithLevels(0) + "]");
    EXPECT_EQ(PlaceOf(*dungeon, 0), (std::vector{0, 0, 1}));
    EXPECT_THAT(PlaceOf(*dungeon, 1), testing::IsEmpty());
    EXPECT_THAT(game.TakeErrors(), testing::ElementsAre(testing::HasSubstr("no levels defined")));
}

TEST(DungeonDefinition, TheShownRewardRoundsDownAndTheRealOneToEven) {
    TestGame game;
    const auto dungeon = DefineDungeon("test/paying", R"("Reward": {"$type": "DungeonRewardGenerator",
        "BaseCurrencyDefinitionPool": ["currencies/gems", "currencies/runes"], "BaseCurrencyAmount": 100,
        "BaseVisualCurrencyDefinition": "currencies/keys", "CurrencyChangePerLevel": 2.5})");
    const auto amountOf = [](const Ref<IRewardInstance>& reward) {
        return reward.As<ICurrencyRewardInstance>()->CurrencyAmount().As<CurrencyAmount<int>>();
    };
    // At 2.5 more per level, level 1 comes to 102.5, which both ways of rounding turn into 102.
    // Level 3 comes to 107.5 and tells them apart: 107 shown, 108 granted.
    for (const auto& [level, shown, granted] : {std::tuple(0, 100, 100), {1, 102, 102}, {3, 107, 108}}) {
        EXPECT_EQ(amountOf(dungeon->GetDisplayReward(level))->Value(), shown);
        EXPECT_EQ(amountOf(dungeon->GetReward(level))->Value(), granted);
    }
    // What is shown uses the visual currency, which is not in the pool that the real reward is
    // drawn from.
    EXPECT_EQ(amountOf(dungeon->GetDisplayReward(0))->CurrencyDefinition()->UniqueID(), "keys");
    std::set<std::string> drawn;
    // The draw is random, so it is repeated often enough that missing one of the two currencies is
    // very unlikely. The set sorts the names, which fixes the order expected below.
    for (int draw = 0; draw < 40; ++draw)
        drawn.insert(amountOf(dungeon->GetReward(0))->CurrencyDefinition()->UniqueID());
    EXPECT_THAT(drawn, testing::ElementsAre("gems", "runes"));

    // Without a context there is no level to work out an amount for, so the generator must refuse.
    Ref<IRewardInstance> reward;
    EXPECT_FALSE(Assets::Load<DungeonRewardGenerator>("dungeons/rewards/bone-cave")
                     ->TryGenerateReward(Simplify::No, /*context=*/nullptr, reward));
}

} // namespace
} // namespace Entities
