#pragma once
// What a text on a canvas and a text in the world have in common: the words and their look. It shapes and lays them out
// when somebody asks, and again only after a change. Sizes are in reference pixels.

#include "engine/localization/LocalizedString.h"
#include "engine/text/Font.h"
#include "engine/text/ShapedText.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextMesh.h"

namespace Engine {

class Component;

class TextBlock {
public:
    static void Describe(TypeBuilder<TextBlock>& type);

    virtual ~TextBlock() = default;

    const std::string& Content() const { return content_; }
    void Content(const std::string& text) { Reshape(content_, text); }
    bool RichText() const { return isRichText_; }
    void RichText(bool readsTags) { Reshape(isRichText_, readsTags); }
    const Ref<Font>& GetFont() const { return font_; }
    void SetFont(const Ref<Font>& font) { Reshape(font_, font); }
    // For counters that run: the number doesn't tremble.
    bool EqualDigits() const { return equalDigits_; }
    void EqualDigits(bool areEqual) { Reshape(equalDigits_, areEqual); }

    float FontSize() const { return size_; }
    void FontSize(float size) { Rearrange(size_, size); }
    // What doesn't fit its box shrinks down to this; to three fifths, unless it is set.
    float MinFontSize() const { return minSize_.value_or(size_ * 0.6f); }
    void MinFontSize(float size) { Rearrange(minSize_, std::optional(size)); }
    TextAlignment Alignment() const { return alignment_; }
    void Alignment(TextAlignment alignment) { Rearrange(alignment_, alignment); }
    bool Wrap() const { return wrap_; }
    void Wrap(bool wraps) { Rearrange(wrap_, wraps); }

    Color FaceColor() const { return paint_.face; }
    void FaceColor(Color color) { Repaint(paint_.face, color); }
    Color OutlineColor() const { return paint_.outline; }
    void OutlineColor(Color color) { Repaint(paint_.outline, color); }
    float OutlineWidth() const { return paint_.outlineWidth; }
    void OutlineWidth(float width) { Repaint(paint_.outlineWidth, width); }
    Color ShadowColor() const { return paint_.shadow; }
    void ShadowColor(Color color) { Repaint(paint_.shadow, color); }
    Color GlowColor() const { return paint_.glow; }
    void GlowColor(Color color) { Repaint(paint_.glow, color); }
    const CornerColors& ColorGradient() const { return paint_.gradient; }
    void ColorGradient(const CornerColors& colors) { Repaint(paint_.gradient, colors); }
    int MaxVisibleCharacters() const { return paint_.visibleCharacters; }
    void MaxVisibleCharacters(int count) { Repaint(paint_.visibleCharacters, count); }

    // Without the tags.
    int CharacterCount() { return Shaped().Length(); }
    // Whether any face on the device can draw it.
    bool HasCharacter(char32_t character) const;

protected:
    enum class TextChange { Look, Extent };

    virtual void OnTextChange(TextChange change) = 0;

    // An authored term becomes a TextBinder on the owner's object.
    void BindTerm(Component& owner);

    const ShapedText& Shaped();
    LayoutOptions OptionsFor(Vector2 box) const;
    const TextLayout& LayoutIn(Vector2 box);
    void BuildMesh(const Rect& box, Color color, Geometry& geometry);
    const TextMesh& BuiltMesh() const { return mesh_; }

private:
    template <class T> void Reshape(T& field, const T& value) {
        if (field != value) shaped_.reset();
        Rearrange(field, value);
    }
    template <class T> void Rearrange(T& field, const T& value) { Change(field, value, TextChange::Extent); }
    template <class T> void Repaint(T& field, const T& value) { Change(field, value, TextChange::Look); }
    template <class T> void Change(T& field, const T& value, TextChange change) {
        if (field == value) return;
        field = value;
        OnTextChange(change);
    }

    const Typeface* PreferredFace() const { return font_ ? font_->Face() : nullptr; }

    std::string content_;
    LocalizedString term_;
    Ref<Font> font_;
    bool isRichText_ = true;
    bool equalDigits_ = false;
    bool wrap_ = true;
    float size_ = 30;
    std::optional<float> minSize_;
    float lineHeight_ = LayoutOptions().lineHeight;
    TextAlignment alignment_ = TextAlignment::Center;
    TextPaint paint_;

    std::optional<ShapedText> shaped_;
    std::optional<TextLayout> layout_;
    TextMesh mesh_;
};

} // namespace Engine
