/*
 * Finds directions, faces and glyphs for a styled text. The constructor keeps a fixed order:
 * directions by paragraph, then faces, then runs of equal face and level, each shaped as a whole,
 * and last the changes to single advances. Characters share their indices with the source text and
 * refer to their glyphs by a range in one common list. Widths are in em, so none of this depends
 * on the font size.
 */
#include "engine/text/ShapedText.h"

#include "engine/text/LineBreaking.h"
#include "engine/text/Typefaces.h"

#include <fribidi.h>
#include <hb.h>

#include <algorithm>

namespace Engine {
namespace {

constexpr float EqualDigitWidth = 0.57f;

hb_unicode_general_category_t CategoryOf(char32_t character) {
    return hb_unicode_general_category(hb_unicode_funcs_get_default(), character);
}

// Line breaks, soft hyphens and direction marks are among these; they get no face, and so no
// glyphs from a run.
bool IsInvisible(char32_t character) {
    const auto category = CategoryOf(character);
    return category == HB_UNICODE_GENERAL_CATEGORY_CONTROL || category == HB_UNICODE_GENERAL_CATEGORY_FORMAT;
}

bool IsMark(char32_t character) {
    return CategoryOf(character) == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK;
}

} // namespace

ShapedText::ShapedText(StyledText text, ShapingOptions options) : source_(std::move(text)), characters_(Length()) {
    for (int begin = 0, end = 0; begin < Length(); begin = end) {
        // The line break belongs to the paragraph that it ends. For ab, a break and cd, the ends
        // are 3 and 5: the second search finds nothing, and npos is cut down to the last index, 4.
        end = static_cast<int>(std::min<size_t>(source_.characters.find(U'\n', begin), Length() - 1)) + 1;
        ResolveDirections(begin, end);
    }
    ChooseFaces(options.preferredFace);
    for (int begin = 0, end = 0; begin < Length(); begin = end) {
        end = EndOfRun(begin);
        if (characters_[begin].face) ShapeRun(begin, end);
    }
    for (int index = 0; index < Length(); ++index) {
        if (source_.characters[index] == LineBreaking::SoftHyphen)
            ShapeSoftHyphen(index);
        else
            AdjustAdvance(index, options.equalDigits);
    }
}

std::span<const ShapedGlyph> ShapedText::GlyphsOf(int character) const {
    return std::span(glyphs_).subspan(characters_[character].firstGlyph, characters_[character].glyphCount);
}

void ShapedText::ResolveDirections(int begin, int end) {
    const int count = end - begin;
    const auto* text = reinterpret_cast<const FriBidiChar*>(source_.characters.data() + begin);
    std::vector<FriBidiCharType> types(count);
    std::vector<FriBidiBracketType> brackets(count);
    std::vector<FriBidiLevel> levels(count);
    // ON leaves the direction open: the first strong letter decides, and the call below writes the
    // answer back.
    FriBidiParType direction = FRIBIDI_PAR_ON;
    fribidi_get_bidi_types(text, count, types.data());
    fribidi_get_bracket_types(text, count, types.data(), brackets.data());
    // Zero means failure; the levels then stay 0, which runs from left to right.
    if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), count, &direction, levels.data())) return;
    for (int i = 0; i < count; ++i) {
        characters_[begin + i].level = levels[i];
        characters_[begin + i].paragraphLevel = FRIBIDI_IS_RTL(direction) ? 1 : 0;
    }
}

void ShapedText::ChooseFaces(const Typeface* preferred) {
    for (int index = 0; index < Length(); ++index) {
        const char32_t character = source_.characters[index];
        if (IsInvisible(character) || !source_.StyleAt(index).sprite.empty()) continue;
        // An accent asks for the face of the character before it, since a change of face would end
        // the run and tear the two apart.
        const bool staysWithItsLetter = index > 0 && IsMark(character);
        characters_[index].face =
            Typefaces::For(character, staysWithItsLetter ? characters_[index - 1].face : preferred);
    }
}

// The first character equals itself, so a run is never empty and the constructor's loop moves on.
int ShapedText::EndOfRun(int begin) const {
    const ShapedCharacter& first = characters_[begin];
    const auto other = std::find_if(characters_.begin() + begin, characters_.end(), [&](const ShapedCharacter& next) {
        return next.face != first.face || next.level != first.level;
    });
    return static_cast<int>(other - characters_.begin());
}

void ShapedText::ShapeRun(int begin, int end) {
    const ShapedCharacter& first = characters_[begin];
    const auto direction = first.IsRightToLeft() ? WritingDirection::RightToLeft : WritingDirection::LeftToRight;
    for (ShapedGlyph glyph : first.face->Shape(source_.characters, begin, end, direction)) {
        ShapedCharacter& owner = characters_[glyph.character];
        if (owner.glyphCount++ == 0) owner.firstGlyph = static_cast<int>(glyphs_.size());
        // Several glyphs of one character are laid side by side: after one with an advance of 0.5,
        // the next is moved by 0.5. So the offset must be set before the sum grows.
        glyph.offset.x += owner.advance;
        owner.advance += glyph.advance;
        glyphs_.push_back(glyph);
    }
    // Whatever got no glyph of its own was drawn as part of another character.
    for (int index = begin; index < end; ++index)
        characters_[index].continuesCluster = characters_[index].glyphCount == 0;
}

void ShapedText::ShapeSoftHyphen(int index) {
    ShapedCharacter& hyphen = characters_[index];
    // Until now it had no face, which kept it out of the runs; its hyphen is shaped apart.
    hyphen.face = Typefaces::For(U'-');
    if (!hyphen.face) return;
    hyphen.firstGlyph = static_cast<int>(glyphs_.size());
    hyphen.glyphCount = 1;
    glyphs_.push_back(hyphen.face->Shape(U"-", 0, 1, WritingDirection::LeftToRight).front());
    hyphen.advance = glyphs_.back().advance;
}

void ShapedText::AdjustAdvance(int index, bool equalDigits) {
    ShapedCharacter& character = characters_[index];
    const SpanStyle& style = source_.StyleAt(index);
    // A sprite has no face and so no glyphs; its width must be set before the return below.
    if (!style.sprite.empty()) character.advance = InlineSpriteSize;
    if (character.glyphCount == 0) return;

    // Right-to-left letters are joined: room between them would tear the word.
    const float weight = character.IsRightToLeft() ? 0 : character.face->AddedWeight() + (style.bold ? BoldWeight : 0);
    // A bold span on a face without added weight makes a character 1.5 × 0.014 = 0.021 em wider.
    float room = 1.5f * weight;
    const char32_t code = source_.characters[index];
    if (equalDigits && code >= U'0' && code <= U'9') {
        // Shaped alone, so that no neighbour's kerning moves it.
        character.advance = character.face->Shape({&code, 1}, 0, 1, WritingDirection::LeftToRight).front().advance;
        // Replaces the room for weight, so bold digits stay as wide as the others. A digit of 0.5
        // em gets 0.07 more; one wider than 0.57 gets a negative room.
        room = EqualDigitWidth - character.advance;
    }
    character.advance += room;
    // Half of the room goes to the left, which keeps the glyphs in the middle.
    for (int glyph = 0; glyph < character.glyphCount; ++glyph)
        glyphs_[character.firstGlyph + glyph].offset.x += room / 2;
}

} // namespace Engine
