/*
 * Checks which tags leave the text, how spans overlap, and what a sprite takes from the tags
 * around it.
 */
#include "engine/text/Markup.h"

#include "engine/base/Unicode.h"

#include <gtest/gtest.h>

namespace Engine {

TEST(Markup, OnlyValidTagsLeaveTheText) {
    // Each pair is a markup and what remains of it. A refused tag stays whole, a stray closing tag
    // vanishes if its name is known, and a < without its > is a plain character.
    const std::pair<const char*, const char*> cases[] = {{"<B>a</B><br>b", "a\nb"},
                                                         {"1 < 2 and 3 > 2", "1 < 2 and 3 > 2"},
                                                         {"<<b>a", "<a"},
                                                         {"<color=nope>a<size=big>", "<color=nope>a<size=big>"},
                                                         {"a</color></b></x>", "a</x>"},
                                                         {"<>a<", "<>a<"},
                                                         {"<sprite>", "<sprite>"},
                                                         {"<size=nan>", "<size=nan>"}};
    for (const auto& [text, shown] : cases)
        EXPECT_EQ(Unicode::Encode(ReadMarkup(text).characters), shown);
}

TEST(Markup, SpansNestAndOverlap) {
    // The first </color> ends the green, so red returns for c. The second ends the red while the
    // size is still open, so d has no colour and a size of 40 × 0.75 = 30.
    const StyledText text = ReadMarkup("<color=red>a<size=75%><color=#00ff0080>b</color>c</color>d</size><size=+4>e");
    EXPECT_EQ(text.StyleAt(0).color, Color::Red());
    EXPECT_EQ(text.StyleAt(1).color, Color::FromHex("00ff0080"));
    EXPECT_EQ(text.StyleAt(2).color, Color::Red());
    EXPECT_EQ(text.StyleAt(3).color, std::nullopt);
    EXPECT_EQ(text.StyleAt(3).Size(40), 30);
    EXPECT_EQ(text.StyleAt(4).Size(40), 44);
}

TEST(Markup, ASpriteIsOneCharacterWithAColourOfItsOwn) {
    const StyledText text =
        ReadMarkup(R"(<color=red><link="the shop"><sprite name="coin"><sprite name="gem" color=#00f>x)");
    ASSERT_EQ(text.Length(), 3);
    EXPECT_EQ(text.StyleAt(0).sprite, "coin");
    // The red span around the sprite doesn't reach it, whereas the link around the x does.
    EXPECT_EQ(text.StyleAt(0).color, std::nullopt);
    EXPECT_EQ(text.StyleAt(1).color, Color::Blue());
    EXPECT_EQ(text.StyleAt(2).sprite, "");
    EXPECT_EQ(text.StyleAt(2).link, "the shop");
}

} // namespace Engine
