#pragma once
// Steps that dress a text up: a colour, a size, a style, something before and after it. Assets list them, and a
// RichTextVariable applies them in turn, so the last is the outermost.

#include "engine/Engine.h"
#include "framework/utils/logging/RichText.h"

namespace Qorv {

class ARichTextModifier : public Object {
public:
    virtual std::string_view Name() const = 0;
    virtual RichText Apply(const std::string& text) const = 0;
};

using RichTextModifiers = std::vector<Ref<ARichTextModifier>>;

class ColorRichTextModifier : public ARichTextModifier {
public:
    static void Describe(TypeBuilder<ColorRichTextModifier>& type);

    std::string_view Name() const override { return "Color"; }
    RichText Apply(const std::string& text) const override;

private:
    Color Color_ = Color::White();
};

class PrefixSuffixRichTextModifier : public ARichTextModifier {
public:
    static void Describe(TypeBuilder<PrefixSuffixRichTextModifier>& type);

    std::string_view Name() const override { return "Prefix and Suffix"; }
    RichText Apply(const std::string& text) const override { return Prefix_ + text + Suffix_; }

private:
    std::string Prefix_;
    std::string Suffix_;
};

class SizeRichTextModifier : public ARichTextModifier {
public:
    static void Describe(TypeBuilder<SizeRichTextModifier>& type);

    std::string_view Name() const override { return "Size"; }
    RichText Apply(const std::string& text) const override;

private:
    float SizeMultiplier_ = 1;
};

enum class FontStyles {
    Normal = 0,
    Bold = 1,
    Italic = 2,
    Underline = 4,
    LowerCase = 8,
    UpperCase = 16,
    SmallCaps = 32,
    Strikethrough = 64,
    Superscript = 128,
    Subscript = 256,
    Highlight = 512,
};

// It passes over the styles that have no tag: small capitals, raised, lowered and highlighted text.
class StyleRichTextModifier : public ARichTextModifier {
public:
    static void Describe(TypeBuilder<StyleRichTextModifier>& type);

    std::string_view Name() const override { return "Style"; }
    RichText Apply(const std::string& text) const override;

private:
    FontStyles FontStyle_ = FontStyles::Normal;
};

} // namespace Qorv
