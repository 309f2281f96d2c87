#pragma once
// One number for each of the three lane units: what unlocking or spawning it costs, or what killing it pays.

#include "engine/Engine.h"

namespace Entities {

enum class UnitType;

struct UnitCosts {
    static void Describe(TypeBuilder<UnitCosts>& type);

    // Throws for the hero, who has no price.
    int GetValueForUnit(UnitType unitType) const;
    UnitCosts GetMultiplied(float multiplier) const;
    bool operator==(const UnitCosts&) const = default;

    int Unit1Cost = 0;
    int Unit2Cost = 0;
    int Unit3Cost = 0;
};

} // namespace Entities
