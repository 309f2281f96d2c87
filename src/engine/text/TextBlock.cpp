/*
 * Keeps three results, each made with the help of the one before: shaped characters, layout and
 * mesh. Setters for the words, the font and the digits drop the shaping. Those for size and
 * arrangement leave it, and the layout is made anew when its options turn out to differ. Nothing
 * is worked out before somebody asks for it.
 */
#include "engine/text/TextBlock.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "engine/text/Typefaces.h"

namespace Engine {
namespace {

void DescribeCornerColors(TypeBuilder<CornerColors>& type) {
    type.Field("topLeft", &CornerColors::topLeft);
    type.Field("topRight", &CornerColors::topRight);
    type.Field("bottomLeft", &CornerColors::bottomLeft);
    type.Field("bottomRight", &CornerColors::bottomRight);
}

} // namespace

REGISTER_VALUE(CornerColors, DescribeCornerColors);
REGISTER_ENUM(TextAlignment, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight);

void TextBlock::Describe(TypeBuilder<TextBlock>& type) {
    type.Field("text", &TextBlock::content_);
    type.Field("term", &TextBlock::term_);
    type.Field("font", &TextBlock::font_);
    type.Field("richText", &TextBlock::isRichText_);
    type.Field("equalDigits", &TextBlock::equalDigits_);
    type.Field("size", &TextBlock::size_);
    type.Field("minSize", &TextBlock::minSize_);
    type.Field("lineHeight", &TextBlock::lineHeight_);
    type.Field("align", &TextBlock::alignment_);
    type.Field("wrap", &TextBlock::wrap_);

    // Field takes a member of TextBlock itself, while these lie one level deeper, inside paint_.
    // The member pointer is captured by value, because a reference to this lambda's parameter
    // would dangle once it returns.
    const auto paintField = [&]<class Value>(std::string_view name, Value TextPaint::*member) {
        type.Property(
            name, [=](const TextBlock& text) { return text.paint_.*member; },
            [=](TextBlock& text, Value value) { text.paint_.*member = value; });
    };
    paintField("faceColor", &TextPaint::face);
    paintField("gradient", &TextPaint::gradient);
    paintField("outline", &TextPaint::outline);
    paintField("outlineWidth", &TextPaint::outlineWidth);
    paintField("shadow", &TextPaint::shadow);
    paintField("shadowOffset", &TextPaint::shadowOffset);
    paintField("glow", &TextPaint::glow);
    paintField("maxVisibleCharacters", &TextPaint::visibleCharacters);
}

bool TextBlock::HasCharacter(char32_t character) const {
    const Typeface* face = Typefaces::For(character, PreferredFace());
    // Being handed a face is not taken as proof; the face itself is asked.
    return face && face->Has(character);
}

void TextBlock::BindTerm(Component& owner) {
    // A binder that is already there keeps its own string, and the term is passed over.
    if (term_.IsEmpty() || owner.GetComponent<TextBinder>()) return;
    owner.GetObject().AddComponent<TextBinder>()->StringReference(term_);
}

const ShapedText& TextBlock::Shaped() {
    if (shaped_) return *shaped_;
    // LayoutIn compares only the options and wouldn't notice new words in the same box, so the old
    // layout must go along with the old shaping.
    layout_.reset();
    return shaped_.emplace(isRichText_ ? ReadMarkup(content_) : ReadPlainText(content_),
                           ShapingOptions{PreferredFace(), equalDigits_});
}

LayoutOptions TextBlock::OptionsFor(Vector2 box) const {
    // Follows the order of the fields in LayoutOptions. An unset minimum is passed on as its
    // default, 18 for a size of 30.
    return {box, size_, MinFontSize(), lineHeight_, alignment_, wrap_};
}

const TextLayout& TextBlock::LayoutIn(Vector2 box) {
    // Comes first, since it may drop layout_.
    const ShapedText& shaped = Shaped();
    if (!layout_ || layout_->Options() != OptionsFor(box)) layout_.emplace(shaped, OptionsFor(box));
    return *layout_;
}

void TextBlock::BuildMesh(const Rect& box, Color color, Geometry& geometry) {
    paint_.color = color;
    const TextLayout& layout = LayoutIn(box.Size());
    // LayoutIn has filled shaped_ by now, so it can be read directly. The box's Min moves the
    // layout, which counts from the lower left corner, into place.
    mesh_.Build(*shaped_, layout, paint_, box.Min(), geometry);
}

} // namespace Engine
