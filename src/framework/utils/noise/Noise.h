#pragma once
// Smooth noise that fills space: near points get near values, from about -1 to 1. One seed always gives the same.

#include "engine/Engine.h"

#include <array>

namespace Qorv {

class Noise {
public:
    static constexpr int RandomSize = 256;
    static const std::array<std::uint8_t, RandomSize> Source;
    static const std::array<Vector3, 12> Grad3;

    explicit Noise(int seed = 0) { Randomize(seed); }

    void Randomize(int seed);
    float Evaluate(Vector3 point) const;

private:
    Vector3 GradientAt(int i, int j, int k) const;

    // The shuffled numbers twice over, so that the sum of two needs no wrapping.
    std::array<std::uint8_t, 2 * RandomSize> random_;
};

} // namespace Qorv
