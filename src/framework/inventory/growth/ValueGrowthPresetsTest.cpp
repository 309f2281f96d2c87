/*
 * Checks growth presets as they are read from JSON, from the plain formulas up to presets nested
 * by rarity. Most checks go through FirstLevels, which prints the values of one rarity at levels 1
 * to 3 as a single string. The others cover previews of levels the item does not have, presets
 * taken from an asset or written in place, and the order of rarity entries. Each test sets up a
 * TestInventory first, before it makes items or loads assets.
 */
#include "engine/reflection/Describe.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/inventory/growth/LinearGrowthPresets.h"
#include "framework/inventory/growth/ValueGrowthSources.h"
#include "testing/TestItems.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// An asset with one growth field of each number type, so that the sources are read the way a real
// asset's fields are.
struct GrowingThing : DataAsset {
    static void Describe(TypeBuilder<GrowingThing>& type) {
        type.Base<DataAsset>();
        type.Field("Int", &GrowingThing::whole);
        type.Field("Float", &GrowingThing::real);
    }

    IntValueGrowthSource whole;
    FloatValueGrowthSource real;
};

REGISTER_TYPE(GrowingThing);

// Reads a preset in the form of remote data.
template <class T> Ref<IValueGrowthPresetOf<T>> ReadGrowth(const std::string& json) {
    return JsonNetDataStorageUtils::Deserialize<Ref<IValueGrowthPresetOf<T>>>(json);
}

// Each level gets a new item, and each value is followed by a space, the last one too.
template <class T> std::string FirstLevels(const Ref<IValueGrowthPresetOf<T>>& preset, std::string_view rarity) {
    std::string values;
    for (int level = 1; level <= 3; ++level)
        values += Format("{0} ", preset->GetValue(MakeItem("axe", rarity, level)));
    return values;
}

TEST(ValueGrowthPresets, FollowTheirFormulasWithTheRaritysFirstEntryOrTheDefault) {
    TestInventory game;
    // The columns gold and tin hold the expected values. Gold has an entry of its own with 10 and
    // 3, while tin has none and falls to the default.
    const struct {
        // Nearest takes halves to the even neighbour: 2.5 becomes 2, while 3.5 and 4.5 both become
        // 4. The Ceil given to the int preset changes nothing, as its 42 at level 3 shows.
        std::string type, rounding, gold, tin;
    } cases[] = {{"AttrLinIGrowth", "", "10 13 16 ", "7 4 1 "},
                 {"AttrLinIncIGr", R"("RMod": "Ceil",)", "11 26 42 ", "7 4 1 "},
                 {"AttrLinFGr", "", "10 13 16 ", "2.5 3.5 4.5 "},
                 {"AttrLinFGr", R"("RMod": "Nearest",)", "10 13 16 ", "2 4 4 "},
                 {"AttrLinIncFGr", "", "11.5 26 43.5 ", "2.5 3.5 4.5 "},
                 {"AttrLinIncFGr", R"("RMod": "Nearest",)", "12 26 44 ", "2 4 4 "}};
    for (const auto& [type, rounding, gold, tin] : cases) {
        // The type names of the float presets end in FGr, and this picks both the default
        // parameters and the number type to read.
        const bool isFloat = type.ends_with("FGr");
        // The two entries with 99 are traps: the first has no rarity and must match nothing, the
        // last repeats gold and must lose to the entry before it. Doubled braces stand for single
        // ones in the format.
        const std::string json =
            Format(R"({{"$type": "{0}", {1} "DefBPres": {{{2}}}, "RarP": [{{"BVal": 99}},
            {{"Rarity": "gold", "BVal": 10, "LvlInc": 3}}, {{"Rarity": "gold", "BVal": 99}}]}})",
                   type, rounding, isFloat ? R"("BVal": 2.5, "LvlInc": 1)" : R"("BVal": 7, "LvlInc": -3)");
        const auto values = [&](std::string_view rarity) {
            return isFloat ? FirstLevels<float>(ReadGrowth<float>(json), rarity)
                           : FirstLevels<int>(ReadGrowth<int>(json), rarity);
        };
        EXPECT_EQ(values("gold"), gold) << json;
        EXPECT_EQ(values("tin"), tin) << json;
    }

    // With a negative increment the int division still cuts towards zero: at level 1, -3 / 2 is -1
    // and gives 9, and at level 3, -9 / 2 is -4 and gives 3 * 6 = 18.
    const auto falling =
        ReadGrowth<int>(R"({"$type": "AttrLinIncIGr", "RarP": [{"Rarity": "tin", "BVal": 10, "LvlInc": -3}]})");
    EXPECT_EQ(FirstLevels<int>(falling, "tin"), "9 14 18 ");
}

TEST(ValueGrowthPresets, PreviewOtherLevelsUnlessTheyNeedALevelThatTheItemLacks) {
    TestInventory game;
    const auto linear = ReadGrowth<int>(R"({"$type": "AttrLinIGrowth", "DefBPres": {"BVal": 10, "LvlInc": 5},
        "RarP": [{"BVal": 99}, {"Rarity": "gold", "BVal": 100, "LvlInc": 1}]})")
                            .As<LinearValueIntGrowthPreset>();
    const auto fixed = ReadGrowth<int>(R"({"$type": "AttrFixIGr", "Val": 7})").As<IGrowthPresetWithLevel<int>>();
    // The axe has a level and a gold entry, while the ore is a stack without a level.
    const auto axe = MakeItem("axe", "gold", 4);
    const auto ore = MakeStack("ore");

    int value = -1;
    // The axe is at level 4, so the next is 5 and gives 100 + 1 * 4.
    EXPECT_TRUE(linear->TryGetNextLevelValue(axe, value) && value == 104);
    EXPECT_TRUE(linear->TryGetValueForLevel(axe, 9, value) && value == 108);
    // A failed preview also clears the value, which still held 108 from the line before.
    EXPECT_TRUE(!linear->TryGetNextLevelValue(ore, value) && value == 0);
    // Without a level the ore counts as level 0, so the default gives 10 + 5 * -1 = 5, and its
    // next value is that of level 1.
    EXPECT_EQ(linear->GetValue(ore), 5);
    EXPECT_EQ(linear->GetNextValue(ore), 10);
    EXPECT_TRUE(fixed->TryGetNextLevelValue(ore, value) && value == 7);
    // The assignment inside the call wipes the 7 left by the line before, so the check proves that
    // the call writes the value.
    EXPECT_TRUE(fixed->TryGetValueForLevel(ore, 3, value = 0) && value == 7);
}

TEST(ValueGrowthPresets, NestByRarityAndComeFromAssetsOrStandInPlace) {
    TestInventory game;
    // Silver has an entry but no preset in it, and must fall back to the default as if it had no
    // entry. The names here are the long ones, where the tests above use the short ones of remote
    // data.
    Assets::Define("shared", R"({"$type": "IntValueGrowthSOPreset", "Preset": {"$type": "IntPerRarityGrowthPreset",
        "DefaultGrowthPreset": {"$type": "FixedValueIntGrowthPreset", "Value": 7},
        "RarityPresets": [{"Rarity": "test/rarities/silver"}, {"Rarity": "test/rarities/gold", "GrowthPreset": {
            "$type": "LinearValueIntGrowthPreset", "DefaultLevelGrowthPreset": {"LevelIncrement": 5}}}]}})");
    // Int points to the shared asset, while Float carries its preset in place and has no default.
    Assets::Define("thing", R"({"$type": "GrowingThing", "Int": {"SObject": "shared"},
        "Float": {"Source": "RefPreset", "Reference": {"$type": "FloatPerRarityGrowthPreset", "RarityPresets": [
            {"Rarity": "test/rarities/gold",
             "GrowthPreset": {"$type": "FixedValueFloatGrowthPreset", "Value": 0.5}}]}}})");
    const auto thing = Assets::Load<GrowingThing>("thing");

    // The gold preset sets no base value, so it starts from 0.
    EXPECT_EQ(FirstLevels<int>(thing->whole.Preset(), "gold"), "0 5 10 ");
    EXPECT_EQ(FirstLevels<int>(thing->whole.Preset(), "silver"), "7 7 7 ");
    EXPECT_EQ(FirstLevels<int>(thing->whole.Preset(), "tin"), "7 7 7 ");
    EXPECT_EQ(FirstLevels<float>(thing->real.Preset(), "gold"), "0.5 0.5 0.5 ");
    // With neither an entry nor a default the value is 0.
    EXPECT_EQ(FirstLevels<float>(thing->real.Preset(), "tin"), "0 0 0 ");
}

TEST(RarityEntry, SortsByRankAfterWhatIsMissing) {
    TestInventory game;
    // The blank entry has no rarity, which is not the same as a missing entry: it sorts after
    // nullptr but before tin.
    const RarityEntry blank, tin(TestRarity("tin")), gold(TestRarity("gold"));

    EXPECT_LT(tin.CompareTo(&gold), 0);
    EXPECT_LT(blank.CompareTo(&tin), 0);
    EXPECT_GT(tin.CompareTo(&blank), 0);
    EXPECT_GT(blank.CompareTo(nullptr), 0);
    EXPECT_EQ(blank.CompareTo(&blank), 0);
}

} // namespace
} // namespace Qorv
