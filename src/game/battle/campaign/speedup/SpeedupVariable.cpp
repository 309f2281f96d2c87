/*
 * Turns a level into a speed and steps through the levels, both by the number behind the enum
 * value, so the order in SpeedupType is part of the arithmetic.
 */
#include "game/battle/campaign/speedup/SpeedupVariable.h"

namespace Entities {

REGISTER_ENUM(SpeedupType, None, Times1Point5, Times2, Times2Point5, Times3, Times3Point5, Times4);
REGISTER_TYPE(SpeedupVariable);

void SpeedupData::Describe(TypeBuilder<SpeedupData>& type) {
    type.Field("PurchasedType", &SpeedupData::PurchasedType).Saved();
    type.Field("CurrentType", &SpeedupData::CurrentType).Saved();
}

float SpeedupVariable::GetSpeedupValue(SpeedupType type, float baseSpeed) {
    if (type < SpeedupType::None || type > GetMaxSpeedup()) throw ArgumentOutOfRangeException("currentType");
    // Times2Point5 has the number 3, so a base speed of 2 becomes 2 * (1 + 1.5) = 5.
    return baseSpeed * (1 + 0.5f * static_cast<float>(type));
}

SpeedupType SpeedupVariable::GetNextSpeedup(SpeedupType type, bool rotate) {
    if (type < SpeedupType::None) throw ArgumentOutOfRangeException("currentType");
    if (type >= GetMaxSpeedup()) return rotate ? SpeedupType::None : type;
    return static_cast<SpeedupType>(static_cast<int>(type) + 1);
}

} // namespace Entities
