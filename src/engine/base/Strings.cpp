/*
 * Works on UTF-8 by decoding one character at a time where case, white space or width matters, and
 * on plain bytes for searching and splitting. The comparisons that ignore case convert both texts
 * first. Trimming narrows views and copies at the end, and Replace is built from Split and Join.
 */
#include "engine/base/Strings.h"

#include "engine/base/Unicode.h"

#include <algorithm>

namespace Engine::Strings {
namespace {

// Characters are decoded and encoded again, so the result may differ from the text in its number
// of bytes.
std::string ChangeCase(std::string_view text, char32_t (*change)(char32_t)) {
    std::string changed;
    for (std::size_t position = 0; position < text.size();)
        Unicode::Append(changed, change(Unicode::Next(text, position)));
    return changed;
}

std::string_view WithoutLeadingSpace(std::string_view text) {
    std::size_t start = 0;
    // The condition moves next past a character, and start follows only if that was white space.
    // It therefore stops in front of the first other character, or at the end of a blank text.
    for (std::size_t next = 0; next < text.size() && Unicode::IsWhiteSpace(Unicode::Next(text, next));)
        start = next;
    return text.substr(start);
}

std::string_view WithoutTrailingSpace(std::string_view text) {
    std::size_t end = 0;
    // Walks forwards because characters vary in length; end stays behind the last one that is not
    // white space, or at 0 if there is none.
    for (std::size_t next = 0; next < text.size();)
        if (!Unicode::IsWhiteSpace(Unicode::Next(text, next))) end = next;
    return text.substr(0, end);
}

std::string Padding(std::string_view text, int width, char filler) {
    return std::string(std::max(width - Unicode::CharacterCount(text), 0), filler);
}

} // namespace

std::string ToUpper(std::string_view text) {
    return ChangeCase(text, Unicode::ToUpper);
}

std::string ToLower(std::string_view text) {
    return ChangeCase(text, Unicode::ToLower);
}

bool EqualsIgnoreCase(std::string_view left, std::string_view right) {
    return ToUpper(left) == ToUpper(right);
}

bool Contains(std::string_view text, std::string_view part) {
    return text.find(part) != text.npos;
}

bool ContainsIgnoreCase(std::string_view text, std::string_view part) {
    return Contains(ToUpper(text), ToUpper(part));
}

int CompareAlphabetically(std::string_view left, std::string_view right) {
    int order = ToLower(left).compare(ToLower(right));
    // Swapping the sides puts lower case first: "a" has a higher byte than "A", so comparing "A"
    // with "a" gives a negative order.
    if (order == 0) order = right.compare(left);
    return (order > 0) - (order < 0);
}

bool IsBlank(std::string_view text) {
    return WithoutLeadingSpace(text).empty();
}

std::string Trim(std::string_view text) {
    return std::string(TrimView(text));
}

std::string TrimStart(std::string_view text) {
    return std::string(WithoutLeadingSpace(text));
}

std::string TrimEnd(std::string_view text) {
    return std::string(WithoutTrailingSpace(text));
}

// The view points into the given text and must not outlive it.
std::string_view TrimView(std::string_view text) {
    return WithoutTrailingSpace(WithoutLeadingSpace(text));
}

std::string PadLeft(std::string_view text, int width, char filler) {
    return Padding(text, width, filler) += text;
}

std::string PadRight(std::string_view text, int width, char filler) {
    return std::string(text) + Padding(text, width, filler);
}

std::string Replace(std::string_view text, std::string_view from, std::string_view to) {
    // The inserted text is never searched again, so "aaa" with "a" replaced by "aa" ends as six
    // letters.
    return Join(to, Split(text, from));
}

std::vector<std::string> Split(std::string_view text, std::string_view separator, EmptyEntries empty) {
    std::vector<std::string> entries;
    while (true) {
        // An empty separator would be found at position 0 forever without using up any text, so
        // the text stays whole.
        const auto end = separator.empty() ? text.npos : text.find(separator);
        const auto entry = text.substr(0, end);
        // An empty text gives one empty entry with Keep and none with Remove.
        if (!entry.empty() || empty == EmptyEntries::Keep) entries.emplace_back(entry);
        if (end == text.npos) return entries;
        text.remove_prefix(end + separator.size());
    }
}

} // namespace Engine::Strings
