/*
 * Builds the readable words in one pass, deciding each space and capital from the character before
 * and the text so far.
 */
#include "utils/text/StringExtensions.h"

#include <cctype>

namespace Qorv::StringExtensions {

std::string Nicify(std::string_view identifier) {
    std::string words;
    // A space here keeps a leading capital from getting a space before it.
    unsigned char previous = ' ';
    for (const unsigned char letter : identifier) {
        if (std::isupper(letter) && (std::isalnum(previous) || previous == '_')) words += ' ';
        const bool beginsWord = words.empty() || words.back() == ' ';
        words += static_cast<char>(letter == '_' ? ' ' : beginsWord ? std::toupper(letter) : letter);
        previous = letter;
    }
    return words;
}

} // namespace Qorv::StringExtensions
