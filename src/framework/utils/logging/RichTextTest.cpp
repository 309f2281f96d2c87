/*
 * Pins down how nested tags come out as strings, and that items added to a copy reach the original
 * but not a preset.
 */
#include "framework/utils/logging/HT.h"

using namespace Qorv;

TEST(RichText, TheTagAddedLastIsTheOutermost) {
    const std::pair<RichText, const char*> cases[] = {
        {HT::Red(HT::Bold("t")), "<color=#ff0000ff><b>t</b></color>"},
        {std::string("a ") + HT::Size("t", 40) + " z", "a <size=40>t</size> z"},
        {HT::Italic(HT::Space("a") + HT::BctSquare("b")), "<i>a [b]</i>"},
        {HT::VextraSprite("t", "gem", Engine::Color::Red()), "t<sprite name=\"gem\" color=#FF0000FF>"}};
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(text.ToString(), expected);
}

TEST(RichText, CopiesShareTheirItemsButPresetsStayAsTheyAre) {
    RichText bold = RichText::BOLD + "a";
    // The temporary copy shares the list that + filled, so its b lands in bold as well.
    RichText(bold).Add("b");
    EXPECT_EQ(bold.ToString(), "<b>ab</b>");
    EXPECT_EQ(RichText::BOLD.ToString(), "<b></b>");
}
