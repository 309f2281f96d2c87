/*
 * Shortens a number in two steps: Shorten divides it by 1000 and returns the tier, then the
 * quotient is rounded and the tier becomes a suffix. Both Convert overloads work on the magnitude
 * and restore the sign afterwards, so a negative amount mirrors its positive one.
 * TryConvertNotation keeps the sign and leaves the text to its caller.
 */
#include "framework/utils/numbers/LargeNumberFormatter.h"

#include "framework/utils/numbers/FormatHelper.h"

namespace Qorv::LargeNumberFormatter {
namespace {

constexpr const char* ShortNotation[] = {"", "K", "M", "B", "T"};
// Counts the empty suffix of tier 0 too, so tier 5 is the first generic one, with index 0.
constexpr int NamedTiers = std::size(ShortNotation);
constexpr int Letters = 26;

// Gives the tier. Quotients are compared as they would be shown, lest rounding lift one up to the threshold again.
template <class Real> int Shorten(Real& value, double threshold, RoundingMode roundingMode, int tierLimit) {
    // Infinity stays infinite however often it is divided, so the loop might never end.
    if (threshold <= 0 || value < threshold || !std::isfinite(value)) return 0;
    for (int tier = 1;; ++tier) {
        value /= 1000;
        // Tiers start at 1, so a limit of 0 never matches. 999600 in mode Nearest gives 999.6,
        // which would show as 1000, so it goes on to 0.9996 and tier 2.
        if (tier == tierLimit || MathHelper::Round(value, roundingMode) < threshold) return tier;
    }
}

std::string SuffixOf(int tier) {
    return tier < NamedTiers ? ShortNotation[tier] : GetGenericNotation(tier - NamedTiers);
}

template <class Real>
std::string Write(Real value, int tier, RoundingMode roundingMode, int minSignificantDigits, bool withCommas) {
    const Real magnitude = std::abs(value);
    const Real whole = MathHelper::Round(magnitude, roundingMode);
    // Counted on the rounded whole: 9.96 to two digits in mode Nearest is 10, without a decimal. A
    // whole of 0 has no usable digit count.
    const int decimals =
        tier == 0 || whole == 0 ? 0 : std::max(minSignificantDigits - MathHelper::CountDigits(whole), 0);
    const Real shown = decimals == 0 ? whole : MathHelper::Round(magnitude, decimals, roundingMode);
    return FormatHelper::FormatLargeNumber(std::copysign(shown, value), decimals, withCommas) + SuffixOf(tier);
}

} // namespace

std::string Convert(double number, RoundingMode roundingMode, double threshold, int minSignificantDigits,
                    bool useThousandSeparatorComma, int shortNotationLimitCount) {
    double magnitude = std::abs(number);
    const int tier = Shorten(magnitude, threshold, roundingMode, shortNotationLimitCount);
    return Write(std::copysign(magnitude, number), tier, roundingMode, minSignificantDigits, useThousandSeparatorComma);
}

std::string Convert(int number, RoundingMode roundingMode, double threshold, int minSignificantDigits,
                    bool useThousandSeparatorComma, int shortNotationLimitCount) {
    // Converted before `abs`, as the lowest int has no positive counterpart.
    float magnitude = std::abs(static_cast<float>(number));
    const int tier = Shorten(magnitude, threshold, RoundingMode::None, shortNotationLimitCount);
    return Write(number < 0 ? -magnitude : magnitude, tier, roundingMode, minSignificantDigits,
                 useThousandSeparatorComma);
}

bool TryConvertNotation(double number, RoundingMode roundingMode, double threshold, int minSignificantDigits,
                        int minDecimalDigits, double& newNumber, std::string& notation) {
    const int tier = Shorten(number, threshold, roundingMode, 0);
    const int missingDigits = tier == 0 || number == 0 ? 0 : minSignificantDigits - MathHelper::CountDigits(number);
    newNumber = MathHelper::Round(number, std::max(missingDigits, minDecimalDigits), roundingMode);
    notation = SuffixOf(tier);
    return tier > 0;
}

std::string GetGenericNotation(int index) {
    if (index < 0 || index >= Letters * Letters) throw IndexOutOfRangeException("index");
    return {static_cast<char>('A' + index / Letters), static_cast<char>('A' + index % Letters)};
}

} // namespace Qorv::LargeNumberFormatter
