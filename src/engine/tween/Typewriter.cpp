/*
 * Works out what a text looks like while another is typed over it. The constructor splits both
 * texts and the scramble characters into UTF-8 letters once. TextAt then joins the letters typed
 * so far with what NotYetTyped puts in place of the rest. A typed stage depends on the progress
 * alone, so stages can be asked for in any order.
 */
#include "engine/tween/Typewriter.h"

#include <algorithm>
#include <cmath>

#include "engine/math/Random.h"

namespace Engine {

namespace {

// AreLetters treats tags as plain text, Keep puts them in front of the next letter, and Drop
// leaves them out.
enum class Tags { AreLetters, Keep, Drop };

bool ContinuesLetter(char byte) {
    // UTF-8 marks each byte after a letter's first with the top bits 10.
    return (byte & 0xc0) == 0x80;
}

std::vector<std::string> SplitIntoLetters(std::string_view text, Tags tags) {
    std::vector<std::string> letters;
    std::string tagsBefore;
    while (!text.empty()) {
        // A '<' with no '>' after it is an ordinary letter.
        const bool isTag = tags != Tags::AreLetters && text.front() == '<' && text.find('>') != text.npos;
        size_t length = isTag ? text.find('>') + 1 : 1;
        while (length < text.size() && ContinuesLetter(text[length]))
            ++length;
        // Takes the collected tags along and empties them. "a<b>c</b>" gives "a" and "<b>c"; the
        // closing tag has no letter after it and first shows when TextAt returns the whole end
        // text.
        if (!isTag) letters.push_back(std::exchange(tagsBefore, {}).append(text.substr(0, length)));
        if (isTag && tags == Tags::Keep) tagsBefore += text.substr(0, length);
        text.remove_prefix(length);
    }
    return letters;
}

std::string ScrambleCharacters(const TypingStyle& style) {
    const std::string uppercase = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
    const std::string lowercase = "abcdefghijklmnopqrstuvwxyz";
    const std::string numerals = "0123456789";
    switch (style.scramble) {
    case ScrambleMode::None: return {};
    case ScrambleMode::Uppercase: return uppercase;
    case ScrambleMode::Lowercase: return lowercase;
    case ScrambleMode::Numerals: return numerals;
    case ScrambleMode::Custom:
        // Without characters of its own, Custom falls back to the full set.
        if (!style.scrambleCharacters.empty()) return style.scrambleCharacters;
        break;
    case ScrambleMode::All: break;
    }
    return uppercase + lowercase + numerals;
}

// Rounds to the nearest letter. The share must not be negative, as the cast would make a huge
// count; TextAt passes only values between 0 and 1.
size_t ShareOf(size_t count, float share) {
    return static_cast<size_t>(std::lround(count * share));
}

} // namespace

// The letters are split from the members, which are declared before them and so are filled first.
Typewriter::Typewriter(std::string start, std::string end, const TypingStyle& style)
    : start_(std::move(start)), end_(std::move(end)),
      endLetters_(SplitIntoLetters(end_, style.richText ? Tags::Keep : Tags::AreLetters)),
      startLetters_(SplitIntoLetters(start_, style.richText ? Tags::Drop : Tags::AreLetters)),
      scrambleLetters_(SplitIntoLetters(ScrambleCharacters(style), Tags::AreLetters)) {}

std::string Typewriter::TextAt(float progress) const {
    // Progress beyond either end, as from an ease that overshoots, gives the untouched text.
    if (progress <= 0) return start_;
    if (progress >= 1) return end_;
    const size_t typed = ShareOf(endLetters_.size(), progress);
    std::string text;
    for (size_t index = 0; index < typed; ++index)
        text += endLetters_[index];
    return text + NotYetTyped(typed, progress);
}

std::string Typewriter::NotYetTyped(size_t typed, float progress) const {
    std::string text;
    // Picks new random letters at each call, so the untyped part flickers.
    if (!scrambleLetters_.empty()) {
        for (size_t index = typed; index < endLetters_.size(); ++index)
            text += scrambleLetters_[Random::Range(0, static_cast<int>(scrambleLetters_.size()))];
        return text;
    }
    // A longer old text shrinks as it is overwritten, so that nothing of it is left at the end.
    const size_t left = ShareOf(startLetters_.size(), 1 - progress);
    // With 10 old letters, 4 new ones and progress 0.5, 2 are typed and 5 left: old letters 2 to 6
    // follow. If the typed part is already longer than the old text, nothing does.
    for (size_t index = typed; index < std::min(startLetters_.size(), typed + left); ++index)
        text += startLetters_[index];
    return text;
}

} // namespace Engine
