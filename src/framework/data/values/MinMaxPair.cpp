#include "framework/data/values/MinMaxPair.h"

#include "engine/reflection/Describe.h"
#include "framework/data/values/Ranges.h"

namespace Qorv {

void MinMaxPair::Describe(TypeBuilder<MinMaxPair>& type) {
    type.Field("Min", &MinMaxPair::Min);
    type.Field("Max", &MinMaxPair::Max);
}

float MinMaxPair::RandomValue() const {
    return FloatRange{Min, Max}.RandomValueWithinRange();
}

} // namespace Qorv
