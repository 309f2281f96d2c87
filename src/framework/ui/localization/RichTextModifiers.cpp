/*
 * Puts markup around a text by way of the HT helpers. Describe binds the settings that an asset
 * gives a modifier, and Apply returns a new text without changing the modifier, so one modifier
 * can serve many texts.
 */
#include "framework/ui/localization/RichTextModifiers.h"

#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/HT.h"

namespace Qorv {

REGISTER_TYPE(ARichTextModifier);

REGISTER_TYPE(ColorRichTextModifier);
void ColorRichTextModifier::Describe(TypeBuilder<ColorRichTextModifier>& type) {
    type.Base<ARichTextModifier>();
    type.Field("Color", &ColorRichTextModifier::Color_);
}

RichText ColorRichTextModifier::Apply(const std::string& text) const {
    return HT::Color(text, Color_);
}

REGISTER_TYPE(PrefixSuffixRichTextModifier);
void PrefixSuffixRichTextModifier::Describe(TypeBuilder<PrefixSuffixRichTextModifier>& type) {
    type.Base<ARichTextModifier>();
    type.Field("Prefix", &PrefixSuffixRichTextModifier::Prefix_);
    type.Field("Suffix", &PrefixSuffixRichTextModifier::Suffix_);
}

REGISTER_TYPE(SizeRichTextModifier);
void SizeRichTextModifier::Describe(TypeBuilder<SizeRichTextModifier>& type) {
    type.Base<ARichTextModifier>();
    type.Field("SizeMultiplier", &SizeRichTextModifier::SizeMultiplier_);
}

RichText SizeRichTextModifier::Apply(const std::string& text) const {
    // The multiplier becomes a percentage: 1.5 gives "150%", and the default of 1 gives "100%".
    return HT::Size(text, Format("{0}%", SizeMultiplier_ * 100));
}

// Lets an asset name several styles at once: "Bold, Italic, SmallCaps" is 1 + 2 + 32 = 35.
REGISTER_FLAGS(FontStyles, Normal, Bold, Italic, Underline, LowerCase, UpperCase, SmallCaps, Strikethrough, Superscript,
               Subscript, Highlight);

REGISTER_TYPE(StyleRichTextModifier);
void StyleRichTextModifier::Describe(TypeBuilder<StyleRichTextModifier>& type) {
    type.Base<ARichTextModifier>();
    type.Field("FontStyle", &StyleRichTextModifier::FontStyle_);
}

// A change of case reaches the tags too, which read the same in either.
RichText StyleRichTextModifier::Apply(const std::string& text) const {
    // Looks at one bit, so 35 has Bold, Italic and SmallCaps but not Underline, which is 4. Normal
    // is 0 and would not match.
    const auto has = [this](FontStyles style) { return (static_cast<int>(FontStyle_) & static_cast<int>(style)) != 0; };
    RichText styled = text;
    // The order of the steps settles the nesting, not the order of the names in the asset: bold is
    // the innermost tag and strikethrough the outermost.
    if (has(FontStyles::Bold)) styled = HT::Bold(styled);
    if (has(FontStyles::Italic)) styled = HT::Italic(styled);
    if (has(FontStyles::Underline)) styled = HT::Underline(styled);
    if (has(FontStyles::LowerCase)) styled = Strings::ToLower(styled.ToString());
    // Comes after the lower case, so it wins when both are set.
    if (has(FontStyles::UpperCase)) styled = Strings::ToUpper(styled.ToString());
    // Added after the changes of case, so its tag stays in small letters while the underline's is
    // raised with the text.
    if (has(FontStyles::Strikethrough)) styled = HT::Strikethrough(styled);
    return styled;
}

} // namespace Qorv
