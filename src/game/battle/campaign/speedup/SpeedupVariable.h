#pragma once
// What is saved of the speed-up, and the arithmetic of its levels.

#include "framework/persistence/variables/PersistentVariables.h"
#include "game/battle/campaign/speedup/SpeedupType.h"

namespace Entities {

struct SpeedupData {
    static void Describe(TypeBuilder<SpeedupData>& type);
    bool operator==(const SpeedupData&) const = default;

    SpeedupType PurchasedType = SpeedupType::None; // Owned for good.
    SpeedupType CurrentType = SpeedupType::None;   // Chosen.
};

class SpeedupVariable : public APersistentStructVariable<SpeedupData> {
public:
    static float GetSpeedupValue(SpeedupType type, float baseSpeed);
    // The highest stays as it is, unless it rotates to None.
    static SpeedupType GetNextSpeedup(SpeedupType type, bool rotate = false);
    static constexpr SpeedupType GetMaxSpeedup() { return SpeedupType::Times4; }
};

} // namespace Entities
