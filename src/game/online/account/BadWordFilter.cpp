/*
 * Decodes the text into code points, looks for the listed words in a lower-case copy, and puts
 * stars at the same positions in a second copy that keeps its case.
 */
#include "game/online/account/BadWordFilter.h"

#include "engine/base/Unicode.h"
#include "engine/reflection/Describe.h"

namespace Entities {

namespace {

std::u32string LowerCaseCharacters(std::string_view text) {
    std::u32string characters = Unicode::Decode(text);
    for (char32_t& character : characters)
        character = Unicode::ToLower(character);
    return characters;
}

} // namespace

REGISTER_TYPE(BadWordFilter);

void BadWordFilter::Describe(TypeBuilder<BadWordFilter>& type) {
    type.Base<DataAsset>();
    type.Field("Words", &BadWordFilter::Words_);
}

std::string BadWordFilter::ReplaceAll(std::string_view text) const {
    // Lowering turns one code point into one, so an index in searched also fits cleaned. Stars go
    // only into cleaned, so one word's hit can't hide another's.
    const std::u32string searched = LowerCaseCharacters(text);
    std::u32string cleaned = Unicode::Decode(text);
    for (const std::string& entry : Words_) {
        const std::u32string word = LowerCaseCharacters(entry);
        // Going on from at + 1 also finds overlapping hits: with the word "aa", "aaa" matches at 0
        // and 1 and becomes "***".
        for (auto at = searched.find(word); at != std::u32string::npos; at = searched.find(word, at + 1))
            cleaned.replace(at, word.size(), word.size(), U'*');
    }
    return Unicode::Encode(cleaned);
}

} // namespace Entities
