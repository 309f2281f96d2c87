#pragma once
// Writes the markup of a text from left to right:
//
//     builder.BeginBold().AddText("25").EndBold().AddVextraSprite("coin").Export(true)

#include "engine/Engine.h"

namespace Qorv {

class RichTextBuilder {
public:
    // One for everybody on the main thread, which keeps its memory. Export before calling anything that may use it too.
    static RichTextBuilder& CachedBuilder();

    explicit RichTextBuilder(std::size_t capacity = 0) { text_.reserve(capacity); }

    RichTextBuilder& Reset();
    RichTextBuilder& AddText(std::string_view text);
    RichTextBuilder& BeginBold() { return AddText("<b>"); }
    RichTextBuilder& EndBold() { return AddText("</b>"); }

    // A code is hexadecimal, without the "#".
    RichTextBuilder& BeginColor(std::string_view code) { return AddText("<color=#").AddText(code).AddText(">"); }
    RichTextBuilder& BeginColorRGB(Color color) { return BeginColor(color.ToHexRgb()); }
    RichTextBuilder& BeginColorRGBA(Color color) { return BeginColor(color.ToHexRgba()); }
    RichTextBuilder& EndColor() { return AddText("</color>"); }

    // Each sprite comes after a blank.
    RichTextBuilder& AddVextraSprite(std::string_view spriteName);
    RichTextBuilder& AddVextraHexColoredSprite(std::string_view spriteName, std::string_view code);
    RichTextBuilder& AddVextraColoredRGBSprite(std::string_view spriteName, Color color);
    RichTextBuilder& AddVextraColoredRGBASprite(std::string_view spriteName, Color color);

    std::string Export(bool clear);

private:
    RichTextBuilder& BeginSprite(std::string_view spriteName);

    std::string text_;
};

} // namespace Qorv
