#pragma once
// What the players of the tests and benchmarks buy after a battle, if they can pay: one new kind of unit, and then
// upgrades. Those cost under a twentieth of the evolution, so that enough is left to save for it. The balance is tuned
// against these habits.

#include <optional>

namespace Entities {

// How many the player owns.
int UnitKinds();

// None if there is nothing left that is worth its price.
std::optional<int> NextUnitPrice();
std::optional<int> NextUpgradePrice();

// The next upgrade is the cheaper one: that of the food, or else that of the gate.
bool IsFoodCheaper();
int CheaperUpgradePrice();

} // namespace Entities
