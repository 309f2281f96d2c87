/*
 * Applies looks written as JSON to a small tree of objects and checks what its components then
 * show. The fixture defines an ID for each of five kinds, a look called red and a display whose
 * switchers point at the children. Some tests apply looks or remote data to that display, others
 * work on a bundle or a preset directly.
 */
#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/SpriteRenderer.h"
#include "engine/text/Text.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/ui/visuals/VisualPresets.h"
#include "framework/ui/visuals/VisualSwitcherBundle.h"
#include "testing/TestGame.h"
#include "testing/TestGlobalData.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

struct Visuals : testing::Test, TestGame {
    Visuals() {
        // The asset name and the UniqueID differ on purpose: the asset id/Color has the UniqueID
        // Color. Looks refer to the first, remote data to the second.
        for (const std::string kind : {"Color", "Sprite", "String", "Tembrel", "Material"})
            Assets::Define("id/" + kind, R"({"$type": ")" + kind + R"(VisualID", "UniqueID": ")" + kind + "\"}");
        Assets::Define("hat", R"({"name": "Hat"})");
        Assets::Define("red", R"({"$type": "VisualPresetDefinition", "UniqueID": "red", "Bundle": {
            "colors": {"id/Color": "#ff0000"}, "sprites": {"id/Sprite": "ui/panel"}, "strings": {"id/String": "Red"},
            "materials": {"id/Material": "materials/grey"}, "templates": {"id/Tembrel": "hat"}}})");
        // One color role drives both Cape and Frame, so a single value has to reach a
        // SpriteRenderer and an Image. Head starts with two children, which the template must
        // replace.
        display = Build(R"({"components": [{"$type": "VisualPresetDisplay", "Switchers": {
                "colors": {"#Cape": "id/Color", "#Frame": "id/Color"}, "sprites": {"#Frame": "id/Sprite"},
                "strings": {"#Name": "id/String"}, "materials": {"#Cape": "id/Material"},
                "templates": {"#Head": "id/Tembrel"}}}],
            "children": [{"name": "Cape", "components": [{"$type": "SpriteRenderer"}]},
                {"name": "Frame", "rect": {}, "components": [{"$type": "Image"}]},
                {"name": "Name", "rect": {}, "components": [{"$type": "Text"}]},
                {"name": "Head", "children": [{"name": "Hair"}, {"name": "Cap"}]}]})")
                      ->GetComponent<VisualPresetDisplay>();
    }
    // The tree holds one SpriteRenderer, one Image and one Text, so the type is enough to find
    // each.
    template <class T> Ref<T> The() { return display->GetComponentInChildren<T>(); }

    Ref<VisualPresetDisplay> display;
};

TEST_F(Visuals, EachValueOfALookReachesTheComponentsThatShowItsRole) {
    display->ApplyPresets(Assets::Load<VisualPresetDefinition>("red"));
    // Frames run before the children are counted, since the switcher removes the old ones with
    // Destroy and not with DestroyNow.
    RunFrames();
    EXPECT_EQ(The<SpriteRenderer>()->GetColor(), Color::Red());
    EXPECT_EQ(The<SpriteRenderer>()->SharedMaterial(), Assets::Load<Material>("materials/grey"));
    EXPECT_EQ(The<Image>()->GetColor(), Color::Red());
    EXPECT_EQ(The<Text>()->Content(), "Red");
    const Ref<Transform> head = display->GetTransform().Find("Head");
    // Hair and Cap are gone and the instance of hat is the one child left.
    ASSERT_EQ(head->ChildCount(), 1);
    EXPECT_EQ(head->GetChild(0).Name(), "Hat");

    DestroyNow(&head->GetObject());
    // The hat was placed before, but CheckIfSameTembrel is off by default, so it is due again and
    // the missing parent is noticed.
    display->ApplyPresets(Assets::Load<VisualPresetDefinition>("red"));
    EXPECT_THAT(TakeWarnings(), testing::ElementsAre(testing::HasSubstr("Parent of ID Tembrel [Tembrel] is null!")));
}

// The look blue builds on red through Definitions, and overrides its color and text but gives an
// empty sprite.
TEST_F(Visuals, OwnValuesWinOverSharedOnesButAnEmptyOneChangesNothing) {
    Assets::Define("blue", R"({"$type": "VisualPresetDefinition", "Bundle": {"$type": "VisualPresetDefinedBundle",
        "Definitions": ["red"], "colors": {"id/Color": "#0000ff"}, "sprites": {"id/Sprite": null},
        "terms": {"id/String": {"fallbackValue": "Blue"}}}})");
    const auto blue = Assets::Load<VisualPresetDefinition>("blue")->Bundle();
    // The empty bundle ends the list. Were the red one after it applied, the image would turn red
    // and the text would read Red.
    display->ApplyPresets(std::vector{blue, {}, Assets::Load<VisualPresetDefinition>("red")->Bundle()});
    EXPECT_EQ(The<Image>()->GetColor(), Color::Blue());
    // This sprite can only come from the red look inside blue, as blue's own is null.
    EXPECT_EQ(The<Image>()->GetSprite(), Assets::Load<Sprite>("ui/panel"));
    EXPECT_EQ(The<Text>()->Content(), "Blue");
}

TEST_F(Visuals, AMigratedPresetMovesIntoTheBundleOnceAndTakesOnlyFittingValues) {
    const auto id = Assets::Load<ColorVisualID>("id/Color");
    const auto older = New<ColorVisualPreset>();
    older->Set(id, Color::Red());
    VisualPresetBundle bundle;
    bundle.TryMigratePresets({older});
    // A repeated migration must add nothing, so the count stays at 1.
    bundle.TryMigratePresets({older});
    EXPECT_EQ(bundle.EnumeratePresets().size(), 1u);

    EXPECT_TRUE(bundle.TrySet(id, Color::Green()));
    EXPECT_FALSE(bundle.TrySet(id, Assets::Load<Sprite>("ui/panel")));
    // The bundle has a preset for colors, but an ID of another kind must not get in with a fitting
    // value.
    EXPECT_FALSE(bundle.TrySet(Assets::Load<SpriteVisualID>("id/Sprite"), Color::Blue()));
    Any value;
    // Looks up by the UniqueID, not by the asset name id/Color.
    ASSERT_TRUE(bundle.TryGetValueByUniqueID<ColorVisualPreset>("Color", value));
    // Green replaced the migrated red, and the two refused calls left it alone.
    EXPECT_EQ(value.Get<Color>(), Color::Green());
}

TEST_F(Visuals, TheFirstValueOfAPresetIsOneThatSaysSomething) {
    LoadGlobalData(*this);
    // The null in front must be passed over, otherwise the result would be an empty word.
    const auto words =
        JsonNetDataStorageUtils::Deserialize<Ref<StringVisualPreset>>(R"({"Elems": [{"Val": null}, {"Val": "B"}]})");
    std::string word;
    EXPECT_TRUE(words->TryGetFirstPresetValue(word));
    EXPECT_EQ(word, "B");
}

TEST_F(Visuals, RemoteDataNamesPresetsByKindAndRolesByTheirSaveID) {
    // The translator lists the IDs that remote data may name; Unknown is left out to provoke the
    // error below.
    Assets::Define("ids", R"({"$type": "VisualIDTranslator", "Definitions": ["id/Color", "id/String"]})");
    LoadGlobalData(*this, {"ids"});
    // The unknown entry stands before String, which shows that it does not stop the entries after
    // it.
    display->ApplyPresets(JsonNetDataStorageUtils::Deserialize<Ref<VisualPresetBundle>>(R"({"presets": [
        {"$type": "ColorVisualPreset", "Elems": [{"Id": "Color", "Val": {"r": 0, "g": 1, "b": 0, "a": 1}}]},
        {"$type": "StringVisualPreset", "Elems": [{"Id": "Unknown", "Val": "?"}, {"Id": "String", "Val": "Green"}]}]})"));
    EXPECT_EQ(The<Image>()->GetColor(), Color::Green());
    EXPECT_EQ(The<Text>()->Content(), "Green");
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("id 'Unknown' not found")));
}

} // namespace
} // namespace Qorv
