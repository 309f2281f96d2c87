#pragma once
// Short notation: 2,500,000 as "2.5M". A value that reaches the threshold is divided by 1000 until it is below it, and
// the number of divisions, its tier, chooses the suffix: K, M, B, T, then AA, AB and so on. Views usually get here
// through a formatter asset (NumberFormatterDefinition.h).

#include "framework/utils/numbers/MathHelper.h"

namespace Qorv::LargeNumberFormatter {

// Decimal places fill a shortened number up to `minSignificantDigits`. The limit is the highest tier; 0 means none.
std::string Convert(double number, RoundingMode roundingMode, double threshold, int minSignificantDigits,
                    bool useThousandSeparatorComma, int shortNotationLimitCount);
// In single precision. It chooses the tier before it rounds, so it may show "1,000K" where the other shows "1.0M".
std::string Convert(int number, RoundingMode roundingMode, double threshold, int minSignificantDigits,
                    bool useThousandSeparatorComma, int shortNotationLimitCount);

// The rounded number and its suffix apart. False if it wasn't shortened, which a negative number never is.
bool TryConvertNotation(double number, RoundingMode roundingMode, double threshold, int minSignificantDigits,
                        int minDecimalDigits, double& newNumber, std::string& notation);

// "AA" for 0, up to "ZZ".
std::string GetGenericNotation(int index);

} // namespace Qorv::LargeNumberFormatter
