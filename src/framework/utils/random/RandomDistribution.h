#pragma once
// Random numbers between two bounds that crowd towards the middle or towards one end. Assets choose a shape by a
// RandomDistribution. All draws come from the engine's shared generator.

#include <vector>

namespace Qorv {

// Left is the side of the first bound.
enum class RandomDistribution {
    Uniform,
    Normal60,
    Normal80,
    Normal90,
    Normal99,
    LinearLeft50,
    LinearLeft100,
    LinearRight50,
    LinearRight100,
    ExpoLeft2,
    ExpoLeft5,
    ExpoRight2,
    ExpoRight5,
};

namespace RandomDistributionExtensions {

float Evaluate(RandomDistribution randomDistribution, float min, float max);

} // namespace RandomDistributionExtensions

// The functions without bounds give 0 to 1, except for the normal ones.
namespace RandomFromDistribution {

// How many percent of a bell curve lie between the bounds: the more, the narrower it is.
enum class ConfidenceLevel_e { _60, _80, _90, _95, _98, _99, _998, _999 };
enum class Direction_e { Right, Left };

// What falls outside the bounds is drawn again.
float RandomRangeNormalDistribution(float min, float max, ConfidenceLevel_e confidenceLevelCutoff);
float RandomNormalDistribution(float mean, float standardDeviation);
float RandomFromStandardNormalDistribution();

// With a slope of 1 the chance rises from nothing at the first bound; with -1 it falls to nothing at the second.
float RandomRangeLinear(float min, float max, float slope);
float RandomLinear(float slope);
float RandomFromLinearWithPositiveSlope(float slope);

// The chance follows x to the power of the exponent.
float RandomRangeExponential(float min, float max, float exponent, Direction_e direction);
float RandomFromExponentialDistribution(float exponent, Direction_e direction);
float ExponentialRightCDF(float x, float exponent);
float EponentialRightInverseCDF(float x, float exponent);
float ExponentialRightInverse(float y, float exponent);

// The chance follows a squared secant, and is `skew` times as high at one end as at the other. `skew` is above 1.
float RandomRangeSlope(float min, float max, float skew, Direction_e direction);
float RandomFromSlopedDistribution(float skew, Direction_e direction);
float Sec_Sqrd_CumulativeDistributionFunction(float x);
float Sec_Sqrd_InverseCumulativeDistributionFunction(float x);
float Inverse_Sec_Sqrd(float y);

// An index. The probabilities needn't add up to 1.
int RandomChoiceFollowingDistribution(const std::vector<float>& probabilities);

} // namespace RandomFromDistribution

} // namespace Qorv
