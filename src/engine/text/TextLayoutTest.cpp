/*
 * Checks line breaking, reading order, shrinking and carets by laying out short marked-up or plain
 * texts. Room is given as the measured width of another text rather than in numbers, so the cases
 * don't hang on the advances of a particular font.
 */
#include "engine/text/TextLayout.h"

#include "engine/base/Unicode.h"
#include "engine/text/ShapedText.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

// The default options have a box of 0 by 0, which sets no limit, so this is the natural width at
// size 30.
float WidthOf(std::string_view text, ShapingOptions options = {}) {
    return TextLayout(ShapedText(ReadMarkup(text), options), {}).Extent().x;
}

// What is drawn, from left to right, with a bar between the lines.
std::string AsSeen(std::string_view markup, const LayoutOptions& options = {}) {
    const ShapedText text(ReadMarkup(markup));
    const TextLayout layout(text, options);
    std::u32string seen;
    for (const TextLine& line : layout.Lines()) {
        if (line.begin > 0) seen += U'|';
        // Sorting by position shows the visual order instead of the stored one. Characters without
        // width are left out, as they would share a key with a neighbour and one would replace the
        // other.
        std::map<float, char32_t> byPosition;
        for (int index = line.begin; index < line.end; ++index)
            if (const PlacedCharacter& placed = layout.Characters()[index]; placed.isDrawn && placed.width > 0)
                byPosition[placed.origin.x] = text.Source().characters[index];
        for (const auto& [x, character] : byPosition)
            seen += character;
    }
    return Unicode::Encode(seen);
}

} // namespace

TEST(TextLayout, LinesBreakWhereTheirScriptAllows) {
    const struct {
        const char *text, *roomFor, *lines;
    } cases[] = {{"one two three", "one two", "one two|three"},
                 {"one\n\ntwo\n", "one two", "one||two|"},
                 {"one <nobr>two six</nobr>", "one two i", "one|two six"},
                 {"well-known", "well-know", "well-|known"},
                 {"hit -25", "hit -2", "hit|-25"},
                 {"Helden\u00ADrüstung", "Heldenrüst", "Helden\u00AD|rüstung"},
                 {"Helden\u00ADrüstung", "Heldenrüstungen", "Heldenrüstung"},
                 {"mmmmm", "mmm", "mmm|mm"},
                 {"戦いに勝利。次へ", "戦いに勝利", "戦いに勝|利。次へ"},
                 {"次の「戦い」", "次の「戦", "次の「戦|い」"},
                 {"전투 승리했다", "전투 승리했", "전투|승리했다"}};
    // The height of 0 leaves only the width to limit the lines.
    for (const auto& [text, roomFor, lines] : cases)
        EXPECT_EQ(AsSeen(text, {.box = {WidthOf(roomFor), 0}}), lines);
}

TEST(TextLayout, ArabicRunsLeftwardsAroundItsNumbers) {
    EXPECT_EQ(AsSeen("اب 12 جد"), "دج 12 با");
    EXPECT_EQ(AsSeen("اب \u2068+25%\u2069"), "+25% با");
    // One unit too little forces a break, and each line is then ordered by itself: the first word
    // stays on the first line.
    EXPECT_EQ(AsSeen("اب جد", {.box = {WidthOf("اب جد") - 1, 0}}), "با|دج");
}

TEST(TextLayout, EveryScriptFindsAFaceThatDrawsIt) {
    const ShapedText text(ReadPlainText("AЖΩあ漢가ب★"));
    for (int index = 0; index < text.Length(); ++index) {
        // The count is asserted, not just expected, because the next lines read the first glyph.
        ASSERT_EQ(text.GlyphsOf(index).size(), 1u) << index;
        EXPECT_NE(text.GlyphsOf(index)[0].id, 0u) << index;
        EXPECT_FALSE(text[index].face->Outline(text.GlyphsOf(index)[0].id).empty()) << index;
    }
    // Kana and Han must share a face, while Hangul comes from another.
    EXPECT_EQ(text[3].face, text[4].face);
    EXPECT_NE(text[4].face, text[5].face);
}

TEST(TextLayout, ShrinksBeforeItSplitsAWordButNotBelowTheSmallestSize) {
    const ShapedText word(ReadPlainText("Verbesserungen"));
    const float width = WidthOf("Verbesserungen");
    const auto laidOutIn = [&](float room) { return TextLayout(word, {.box = {room, 200}, .smallestSize = 15}); };
    EXPECT_EQ(laidOutIn(width).Size(), 30);
    // At 0.8 of the width, 24 would just fit; the halvings between 15 and 30 stop at 23.9.
    EXPECT_NEAR(laidOutIn(width * 0.8f).Size(), 24, 0.3f);
    EXPECT_EQ(laidOutIn(width * 0.8f).Lines().size(), 1u);
    // Fitting 0.3 of the width would take size 9. At 15 the word is still half its width, so it is
    // split in two.
    EXPECT_EQ(laidOutIn(width * 0.3f).Size(), 15);
    EXPECT_EQ(laidOutIn(width * 0.3f).Lines().size(), 2u);
}

TEST(TextLayout, ACounterWithEqualDigitsStandsStill) {
    EXPECT_NE(WidthOf("111"), WidthOf("740"));
    EXPECT_FLOAT_EQ(WidthOf("111", {.equalDigits = true}), 3 * 0.57f * 30);
    EXPECT_FLOAT_EQ(WidthOf("740", {.equalDigits = true}), 3 * 0.57f * 30);
}

TEST(TextLayout, EveryCaretIsFoundAgainAtItsPosition) {
    for (const char* source : {"", "ab cd ", "ab\ncd\n", "اب جد"}) {
        const ShapedText text(ReadPlainText(source));
        const TextLayout layout(text, {.box = {300, 200}});
        // The last caret stands after the last character, hence `<=`. The small offset makes the
        // search find the nearest caret rather than an exact match.
        for (int caret = 0; caret <= text.Length(); ++caret)
            EXPECT_EQ(layout.CaretNearest(layout.CaretPosition(caret) + Vector2(1, 5)), caret) << source;
    }
}

} // namespace Engine
