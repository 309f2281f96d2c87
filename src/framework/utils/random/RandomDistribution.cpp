/*
 * Draws random floats whose density over a range follows a chosen shape. Evaluate maps each named
 * shape to one of the RandomRange functions with fixed parameters. The normal one redraws until a
 * value lies within the bounds; the others draw a share from 0 to 1, mirror it for the left-hand
 * shapes, and stretch it over the range. All of them take their numbers from the engine's Random,
 * so they share its state.
 */
#include "framework/utils/random/RandomDistribution.h"

#include "engine/Engine.h"
#include "engine/math/Random.h"
#include "framework/utils/collections/CollectionUtils.h"

#include <numeric>

namespace Qorv {

REGISTER_ENUM(RandomDistribution, Uniform, Normal60, Normal80, Normal90, Normal99, LinearLeft50, LinearLeft100,
              LinearRight50, LinearRight100, ExpoLeft2, ExpoLeft5, ExpoRight2, ExpoRight5);

float RandomDistributionExtensions::Evaluate(RandomDistribution randomDistribution, float min, float max) {
    using namespace RandomFromDistribution;
    using enum RandomDistribution;
    switch (randomDistribution) {
    case Uniform: return Random::Range(min, max);
    case Normal60: return RandomRangeNormalDistribution(min, max, ConfidenceLevel_e::_60);
    case Normal80: return RandomRangeNormalDistribution(min, max, ConfidenceLevel_e::_80);
    // Narrower than its name says; rewards are tuned to it.
    case Normal90: return RandomRangeNormalDistribution(min, max, ConfidenceLevel_e::_95);
    case Normal99: return RandomRangeNormalDistribution(min, max, ConfidenceLevel_e::_99);
    case LinearLeft50: return RandomRangeLinear(min, max, -0.5f);
    case LinearLeft100: return RandomRangeLinear(min, max, -1);
    case LinearRight50: return RandomRangeLinear(min, max, 0.5f);
    case LinearRight100: return RandomRangeLinear(min, max, 1);
    case ExpoLeft2: return RandomRangeExponential(min, max, 2, Direction_e::Left);
    case ExpoLeft5: return RandomRangeExponential(min, max, 5, Direction_e::Left);
    case ExpoRight2: return RandomRangeExponential(min, max, 2, Direction_e::Right);
    case ExpoRight5: return RandomRangeExponential(min, max, 5, Direction_e::Right);
    }
    // Reached only by a value that matches no case, such as a number cast to the enum.
    throw ArgumentOutOfRangeException(Format("randomDistribution: {0}", randomDistribution));
}

namespace RandomFromDistribution {
namespace {

// For each confidence level, how many standard deviations lie between the middle and a bound.
constexpr float ZScores[] = {0.84162122f, 1.2815516f,  1.64485359f, 1.95996404f,
                             2.32634783f, 2.57582927f, 3.09023237f, 3.29052663f};

// One curve, rising to the right, serves both directions: a share of 0.8 becomes 0.2 to the left.
float Facing(Direction_e direction, float share) {
    return direction == Direction_e::Left ? 1 - share : share;
}

} // namespace

// Values outside are drawn again rather than clamped, which would pile them up at the bounds.
// Bounds in the wrong order are swapped.
float RandomRangeNormalDistribution(float min, float max, ConfidenceLevel_e confidenceLevelCutoff) {
    const int level = static_cast<int>(confidenceLevelCutoff);
    if (!CollectionUtils::IsIndexInRange(ZScores, level)) throw IndexOutOfRangeException("confidenceLevelCutoff");
    if (min > max) std::swap(min, max);
    while (true) {
        // The bounds lie one z-score from the middle: for 0 to 10 and a score of 1.96, the mean is
        // 5 and the deviation about 2.55.
        const float value = RandomNormalDistribution((min + max) * 0.5f, (max - min) * 0.5f / ZScores[level]);
        // Written as a negation so that NaN, for which both comparisons are false, ends the loop
        // instead of repeating it forever.
        if (!(value < min || value > max)) return value;
    }
}

float RandomNormalDistribution(float mean, float standardDeviation) {
    return RandomFromStandardNormalDistribution() * standardDeviation + mean;
}

// The polar method.
float RandomFromStandardNormalDistribution() {
    while (true) {
        const Vector2 point{Random::Range(-1.0f, 1.0f), Random::Range(-1.0f, 1.0f)};
        const float square = point.SqrMagnitude();
        // The point must lie inside the unit circle, where the logarithm is negative and the root
        // real; 0 has no logarithm. Either coordinate gives a normal value, so one is picked:
        // (0.6, 0.2) yields about 1.28 or 0.43.
        if (square > 0 && square < 1) return point[Random::Range(0, 2)] * std::sqrt(-2 * std::log(square) / square);
    }
}

float RandomRangeLinear(float min, float max, float slope) {
    return Math::LerpUnclamped(min, max, RandomLinear(slope));
}

// The sign only chooses the side: -0.5 is drawn as 0.5 and then mirrored.
float RandomLinear(float slope) {
    return Facing(slope < 0 ? Direction_e::Left : Direction_e::Right,
                  RandomFromLinearWithPositiveSlope(std::abs(slope)));
}

// Throws points at the unit square until one lands under the line.
float RandomFromLinearWithPositiveSlope(float slope) {
    if (slope == 0) return Random::Value();
    // Makes the line pass through the middle of the square, so that half of the points land under
    // it. A slope of 0.5 runs from 0.25 to 0.75, which makes the right end three times as likely
    // as the left. From 1 upwards the line starts at 0.
    const float intercept = slope < 1 ? (1 - slope) * 0.5f : 0;
    while (true) {
        const Vector2 point{Random::Value(), Random::Value()};
        if (point.y - intercept <= slope * point.x) return point.x;
    }
}

float RandomRangeExponential(float min, float max, float exponent, Direction_e direction) {
    return Math::LerpUnclamped(min, max, RandomFromExponentialDistribution(exponent, direction));
}

float RandomFromExponentialDistribution(float exponent, Direction_e direction) {
    // Inverts the cumulative curve: an area drawn evenly is turned into the share at which the
    // curve has gathered it. For exponent 2 the whole area is 1/3, and 1/24 leads to the share
    // 0.5, so an eighth of the draws fall below the middle.
    const float area = Random::Range(0.0f, ExponentialRightCDF(1, exponent));
    return Facing(direction, EponentialRightInverseCDF(area, exponent));
}

// The area under x to the power of `exponent`, from 0 to x. The exponent must be above -1 for that
// area to be finite.
float ExponentialRightCDF(float x, float exponent) {
    return std::pow(x, exponent + 1) / (exponent + 1);
}

// Undoes ExponentialRightCDF: multiplying by exponent + 1 leaves a plain power, whose root is the
// share.
float EponentialRightInverseCDF(float x, float exponent) {
    return ExponentialRightInverse((exponent + 1) * x, exponent + 1);
}

float ExponentialRightInverse(float y, float exponent) {
    return std::pow(y, 1 / exponent);
}

float RandomRangeSlope(float min, float max, float skew, Direction_e direction) {
    return Math::LerpUnclamped(min, max, RandomFromSlopedDistribution(skew, direction));
}

// Uses the stretch of the squared secant from 0, where it is 1, to `end`, where it reaches the
// skew. For a skew of 4 that end is about 1.05, and the dense side is four times as likely as the
// other. The skew must be above 1, as `end` is the divisor.
float RandomFromSlopedDistribution(float skew, Direction_e direction) {
    const float end = Inverse_Sec_Sqrd(skew);
    const float area = Random::Range(0.0f, Sec_Sqrd_CumulativeDistributionFunction(end));
    return Facing(direction, Sec_Sqrd_InverseCumulativeDistributionFunction(area) / end);
}

// The tangent is the integral of the squared secant, hence the arctangent as its inverse.
float Sec_Sqrd_CumulativeDistributionFunction(float x) {
    return std::tan(x);
}

float Sec_Sqrd_InverseCumulativeDistributionFunction(float x) {
    return std::atan(x);
}

// Solves 1 / cos² = y for the angle.
float Inverse_Sec_Sqrd(float y) {
    return std::acos(1 / std::sqrt(y));
}

// The weights needn't add up to 1, but none may be negative, since the binary search relies on
// sums that never fall.
int RandomChoiceFollowingDistribution(const std::vector<float>& probabilities) {
    if (probabilities.empty()) throw ArgumentException("There is nothing to choose from.");
    std::vector<float> runningSums(probabilities.size());
    std::partial_sum(probabilities.begin(), probabilities.end(), runningSums.begin());
    const float target = Random::Range(0.0f, runningSums.back());
    // Takes the first slot whose sum reaches the target: weights 1, 3 and 4 have the sums 1, 4 and
    // 8, so a target of 3 gives index 1.
    return static_cast<int>(std::ranges::lower_bound(runningSums, target) - runningSums.begin());
}

} // namespace RandomFromDistribution

} // namespace Qorv
