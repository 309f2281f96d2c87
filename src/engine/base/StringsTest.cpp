/*
 * Pins down the edge cases of the string helpers and of the Unicode functions beneath them.
 */
#include "engine/base/Strings.h"

#include "engine/base/Unicode.h"

using namespace Engine;
using testing::ElementsAre;

TEST(Strings, ChangesCaseAndTrimsBeyondAscii) {
    EXPECT_EQ(Strings::ToUpper("élan дом"), "ÉLAN ДОМ");
    EXPECT_EQ(Strings::Trim("\u3000 a à\u00A0\n"), "a à");
    EXPECT_TRUE(Strings::IsBlank(" \t"));
}

TEST(Strings, SplitsAndReplaces) {
    EXPECT_THAT(Strings::Split(";a;;b", ";"), ElementsAre("", "a", "", "b"));
    EXPECT_THAT(Strings::Split(";a;;b;", ";", Strings::EmptyEntries::Remove), ElementsAre("a", "b"));
    // The replacement contains the searched text, which must not lead to endless or repeated
    // replacing.
    EXPECT_EQ(Strings::Replace("aaa", "a", "aa"), "aaaaaa");
    EXPECT_EQ(Strings::Replace("abc", "", "x"), "abc");
}

TEST(Unicode, CountsAndCutsWithoutSplittingACharacter) {
    const std::string text = "aé語😀";
    EXPECT_EQ(Unicode::ToUtf16(text), u"aé語😀");
    EXPECT_EQ(Unicode::FromUtf16(u"aé語😀"), text);
    // The emoji needs two UTF-16 units. After three characters of one unit just one is left, so it
    // is dropped whole.
    EXPECT_EQ(Unicode::FirstUtf16Units(text, 4), "aé語");
    EXPECT_EQ(Unicode::FirstCharacters(text, 4), text);
    // The first three characters take 1, 2 and 3 bytes, so the third would end at byte 6.
    EXPECT_EQ(Unicode::FirstBytes(text, 5), "aé");
}

TEST(Unicode, BrokenBytesReadAsTheReplacementCharacter) {
    // A whole broken sequence must give a single replacement character, and the "z" behind it must
    // survive.
    for (const char* broken : {"\x80", "\xC0\xAF", "\xED\xA0\x80", "\xF4\x90\x80\x80", "\xE8\xAA"})
        EXPECT_EQ(Unicode::Decode(std::string(broken) + "z"), U"\uFFFDz");
}
