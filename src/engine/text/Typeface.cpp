/*
 * Opens a font file with both FreeType and HarfBuzz: the first yields outlines, the second
 * character lookup and shaping. Advances, offsets and outlines are all divided by the same units
 * per em, so they fit together at any text size. Curves are flattened into short segments on the
 * way out. A typeface owns its two handles and releases them in its destructor.
 */
#include "engine/text/Typeface.h"

#include <freetype/freetype.h>
#include <freetype/ftoutln.h>
#include <hb.h>

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

// Made at the first call and shared by all typefaces. It is never freed, so a face closed late
// still finds its library.
FT_Library Library() {
    static const FT_Library library = [] {
        FT_Library created = nullptr;
        FT_Init_FreeType(&created);
        return created;
    }();
    return library;
}

// Serves one outline: the pen and the segments carry over from step to step, and Flatten moves the
// segments out at the end.
class OutlineFlattener {
public:
    explicit OutlineFlattener(float unitsPerEm) : unitsPerEm_(unitsPerEm) {}

    std::vector<OutlineSegment> Flatten(FT_Outline& outline) {
        using Point = const FT_Vector*;
        // FreeType calls back through plain functions, so the object travels along as `self`. A
        // step returns 0 to go on. Shift and delta stay 0, which leaves the coordinates in font
        // units.
        const FT_Outline_Funcs steps{
            [](Point to, void* self) { return Of(self).MoveTo(to); },
            [](Point to, void* self) { return Of(self).LineTo(Of(self).InEm(to)); },
            [](Point control, Point to, void* self) { return Of(self).QuadraticTo(control, to); },
            [](Point first, Point second, Point to, void* self) {
                return Of(self).CubicTo(Of(self).InEm(first), Of(self).InEm(second), Of(self).InEm(to));
            }};
        FT_Outline_Decompose(&outline, &steps, this);
        return std::move(segments_);
    }

private:
    static OutlineFlattener& Of(void* self) { return *static_cast<OutlineFlattener*>(self); }
    Vector2 InEm(const FT_Vector* point) const { return Vector2(point->x / unitsPerEm_, point->y / unitsPerEm_); }

    // Adds no segment. FreeType itself closes each contour with a line back to its start.
    int MoveTo(const FT_Vector* to) {
        pen_ = InEm(to);
        return 0;
    }

    int LineTo(Vector2 to) {
        segments_.push_back({pen_, to});
        pen_ = to;
        return 0;
    }

    int QuadraticTo(const FT_Vector* control, const FT_Vector* to) {
        // A quadratic curve is the cubic whose control points lie two thirds of the way to the
        // single one: from 0 over 3 to 6 they become 2 and 4.
        return CubicTo((pen_ + InEm(control) * 2) / 3, (InEm(to) + InEm(control) * 2) / 3, InEm(to));
    }

    int CubicTo(Vector2 first, Vector2 second, Vector2 to) {
        constexpr float Tolerance = 0.001f;
        const Vector2 from = pen_;
        const float bend = std::max((from - first * 2 + second).Magnitude(), (first - second * 2 + to).Magnitude());
        // Enough pieces to keep the chords within a thousandth of an em of the curve: a bend of
        // 0.1 gives the root of 75, rounded up to 9. A straight curve gives 0, skips the loop and
        // becomes one line.
        const int pieces = static_cast<int>(std::ceil(std::sqrt(0.75f * bend / Tolerance)));
        for (int piece = 1; piece < pieces; ++piece) {
            const float t = static_cast<float>(piece) / pieces, s = 1 - t;
            LineTo(from * (s * s * s) + first * (3 * s * s * t) + second * (3 * s * t * t) + to * (t * t * t));
        }
        // Ends on the given point itself, not a computed one, so rounding leaves no gap in the
        // contour.
        return LineTo(to);
    }

    float unitsPerEm_;
    Vector2 pen_;
    std::vector<OutlineSegment> segments_;
};

} // namespace

std::unique_ptr<Typeface> Typeface::Open(const std::string& file, int index, FaceFit fit) {
    FT_Face face = nullptr;
    if (FT_New_Face(Library(), file.c_str(), index, &face) != 0) return nullptr;
    // Faces made only of bitmaps have no outlines to flatten.
    if (!FT_IS_SCALABLE(face)) {
        FT_Done_Face(face);
        return nullptr;
    }
    hb_blob_t* bytes = hb_blob_create_from_file(file.c_str());
    hb_face_t* tables = hb_face_create(bytes, index);
    hb_font_t* shaper = hb_font_create(tables);
    // HarfBuzz counts references: the font keeps the face, and the face its bytes, so the local
    // ones can be given up here.
    hb_face_destroy(tables);
    hb_blob_destroy(bytes);
    return std::unique_ptr<Typeface>(new Typeface(face, shaper, fit));
}

Typeface::Typeface(FT_Face face, hb_font_t* shaper, FaceFit fit) : face_(face), shaper_(shaper), fit_(fit) {}

Typeface::~Typeface() {
    hb_font_destroy(shaper_);
    FT_Done_Face(face_);
}

bool Typeface::Has(char32_t character) const {
    hb_codepoint_t glyph = 0;
    if (!hb_font_get_nominal_glyph(shaper_, character, &glyph)) return false;
    // Basic characters pass without the test for blank glyphs below.
    if (character < 0x80) return true;

    // Some faces claim whole scripts and fill them with blank glyphs.
    const auto category = hb_unicode_general_category(hb_unicode_funcs_get_default(), character);
    // A space is rightly blank and must not be turned down for it.
    if (category == HB_UNICODE_GENERAL_CATEGORY_SPACE_SEPARATOR) return true;
    hb_glyph_extents_t extents{};
    return hb_font_get_glyph_extents(shaper_, glyph, &extents) && extents.width != 0;
}

std::vector<ShapedGlyph> Typeface::Shape(std::u32string_view text, int begin, int end,
                                         WritingDirection direction) const {
    const std::unique_ptr<hb_buffer_t, decltype(&hb_buffer_destroy)> buffer(hb_buffer_create(), hb_buffer_destroy);
    // The whole text is handed over with the range to shape, so that letters at its ends can join
    // to their neighbours beyond it. Clusters therefore count from the start of the text, not from
    // `begin`.
    hb_buffer_add_utf32(buffer.get(), reinterpret_cast<const uint32_t*>(text.data()), text.size(), begin, end - begin);
    hb_buffer_set_direction(buffer.get(),
                            direction == WritingDirection::RightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    // Fills in only what is still unset, such as the script; the direction set above stays.
    hb_buffer_guess_segment_properties(buffer.get());

    // Without ornamental ligatures a text can be typed out, and edited, letter by letter.
    const hb_feature_t noLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END};
    hb_shape(shaper_, buffer.get(), &noLigatures, 1);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer.get(), &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer.get(), nullptr);
    const float em = UnitsPerEm();
    std::vector<ShapedGlyph> glyphs(count);
    // For right-to-left text the glyphs arrive from left to right, so their clusters fall instead
    // of rise.
    for (unsigned i = 0; i < count; ++i)
        glyphs[i] = {infos[i].codepoint, static_cast<int>(infos[i].cluster), positions[i].x_advance / em,
                     Vector2(positions[i].x_offset / em, positions[i].y_offset / em)};
    return glyphs;
}

std::vector<OutlineSegment> Typeface::Outline(uint32_t glyph) const {
    // Unscaled loading keeps the points in font units, as the flattener expects. A glyph that
    // fails to load gives no segments, just like a blank one.
    if (FT_Load_Glyph(face_, glyph, FT_LOAD_NO_SCALE) != 0) return {};
    // The outline lives in the face's single glyph slot and is overwritten by the next load, so it
    // is flattened at once.
    return OutlineFlattener(UnitsPerEm()).Flatten(face_->glyph->outline);
}

float Typeface::UnitsPerEm() const {
    // Dividing by the scale enlarges the face: with 1000 units and a scale of 1.25 an em counts
    // 800, and an advance of 400 becomes 0.5 em instead of 0.4.
    return face_->units_per_EM / fit_.scale;
}

} // namespace Engine
