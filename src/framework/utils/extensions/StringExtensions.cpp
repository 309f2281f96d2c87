/*
 * Builds readable labels from identifiers and fits texts to a length. Nicify decodes to whole code
 * points, splits the identifier into words and then capitalizes them one by one.
 * EnsureConstantLength either pads, or cuts with Truncate and adds its indicator.
 */
#include "framework/utils/extensions/StringExtensions.h"

#include "engine/base/Strings.h"
#include "engine/base/Unicode.h"

namespace Qorv::StringExtensions {
namespace {

std::u32string SplitIntoWords(std::string_view identifier) {
    std::u32string words;
    char32_t previous = ' ';
    for (const char32_t character : Unicode::Decode(identifier)) {
        // `previous` holds the character as read, so "itemReward" gets a space but "item_Reward"
        // doesn't get a second one after its underscore.
        if (character >= 'A' && character <= 'Z' && Unicode::IsLetterOrDigit(previous)) words += ' ';
        words += character == '_' ? ' ' : character;
        previous = character;
    }
    return words;
}

bool IsPartOfWord(char32_t character) {
    // With the apostrophe inside the word, "don't" becomes "Don't" and not "Don'T".
    return Unicode::IsLetterOrDigit(character) || character == '\'';
}

// A word that is all in capitals stays so.
void Capitalize(std::span<char32_t> word) {
    // Also ensures that the search below finds a letter: a word that gets past here has a
    // lower-case one.
    if (std::ranges::none_of(word, Unicode::IsLower)) return;
    std::ranges::transform(word, word.begin(), Unicode::ToLower);
    // Not always the first character: digits are passed over, so "3rd" becomes "3Rd".
    char32_t& firstLetter = *std::ranges::find_if(word, Unicode::IsLower);
    firstLetter = Unicode::ToUpper(firstLetter);
}

} // namespace

bool Contains(std::string_view source, std::string_view toCheck, LetterCase letterCase) {
    return letterCase == LetterCase::Match ? Strings::Contains(source, toCheck)
                                           : Strings::ContainsIgnoreCase(source, toCheck);
}

bool IsNullEmptyOrWhitespace(std::string_view text) {
    return Strings::IsBlank(text);
}

std::string Nicify(std::string_view identifier) {
    std::u32string words = SplitIntoWords(identifier);
    // If the text starts with a space, the first word is empty. Capitalize leaves it alone, and
    // the search for the next start moves on.
    for (auto start = words.begin(); start != words.end();) {
        const auto end = std::find_if_not(start, words.end(), IsPartOfWord);
        Capitalize({start, end});
        start = std::find_if(end, words.end(), IsPartOfWord);
    }
    return Unicode::Encode(words);
}

std::string Truncate(std::string_view text, int maxLength, bool addDotsToEnd) {
    const std::string start(Unicode::FirstCharacters(text, maxLength));
    // Comparing bytes is enough here: the start is shorter than the text exactly when something
    // was cut off.
    return addDotsToEnd && start.size() < text.size() ? start + "..." : start;
}

std::string EnsureConstantLength(std::string_view text, int constantLength, char paddingCharacter,
                                 std::string_view truncationIndicator) {
    if (Unicode::CharacterCount(text) <= constantLength)
        return Strings::PadRight(text, constantLength, paddingCharacter);
    // For a length of 10 and "..." as the indicator, 7 characters of the text remain. A text that
    // fits never gets here, so then even a long indicator doesn't throw.
    const int room = constantLength - Unicode::CharacterCount(truncationIndicator);
    if (room < 0) throw ArgumentOutOfRangeException("The truncation indicator is longer than the length.");
    return Truncate(text, room).append(truncationIndicator);
}

std::string WithoutControlCharacters(std::string text) {
    std::ranges::replace_if(
        text, [](unsigned char character) { return character < ' '; }, '?');
    return text;
}

} // namespace Qorv::StringExtensions
