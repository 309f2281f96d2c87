/*
 * Turns a query into an ordered map of parameters and back. Decoding drops everything up to the
 * first "?", splits at "&" and then at the first "=" of each pair. Escapes in the values are
 * resolved only after that, so an escaped "&" or "=" cannot split a value. Keys are neither
 * escaped nor unescaped.
 */
#include "framework/utils/files/UriUtils.h"

#include "engine/base/Strings.h"

#include <charconv>
#include <unordered_map>

namespace Qorv::UriUtils {
namespace {

constexpr std::size_t EscapeLength = 3;

// The number is the last one that was tried for this key.
std::string FreeKey(const Parameters& parameters, const std::string& wanted, int& number) {
    // A loop, because a link can hold a numbered key itself: after "a2" and "a", another "a" finds
    // "a2" taken and becomes "a3".
    std::string key = wanted;
    while (parameters.contains(key))
        key = wanted + ToText(++number);
    return key;
}

std::string Escape(std::string_view value) {
    constexpr std::string_view Forbidden = R"("%<>\^`{|})";
    std::string escaped;
    for (const char character : value) {
        const auto byte = static_cast<unsigned char>(character);
        // Bytes from 0x7F up are escaped one by one, so "é" becomes "%C3%A9".
        const bool isAllowed = byte > ' ' && byte < 0x7F && Forbidden.find(character) == Forbidden.npos;
        escaped += isAllowed ? ToText(character) : Format("%{0:X2}", byte);
    }
    return escaped;
}

// The byte of the "%XX" with which the text begins, if it does.
std::optional<char> ReadEscape(std::string_view text) {
    if (text.size() < EscapeLength || text.front() != '%') return std::nullopt;
    const char* end = text.data() + EscapeLength;
    unsigned char byte = 0;
    // Parsing stops at the first character that is no hex digit, so "%4x" does not reach the end
    // and is no escape.
    if (std::from_chars(text.data() + 1, end, byte, 16).ptr != end) return std::nullopt;
    return static_cast<char>(byte);
}

std::string Unescape(std::string_view value) {
    std::string plain;
    while (!value.empty()) {
        const std::optional<char> escaped = ReadEscape(value);
        // A decoded byte is not read again: "%2520" gives "%20", not a blank.
        plain += escaped.value_or(value.front());
        value.remove_prefix(escaped ? EscapeLength : 1);
    }
    return plain;
}

} // namespace

Parameters DecodeParameters(std::string_view query) {
    if (const auto mark = query.find('?'); mark != query.npos) query.remove_prefix(mark + 1);
    Parameters parameters;
    std::unordered_map<std::string, int> numbers; // Any web page can hold a link that repeats a key without end.
    for (const std::string& pair : Strings::Split(query, "&")) {
        const auto equals = pair.find('=');
        if (equals == 0 || equals == pair.npos) continue;
        const std::string key = pair.substr(0, equals);
        // Starts at 1, so the first repeat gets 2. FreeKey raises the number through the
        // reference, and the next repeat goes on from there.
        int& number = numbers.try_emplace(key, 1).first->second;
        parameters.Add(FreeKey(parameters, key, number), pair.substr(equals + 1));
    }
    return parameters;
}

Parameters DecodeAndUnescape(std::string_view query) {
    Parameters parameters = DecodeParameters(query);
    for (auto& [key, value] : parameters)
        value = Unescape(value);
    return parameters;
}

std::string Encode(const Parameters& parameters, std::string_view url) {
    std::vector<std::string> pairs;
    for (const auto& [key, value] : parameters)
        pairs.push_back(key + '=' + Escape(value));
    // Without an address the "?" is left out too.
    return Format(url.empty() ? "{1}" : "{0}?{1}", url, Strings::Join("&", pairs));
}

} // namespace Qorv::UriUtils
