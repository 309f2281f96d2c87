#pragma once
// One face of an installed font: which characters it has, how it shapes them, and the outlines of its glyphs. All
// measures are in em, so one object serves every size. `Typefaces` finds and keeps them.

#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct FT_FaceRec_;
struct hb_font_t;

namespace Engine {

struct ShapedGlyph {
    uint32_t id = 0;
    int character = 0; // The first of the characters that this glyph stands for.
    float advance = 0;
    Vector2 offset;
};

struct OutlineSegment {
    Vector2 from, to;
};

enum class WritingDirection { LeftToRight, RightToLeft };

// Makes a face sit well beside others.
struct FaceFit {
    float scale = 1;
    float addedWeight = 0; // On each side of a stroke, in em.
};

class Typeface {
public:
    // None if the file holds no scalable face.
    static std::unique_ptr<Typeface> Open(const std::string& file, int index, FaceFit fit);
    Typeface(const Typeface&) = delete;
    ~Typeface();

    bool Has(char32_t character) const;
    float AddedWeight() const { return fit_.addedWeight; }

    // The glyphs of text[begin, end), from left to right. The rest of the text decides how the ends are joined.
    std::vector<ShapedGlyph> Shape(std::u32string_view text, int begin, int end, WritingDirection direction) const;

    // The glyph's closed contours, with their curves cut into straight pieces.
    std::vector<OutlineSegment> Outline(uint32_t glyph) const;

private:
    Typeface(FT_FaceRec_* face, hb_font_t* shaper, FaceFit fit);
    float UnitsPerEm() const;

    FT_FaceRec_* face_;
    hb_font_t* shaper_;
    FaceFit fit_;
};

} // namespace Engine
