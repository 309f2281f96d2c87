#pragma once
// Finds and masks words that don't belong in a public name, whatever their case. Names have no spaces, so a word counts
// also inside another: the list must hold none that is part of a harmless one.

#include "engine/Engine.h"

namespace Entities {

class BadWordFilter : public DataAsset {
public:
    static void Describe(TypeBuilder<BadWordFilter>& type);

    bool Contains(std::string_view text) const { return ReplaceAll(text) != text; }
    // Each letter of a bad word becomes a star.
    std::string ReplaceAll(std::string_view text) const;

private:
    std::vector<std::string> Words_;
};

} // namespace Entities
