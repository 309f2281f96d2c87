#pragma once
// Picks which of the enemies in range a unit's attack hits.

#include "game/battle/units/IAttackTarget.h"

namespace Entities {

class ABaseTargeting : public DataAsset {
public:
    // The direction is the whole way from the attacker to the target.
    virtual bool TryGetUnitTarget(const AttackTargetList& possibleTargets, const IAttackTarget& attacker,
                                  Ref<IAttackTarget>& finalTarget, Vector3& direction) const = 0;
};

// Of several equally near, the first.
class ClosestTargeting : public ABaseTargeting {
public:
    bool TryGetUnitTarget(const AttackTargetList& possibleTargets, const IAttackTarget& attacker,
                          Ref<IAttackTarget>& finalTarget, Vector3& direction) const override;
};

} // namespace Entities
