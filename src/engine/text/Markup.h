#pragma once
// Reads the tags of a rich text: <b> <i> <u> <s> <color=…> <size=…> <link=…> <nobr>, their closing forms, and
// <sprite name=… color=…> and <br>. Names are read in any case; whatever is no valid tag stays in the text as it
// stands.

#include "engine/math/Color.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct SpanStyle {
    bool bold = false;
    bool italic = false;
    bool underline = false;
    bool strikethrough = false;
    bool unbreakable = false;
    std::optional<Color> color;
    float sizeFactor = 1;
    float sizeOffset = 0;
    std::optional<std::string> link;
    std::string sprite; // Not empty for the one character that stands for a picture.

    float Size(float textSize) const { return textSize * sizeFactor + sizeOffset; }
};

// A text without its tags, and the style of each character.
struct StyledText {
    std::u32string characters;
    std::vector<int> styleIndices;
    std::vector<SpanStyle> styles;

    int Length() const { return static_cast<int>(characters.size()); }
    const SpanStyle& StyleAt(int character) const { return styles[styleIndices[character]]; }
};

constexpr char32_t SpriteCharacter = U'\uFFFC';

StyledText ReadMarkup(std::string_view text);
StyledText ReadPlainText(std::string_view text);

} // namespace Engine
