/*
 * Fills the placeholders of a pattern by eating it from the front. FormatList copies plain text,
 * makes single braces of doubled ones and gives what stands between two braces to Fill, which
 * picks the argument, has it write itself and sends the result through Align if a width is given.
 * Faults found here are thrown as FormatException, which FormatAuthoredList turns into a log line.
 */
#include "engine/base/Format.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Logger.h"
#include "engine/base/Strings.h"

namespace Engine {
namespace {

constexpr int MaxWidth = 10'000;

std::string Align(std::string_view text, std::string_view widthText) {
    int width = 0;
    // The range check also keeps -width from overflowing, as it would for the lowest int.
    if (!TryParse(widthText, width) || width < -MaxWidth || width > MaxWidth)
        throw FormatException(Format("'{0}' is no width.", widthText));
    return width < 0 ? Strings::PadRight(text, -width) : Strings::PadLeft(text, width);
}

// The placeholder is what stands between the braces.
std::string Fill(std::string_view placeholder, std::span<const FormatArgument> arguments) {
    // The format is cut off first because it may hold commas of its own: in "0:#,0" the comma sets
    // no width.
    const auto colon = placeholder.find(':');
    const auto head = placeholder.substr(0, colon);
    const auto comma = head.find(',');
    unsigned index = 0;
    if (!TryParse(head.substr(0, comma), index) || index >= arguments.size())
        throw FormatException(Format("{{{0}}} names none of the {1} arguments.", placeholder, arguments.size()));
    auto text = arguments[index].ToString(colon == placeholder.npos ? "" : placeholder.substr(colon + 1));
    return comma == head.npos ? text : Align(text, head.substr(comma + 1));
}

} // namespace

std::string FormatList(std::string_view pattern, std::span<const FormatArgument> arguments) {
    std::string text;
    for (auto brace = pattern.find_first_of("{}"); brace != pattern.npos; brace = pattern.find_first_of("{}")) {
        text += pattern.substr(0, brace);
        pattern.remove_prefix(brace);
        // Doubled braces are tried first, so "{{{0}}}" gives "{", the argument and "}".
        if (pattern.starts_with("{{") || pattern.starts_with("}}")) {
            text += pattern.front();
            pattern.remove_prefix(2);
            continue;
        }
        const auto end = pattern.find('}');
        // An end at 0 is a "}" that nothing opened; no end at all is a "{" that nothing closes.
        if (end == 0 || end == pattern.npos) throw FormatException("A brace has no partner.");
        text += Fill(pattern.substr(1, end - 1), arguments);
        pattern.remove_prefix(end + 1);
    }
    return text += pattern;
}

std::string FormatAuthoredList(std::string_view pattern, std::span<const FormatArgument> arguments) {
    try {
        return FormatList(pattern, arguments);
    } catch (const FormatException& error) {
        // The pattern goes in as an argument, so its faulty braces aren't read a second time.
        Logger::Error(Format("Cannot fill the pattern \"{0}\": {1}", pattern, error.Message()));
        return std::string(pattern);
    }
}

} // namespace Engine
