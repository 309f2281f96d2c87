#pragma once
// Weighted draws that favour what has come up less often than its weight deserves, so that a short run already looks
// fair. A greater skew corrects harder, and 0 not at all. The samplers draw from the global source, and give how often
// each slot was drawn.

#include "engine/base/FunctionRef.h"
#include "framework/utils/random/RandomHelper.h"

namespace Qorv::RandomHelper {

std::vector<int> RandomAdaptiveUniformSampling(int slotCount, int trialCount, float skewCoefficient = 1);
std::vector<int> RandomAdaptiveWeightedSampling(const std::vector<float>& weights, int trialCount,
                                                float skewCoefficient = 1);
// Asks for the weights before each trial, with the counts so far.
std::vector<int>
RandomAdaptiveDynamicWeightedSampling(int slotCount,
                                      FunctionRef<std::vector<float>(const std::vector<int>&)> weightGetter,
                                      int trialCount, float skewCoefficient = 1, bool breakIfZero = false);

// One draw, which the caller counts. -1 without any weight.
void RandomAdaptiveWeighted(IRandom& random, const std::vector<float>& weights, const std::vector<int>& currentCounts,
                            int& selectedIndex, float skewCoefficient = 1);

} // namespace Qorv::RandomHelper
