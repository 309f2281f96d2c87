/*
 * Checks attribute presets from asset to written text: which formatter is chosen, what growth
 * gives at a level, when presets are equal and what remote data keeps. The fixture defines two
 * attributes and loads one gear asset. Its tests reach the presets by index: 0 is the float preset
 * for power, 1 the int preset for lives.
 */
#include "framework/inventory/stats/AttributePresets.h"

#include "engine/serialization/JsonSerializer.h"
#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "testing/TestStats.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

using PresetList = std::vector<Ref<ABaseAttributePreset<>>>;

struct GearWithAttributes : DataAsset {
    static void Describe(TypeBuilder<GearWithAttributes>& type) {
        type.Base<DataAsset>();
        type.Field("Attributes", &GearWithAttributes::presets);
    }

    PresetList presets;
};

struct TestAttributesTranslator : ADefinitionsTranslator<BaseAttributeDefinition<>> {};

REGISTER_TYPE(GearWithAttributes);
REGISTER_TYPE(TestAttributesTranslator);

// Members are initialised before the constructor's body runs, so both attributes are defined when
// the gear that names them is loaded.
struct AttributePresets : testing::Test, TestInventory {
    AttributePresets() {
        // The step of 0.0004 is tiny beside 1000 yet larger than the spacing of floats there,
        // about 0.00006, so neighbouring levels give floats that are not identical.
        Assets::Define("slow", R"({"$type": "FloatValueGrowthSOPreset", "Preset": {
            "$type": "LinearValueFloatGrowthPreset",
            "DefaultLevelGrowthPreset": {"BaseValue": 1000, "LevelIncrement": 0.0004}}})");
        Assets::Define("gear", R"({"$type": "GearWithAttributes", "Attributes": [
            {"$type": "FloatAttributePreset", "AttributeDefinition": "test/attributes/power",
             "ValueGrowthPreset": {"SObject": "slow"}},
            {"$type": "IntAttributePreset", "AttributeDefinition": "test/attributes/lives", "CustomBaseValue": 5,
             "ValueGrowthPreset": {"Source": "RefPreset", "Reference": {"$type": "LinearValueIntGrowthPreset",
                 "DefaultLevelGrowthPreset": {"BaseValue": 1, "LevelIncrement": 2}}}}]})");
        presets = Assets::Load<GearWithAttributes>("gear")->presets;
    }
    static Ref<TestItem> AtLevel(int level) { return MakeItem("axe", "tin", level); }

    const Ref<BaseAttributeDefinition<float>> power = DefineAttribute<float>("power");
    const Ref<BaseAttributeDefinition<int>> lives = DefineAttribute<int>("lives");
    PresetList presets;
};

TEST(BaseAttributeDefinition, FormattersStandInForThoseThatAreMissing) {
    TestGame game;
    const std::string value = R"("ValueFormatter": "formatters/plain")",
                      total = R"("TotalValueFormatter": "formatters/percent")",
                      increment = R"("IncrementFormatter": "formatters/signed")";
    // Each expected text lists the value, total, increment and number formatter in turn, with a
    // dash for none. With only a total formatter, 2 becomes 200% three times and the last has
    // none; an increment formatter stands in for no other.
    const std::pair<std::string, std::string> cases[] = {{value, "2 2 2 2 "},
                                                         {total, "200% 200% 200% - "},
                                                         {increment, "- - +2 - "},
                                                         {value + "," + total, "2 200% 2 2 "},
                                                         {value + "," + total + "," + increment, "2 200% +2 2 "}};
    for (int index = 0; const auto& [fields, expected] : cases) {
        const auto attribute = DefineAttribute<float>(ToText(++index), fields);
        std::string texts;
        for (const auto& formatter : {attribute->ValueFormatter(), attribute->TotalValueFormatter(),
                                      attribute->IncrementFormatter(), attribute->NumberFormatter()})
            texts += formatter ? formatter->FormatValue(2.f) + " " : "- ";
        EXPECT_EQ(texts, expected) << fields;
    }
}

TEST_F(AttributePresets, GiveTheirGrowthAndTellRealDifferencesFromRounding) {
    const auto withSign = Assets::Load<ABaseNumberFormatterDefinition>("formatters/signed");
    EXPECT_EQ(presets[0]->GetFormattedValue(AtLevel(1), withSign), "+1000");
    EXPECT_EQ(presets[1]->GetFormattedValue(AtLevel(3), nullptr), "10");
    // Lives are 5 + 1 = 6 at level 1 and 5 + 1 + 2 * 2 = 10 at level 3, so the upgrade adds 4 and
    // the way back takes 4.
    EXPECT_EQ(presets[1]->GetFormattedDifferenceValue(AtLevel(1), AtLevel(3), withSign), "+4");
    EXPECT_EQ(presets[1]->GetFormattedDifferenceValue(AtLevel(3), AtLevel(1), nullptr), "-4");
    EXPECT_EQ(FloatAttributePreset(power).GetValue(AtLevel(3)), 0);

    // One level apart, 1000 and about 1000.0004 count as equal. Eight levels add about 0.0032,
    // which is past the tolerance.
    EXPECT_FALSE(presets[0]->IsNonZeroDifference(AtLevel(1), AtLevel(2)));
    EXPECT_TRUE(presets[0]->IsNonZeroDifference(AtLevel(1), AtLevel(9)));
    EXPECT_FALSE(presets[1]->IsNonZeroDifference(AtLevel(2), AtLevel(2)));
    EXPECT_TRUE(presets[1]->IsNonZeroDifference(AtLevel(2), AtLevel(1)));
}

TEST_F(AttributePresets, AreEqualByClassAndAttributeWhateverTheyGive) {
    // It has no growth while the loaded preset has one, yet class and attribute match. Equal
    // presets must also hash alike, or hashed containers would miss them.
    const auto bare = New<FloatAttributePreset>(power);
    EXPECT_TRUE(bare->Equals(presets[0]));
    EXPECT_EQ(bare->Hash(), presets[0]->Hash());
    EXPECT_FALSE(bare->Equals(New<FloatAttributePreset>()));
    EXPECT_FALSE(bare->Equals(nullptr));
    // Neither has an attribute, so only the class tells them apart.
    EXPECT_FALSE(FloatAttributePreset().Equals(New<IntAttributePreset>()));
}

TEST_F(AttributePresets, KeepTheirGrowthInRemoteDataAndSurviveAnUnknownAttribute) {
    // Only power is listed, which makes lives the unknown attribute.
    Assets::Define("known", R"({"$type": "TestAttributesTranslator", "Definitions": ["test/attributes/power"]})");
    JsonSerializer serializer;
    // The list's element type is a base class, so the JSON must name the concrete class for each
    // preset to be rebuilt.
    serializer.Settings().typeNameHandling = TypeNameHandling::Auto;
    serializer.Settings().converters.push_back(Assets::Load<TestAttributesTranslator>("known")->GetConverter());

    const std::string json = serializer.Serialize(presets);
    const auto read = serializer.Deserialize<PresetList>(json);

    EXPECT_EQ(TakeErrors().size(), 1u);
    ASSERT_EQ(read.size(), 2u) << json;
    EXPECT_EQ(read[0]->BaseAttributeDefinition(), power);
    EXPECT_EQ(read[0]->GetFormattedValue(AtLevel(1), nullptr), "1000");
    EXPECT_FALSE(read[1]->BaseAttributeDefinition());
    EXPECT_EQ(read[1]->GetFormattedValue(AtLevel(3), nullptr), "10");
    // Writing what was read gives the same text again, so the round trip loses nothing that the
    // first text held.
    EXPECT_EQ(serializer.Serialize(read), json);
}

} // namespace
} // namespace Qorv
