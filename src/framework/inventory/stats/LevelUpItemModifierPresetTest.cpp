/*
 * Checks the values, IDs, providers and constraints of the modifiers that item presets give. The
 * presets come from TestBonus() or from JSON assets, where a card lists its sources, either
 * written in place or named as shared assets. ValuesOf() turns the three calls of a preset into
 * one string, with "-" for a call that gives nothing, so that a table row can state all three
 * results.
 */
#include "framework/inventory/stats/LevelUpItemModifierPreset.h"

#include "testing/TestStats.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct CardWithSources : DataAsset {
    static void Describe(TypeBuilder<CardWithSources>& type) {
        type.Base<DataAsset>();
        // This string is the key that the JSON below uses for the list.
        type.Field("Sources", &CardWithSources::sources);
    }

    std::vector<ItemModifierSource> sources;
};

REGISTER_TYPE(CardWithSources);

// The values now, at the next level and at level 9.
std::string ValuesOf(const ILevelUpItemModifierPreset& preset, const Ref<IItemInstance>& item) {
    // One variable serves all three calls, so a modifier left over from an earlier call would
    // contradict a false result and fail the check in print().
    Ref<IModifier<>> modifier;
    const auto print = [&](bool hasGiven) {
        EXPECT_EQ(hasGiven, static_cast<bool>(modifier));
        return modifier ? modifier->GetStringValue() + " " : "- ";
    };
    // The call in the argument is done before print() runs, so print() sees the modifier of that
    // call.
    std::string values = print(preset.TryGetModifierForItem(item, modifier));
    values += print(preset.TryGetModifierForNextLevelItem(item, nullptr, modifier));
    return values + print(preset.TryGetModifierForItemAtLevel(item, nullptr, 9, modifier));
}

TEST(LevelUpItemModifierPreset, CopiesKeepTheTemplatesTypeAndNameTheItemAndTheirProvider) {
    TestInventory game;
    // The value is 5 at level 1 and grows by 1 with each level: the charm at level 3 has 5 + 2 = 7
    // now and 8 next.
    const auto preset = TestBonus("TestPowerBonus", "Multiplier", 5, 1);
    const auto charm = MakeCharm({}, 3);
    const auto preview = MakeCharm({});

    Ref<IModifier<>> now, next, plain;
    ASSERT_TRUE(preset->TryGetModifierForItem(charm, now));
    ASSERT_TRUE(preset->TryGetModifierForNextLevelItem(charm, preview, next));
    ASSERT_TRUE(preset->TryGetModifierForItem(MakeItem("axe"), plain));

    EXPECT_EQ(now.As<TestPowerBonus>()->Value(), 7);
    EXPECT_EQ(next.As<TestPowerBonus>()->Value(), 8);
    EXPECT_EQ(now.As<TestPowerBonus>()->Type(), FloatModifierType::Multiplier);
    EXPECT_EQ(now->ID(), Format("It_{0}", charm->UniqueID()));
    EXPECT_EQ(next->ID(), now->ID());
    EXPECT_EQ(now->Provider(), charm);
    EXPECT_EQ(next->Provider(), preview);
    // The axe is no modifier provider, and its modifier then reports UNDEFINED() instead of null.
    EXPECT_EQ(plain->Provider(), IModifierProvider::UNDEFINED());
}

TEST(LevelUpItemModifierPreset, PreviewsOnlyWhatItsGrowthCanAndGivesNothingWithoutATemplate) {
    TestInventory game;
    const std::string modifier = R"("Modifier": {"$type": "TestLivesBonus"})";
    const std::string fixed = R"({"$type": "FixedValueIntGrowthPreset", "Value": 4})";
    const std::string linear = R"({"$type": "LinearValueIntGrowthPreset",
                                   "DefaultLevelGrowthPreset": {"BaseValue": 5, "LevelIncrement": 1}})";
    const std::string perRarity = R"({"$type": "IntPerRarityGrowthPreset", "DefaultGrowthPreset": )" + fixed + "}";
    // The linear preset gives 5 + 2, 5 + 3 and 5 + 8 for the item at level 3. For the stack, which
    // has no level, it gives 4, as its formula does at level 0: 5 - 1. A fixed value can be
    // previewed for both items, but the preset per rarity can't preview, even with a fixed one
    // inside. Without growth the value is 0, and without a template nothing is given.
    const struct {
        std::string fields, atLevel3, withoutLevel;
    } cases[] = {{modifier + R"(, "GrowthPreset": )" + linear, "7 8 13 ", "4 - - "},
                 {modifier + R"(, "GrowthPreset": )" + fixed, "4 4 4 ", "4 4 4 "},
                 {modifier + R"(, "GrowthPreset": )" + perRarity, "4 - - ", "4 - - "},
                 {modifier, "0 - - ", "0 - - "},
                 {R"("GrowthPreset": )" + fixed, "- - - ", "- - - "}};
    for (int index = 0; const auto& [fields, atLevel3, withoutLevel] : cases) {
        // Each case defines an asset of its own, card-1 to card-5, so none of them loads the
        // preset of another.
        const std::string id = Format("card-{0}", ++index);
        Assets::Define(id, R"({"$type": "CardWithSources", "Sources": [{"Source": "RefPreset",
            "Reference": {"$type": "LevelUpItemIntModifierPreset", )" +
                               fields + "}}]}");
        const auto preset = Assets::Load<CardWithSources>(id)->sources[0].Preset().As<ILevelUpItemModifierPreset>();
        EXPECT_EQ(ValuesOf(*preset, MakeItem("axe", "tin", 3)), atLevel3) << fields;
        EXPECT_EQ(ValuesOf(*preset, MakeStack("ore")), withoutLevel) << fields;
    }
}

TEST(ItemModifierSOPreset, ServesTheSourcesThatNameItAndGivesNothingWhenEmpty) {
    TestInventory game;
    Assets::Define("empty", R"({"$type": "LevelUpItemFloatModifierSOPreset"})");
    // There is no growth preset here, so the value is 0, yet the call succeeds. The constraint is
    // there to show that a copy takes it over from the template.
    Assets::Define("shared", R"({"$type": "LevelUpItemIntModifierSOPreset", "Preset": {
        "Modifier": {"$type": "TestLivesBonus", "Constraint": {"$type": "NoneModifierApplyConstraint"}}}})");
    Assets::Define("card", R"({"$type": "CardWithSources", "Sources": [{"SObject": "shared"}, {"SObject": "empty"}]})");
    const auto& sources = Assets::Load<CardWithSources>("card")->sources;

    Ref<IModifier<>> modifier;
    ASSERT_TRUE(sources[0].SObject()->TryGetModifierForItem(MakeItem("axe"), modifier));
    EXPECT_TRUE(modifier->Constraint());
    // The variable still holds the modifier from the shared asset, so this also checks that the
    // failed call clears it.
    EXPECT_FALSE(sources[1].SObject()->TryGetModifierForItem(MakeItem("axe"), modifier) || modifier);
}

} // namespace
} // namespace Qorv
