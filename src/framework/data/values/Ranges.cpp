#include "framework/data/values/Ranges.h"

#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "framework/data/values/ValueComparison.h"

namespace Qorv {

void FloatRange::Describe(TypeBuilder<FloatRange>& type) {
    type.Field("LowerLimit", &FloatRange::LowerLimit).Saved();
    type.Field("UpperLimit", &FloatRange::UpperLimit).Saved();
}

float FloatRange::RandomValueWithinRange() const {
    return Random::Range(LowerLimit, UpperLimit);
}

bool FloatRange::operator==(const FloatRange& other) const {
    return ValuesEqual(LowerLimit, other.LowerLimit) && ValuesEqual(UpperLimit, other.UpperLimit);
}

void IntegerRange::Describe(TypeBuilder<IntegerRange>& type) {
    type.Field("LowerLimit", &IntegerRange::LowerLimit_).Saved("ll");
    type.Field("UpperLimit", &IntegerRange::UpperLimit_).Saved("up");
}

float IntegerRange::GetRangeRatio(float value) const {
    return Math::Clamp01((value - static_cast<float>(LowerLimit_)) / static_cast<float>(UpperLimit_ - LowerLimit_));
}

float IntegerRange::RandomValueWithinRange() const {
    return static_cast<float>(Random::Range(LowerLimit_, UpperLimit_));
}

std::vector<int> IntegerRange::GetIntegerVariationRange(int middleValue) const {
    std::vector<int> values{middleValue};
    for (int step = 1; step <= UpperLimit_; ++step)
        values.push_back(middleValue + step);
    for (int step = 1; step <= LowerLimit_; ++step)
        values.push_back(std::max(middleValue - step, 0));
    return values;
}

} // namespace Qorv
