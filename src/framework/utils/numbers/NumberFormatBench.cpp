/*
 * Measures how long one amount takes to format in short notation and expects no allocations,
 * raising the amount by a million before each call.
 */
#include "bench/Bench.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

namespace Qorv {
namespace {

BENCH(ShortNotation) {
    const LargeNumberFormatterDefinition formatter;
    double amount = 1'234'567'890;
    const auto format = [&] { Bench::Keep(formatter.FormatValue(amount += 1e6)); };
    Bench::ReportTime("formatting one short-notation amount", format);
    Bench::ExpectNoAllocations("formatting one short-notation amount", format);
}

} // namespace
} // namespace Qorv
