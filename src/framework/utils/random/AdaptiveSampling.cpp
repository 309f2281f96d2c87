/*
 * Draws slots at random while steering the counts towards the given shares. Each trial compares
 * the counts so far with the shares, raises the chances of the slots that lag, draws one and
 * counts it. The samplers loop over RunTrial with counts of their own; RandomAdaptiveWeighted
 * makes a single draw from the caller's counts and leaves them as they are.
 */
#include "framework/utils/random/AdaptiveSampling.h"

#include "framework/utils/logging/Debug.h"

namespace Qorv::RandomHelper {
namespace {

// Weights that add up to 0 become zeros, as dividing by the total would give NaN.
std::vector<float> Normalized(std::vector<float> weights) {
    float total = 0;
    SumWeightArray(weights, total);
    for (float& weight : weights)
        weight = total == 0 ? 0 : weight / total;
    return weights;
}

// Each share grows with the distance by which its slot lags behind the most overdrawn one.
std::vector<float> AdaptedChances(std::vector<float> shares, const std::vector<int>& counts, float skew) {
    if (shares.empty()) throw InvalidOperationException("There is no slot to draw.");
    std::vector<float> ratios(shares.size());
    // A slot without a count is taken as never drawn. One with no share keeps the ratio 0, which
    // avoids a division by zero, and its chance stays 0 below.
    for (std::size_t slot = 0; slot < std::min(shares.size(), counts.size()); ++slot)
        if (shares[slot] != 0) ratios[slot] = static_cast<float>(counts[slot]) / shares[slot];
    const float highest = std::ranges::max(ratios);
    // The 1 keeps the most overdrawn slot in the draw. Shares of 0.5 and 0.5 with counts 3 and 1
    // have ratios 6 and 2; at skew 1 the factors are 1 and 5, and the chances 1/6 and 5/6.
    for (std::size_t slot = 0; slot < shares.size(); ++slot)
        shares[slot] *= std::pow(highest - ratios[slot] + 1, skew);
    return Normalized(std::move(shares));
}

// A draw outside the counts is logged and lost, so the counts can add up to less than the number
// of trials.
void RunTrial(const std::vector<float>& shares, std::vector<int>& counts, float skew) {
    const int slot = RandomWeighted(AdaptedChances(shares, counts, skew));
    if (CollectionUtils::IsIndexInRange(counts, slot))
        ++counts[slot];
    else
        Debug::LogErrorFormat("Invalid index {0} generated for weighted random distribution", slot);
}

std::vector<int> RunTrials(const std::vector<float>& shares, int trialCount, float skew) {
    std::vector<int> counts(shares.size());
    for (int trial = 0; trial < trialCount; ++trial)
        RunTrial(shares, counts, skew);
    return counts;
}

} // namespace

std::vector<int> RandomAdaptiveUniformSampling(int slotCount, int trialCount, float skewCoefficient) {
    // The shares are 1, not 1/slotCount, so the lag is measured in whole draws: counts 3 and 1
    // give chances of 1/4 and 3/4 at skew 1.
    return RunTrials(std::vector<float>(slotCount, 1), trialCount, skewCoefficient);
}

std::vector<int> RandomAdaptiveWeightedSampling(const std::vector<float>& weights, int trialCount,
                                                float skewCoefficient) {
    return RunTrials(Normalized(weights), trialCount, skewCoefficient);
}

std::vector<int>
RandomAdaptiveDynamicWeightedSampling(int slotCount,
                                      FunctionRef<std::vector<float>(const std::vector<int>&)> weightGetter,
                                      int trialCount, float skewCoefficient, bool breakIfZero) {
    std::vector<int> counts(slotCount);
    for (int trial = 0; trial < trialCount; ++trial) {
        const auto weights = weightGetter(counts);
        // This also holds for an empty list, which would otherwise make AdaptedChances throw.
        if (breakIfZero && std::ranges::all_of(weights, [](float weight) { return weight < 0.00001f; })) {
            Debug::LogError("All weights are close to zero, breaking the loop");
            break;
        }
        RunTrial(Normalized(weights), counts, skewCoefficient);
    }
    return counts;
}

void RandomAdaptiveWeighted(IRandom& random, const std::vector<float>& weights, const std::vector<int>& currentCounts,
                            int& selectedIndex, float skewCoefficient) {
    selectedIndex = -1;
    // Must come before AdaptedChances, which throws without slots.
    if (weights.empty()) return;
    RandomWeighted(random, AdaptedChances(Normalized(weights), currentCounts, skewCoefficient), selectedIndex);
    // A slot that the caller has no count for is reported as no draw.
    if (selectedIndex >= std::ssize(currentCounts)) selectedIndex = -1;
}

} // namespace Qorv::RandomHelper
