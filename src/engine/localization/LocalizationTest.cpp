/*
 * Checks how a text's gaps are filled, how a locale is found, chosen and remembered, and how
 * texts, sprites and the asset check look up entries. Tests that touch assets or the selected
 * locale start with a TestWorld; filling gaps needs none. Some tests define a small asset on the
 * spot, while those for flags and translations read the game's own tables, so a mistake in the
 * content alone can fail them.
 */
#include "engine/localization/Localization.h"

#include "engine/assets/Assets.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Sprite.h"
#include "engine/localization/LocalizedString.h"
#include "engine/localization/StringTable.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

#include <set>

namespace Engine {
namespace {

Ref<Locale> LocaleOf(std::string_view code) {
    return FindLocale(Localization::AvailableLocales(), code);
}

// The names of a text's gaps.
std::set<std::string> GapsOf(const std::string& text) {
    std::set<std::string> names;
    // A name ends at a colon or a closing brace, so "{DAYS} {DAYS:plural:day|days}" gives just
    // DAYS. Being a set, the result lets a translation reorder or repeat its gaps.
    for (size_t open = text.find('{'); open != text.npos; open = text.find('{', open + 1))
        names.insert(text.substr(open + 1, text.find_first_of(":}", open) - open - 1));
    return names;
}

} // namespace

TEST(Localization, GapsAreFilledByNameAndUnknownOnesStay) {
    TextVariables variables;
    variables.Set("N", "replaced");
    variables.Set("N", 1200);
    variables.Set("ONE", 1);
    variables.Set("SHARE", 0.256f);
    // This value looks like a gap itself, to show that filled text isn't searched again.
    variables.Set("NAME", "{N}");
    // The last pattern holds what must survive: unknown names, empty gaps and stray braces. In
    // "{{N}{" the inner brace opens the gap, so one brace stays on either side of 1200.
    const std::pair<const char*, const char*> cases[] = {{"{N:N0} of {N}", "1,200 of 1200"},
                                                         {"{SHARE:0.##}", "0.26"},
                                                         {"{N:Q7}", "1200"},
                                                         {"{ONE:plural:day|days} {N:plural:day|days}", "day days"},
                                                         {"{NAME}", "{N}"},
                                                         {"{0} {} {OTHER:0} }{{N}{", "{0} {} {OTHER:0} }{1200{"}};
    for (const auto& [pattern, filled] : cases)
        EXPECT_EQ(variables.Fill(pattern), filled);
    // The two characters are Unicode's first strong isolate and pop directional isolate.
    EXPECT_EQ(variables.Fill("x {ONE}", ValueIsolation::Isolated), "x \u20681\u2069");
}

TEST(Localization, EnglishStandsInForWhatALanguageLacks) {
    TestWorld world;
    Assets::Define("texts/t", R"({"$type": "StringTable", "entries": {
        "both": {"en": "Play", "de": "Spielen"}, "english": {"en": "New"}}})");
    Localization::SelectedLocale(LocaleOf("de"));
    EXPECT_EQ(LocalizedString("t/both").ToString(), "Spielen");
    EXPECT_EQ(LocalizedString("t/english").ToString(), "New");
    EXPECT_EQ(LocalizedString("t/other").ToString(), "[t/other]");
    // This splits into the table ".." and the entry "other", and must come out like any unknown
    // term.
    EXPECT_EQ(LocalizedString("../other").ToString(), "[../other]");
}

TEST(Localization, ADevicesLanguageFindsItsLocaleAndThePlayersChoiceOutlastsARestart) {
    TestWorld world;
    EXPECT_EQ(LocaleOf("de_AT.UTF-8"), LocaleOf("de"));
    EXPECT_FALSE(LocaleOf("da"));
    EXPECT_EQ(Localization::SelectedLocale()->Code(), "en");

    Localization::SelectedLocale(LocaleOf("de"));
    // Unloading every asset stands in for the restart, after which Initialize has to find the
    // remembered choice.
    Assets::UnloadAll();
    const Task<> initialization = Localization::Initialize();
    ASSERT_TRUE(world.RunUntil([&] { return initialization.IsDone(); }));
    EXPECT_EQ(Localization::InitializationProgress(), 1);
    EXPECT_EQ(Localization::SelectedLocale()->Code(), "de");
}

TEST(Localization, EveryLocaleHasAFlagOfItsOwn) {
    TestWorld world;
    std::set<Sprite*> flags;
    for (const Ref<Locale>& locale : Localization::AvailableLocales()) {
        LocalizedSprite flag("LocalizedAssets/Flag");
        flag.LocaleOverride(locale);
        const Task<Ref<Sprite>> load = flag.LoadAsync();
        // The sprite is never there within the call: loading waits for the next frame first.
        world.RunFrames(2);
        flags.insert(&*load.Result());
    }
    // Locales that share a picture collapse into one element of the set, and the count falls
    // short.
    EXPECT_EQ(flags.size(), Localization::AvailableLocales().size());
}

TEST(Localization, TheGamesTranslationsHaveTheGapsOfTheirEnglishTexts) {
    TestWorld world;
    for (const Ref<StringTable>& table : Assets::LoadAll<StringTable>(StringTable::Folder)) {
        for (const auto& [entry, translations] : table->Entries()) {
            SCOPED_TRACE(table->Name() + "/" + entry);
            // An assertion, not an expectation, because at("en") below would throw without it.
            ASSERT_TRUE(translations.contains("en"));
            for (const auto& [code, text] : translations) {
                EXPECT_TRUE(LocaleOf(code)) << code;
                EXPECT_EQ(GapsOf(text), GapsOf(translations.at("en"))) << code;
            }
        }
    }
}

TEST(Localization, TheAssetCheckNamesAMissingEntry) {
    TestWorld world;
    // The entry is misspelt on purpose. Reading the term during the check throws, and the error
    // has to name the term.
    Assets::Define("label", R"({"components": [{"$type": "WorldText", "term": "LocalizedAssets/Falg"}]})");
    Assets::Check();
    EXPECT_THAT(world.TakeErrors(), testing::Contains(testing::HasSubstr("LocalizedAssets/Falg")));
}

} // namespace Engine
