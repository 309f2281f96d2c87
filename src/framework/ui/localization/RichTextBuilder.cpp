/*
 * Appends pieces of markup to one string. The adding methods return the builder, so that calls can
 * be chained, and the sprite methods all start with BeginSprite and close the tag themselves.
 */
#include "framework/ui/localization/RichTextBuilder.h"

namespace Qorv {

RichTextBuilder& RichTextBuilder::CachedBuilder() {
    // Room for 40 characters to begin with. A longer text makes it grow.
    static RichTextBuilder builder(40);
    return builder;
}

RichTextBuilder& RichTextBuilder::Reset() {
    text_.clear();
    return *this;
}

RichTextBuilder& RichTextBuilder::AddText(std::string_view text) {
    text_ += text;
    return *this;
}

RichTextBuilder& RichTextBuilder::AddVextraSprite(std::string_view spriteName) {
    return BeginSprite(spriteName).AddText(">");
}

RichTextBuilder& RichTextBuilder::AddVextraHexColoredSprite(std::string_view spriteName, std::string_view code) {
    return BeginSprite(spriteName).AddText(" color=#").AddText(code).AddText(">");
}

RichTextBuilder& RichTextBuilder::AddVextraColoredRGBSprite(std::string_view spriteName, Color color) {
    return AddVextraHexColoredSprite(spriteName, color.ToHexRgb());
}

RichTextBuilder& RichTextBuilder::AddVextraColoredRGBASprite(std::string_view spriteName, Color color) {
    return AddVextraHexColoredSprite(spriteName, color.ToHexRgba());
}

// Leaves the tag open for a colour to follow, so each caller must add the closing bracket.
RichTextBuilder& RichTextBuilder::BeginSprite(std::string_view spriteName) {
    return AddText(" <sprite name=\"").AddText(spriteName).AddText("\"");
}

std::string RichTextBuilder::Export(bool clear) {
    // Copied and not moved, so that the text stays when clear is false and the builder keeps its
    // memory when it is true.
    std::string text = text_;
    if (clear) Reset();
    return text;
}

} // namespace Qorv
