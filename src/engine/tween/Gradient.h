#pragma once
// A colour that changes along a way from 0 to 1. In data it is a list of colours, which are spread evenly, or of
// [time, colour] pairs.

#include <vector>

#include "engine/math/Color.h"

namespace Engine {

template <class T> class TypeBuilder;

struct GradientKey {
    float time = 0;
    Color color;
};

class Gradient {
public:
    static void Describe(TypeBuilder<Gradient>& type);

    Gradient() = default;
    explicit Gradient(std::vector<GradientKey> keys);
    Gradient(Color start, Color end);

    // White without keys.
    Color Evaluate(float time) const;

    const std::vector<GradientKey>& Keys() const { return keys_; }

private:
    std::vector<GradientKey> keys_;
};

} // namespace Engine
