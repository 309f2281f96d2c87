/*
 * Keeps three numbers as plain values, saved under short keys, and reads or scales them by unit.
 * Scaling returns a new set and leaves the source as it was.
 */
#include "game/battle/campaign/UnitCosts.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "game/battle/units/UnitType.h"

namespace Entities {

void UnitCosts::Describe(TypeBuilder<UnitCosts>& type) {
    type.Field("Unit1Cost", &UnitCosts::Unit1Cost).Saved("u1");
    type.Field("Unit2Cost", &UnitCosts::Unit2Cost).Saved("u2");
    type.Field("Unit3Cost", &UnitCosts::Unit3Cost).Saved("u3");
}

int UnitCosts::GetValueForUnit(UnitType unitType) const {
    switch (unitType) {
    case UnitType::Unit1: return Unit1Cost;
    case UnitType::Unit2: return Unit2Cost;
    case UnitType::Unit3: return Unit3Cost;
    // The hero ends up here, as does a value outside the enum.
    default: throw ArgumentOutOfRangeException("unitType");
    }
}

UnitCosts UnitCosts::GetMultiplied(float multiplier) const {
    // Each cost is rounded by itself, so the sum can drift from the scaled total: 1, 1 and 1 times
    // 1.4 stay 1, 1 and 1, though 4.2 would round to 4.
    const auto multiplied = [&](int cost) { return Numbers::RoundToInt(static_cast<float>(cost) * multiplier); };
    return {multiplied(Unit1Cost), multiplied(Unit2Cost), multiplied(Unit3Cost)};
}

} // namespace Entities
