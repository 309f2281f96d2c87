/*
 * Checks atomic displays together on one card, built from a layout with a display for each aspect.
 * The data objects differ in what they offer: texts only, a bundle only, or a bundle and presets
 * of their own. The tests hand them to the card one after another and read the texts, images and
 * toggle beneath it. What an earlier object left behind is part of what is checked, so the order
 * of the calls matters.
 */
#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "framework/ui/atomic/AtomicSources.h"
#include "framework/ui/atomic/ParentAtomicDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/visuals/VisualPresetBundle.h"
#include "framework/ui/visuals/VisualPresets.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct Sword : Object, virtual INameTextSource, virtual IDescriptionTextSource {
    std::string NameText() const override { return "Sword"; }
    std::string Description() const override { return "Sharp"; }
};

// Offers its look through the bundle alone, so the displays for a single kind of preset have to
// fall back on it.
struct RedThing : Object, virtual IVisualPresetBundleSource {
    Ref<VisualPresetBundle> GetVisualPresetBundle() const override {
        return Assets::Load<VisualPresetDefinition>("red")->Bundle();
    }
};

struct RepaintedThing : RedThing, virtual IColorPresetSource, virtual ISpritePresetSource {
    Ref<ColorVisualPreset> ColorPreset() const override {
        const auto preset = New<ColorVisualPreset>();
        // The same ID as in the red bundle, so the two colours compete for the same target.
        preset->Set(Assets::Load<ColorVisualID>("id/Color"), Color::Blue());
        return preset;
    }
    // It is a source of sprites but has none to give, which must not lead back to the bundle's
    // sprite.
    Ref<SpriteVisualPreset> SpritePreset() const override { return nullptr; }
};

struct AtomicDisplays : testing::Test, TestGame {
    AtomicDisplays() {
        // Color, for example, becomes the asset id/Color of type ColorVisualID. The bundle and the
        // card both use these IDs as keys.
        for (const std::string kind : {"Color", "Sprite", "String"})
            Assets::Define("id/" + kind, R"({"$type": ")" + kind + R"(VisualID"})");
        Assets::Define("red", R"({"$type": "VisualPresetDefinition", "Bundle": {"colors": {"id/Color": "#ff0000"},
            "sprites": {"id/Sprite": "ui/panel"}, "terms": {"id/String": {"fallbackValue": "Red"}}}})");
        // The first child display is a plain Image, which the parent has to pass over. Icon is
        // painted by the displays for single presets and Frame by the one for whole bundles, so
        // the two ways can be told apart.
        card = Build(R"({"rect": {}, "components": [
                {"$type": "ParentAtomicDisplay", "ChildDisplays": ["#Icon:Image", "#:NameTextAtomicUI",
                    "#:DescriptionTextAtomicUI", "#:NameTextAvailabilityAtomicUI", "#:ColorPresetAtomicUI",
                    "#:SpritePresetAtomicUI", "#:LocalizationPresetAtomicUI", "#:VisualPresetBundleAtomicUI"]},
                {"$type": "NameTextAtomicUI", "NameText": "#Name"},
                {"$type": "DescriptionTextAtomicUI", "DescriptionText": "#Description"},
                {"$type": "NameTextAvailabilityAtomicUI", "AvailabilityToggle": "#"}, {"$type": "ToggleState"},
                {"$type": "ColorPresetAtomicUI", "GraphicTargets": {"Elements": {"#Icon": "id/Color"}}},
                {"$type": "SpritePresetAtomicUI", "ImageSwitcher": {"Elements": {"#Icon": "id/Sprite"}}},
                {"$type": "LocalizationPresetAtomicUI", "LocalizedStringSwitcher": {"Elements": {"#Tag": "id/String"}}},
                {"$type": "VisualPresetBundleAtomicUI", "VisualSwitcherBundle": {"colors": {"#Frame": "id/Color"}}}],
            "children": [{"name": "Name", "components": [{"$type": "Text"}]},
                {"name": "Description", "components": [{"$type": "Text"}]},
                {"name": "Tag", "components": [{"$type": "Text"}]},
                {"name": "Icon", "components": [{"$type": "Image"}]},
                {"name": "Frame", "components": [{"$type": "Image"}]}]})")
                   ->GetComponent<ParentAtomicDisplay>();
    }
    // The child must exist in the layout above, as the result of Find is used unchecked.
    template <class T> Ref<T> On(const char* child) { return card->GetTransform().Find(child)->GetComponent<T>(); }

    Ref<ParentAtomicDisplay> card;
};

TEST_F(AtomicDisplays, AnObjectWithoutAnAspectLeavesItsDisplayAloneAndSwitchesItsToggleOff) {
    // The sword comes first to leave a name on the card that the later objects could wrongly wipe
    // out.
    card->DisplayObject(New<Sword>());
    EXPECT_EQ(On<Text>("Description")->Content(), "Sharp");
    EXPECT_TRUE(card->GetComponent<AToggleableBehaviour>()->State());

    // An object without a name, a value that is no object at all, and an empty Any should all be
    // treated alike.
    for (const Any& nameless : {Any(New<RedThing>()), Any(7), Any()}) {
        card->DisplayObject(nameless);
        EXPECT_EQ(On<Text>("Name")->Content(), "Sword");
        EXPECT_FALSE(card->GetComponent<AToggleableBehaviour>()->State());
    }
}

TEST_F(AtomicDisplays, APresetOfTheObjectsOwnWinsOverItsBundleEvenWhenItIsMissing) {
    card->DisplayObject(New<RepaintedThing>());
    EXPECT_EQ(On<Image>("Icon")->GetColor(), Color::Blue());
    // The icon had no sprite before, and the missing preset of its own leaves it so.
    EXPECT_FALSE(On<Image>("Icon")->GetSprite());
    // The display for bundles doesn't look at the object's own colour, so the frame is red while
    // the icon is blue.
    EXPECT_EQ(On<Image>("Frame")->GetColor(), Color::Red());
    // There is no source of its own for texts, so this one does come from the bundle.
    EXPECT_EQ(On<Text>("Tag")->Content(), "Red");

    // The same card now takes both from the bundle. This also shows that the sprite was missing
    // above because of the object, not the layout.
    card->DisplayObject(New<RedThing>());
    EXPECT_EQ(On<Image>("Icon")->GetColor(), Color::Red());
    EXPECT_EQ(On<Image>("Icon")->GetSprite(), Assets::Load<Sprite>("ui/panel"));
}

} // namespace
} // namespace Qorv
