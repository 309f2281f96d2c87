#pragma once
// Two limits that assets hold. Nothing keeps them in order.

#include "engine/Engine.h"

namespace Qorv {

struct FloatRange {
    static void Describe(TypeBuilder<FloatRange>& type);

    float LinearEvaluateFor(float t) const { return Math::Lerp(LowerLimit, UpperLimit, t); }
    float GetRangeRatio(float value) const { return Math::Clamp01((value - LowerLimit) / (UpperLimit - LowerLimit)); }
    // Both limits may be drawn.
    float RandomValueWithinRange() const;
    float GetMidPoint() const { return (LowerLimit + UpperLimit) * 0.5f; }
    float ClampValueToRange(float value) const { return Math::Clamp(value, LowerLimit, UpperLimit); }

    FloatRange WithLower(float lower) const { return {lower, UpperLimit}; }
    FloatRange WithUpper(float upper) const { return {LowerLimit, upper}; }
    FloatRange WithLowerPlus(float addition) const { return WithLower(LowerLimit + addition); }
    FloatRange WithUpperPlus(float addition) const { return WithUpper(UpperLimit + addition); }
    FloatRange WithLowerUpper(float lower, float upper) const { return {lower, upper}; }

    bool operator==(const FloatRange& other) const;
    std::string ToString() const { return Format("[L: {0} ] [U: {1} ]", LowerLimit, UpperLimit); }

    float LowerLimit = 0;
    float UpperLimit = 0;
};

class IntegerRange {
public:
    static void Describe(TypeBuilder<IntegerRange>& type);

    IntegerRange() = default;
    IntegerRange(int lowerLimit, int upperLimit) : LowerLimit_(lowerLimit), UpperLimit_(upperLimit) {}

    int LowerLimit() const { return LowerLimit_; }
    int UpperLimit() const { return UpperLimit_; }

    float LinearEvaluateFor(float t) const { return AsFloats().LinearEvaluateFor(t); }
    float GetRangeRatio(float value) const;
    // The upper limit is never drawn.
    float RandomValueWithinRange() const;
    float GetMidPoint() const { return static_cast<float>((LowerLimit_ + UpperLimit_) / 2); }
    float ClampValueToRange(float value) const { return AsFloats().ClampValueToRange(value); }

    // Here the limits count steps: the middle, the values above it, then those below it, which stop at 0.
    std::vector<int> GetIntegerVariationRange(int middleValue) const;

    bool operator==(const IntegerRange&) const = default;

private:
    FloatRange AsFloats() const { return {static_cast<float>(LowerLimit_), static_cast<float>(UpperLimit_)}; }

    int LowerLimit_ = 0;
    int UpperLimit_ = 0;
};

} // namespace Qorv
