#pragma once
// The arithmetic of spreading a number of units over a row of slots. No unit is ever made or lost.

#include <vector>

namespace Qorv {

// With more units than slots: shares on a straight line, random shares, or a part of the units each way.
enum class AbundanceDistribution { Linear, Random, LinearWithRandom };
// With fewer units than slots. Only with Random can a slot get several; Equidistant starts at the last slot.
enum class ShortageDistribution { Random, FlatRandom, FillFromLeft, FillFromRight, Equidistant };

namespace RewardShares {

// At least 1 for each slot, and about `steepness` times as much for the last as for the first.
std::vector<int> LinearShares(int amount, int slotCount, float steepness);
// Some may be 0.
std::vector<int> RandomShares(int amount, int slotCount);
// The slot of each unit.
std::vector<int> ShortageSlots(int amount, int slotCount, ShortageDistribution distribution);

} // namespace RewardShares

} // namespace Qorv
