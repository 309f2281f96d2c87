#pragma once
// Everyday work on UTF-8 text that std::string leaves out. Nothing here depends on the device's language.

#include "engine/base/Format.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine::Strings {

enum class EmptyEntries { Keep, Remove };

std::string ToUpper(std::string_view text);
std::string ToLower(std::string_view text);
bool EqualsIgnoreCase(std::string_view left, std::string_view right);
bool Contains(std::string_view text, std::string_view part);
bool ContainsIgnoreCase(std::string_view text, std::string_view part);

// The order of a dictionary, as -1, 0 or 1: case decides only between otherwise equal texts, lower case first.
int CompareAlphabetically(std::string_view left, std::string_view right);

// Empty, or nothing but white space.
bool IsBlank(std::string_view text);
std::string Trim(std::string_view text);
std::string TrimStart(std::string_view text);
std::string TrimEnd(std::string_view text);
std::string_view TrimView(std::string_view text);

// The width counts characters.
std::string PadLeft(std::string_view text, int width, char filler = ' ');
std::string PadRight(std::string_view text, int width, char filler = ' ');

// Every occurrence, from left to right.
std::string Replace(std::string_view text, std::string_view from, std::string_view to);

std::vector<std::string> Split(std::string_view text, std::string_view separator,
                               EmptyEntries empty = EmptyEntries::Keep);

// The items may be anything that Format can show.
template <class Items> std::string Join(std::string_view separator, const Items& items) {
    std::string text;
    std::string_view before;
    for (const auto& item : items) {
        text.append(before).append(ToText(item));
        before = separator;
    }
    return text;
}

} // namespace Engine::Strings
