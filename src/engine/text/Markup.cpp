/*
 * Splits a tagged text into bare characters and, beside them, the indices of their styles. The
 * reader copies plain stretches, takes what stands between < and > apart into keys and values, and
 * acts on it. Tags that open a span wait in a list; whenever it changes, a new style is built by
 * applying the whole list again. Of a tag that can't be obeyed, the < is copied as a character and
 * reading goes on right behind it.
 */
#include "engine/text/Markup.h"

#include "engine/base/Strings.h"
#include "engine/base/Unicode.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Engine {
namespace {

// <name=value key=value …>, or <name key=value …>.
struct Tag {
    // The keys are lower-cased copies, but the values are views into the text being read, which
    // must outlive the tag.
    std::vector<std::pair<std::string, std::string_view>> parts;

    const std::string& Name() const { return parts.front().first; }
    std::string_view Value() const { return parts.front().second; }
    std::string_view Attribute(std::string_view key) const {
        const auto part = std::find_if(parts.begin(), parts.end(), [&](const auto& p) { return p.first == key; });
        return part == parts.end() ? std::string_view() : part->second;
    }
};

std::string_view TakeUntil(std::string_view& text, std::string_view stops) {
    const std::string_view taken = text.substr(0, text.find_first_of(stops));
    text.remove_prefix(taken.size());
    return taken;
}

bool Skip(std::string_view& text, char expected) {
    if (!text.starts_with(expected)) return false;
    text.remove_prefix(1);
    return true;
}

// Quotes let a value hold spaces; if the closing quote is missing, the rest of the tag is the
// value.
std::string_view TakeValue(std::string_view& text) {
    if (!Skip(text, '=')) return {};
    if (!Skip(text, '"')) return TakeUntil(text, " ");
    const std::string_view value = TakeUntil(text, "\"");
    Skip(text, '"');
    return value;
}

// The loop body runs at least once, so even <> has a first part, with an empty name, and Name()
// and Value() can rely on it.
Tag SplitTag(std::string_view text) {
    Tag tag;
    do {
        std::string key = Strings::ToLower(TakeUntil(text, "= "));
        tag.parts.emplace_back(std::move(key), TakeValue(text));
    } while (Skip(text, ' '));
    return tag;
}

// "75%" of the text's size, "+4" or "-4" beside it, or "30" whatever it is.
bool ReadSize(std::string_view text, SpanStyle& style) {
    // from_chars reads a minus but no plus, so only the plus is skipped.
    const bool isOffset = Skip(text, '+') || text.starts_with('-');
    float number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    const std::string_view unit = text.substr(end - text.data());
    // from_chars also accepts nan and inf, which would spoil the sizes computed from them.
    if (error != std::errc() || !std::isfinite(number) || !(unit.empty() || unit == "%")) return false;
    // In a text of size 40, 75% gives factor 0.75 and offset 0, so 30; +4 gives 1 and 4, so 44; a
    // plain 30 gives 0 and 30, so 30.
    style.sizeFactor = unit == "%" ? number / 100 : isOffset ? 1 : 0;
    style.sizeOffset = unit == "%" ? 0 : number;
    return true;
}

std::optional<Color> ReadColor(std::string_view text) {
    constexpr std::pair<std::string_view, std::string_view> Names[] = {
        {"black", "000000"},  {"blue", "0000ff"}, {"green", "00ff00"}, {"grey", "808080"},  {"orange", "ff8000"},
        {"purple", "a020f0"}, {"red", "ff0000"},  {"white", "ffffff"}, {"yellow", "ffeb04"}};
    for (const auto& [name, digits] : Names)
        if (Strings::EqualsIgnoreCase(text, name)) return Color::FromHex(digits);
    return Color::FromHex(text);
}

// False if the tag is none that opens a span.
bool Apply(const Tag& tag, SpanStyle& style) {
    const std::string& name = tag.Name();
    if (name == "b") return style.bold = true;
    if (name == "i") return style.italic = true;
    if (name == "u") return style.underline = true;
    if (name == "s") return style.strikethrough = true;
    if (name == "nobr") return style.unbreakable = true;
    if (name == "size") return ReadSize(tag.Value(), style);
    if (name == "color") return (style.color = ReadColor(tag.Value())).has_value();
    if (name == "link") return (style.link = tag.Value()).has_value();
    return false;
}

class MarkupReader {
public:
    StyledText Read(std::string_view text) {
        // Append needs a style to point at, even before the first tag.
        BeginSpan();
        while (!text.empty()) {
            Append(Unicode::Decode(TakeUntil(text, "<")));
            if (!Skip(text, '<')) break;
            // A second < before any > means that the first opens no tag: <<b>a shows <a, with the
            // a in bold.
            const size_t end = text.find_first_of("<>");
            if (end != text.npos && text[end] == '>' && Obey(SplitTag(text.substr(0, end))))
                text.remove_prefix(end + 1);
            else
                Append(U"<");
        }
        return std::move(result_);
    }

private:
    bool Obey(const Tag& tag) {
        if (tag.Name().starts_with('/')) return Close(tag.Name().substr(1));
        if (tag.Name() == "sprite") return AppendSprite(tag);
        if (tag.Name() == "br") {
            Append(U"\n");
            return true;
        }
        // Tried on a style that is thrown away, so that a refused tag leaves no mark on the
        // result.
        if (SpanStyle trial; !Apply(tag, trial)) return false;
        open_.push_back(tag);
        BeginSpan();
        return true;
    }

    // Tags need not close in the order in which they were opened, and closing one too often does no harm.
    bool Close(const std::string& name) {
        // From the back, so that of two open colours the inner one ends first.
        const auto tag = std::find_if(open_.rbegin(), open_.rend(), [&](const Tag& t) { return t.Name() == name; });
        if (tag == open_.rend()) {
            SpanStyle trial;
            // Color and size are named here because Apply refuses them without a value. A stray
            // </b> thus vanishes, while </x> stays in the text.
            return name == "color" || name == "size" || Apply(SplitTag(name), trial);
        }
        // The base() of a reverse iterator lies one element further on; next() makes up for that.
        open_.erase(std::next(tag).base());
        BeginSpan();
        return true;
    }

    bool AppendSprite(const Tag& tag) {
        const std::string_view name = tag.Value().empty() ? tag.Attribute("name") : tag.Value();
        if (name.empty()) return false;
        // This reference may go stale at the next BeginSpan, which can move the styles in memory.
        SpanStyle& style = BeginSpan();
        style.sprite = name;
        style.color = ReadColor(tag.Attribute("color"));
        Append({&SpriteCharacter, 1});
        BeginSpan();
        return true;
    }

    // Tags are applied in the order of opening, so the later of two colours wins, and the earlier
    // returns once that one closes.
    SpanStyle& BeginSpan() {
        SpanStyle& style = result_.styles.emplace_back();
        for (const Tag& tag : open_)
            Apply(tag, style);
        return style;
    }

    void Append(std::u32string_view characters) {
        result_.characters += characters;
        // Only the new characters take the latest style; resize leaves the earlier indices alone.
        result_.styleIndices.resize(result_.characters.size(), static_cast<int>(result_.styles.size()) - 1);
    }

    StyledText result_;
    std::vector<Tag> open_;
};

} // namespace

StyledText ReadMarkup(std::string_view text) {
    return MarkupReader().Read(text);
}

StyledText ReadPlainText(std::string_view text) {
    StyledText result{.characters = Unicode::Decode(text), .styles = {SpanStyle()}};
    result.styleIndices.resize(result.characters.size());
    return result;
}

} // namespace Engine
