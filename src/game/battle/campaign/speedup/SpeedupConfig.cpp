/*
 * Loads the speed-up's settings and works out the speed of a battle before any level is applied.
 * The conditions are evaluated on each call, so the answer can change between two calls.
 */
#include "game/battle/campaign/speedup/SpeedupConfig.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(SpeedupConfig);

void SpeedupConfig::Describe(TypeBuilder<SpeedupConfig>& type) {
    type.Base<DataAsset>();
    type.Field("BaseSpeed", &SpeedupConfig::BaseSpeed_).Saved("baseSpeed");
    type.Field("ConditionalSpeedMultipliers", &SpeedupConfig::ConditionalSpeedMultipliers_)
        .Saved("condSpeedMult")
        .Replace();
    type.Field("PurchasableAfterGameCount", &SpeedupConfig::PurchasableAfterGameCount_).Saved("PurchAfterGC");
}

void SpeedupConfig::SpeedConditionalMultiplier::Describe(TypeBuilder<SpeedConditionalMultiplier>& type) {
    type.Field("Condition", &SpeedConditionalMultiplier::Condition).Saved("condition");
    type.Field("Multiplier", &SpeedConditionalMultiplier::Multiplier).Saved("multiplier");
}

float SpeedupConfig::BaseSpeed() const {
    float speed = BaseSpeed_;
    // Multipliers stack: a base of 1 with 2 and 1.5 both holding gives 3. An entry without a
    // condition counts as holding.
    for (const auto& [condition, multiplier] : ConditionalSpeedMultipliers_)
        if (ConditionExtensions::TryEvaluate(condition)) speed *= multiplier;
    return speed;
}

} // namespace Entities
