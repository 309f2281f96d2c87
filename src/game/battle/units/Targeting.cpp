/*
 * Goes through the possible targets once, comparing squared distances, and hands back the nearest
 * along with the way to it.
 */
#include "game/battle/units/Targeting.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_SUBTYPE(ClosestTargeting, ABaseTargeting);

bool ClosestTargeting::TryGetUnitTarget(const AttackTargetList& possibleTargets, const IAttackTarget& attacker,
                                        Ref<IAttackTarget>& finalTarget, Vector3& direction) const {
    // Both results are reset first, so an empty list leaves null and a zero direction, and returns
    // false.
    finalTarget = nullptr;
    direction = {};
    const Vector3 position = attacker.GetPosition();
    float leastSquaredDistance = std::numeric_limits<float>::max();
    for (const Ref<IAttackTarget>& target : possibleTargets) {
        const Vector3 way = target->GetPosition() - position;
        // Skipping equal distances too keeps the earlier target.
        if (way.SqrMagnitude() >= leastSquaredDistance) continue;
        leastSquaredDistance = way.SqrMagnitude();
        finalTarget = target;
        direction = way;
    }
    return static_cast<bool>(finalTarget);
}

} // namespace Entities
