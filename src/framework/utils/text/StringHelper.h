#pragma once
// Identifiers, padding, ordinals, and the order in which a person would sort names with numbers in them.

#include <string>
#include <string_view>

namespace Qorv::StringHelper {

// Up to 22 random letters and digits.
std::string GetGloballyUniqueID(int length);

// Never cuts.
std::string AddLeadingChars(std::string_view text, char filler, int length);

// English: "st", "nd", "rd" or "th". Nothing below 1.
std::string GetOrdinalSuffix(int number);

// Runs of digits compare by their value, so that "item2" comes before "item10".
struct AlphanumComparatorFast {
    static int Compare(std::string_view x, std::string_view y);

    // For sorting, with a projection where the items are no texts.
    bool operator()(std::string_view x, std::string_view y) const { return Compare(x, y) < 0; }
};

} // namespace Qorv::StringHelper
