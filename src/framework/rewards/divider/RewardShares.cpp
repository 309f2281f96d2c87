/*
 * Works out how many units each slot gets, or which slot each unit gets when there are fewer units
 * than slots. The functions keep no state and take the counts as already checked by the divider.
 */
#include "framework/rewards/divider/RewardShares.h"

#include "engine/base/Numbers.h"
#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/random/RandomHelper.h"

#include <algorithm>
#include <numeric>

namespace Qorv {

REGISTER_ENUM(AbundanceDistribution, Linear, Random, LinearWithRandom);
REGISTER_ENUM(ShortageDistribution, Random, FlatRandom, FillFromLeft, FillFromRight, Equidistant);

namespace RewardShares {
namespace {

std::vector<int> EquidistantSlots(int amount, int slotCount) {
    // A step is longer than one slot, as there are fewer units than slots, so no slot comes up
    // twice. For 5 units on 6 slots it is 1.5, which gives the slots 5, 4, 2, 1 and 0; the last
    // distance, 6, would give -1 without the lower bound.
    const float step = amount > 1 ? float(slotCount) / float(amount - 1) : 0;
    std::vector<int> slots;
    for (float distance = 0; std::ssize(slots) < amount; distance += step)
        slots.push_back(std::max(slotCount - 1 - Numbers::FloorToInt(distance), 0));
    return slots;
}

} // namespace

std::vector<int> LinearShares(int amount, int slotCount, float steepness) {
    // The mean of the first and last share is the average share, which yields the first: 100 units
    // on 4 slots with steepness 3 give 25 * 2 / 4 = 12.5.
    const float first = float(amount) / float(slotCount) * 2 / (steepness + 1);
    std::vector<int> shares;
    int left = amount;
    for (int slot = 0; slot < slotCount - 1; ++slot) {
        const int share = Numbers::RoundToInt(first * ((steepness - 1) * (float(slot) / float(slotCount - 1)) + 1));
        const int slotsAfter = slotCount - 1 - slot;
        // One unit is held back for each later slot, so rounding up cannot leave one empty. This
        // needs at least as many units as slots.
        left -= shares.emplace_back(std::min(std::max(share, 1), left - slotsAfter));
    }
    shares.push_back(left);
    return shares;
}

std::vector<int> RandomShares(int amount, int slotCount) {
    std::vector<int> shares = RandomHelper::RandomValueDistribution(amount, slotCount);
    // Shares that were rounded up can come to more than there is.
    int left = amount;
    for (int& share : shares) {
        share = std::min(share, left);
        left -= share;
    }
    return shares;
}

std::vector<int> ShortageSlots(int amount, int slotCount, ShortageDistribution distribution) {
    std::vector<int> slots(amount);
    switch (distribution) {
    case ShortageDistribution::Random:
        std::ranges::generate(slots, [&] { return Random::Range(0, slotCount); });
        return slots;
    case ShortageDistribution::FlatRandom: return RandomHelper::RandomSortedUniqueRangedArray(amount, 0, slotCount);
    case ShortageDistribution::FillFromLeft: std::iota(slots.begin(), slots.end(), 0); return slots;
    // Filling backwards gives the first unit the last slot: 2 units on 3 slots get 2 and 1.
    case ShortageDistribution::FillFromRight: std::iota(slots.rbegin(), slots.rend(), slotCount - amount); return slots;
    case ShortageDistribution::Equidistant: return EquidistantSlots(amount, slotCount);
    }
    throw ArgumentOutOfRangeException("There is no such distribution of a shortage.");
}

} // namespace RewardShares

} // namespace Qorv
