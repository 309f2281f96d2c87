/*
 * Checks the rows and lists that show an item's stats, from a single attribute with its upgrade to
 * all the bonuses of a charm. Each test builds its objects from JSON through the fixture, hands
 * them items, entries or plain values, and compares the resulting texts as one string. Print also
 * puts the state of the row's toggle in front, while VisibleTexts reads a whole tree and ignores
 * toggles. The expected numbers follow from the item levels and bonuses that the tests set up.
 */
#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "framework/inventory/displays/IItemInstanceDisplay.h"
#include "framework/inventory/stats/AttributePresets.h"
#include "framework/inventory/stats/AttributeUpgradeDisplay.h"
#include "framework/inventory/stats/ItemFloatModifierDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "testing/TestStats.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// It gives ten times the item's level.
struct TenfoldPreset : FloatAttributePreset {
    using FloatAttributePreset::FloatAttributePreset;
    // A missing item is worth 0. An item at level 3 gives 30.
    float GetValue(const Ref<IItemInstance>& item) const override {
        return item ? 10.f * item.As<IItemWithLevel>()->Level() : 0;
    }
};

// Builds the displays under test and turns what they show into strings. The JSON fragments passed
// to the builders are pasted in as they are, so their commas have to fit the place where they
// land.
struct StatDisplays : testing::Test, TestInventory {
    // A row with a toggle, an image, and the texts A to D.
    Ref<SceneObject> BuildRow(const std::string& components) {
        // The components come after a comma and end the list, so they must not be empty or end
        // with a comma themselves.
        return Build(R"({"rect": {}, "components": [{"$type": "ToggleState"}, {"$type": "Image"}, )" + components +
                     R"(], "children": [
            {"name": "A", "components": [{"$type": "Text"}]}, {"name": "B", "components": [{"$type": "Text"}]},
            {"name": "C", "components": [{"$type": "Text"}]}, {"name": "D", "components": [{"$type": "Text"}]}]})");
    }
    Ref<AttributeUpgradeDisplay> BuildUpgradeRow(const std::string& fields = "") {
        // Extra fields go in front of another field, so they must end with a comma. The name lands
        // in A, the value in B, the upgraded value in C and the difference in D, which is the
        // order in which Print lists them.
        return BuildRow(R"({"$type": "NameTextAtomicUI", "NameText": "#A"}, {"$type": "AttributeUpgradeDisplay", )" +
                        fields + R"("ChildDisplays": ["#:NameTextAtomicUI"], "ValueText": "#B",
                        "UpgradedValueText": "#C", "DifferenceText": "#D", "ShowUpgradeToggle": "#"})")
            ->GetComponent<AttributeUpgradeDisplay>();
    }
    Ref<ItemFloatModifierDisplay> BuildModifierRow(const std::string& fields = "") {
        // As in the upgrade row, extra fields must end with a comma. D stays unused.
        return BuildRow(R"({"$type": "ItemFloatModifierDisplay", )" + fields + R"("VisibilityToggle": "#",
                        "ModifierDescriptionText": "#A", "CurrentValueText": "#B", "LevelUpIncrementText": "#C"})")
            ->GetComponent<ItemFloatModifierDisplay>();
    }
    // The rows are two of the game's own, "First" and "Second".
    Ref<IItemInstanceDisplay> BuildItemDisplay(const std::string& fields) {
        DefineScratchStats();
        // Here the fields close their component, so they must not end with a comma, and they have
        // to bring the "$type" along.
        bonuses = Build(R"({"rect": {}, "components": [{"ModifiedValueDefinitions": "test/scratch-stats", )" + fields +
                        R"(}], "children": [{"template": "ui/items/bonus-row", "name": "First"},
                                            {"template": "ui/items/bonus-row", "name": "Second"}]})");
        return bonuses->GetComponent<IItemInstanceDisplay>();
    }
    // Each text is followed by a space, so expected strings end with one too. Empty texts leave no
    // trace.
    static std::string VisibleTexts(const Ref<SceneObject>& object) {
        std::string text;
        for (const Ref<Text>& part : object->GetComponentsInChildren<Text>())
            if (!part->Content().empty()) text += part->Content() + " ";
        return text;
    }
    // The row itself must carry the toggle. Empty texts are left out, so a row without any prints
    // just "on" or "off".
    static std::string Print(const Ref<Component>& row) {
        std::string text = row->GetComponent<AToggleableBehaviour>()->State() ? "on" : "off";
        for (const Ref<Text>& part : row->GetComponentsInChildren<Text>())
            if (!part->Content().empty()) text += " " + part->Content();
        return text;
    }

    // The root of the tree from BuildItemDisplay, which returns just the display on it. The tests
    // need the root to read the texts of the rows below, so it is null until that call.
    Ref<SceneObject> bonuses;
};

TEST_F(StatDisplays, AnUpgradeRowIsSwitchedOnOnlyForAnUpgradeThatChangesTheValue) {
    const auto preset = New<TenfoldPreset>(DefineAttribute<float>(
        "power", R"("ValueFormatter": "formatters/plain", "IncrementFormatter": "formatters/signed")"));
    // The first axe is at level 1 and worth 10, the second at level 3 and worth 30, hence the
    // difference of +20.
    const auto low = MakeItem("axe"), high = MakeItem("axe", "tin", 3);
    const auto row = BuildUpgradeRow();

    row->SetAttribute(preset, low, high);
    EXPECT_EQ(Print(row), "on power 10 30 +20");
    // Without a preset the row is switched off, but the texts of the call before stay.
    row->SetAttribute(nullptr, high, low);
    EXPECT_EQ(Print(row), "off power 10 30 +20");

    // No upgraded item, a null one, and the same item twice all count as no change.
    const std::function<void()> withoutChange[] = {[&] { row->SetAttribute(preset, high); },
                                                   [&] { row->SetAttribute(preset, high, nullptr); },
                                                   [&] { row->SetAttribute(preset, high, high); }};
    for (const auto& show : withoutChange) {
        // The row is switched on again before each case, so that "off" can come only from the call
        // under test.
        row->SetAttribute(preset, low, high);
        show();
        // Only the toggle, the name and the value are fixed here. What the other two texts hold is
        // left open.
        EXPECT_TRUE(Print(row).starts_with("off power 30")) << Print(row);
    }

    // This preset has no attribute. The name from before stays, and without the signed formatter
    // the difference loses its plus.
    row->SetAttribute(New<TenfoldPreset>(), low, high);
    EXPECT_EQ(Print(row), "on power 10 30 20");

    // The overrides swap the attribute's two formatters, so the plus moves from the difference to
    // the values.
    const auto overridden = BuildUpgradeRow(
        R"("ValueFormatterOverride": "formatters/signed", "DifferenceNumberFormatterOverride": "formatters/plain",)");
    overridden->SetAttribute(preset, low, high);
    EXPECT_EQ(Print(overridden), "on power +10 +30 20");
}

TEST_F(StatDisplays, AModifierRowPrefersPercentagesAndHidesWithoutACurrentValue) {
    DefineScratchStats();
    const auto power = Assets::Load<TestModifierDefinition>("test/stats/power");
    // Each entry lists the percentage now and at the next level, then the flat value now and at
    // the next level. The second text is the increase: 12 - 10 gives 2%, and the flat 50 and 55
    // are ignored. With both percentages at 0 the flat values step in, 55.5 - 50 giving 5.5%. In
    // the fourth case the coming 5% is enough to rule out the flat 50, and the current 0 hides the
    // row. The 60.000004 must not show its rounding error.
    const std::pair<ModifierValueEntry, std::string> cases[] = {{{power, 10, 12, 50, 55}, "on power 10% 2%"},
                                                                {{power, 60.000004f, 62, 0, 0}, "on power 60% 2%"},
                                                                {{power, 0, 0, 50, 55.5}, "on power 50% 5.5%"},
                                                                {{power, 0, 5, 50, 55}, "off power 0% 5%"},
                                                                {{nullptr, 10, 12, 0, 0}, "off"}};
    for (const auto& [entry, expected] : cases) {
        const auto row = BuildModifierRow();
        // The row starts visible, so "off" has to be the work of SetModifierPreset.
        row->SetVisible(true);
        row->SetModifierPreset(entry);
        EXPECT_EQ(Print(row), expected);
    }
}

TEST_F(StatDisplays, AModifierRowTakesTheStatsLookAndItsFormatterBeforeItsOwn) {
    // The row ties its own graphic to "tint" and its image to "picture", and the stat says which
    // colour and sprite these stand for.
    Assets::Define("tint", R"({"$type": "ColorVisualID"})");
    Assets::Define("picture", R"({"$type": "SpriteVisualID"})");
    Assets::Define("heat", R"({"$type": "TestModifierDefinition", "UniqueID": "heat",
        "Colors": {"Elements": {"tint": "#ff0000"}}, "Sprites": {"Elements": {"picture": "ui/panel"}}})");
    const auto heat = Assets::Load<TestModifierDefinition>("heat");
    const auto row = BuildModifierRow(R"("CurrentValueFormatter": "formatters/plain",
        "LevelUpValueFormatter": "formatters/plain", "GraphicColors": {"Elements": {"#": "tint"}},
        "ImageSprites": {"Elements": {"#": "picture"}},)");

    row->SetValues(heat, 10, 12);
    EXPECT_EQ(Print(row), "on heat 10 12");
    EXPECT_EQ(row->GetComponent<Image>()->GetColor(), Color::Red());
    EXPECT_EQ(row->GetComponent<Image>()->GetSprite(), Assets::Load<Sprite>("ui/panel"));

    // Once the stat has a formatter, it replaces both of the row's. The last text then turns from
    // the total of 12 into the increase, 12 - 10 = +2.
    heat->Formatter = Assets::Load<ABaseNumberFormatterDefinition>("formatters/signed");
    row->SetValues(heat, 10, 12);
    EXPECT_EQ(Print(row), "on heat +10 +2");
}

TEST_F(StatDisplays, TheGamesAttributeRowShowsTheNextValueOnlyIfItDiffers) {
    const auto preset = New<TenfoldPreset>(DefineAttribute<float>("power"));
    const auto row = Build(R"({"rect": {}, "children": [{"template": "ui/items/attribute-row"}]})");
    const auto display = row->GetComponentInChildren<AttributeUpgradeDisplay>();

    // This row shows neither a name nor a difference, or VisibleTexts would list them.
    display->SetAttribute(preset, MakeItem("axe"), MakeItem("axe", "tin", 2));
    EXPECT_EQ(VisibleTexts(row), "10 20 ");
    display->SetAttribute(preset, MakeItem("axe"));
    EXPECT_EQ(VisibleTexts(row), "10 ");
}

TEST_F(StatDisplays, AListOfBonusesGivesItsRowsToPercentagesAndFollowsTheLevel) {
    // The null between the two rows checks that a gap in the list is skipped and the second bonus
    // still finds its row.
    const auto display =
        BuildItemDisplay(R"("$type": "ItemFloatModifiersDisplay", "ModifierDisplays": ["#First", null, "#Second"])");
    // Speed starts at 10 and gains 2 a level, power starts at 0 and gains 5. At level 1 power adds
    // nothing yet and gets no row, and at level 2 they stand at 12 and 5.
    const auto speed = TestBonus("TestSpeedBonus", "AdditivePercentage", 10, 2);
    const auto charm = MakeCharm({speed, TestBonus("TestPowerBonus", "AdditivePercentage", 0, 5)});

    display->DisplayItemInstance(charm);
    EXPECT_EQ(VisibleTexts(bonuses), "speed 10% 2% ");
    charm->TryLevelUp();
    // The display is read only after two frames, not right after the level-up.
    RunFrames(2);
    // Power comes first although the charm was given speed first, so the rows don't follow the
    // charm's own order.
    EXPECT_EQ(VisibleTexts(bonuses), "power 5% 5% speed 12% 2% ");

    // A flat bonus gets no row in this display, even at 50. The new charm starts at level 1, so
    // speed is back at 10.
    display->DisplayItemInstance(MakeCharm({speed, TestBonus("TestPowerBonus", "Flat", 50, 5)}));
    EXPECT_EQ(VisibleTexts(bonuses), "speed 10% 2% ");
    display->DisplayItemInstance(MakeItem("axe"));
    EXPECT_EQ(VisibleTexts(bonuses), "");
}

TEST_F(StatDisplays, ASingleBonusIsTheLastThatAddsSomethingAndOutlastsAnItemWithoutOne) {
    const auto display = BuildItemDisplay(R"("$type": "ItemSingleFloatModifierDisplay", "ModifierDisplay": "#First")");
    const auto power = TestBonus("TestPowerBonus", "Flat", 50, 5);

    // Unlike the list, this display accepts a flat bonus.
    display->DisplayItemInstance(MakeCharm({power}));
    EXPECT_EQ(VisibleTexts(bonuses), "power 50% 5% ");
    // Speed is shown although the charm was given it first, since power precedes speed in the
    // resolved order, as in the test above.
    display->DisplayItemInstance(MakeCharm({TestBonus("TestSpeedBonus", "AdditivePercentage", 10, 2), power}));
    EXPECT_EQ(VisibleTexts(bonuses), "speed 10% 2% ");
    display->DisplayItemInstance(MakeItem("axe"));
    EXPECT_EQ(VisibleTexts(bonuses), "speed 10% 2% ");
}

} // namespace
} // namespace Qorv
