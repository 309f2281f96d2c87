/*
 * Describes a pair of bounds by its two fields and draws random values between them through
 * FloatRange.
 */
#include "data/values/MinMaxPair.h"

#include "data/values/Ranges.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

void MinMaxPair::Describe(TypeBuilder<MinMaxPair>& type) {
    type.Field("Min", &MinMaxPair::Min);
    type.Field("Max", &MinMaxPair::Max);
}

float MinMaxPair::RandomValue() const {
    return FloatRange{Min, Max}.RandomValueWithinRange();
}

} // namespace Qorv
