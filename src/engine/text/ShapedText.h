#pragma once
// A styled text whose characters have found their direction, face and glyphs. This is the costly half of setting a
// text, and holds for every size and box: `TextLayout` does the rest.

#include "engine/text/Markup.h"
#include "engine/text/Typeface.h"

#include <span>
#include <vector>

namespace Engine {

// An inline sprite gets a square of so many em, around the middle of the capitals.
constexpr float InlineSpriteSize = 1.1f;

// What a bold span adds to each side of a stroke, in em.
constexpr float BoldWeight = 0.014f;

struct ShapingOptions {
    const Typeface* preferredFace = nullptr;
    bool equalDigits = false;
};

// Where several characters are drawn as one, such as a letter and its accents, the first has the glyphs and the
// advance.
struct ShapedCharacter {
    const Typeface* face = nullptr;
    float advance = 0; // In em.
    int firstGlyph = 0;
    int glyphCount = 0;
    signed char level = 0; // How deep it stands in changes of direction; odd levels run from right to left.
    signed char paragraphLevel = 0;
    bool continuesCluster = false;

    bool IsRightToLeft() const { return level % 2 != 0; }
};

class ShapedText {
public:
    ShapedText() = default;
    explicit ShapedText(StyledText text, ShapingOptions options = {});

    const StyledText& Source() const { return source_; }
    int Length() const { return source_.Length(); }
    const ShapedCharacter& operator[](int character) const { return characters_[character]; }

    // Their offsets count from the character's left edge. A soft hyphen has those that it shows at the end of a line.
    std::span<const ShapedGlyph> GlyphsOf(int character) const;

private:
    void ResolveDirections(int begin, int end);
    void ChooseFaces(const Typeface* preferred);
    int EndOfRun(int begin) const;
    void ShapeRun(int begin, int end);
    void ShapeSoftHyphen(int index);
    void AdjustAdvance(int index, bool equalDigits);

    StyledText source_;
    std::vector<ShapedCharacter> characters_;
    std::vector<ShapedGlyph> glyphs_;
};

} // namespace Engine
