/*
 * Checks the markup that modifiers put around a value, when a string variable tells of a change,
 * and how long a builder keeps its text. The modifiers are read from JSON through a component, so
 * the tests cover their described field names and the flag names of the styles as well.
 */
#include "framework/ui/localization/RichTextVariable.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/localization/RichTextBuilder.h"
#include "framework/ui/localization/RuntimeStringVariable.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// Exists to have a list of modifiers read from JSON.
struct Wardrobe : Component {
    static void Describe(TypeBuilder<Wardrobe>& type) {
        type.Base<Component>();
        type.Field("Modifiers", &Wardrobe::modifiers);
    }

    RichTextModifiers modifiers;
};
REGISTER_TYPE(Wardrobe);

TEST(RichTextVariable, AppliesItsModifiersFromTheInsideOut) {
    TestWorld world;
    // Each pair has the JSON of the modifiers and the text expected from "aB". In the second, the
    // prefix and suffix come first in the list, so the colour encloses them too.
    const std::pair<std::string, const char*> cases[] = {
        {"", "aB"},
        {R"({"$type": "PrefixSuffixRichTextModifier", "Prefix": "+", "Suffix": "%"},
            {"$type": "ColorRichTextModifier", "Color": "#ff0000"})",
         "<color=#FF0000FF>+aB%</color>"},
        {R"({"$type": "SizeRichTextModifier", "SizeMultiplier": 1.5})", "<size=150%>aB</size>"},
        {R"({"$type": "StyleRichTextModifier", "FontStyle": "Bold, Italic, SmallCaps"})", "<i><b>aB</b></i>"},
        {R"({"$type": "StyleRichTextModifier", "FontStyle": "UpperCase, Underline, Strikethrough"})",
         "<s><U>AB</U></s>"},
    };
    for (const auto& [modifiers, expected] : cases) {
        // The case is set between the brackets of the list, so it may hold no modifier, one, or
        // several with commas between them.
        const auto holder = world.Build(R"({"components": [{"$type": "Wardrobe", "Modifiers": [)" + modifiers + "]}]}");
        EXPECT_EQ(RichTextVariable("aB", holder->GetComponent<Wardrobe>()->modifiers).GetSourceValue({}), expected);
    }
}

TEST(RuntimeStringVariable, TellsOfEveryValueButTheTextThatWasThere) {
    const auto variable = New<RuntimeStringVariable>();
    int changes = 0;
    variable->ValueChanged().Add([&](Ref<ITextVariable>) { ++changes; });
    // The variable starts with none. None again tells, the first "a" tells, and the second "a" is
    // the text already there, which makes two.
    for (const std::optional<std::string>& value : {std::optional<std::string>(), {"a"}, {"a"}})
        variable->Value(value);
    EXPECT_EQ(changes, 2);
}

TEST(RichTextBuilder, KeepsItsTextUntilItIsCleared) {
    RichTextBuilder builder;
    builder.BeginColorRGB(Color::Red()).AddText("25").EndColor().AddVextraColoredRGBASprite("coin", Color::White());
    // An RGB colour is written with six digits, an RGBA one with eight, the last two for the
    // alpha.
    EXPECT_EQ(builder.Export(false), R"(<color=#FF0000>25</color> <sprite name="coin" color=#FFFFFFFF>)");
    // The text is still there because the export before didn't clear it. This one does, so the
    // next holds the gem alone.
    EXPECT_NE(builder.Export(true), "");
    EXPECT_EQ(builder.AddVextraSprite("gem").Export(true), R"( <sprite name="gem">)");
}

} // namespace
} // namespace Qorv
