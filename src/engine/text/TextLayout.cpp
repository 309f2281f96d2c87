/*
 * Breaks a shaped text into lines at one trial size after another, then gives each character its
 * place at the size that was kept. Each trial overwrites size_, lines_ and splitsAWord_, so the
 * last one has to run at the chosen size before PlaceLines reads them. Placing walks each line in
 * visual order but stores the results under the text's own indices. Bounds, hits and carets are
 * worked out from these results alone, without the shaped text.
 */
#include "engine/text/TextLayout.h"

#include "engine/text/LineBreaking.h"
#include "engine/text/ShapedText.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace Engine {
namespace {

// A box made to the measure of its text must hold it, whatever rounding did to it on the way.
constexpr float FitTolerance = 1.0005f;

// A limit of 300 lets 300.15 pass; a limit of 0 lets everything pass.
bool Exceeds(float length, float limit) {
    return limit > 0 && length > limit * FitTolerance;
}

bool IsSpaceAt(const ShapedText& text, int index) {
    return LineBreaking::IsSpace(text.Source().characters[index]);
}

bool IsSoftHyphenAt(const ShapedText& text, int index) {
    return text.Source().characters[index] == LineBreaking::SoftHyphen;
}

float SizeAt(const ShapedText& text, int index, float textSize) {
    return std::max(0.f, text.Source().StyleAt(index).Size(textSize));
}

float WidthAt(const ShapedText& text, int index, float textSize) {
    return text[index].advance * SizeAt(text, index, textSize);
}

// Reads the character before, so the index must be at least 1. Both neighbours must be unbreakable
// to forbid a break, which leaves the edges of such a stretch open.
bool MayBreakBefore(const ShapedText& text, int index) {
    const StyledText& source = text.Source();
    if (text[index].continuesCluster) return false;
    if (source.StyleAt(index - 1).unbreakable && source.StyleAt(index).unbreakable) return false;
    return LineBreaking::IsAllowedBetween(source.characters[index - 1], source.characters[index]);
}

int EndWithoutSpaces(const ShapedText& text, const TextLine& line) {
    int end = line.end;
    while (end > line.begin && IsSpaceAt(text, end - 1))
        --end;
    return end;
}

// A soft hyphen shows only where a line was broken right after it. The answer depends on line.end,
// so that must be settled before widths are added up.
bool TakesRoom(const ShapedText& text, const TextLine& line, int index) {
    return !IsSoftHyphenAt(text, index) || (index == line.end - 1 && line.end < text.Length());
}

// From the deepest level outwards, every stretch at that level or deeper is turned round.
std::vector<int> FromLeftToRight(const ShapedText& text, int begin, int end) {
    // Levels 1 1 2 2 1 turn the order 0 1 2 3 4 first into 0 1 3 2 4, then into 4 2 3 1 0: the
    // line runs leftwards, the number in it still rightwards.
    std::vector<int> order(end - begin);
    std::iota(order.begin(), order.end(), begin);
    int deepest = 0;
    for (const int index : order)
        deepest = std::max<int>(deepest, text[index].level);
    for (int level = deepest; level > 0; --level) {
        const auto isInside = [&](int index) { return text[index].level >= level; };
        for (auto stretch = order.begin(); stretch != order.end();) {
            stretch = std::find_if(stretch, order.end(), isInside);
            const auto stretchEnd = std::find_if_not(stretch, order.end(), isInside);
            std::reverse(stretch, stretchEnd);
            stretch = stretchEnd;
        }
    }
    return order;
}

} // namespace

TextLayout::TextLayout(const ShapedText& text, const LayoutOptions& options)
    : options_(options), characters_(text.Length()) {
    ChooseSize(text);
    PlaceLines(text);
}

void TextLayout::ChooseSize(const ShapedText& text) {
    // The trial comes first in the condition because it also breaks the lines, which are needed
    // even when no shrinking is allowed.
    if (FitsAt(text, options_.size) || options_.smallestSize >= options_.size) return;
    // Between 15 and 30 six halvings leave a step of 15/64, about 0.23. If no trial fits, the
    // smallest size stays.
    constexpr int Halvings = 6;
    float fitting = options_.smallestSize, tooLarge = options_.size;
    for (int step = 0; step < Halvings; ++step) {
        const float middle = (fitting + tooLarge) / 2;
        (FitsAt(text, middle) ? fitting : tooLarge) = middle;
    }
    // The last trial may have been a size too large, so the lines are broken once more at the one
    // that is kept.
    FitsAt(text, fitting);
}

// Leaves the text broken into lines at that size.
bool TextLayout::FitsAt(const ShapedText& text, float size) {
    size_ = size;
    splitsAWord_ = false;
    // Even an empty text gets one line, so lines_.back() is valid from here on.
    lines_ = {TakeLine(text, 0)};
    while (lines_.back().end < text.Length())
        lines_.push_back(TakeLine(text, lines_.back().end));
    // A line feed at the end opens one more, empty line, which gives the last caret a place of its
    // own.
    if (text.Source().characters.ends_with(U'\n')) lines_.push_back(TakeLine(text, text.Length()));

    // The air above the first line and below the last may stand outside the box.
    const float air = (options_.lineHeight - (lines_.size() == 1 ? CapitalHeight : 1)) * size;
    // One line at size 30 and line height 1.2 is 36 high, but needs only 21.9 of the box. A split
    // word counts as not fitting, so that a text shrinks before it is torn.
    return !splitsAWord_ && !Exceeds(Extent().x, options_.box.x) && !Exceeds(Extent().y - air, options_.box.y);
}

TextLine TextLayout::TakeLine(const ShapedText& text, int begin) {
    TextLine line{.begin = begin, .end = EndOfLine(text, begin)};
    for (int index = begin, end = EndWithoutSpaces(text, line); index < end; ++index) {
        if (TakesRoom(text, line, index)) line.width += WidthAt(text, index, size_);
        line.size = std::max(line.size, SizeAt(text, index, size_));
    }
    // An empty line, or one of spaces alone, takes the size of the layout and so keeps its height.
    if (line.size == 0) line.size = size_;
    return line;
}

// Takes as many characters as fit and returns the index after the last. The result lies beyond
// `begin` unless the text has ended, which keeps the loop in FitsAt moving.
int TextLayout::EndOfLine(const ShapedText& text, int begin) {
    const float limit = options_.wrap ? options_.box.x : 0;
    float width = 0;
    int lastBreak = begin;
    for (int index = begin; index < text.Length(); ++index) {
        if (text.Source().characters[index] == U'\n') return index + 1;
        if (IsSoftHyphenAt(text, index)) {
            // The hyphen would be drawn here, so it must fit too; otherwise the earlier break
            // stands. Until then it adds nothing to the width.
            if (index > begin && !Exceeds(width + WidthAt(text, index, size_), limit)) lastBreak = index + 1;
            continue;
        }
        if (index > begin && limit > 0 && MayBreakBefore(text, index)) lastBreak = index;
        width += WidthAt(text, index, size_);
        // The first character is taken however narrow the box is. Spaces may hang over the edge,
        // and characters without an advance stay with the one before.
        if (index == begin || !Exceeds(width, limit) || IsSpaceAt(text, index) || text[index].advance == 0) continue;
        // With room for "one two", the "t" of "three" is too much; the break noted just before it
        // ends the line, space included.
        if (lastBreak > begin) return lastBreak;
        splitsAWord_ = true;
        return index;
    }
    return text.Length();
}

void TextLayout::PlaceLines(const ShapedText& text) {
    const int alignment = static_cast<int>(options_.alignment);
    // Relies on the order of TextAlignment, three rows of three: Bottom is 7, which gives 0.5
    // rightwards and 1 downwards.
    const float rightwards = alignment % 3 * 0.5f, downwards = alignment / 3 * 0.5f;
    float top = options_.box.y - (options_.box.y - Extent().y) * downwards;
    for (TextLine& line : lines_) {
        line.origin.x = (options_.box.x - line.width) * rightwards;
        // At size 30 and line height 1.2 the baseline lies 28.95 below the line's top: 7.05 of
        // air, then 21.9 of capital.
        line.origin.y = top - (options_.lineHeight + CapitalHeight) / 2 * line.size;
        top -= options_.lineHeight * line.size;
        PlaceCharacters(text, line);
    }
}

void TextLayout::PlaceCharacters(const ShapedText& text, const TextLine& line) {
    const int end = EndWithoutSpaces(text, line);
    Vector2 pen = line.origin;
    for (const int index : FromLeftToRight(text, line.begin, end)) {
        const bool isDrawn = TakesRoom(text, line, index);
        const float width = isDrawn ? WidthAt(text, index, size_) : 0;
        characters_[index] = {pen, width, SizeAt(text, index, size_), isDrawn, text[index].IsRightToLeft()};
        pen.x += width;
    }

    // The spaces at the end hang out of the line, where a caret can still walk along them.
    const bool hangsLeft = end < line.end && text[end].paragraphLevel == 1;
    // In a right-to-left paragraph the line ends on its left, so the spaces step out leftwards
    // from its origin. The width is taken off before storing, since an origin is a left edge.
    if (hangsLeft) pen = line.origin;
    for (int index = end; index < line.end; ++index) {
        const float width = WidthAt(text, index, size_);
        if (hangsLeft) pen.x -= width;
        characters_[index] = {pen, width, SizeAt(text, index, size_), false, hangsLeft};
        if (!hangsLeft) pen.x += width;
    }
}

Vector2 TextLayout::Extent() const {
    Vector2 extent;
    for (const TextLine& line : lines_) {
        extent.x = std::max(extent.x, line.width);
        extent.y += line.size * options_.lineHeight;
    }
    return extent;
}

Rect TextLayout::BoundsOf(int character) const {
    const PlacedCharacter& placed = characters_[character];
    const float height = options_.lineHeight * placed.size;
    return Rect(placed.origin.x, placed.origin.y + (CapitalHeight * placed.size - height) / 2, placed.width, height);
}

std::optional<int> TextLayout::CharacterAt(Vector2 point) const {
    // Bounds may overlap; the lowest index wins. Hanging spaces and hidden soft hyphens are never
    // hit.
    for (int index = 0; index < std::ssize(characters_); ++index)
        if (characters_[index].isDrawn && BoundsOf(index).Contains(point)) return index;
    return std::nullopt;
}

Vector2 TextLayout::CaretPosition(int caret) const {
    const bool isAtEnd = caret >= std::ssize(characters_);
    // Covers the empty text, which has no characters to ask, and the empty line after a final line
    // feed.
    if (isAtEnd && lines_.back().begin == lines_.back().end) return lines_.back().origin;
    const PlacedCharacter& next = isAtEnd ? characters_.back() : characters_[caret];
    // A caret stands at the edge where reading starts: left, or right for right-to-left. After the
    // last character it is the opposite edge.
    return next.origin + Vector2(next.isRightToLeft != isAtEnd ? next.width : 0, 0);
}

int TextLayout::CaretNearest(Vector2 point) const {
    const auto distanceTo = [&](int caret) {
        const Vector2 away = CaretPosition(caret) + Vector2(0, CapitalHeight / 2 * size_) - point;
        // Pairs compare their first members first, so the nearest line wins before the nearest
        // caret within it. Equal distances keep the lower index.
        return std::pair(std::abs(away.y), std::abs(away.x));
    };
    int nearest = 0;
    for (int caret = 1; caret <= std::ssize(characters_); ++caret)
        if (distanceTo(caret) < distanceTo(nearest)) nearest = caret;
    return nearest;
}

} // namespace Engine
