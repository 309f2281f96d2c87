#pragma once
// Sets a shaped text in a box: picks the size at which it fits, breaks it into lines, puts these in reading order and
// aligns them. Positions count from the box's lower left corner. Lines are centred on the capitals, so that a centred
// label looks centred.

#include "engine/math/Rect.h"
#include "engine/math/Vector.h"

#include <optional>
#include <vector>

namespace Engine {

class ShapedText;

enum class TextAlignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

// The height of a capital letter, in em.
constexpr float CapitalHeight = 0.73f;

struct LayoutOptions {
    Vector2 box; // A side of 0 sets no limit.
    float size = 30;
    float smallestSize = 30; // A text that doesn't fit shrinks down to this.
    float lineHeight = 1.2f; // In em.
    TextAlignment alignment = TextAlignment::Center;
    bool wrap = true;

    bool operator==(const LayoutOptions&) const = default;
};

struct PlacedCharacter {
    Vector2 origin; // Its left edge, on the baseline.
    float width = 0;
    float size = 0;
    bool isDrawn = false;
    bool isRightToLeft = false;
};

struct TextLine {
    int begin = 0, end = 0; // With the spaces and the line feed that end it.
    float width = 0;        // Without them.
    float size = 0;         // Of its largest character.
    Vector2 origin;
};

class TextLayout {
public:
    TextLayout() = default;
    TextLayout(const ShapedText& text, const LayoutOptions& options);

    const LayoutOptions& Options() const { return options_; }
    float Size() const { return size_; }
    Vector2 Extent() const;
    const std::vector<TextLine>& Lines() const { return lines_; }
    const std::vector<PlacedCharacter>& Characters() const { return characters_; }

    Rect BoundsOf(int character) const;
    std::optional<int> CharacterAt(Vector2 point) const;

    // A caret stands before the character of its index, or after the last. Its position is on the baseline.
    Vector2 CaretPosition(int caret) const;
    int CaretNearest(Vector2 point) const;

private:
    void ChooseSize(const ShapedText& text);
    bool FitsAt(const ShapedText& text, float size);
    TextLine TakeLine(const ShapedText& text, int begin);
    int EndOfLine(const ShapedText& text, int begin);
    void PlaceLines(const ShapedText& text);
    void PlaceCharacters(const ShapedText& text, const TextLine& line);

    LayoutOptions options_;
    float size_ = 0;
    bool splitsAWord_ = false;
    std::vector<TextLine> lines_;
    std::vector<PlacedCharacter> characters_;
};

} // namespace Engine
