/*
 * Checks which font a text gets when the language changes, and that the startup selector passes
 * over a locale marked as ignored. The font checks build on one another, since a selection leaves
 * its font on the label.
 */
#include "engine/device/DeviceFacts.h"
#include "engine/text/Text.h"
#include "framework/ui/localization/LocalizeFont.h"
#include "framework/ui/localization/OrmunLocalizationPreloader.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(Languages, ATextTakesTheFontOfTheLanguage) {
    TestWorld world;
    for (const char* id : {"test/plain", "test/curly"})
        Assets::Define(id, R"({"$type": "Font", "face": "Dosis"})");
    // German is listed twice and the first entry wins. The lower-case "english" matches nothing,
    // because names are compared exactly, so English falls back to the default and not to the
    // empty preset.
    Assets::Define("test/fonts", R"({"$type": "LocalizedFontDefinition", "DefaultPreset": {"Font": "test/plain"},
        "LanguageOverrides": [{"Languages": ["Danish", "German"], "Preset": {"Font": "test/curly"}},
                              {"Languages": ["German", "english"], "Preset": {}}]})");
    const auto label = world.Build(R"({"rect": {}, "components": [
        {"$type": "Text"}, {"$type": "LocalizeFont", "Definition": "test/fonts"}]})");
    const auto fontIn = [&](std::string_view code) {
        Localization::SelectedLocale(FindLocale(Localization::AvailableLocales(), code));
        return label->GetComponent<Text>()->GetFont();
    };
    const auto plain = Assets::Load<Font>("test/plain"), curly = Assets::Load<Font>("test/curly");
    EXPECT_EQ(label->GetComponent<Text>()->GetFont(), plain);
    EXPECT_EQ(fontIn("de"), curly);
    EXPECT_EQ(fontIn("en"), plain);
    label->GetComponent<LocalizeFont>()->Enabled(false);
    // Disabled, the label keeps the plain font that English gave it.
    EXPECT_EQ(fontIn("de"), plain);
}

TEST(Languages, TheGameNeverStartsByItselfInAnIgnoredLanguage) {
    TestWorld world;
    const auto chosen = [](const std::string& id, const std::string& more) {
        // The locale has the device's own language, so only the metadata can make the selector
        // refuse it. The extra text lands inside the JSON object, which is why it begins with a
        // comma when there is any.
        Assets::Define(id, R"({"$type": "Locale", "code": ")" + DeviceFacts::Language() + '"' + more + "}");
        const std::vector<Ref<Locale>> available{Assets::Load<Locale>(id)};
        return bool(New<FilteredSystemLocaleSelector>()->GetStartupLocale(available));
    };
    EXPECT_TRUE(chosen("test/open", ""));
    EXPECT_FALSE(chosen("test/ignored", R"(, "metadata": [{"$type": "IgnoreLocale"}])"));
}

} // namespace
} // namespace Qorv
