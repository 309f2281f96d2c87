#pragma once
// The stages of typing one text over another, letter by letter: what Tweens::Type shows.

#include <string>
#include <vector>

#include "engine/tween/Tweens.h"

namespace Engine {

class Typewriter {
public:
    Typewriter(std::string start, std::string end, const TypingStyle& style);

    std::string TextAt(float progress) const;

private:
    std::string NotYetTyped(size_t typed, float progress) const;

    std::string start_;
    std::string end_;
    // One entry a letter; those of the end text carry the tags that stand before them.
    std::vector<std::string> endLetters_;
    std::vector<std::string> startLetters_;
    std::vector<std::string> scrambleLetters_;
};

} // namespace Engine
