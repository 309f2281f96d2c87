#pragma once
// Text with tags for the rich-text renderer, as a small tree of text pieces, tag pairs and groups. HT has the usual
// ways to make one, and it turns into a string wherever one is wanted.
//
// `text / tag` puts the tag around everything that the text holds, so the tag added last is the outermost. Copies share
// their list of items: what is added to one shows in all.

#include <concepts>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Qorv {

class RichText {
public:
    static const RichText EMPTY, SPACE, SLASH, BACKSLASH, NEW_LINE, TAB;
    static const RichText BOLD, ITALIC, UNDERLINE, STRIKETHROUGH, ROUND_BRACKET, CURLY_BRACKET, SQUARE_BRACKET,
        ANGLE_BRACKET;
    static const RichText AQUA, BLACK, BLUE, BROWN, CYAN, DARKBLUE, FUCHSIA, GREEN, GREY, LIGHTBLUE, LIME, MAGENTA,
        MAROON, NAVY, OLIVE, ORANGE, PURPLE, RED, SILVER, TEAL, WHITE, YELLOW;

    // Renders as nothing, and ignores what is added to it.
    RichText() = default;
    RichText(std::string text);
    RichText(std::string_view text) : RichText(std::string(text)) {}
    RichText(const char* text) : RichText(std::string(text)) {}
    RichText(std::string prefix, std::string suffix);

    static RichText Group(std::vector<RichText> items);
    static RichText Color(std::string_view color);
    static RichText Size(int size);
    static RichText Size(std::string_view size);
    static RichText VextraSprite(std::string_view spriteName, std::string_view color);

    const std::string& Prefix() const { return prefix_; }
    const std::string& Suffix() const { return suffix_; }

    // A text piece first becomes a group that holds it, so that the item comes after its text.
    RichText& Add(RichText item);

    std::string ToString() const;
    std::string Render(std::string& builder) const;
    operator std::string() const { return ToString(); }

    friend RichText operator/(RichText text, const RichText& tag) { return text.Add(tag); }
    friend RichText operator+(const RichText& left, const RichText& right) { return Group({left, right}); }
    template <std::convertible_to<std::string_view> Text> friend RichText operator+(RichText left, const Text& right) {
        return left.Add(std::string_view(right));
    }

    // Rendering reuses one buffer on each thread, unless that is switched off.
    static std::shared_ptr<std::string> GetStringBuilder();
    static bool CacheStringBuilder();
    static void CacheStringBuilder(bool cache);
    static int CachedStringBuilderMinCapacity();
    static void CachedStringBuilderMinCapacity(int capacity);
    static inline int StringBuilderMinCapacity = 256;

private:
    // A preset gets its list only when something is added to a copy of it, so that nobody can change it for all.
    enum class Kind { Nothing, Text, Preset, Container };

    static RichText Preset(RichText pair);
    void WriteRest(std::string& builder) const;

    Kind kind_ = Kind::Nothing;
    std::string prefix_;
    std::string suffix_;
    std::shared_ptr<std::vector<RichText>> items_;
};

// A colour for log headers, in two shades: for light and for dark backgrounds.
struct EditorSkinColorHtmlTagPreset {
    EditorSkinColorHtmlTagPreset(const char* light, const char* dark)
        : LightColor(RichText::Color(light)), DarkColor(RichText::Color(dark)) {}
    EditorSkinColorHtmlTagPreset(RichText light, RichText dark)
        : LightColor(std::move(light)), DarkColor(std::move(dark)) {}

    const RichText& Color() const { return DarkColor; }

    RichText LightColor;
    RichText DarkColor;
};

struct LogCP {
    static const EditorSkinColorHtmlTagPreset Yellow, Red, Blue, Green, Cyan, Magenta, Orange, Purple;
};

} // namespace Qorv
