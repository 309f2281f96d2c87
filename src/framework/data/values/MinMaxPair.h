#pragma once
// Two limits, which nothing keeps in order.

#include "engine/Engine.h"

namespace Qorv {

struct MinMaxPair {
    static void Describe(TypeBuilder<MinMaxPair>& type);

    float Length() const { return Max - Min; }
    // These two differ only when the limits are the wrong way round.
    float Clamp(float value) const { return value < Min ? Min : std::min(value, Max); }
    float Limit(float value) const { return value > Max ? Max : std::max(value, Min); }
    float RandomValue() const;

    float Min = 0;
    float Max = 0;
};

} // namespace Qorv
