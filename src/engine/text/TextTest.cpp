/*
 * Tests text from the distance field up to components on a canvas: pixels, vertex colours, fitted
 * sizes, links and localized strings. The canvas tests share a fixture that builds a label from
 * JSON and runs the world's frames before handing it over. Tests that change something and then
 * measure the rectangle must run frames again, while changes to a bound string are expected in the
 * content at once.
 */
#include "engine/text/Text.h"

#include "engine/assets/Assets.h"
#include "engine/localization/Localization.h"
#include "engine/text/DistanceField.h"
#include "engine/text/TextBinder.h"
#include "engine/text/WorldText.h"
#include "testing/DrawingWorld.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

// Gives each test a world of its own and defines a string table with one entry in two languages,
// reached as the term "t/wave".
struct TextOnCanvas : testing::Test {
    TextOnCanvas() {
        Assets::Define("texts/t", R"({"$type": "StringTable", "entries": {
            "wave": {"en": "Wave {N}", "de": "Welle {N}"}}})");
    }

    // The first argument goes inside the Text component. The second follows it as further
    // components, so it has to begin with a comma.
    Ref<Text> Label(const std::string& keys, const std::string& others = "") {
        const auto canvas = world.Build(R"({"components": [{"$type": "Canvas"}], "children": [
            {"rect": {"size": [200, 100]}, "components": [{"$type": "Text", )" +
                                        keys + "}" + others + "]}]}");
        world.RunFrames();
        return canvas->GetComponentInChildren<Text>();
    }

    static void Speak(std::string_view code) {
        Localization::SelectedLocale(FindLocale(Localization::AvailableLocales(), code));
    }

    TestWorld world;
};

// A variable whose changes the test announces by hand: raising the count tells nobody until
// `changed` is invoked.
struct Counter : Object, virtual IChangingTextVariable {
    std::string GetSourceValue(std::string_view) override { return std::to_string(count); }
    Event<Ref<ITextVariable>>& ValueChanged() override { return changed; }

    int count = 0;
    Event<Ref<ITextVariable>> changed;
};

} // namespace

TEST(DistanceField, MeasuresFromTheOutlineInsideAndOut) {
    // The corners of a square with sides of half an em.
    const Vector2 a(0, 0), b(0.5f, 0), c(0.5f, 0.5f), d(0, 0.5f);
    const DistanceField field(std::vector<OutlineSegment>{{a, b}, {b, c}, {c, d}, {d, a}}, 0);
    // The field is stored row by row and starts at its own left and bottom, which may be negative,
    // so both are taken off first.
    const auto levelAt = [&](int x, int y) { return field.levels[(y - field.bottom) * field.width + x - field.left]; };
    const auto levelOf = [](float texels) { return DistanceField::LevelAt(texels / DistanceField::TexelsPerEm) * 255; };
    // Distances count from the middle of a texel: x = 2 lies 2.5 texels inside the left edge, and
    // the negative sign stands for inside. The last point, at -3.5 on both axes, is measured
    // diagonally to the corner.
    EXPECT_NEAR(levelAt(2, 14), levelOf(-2.5f), 1);
    EXPECT_NEAR(levelAt(30, 14), levelOf(2.5f), 1);
    EXPECT_NEAR(levelAt(-4, -4), levelOf(3.5f * std::sqrt(2.f)), 1);
}

TEST(WorldText, IsDrawnWithSharpEdgesHoweverFarItIsScaled) {
    DrawingWorld world({120, 120});
    world.Build(R"({"transform": {"position": [0, 0, -10]},
                    "components": [{"$type": "Camera", "size": 0.5, "background": "#0000ff"}]})");
    world.Build(R"({"transform": {"scale": 10},
                    "components": [{"$type": "WorldText", "text": "I", "size": 10, "outline": "#ff0000", "outlineWidth": 2}]})");
    world.RunFrames();
    const Ref<Texture> screen = world.Screenshot();
    std::string row;
    // The row starts at the middle of the 120 pixels and walks right, out of the letter, across
    // its outline and into the background.
    for (int x = 60; x < 90; ++x) {
        const Color pixel = screen->GetPixel(x, 60);
        row += pixel == Color::White() ? 'F' : pixel == Color::Red() ? 'o' : pixel == Color::Blue() ? '.' : '~';
    }
    // At most one blended pixel may lie at each edge, however large the scale. Half the stroke of
    // 2 shows outside the letter, which at size 10 is 0.1 em.
    EXPECT_THAT(row, testing::MatchesRegex("F+~?o{9,10}~?\\.+"));
}

TEST_F(TextOnCanvas, AllOutlinesLieBehindAllFacesAndKeepTheirColour) {
    const Ref<Text> text = Label(R"("text": "a <color=blue>b</color>c", "outline": "#00ff00")");
    text->SetColor(Color::Red());
    text->MaxVisibleCharacters(3);
    std::vector<Color32> quads;
    // Four corners make a quad, so one in four is enough to tell its colour.
    for (size_t corner = 0; corner < text->GetGeometry().vertices.size(); corner += 4)
        quads.push_back(text->GetGeometry().vertices[corner].color);
    // Three visible characters are "a", a space and "b"; the space adds no quad. Both outlines
    // come before both faces, and neither the red nor the blue touches their green.
    EXPECT_EQ(quads, (std::vector<Color32>{Color::Green(), Color::Green(), Color::Red(), Color::Blue()}));
}

TEST_F(TextOnCanvas, AFittedRectangleFollowsTheWords) {
    const Ref<Text> text =
        Label(R"("text": "one")", R"(, {"$type": "ContentSizeFitter", "width": false, "height": true})");
    // One line at size 30 with a line height of 1.2; two such lines make the 72 below.
    EXPECT_FLOAT_EQ(text->GetRectTransform().Size().y, 36);
    text->Content("these words need two lines");
    world.RunFrames();
    EXPECT_FLOAT_EQ(text->GetRectTransform().Size().y, 72);
    // The height followed the words, so the text had no reason to shrink.
    EXPECT_EQ(text->GetLayout().Size(), 30);
}

TEST_F(TextOnCanvas, ALinkIsFoundUnderItsLetters) {
    const Ref<Text> text = Label(R"("text": "mmm<link=shop>mmm</link>")");
    // The first point lies on the linked half of the line, the second on the letters before it,
    // the third above the line.
    EXPECT_EQ(text->LinkAt({380, 640}, nullptr), "shop");
    EXPECT_EQ(text->LinkAt({340, 640}, nullptr), std::nullopt);
    EXPECT_EQ(text->LinkAt({380, 680}, nullptr), std::nullopt);
}

TEST_F(TextOnCanvas, ATermFollowsLanguageAndVariablesWhileItIsEnabled) {
    const Ref<Text> text = Label(R"("term": "t/wave")");
    const Ref<TextBinder> binder = text->GetComponent<TextBinder>();
    const Ref<Counter> counter = New<Counter>();
    binder->SetParameterValue("N", Ref<ITextVariable>(counter));
    EXPECT_EQ(text->Content(), "Wave 0");
    // The count is raised before the event, as the binder asks for the value when it hears of the
    // change.
    ++counter->count;
    counter->changed.Invoke(counter);
    EXPECT_EQ(text->Content(), "Wave 1");

    binder->Enabled(false);
    // A disabled binder must not react to the new language; enabling it has to catch up, with the
    // count still at 1.
    Speak("de");
    EXPECT_EQ(text->Content(), "Wave 1");
    binder->Enabled(true);
    EXPECT_EQ(text->Content(), "Welle 1");
}

TEST_F(TextOnCanvas, ABinderSharesItsStringAndOutlivesIt) {
    const Ref<Text> text = Label(R"("text": "kept")", R"(, {"$type": "TextBinder"})");
    const Ref<TextBinder> binder = text->GetComponent<TextBinder>();
    // A binder without a string leaves the written text as it is.
    EXPECT_EQ(text->Content(), "kept");
    {
        const LocalizedString wave("t/wave");
        binder->StringReference(wave);
        // Set after the string was handed over, so the binder sees it only if both share their
        // variables.
        wave.Variables().Set("N", 3);
        EXPECT_EQ(text->Content(), "Wave 3");
    }
    // The local string is gone by now. The binder must still follow the language and remember the
    // variable.
    Speak("de");
    EXPECT_EQ(text->Content(), "Welle 3");
}

} // namespace Engine
