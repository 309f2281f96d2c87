#pragma once
// All text in the program is UTF-8. This is where it is taken apart into characters, and measured and cut in UTF-16
// units, in which name limits, hashes and outside services count. Broken bytes read as the replacement character.

#include <string>
#include <string_view>

namespace Engine::Unicode {

constexpr char32_t Replacement = 0xFFFD;

// The character that starts at the byte position, which must lie inside the text and is moved past it.
char32_t Next(std::string_view text, std::size_t& position);
void Append(std::string& text, char32_t character);

std::u32string Decode(std::string_view text);
std::string Encode(std::u32string_view characters);
std::u16string ToUtf16(std::string_view text);
std::string FromUtf16(std::u16string_view units);

int CharacterCount(std::string_view text);
int Utf16Length(std::string_view text);

// The longest start of the text within the limit that splits no character.
std::string_view FirstCharacters(std::string_view text, int count);
std::string_view FirstUtf16Units(std::string_view text, int count);
std::string_view FirstBytes(std::string_view text, std::size_t count);

// The same in every language.
char32_t ToUpper(char32_t character);
char32_t ToLower(char32_t character);
bool IsUpper(char32_t character);
bool IsLower(char32_t character);
bool IsLetterOrDigit(char32_t character);
bool IsWhiteSpace(char32_t character);

} // namespace Engine::Unicode
