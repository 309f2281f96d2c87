/*
 * Shortens counts for quest texts: below 10,000 an amount stays a number, from there on it becomes
 * up to three digits and a suffix.
 */
#include "game/progression/quests/TitleAmount.h"

#include "engine/base/Format.h"
#include "framework/utils/numbers/LargeNumberFormatter.h"

namespace Entities {

TextValue TitleAmount(int amount) {
    constexpr int InFullBelow = 10'000, Thousand = 1000, SignificantDigits = 3;
    if (amount < InFullBelow) return amount; // A number, since the text may choose between singular and plural.
    double shortened;
    std::string suffix;
    // Rounds down, so a count just short of a goal does not look as if it were there: 49,999,999
    // gives 49.9M, not 50M.
    LargeNumberFormatter::TryConvertNotation(amount, RoundingMode::Floor, Thousand, SignificantDigits, 0, shortened,
                                             suffix);
    return ToText(shortened) + suffix;
}

std::string ProgressAmounts(int count, int target) {
    return TextValues::Bare(TitleAmount(count)) + "/" + TextValues::Bare(TitleAmount(target));
}

} // namespace Entities
