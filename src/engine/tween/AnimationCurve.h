#pragma once
// A number that changes smoothly over time: keys joined by cubic pieces, level before the first and after the last.
// In data it is a list of keys, each [time, value], [time, value, slope] or [time, value, slope in, slope out].

#include <vector>

namespace Engine {

template <class T> class TypeBuilder;

struct CurveKey {
    float time = 0;
    float value = 0;
    float inTangent = 0; // Slopes. An infinite one makes a step: the value holds until the next key.
    float outTangent = 0;

    bool operator==(const CurveKey&) const = default;
};

class AnimationCurve {
public:
    static void Describe(TypeBuilder<AnimationCurve>& type);

    AnimationCurve() = default;
    explicit AnimationCurve(std::vector<CurveKey> keys);

    static AnimationCurve Linear(float startTime, float startValue, float endTime, float endValue);
    static AnimationCurve Smooth(float startTime, float startValue, float endTime, float endValue);

    // 0 without keys.
    float Evaluate(float time) const;

    // Always in the order of their times.
    const std::vector<CurveKey>& Keys() const { return keys_; }
    void Keys(std::vector<CurveKey> keys);

    bool operator==(const AnimationCurve&) const = default;

private:
    std::vector<CurveKey> keys_;
};

} // namespace Engine
