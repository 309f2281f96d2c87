#pragma once
// Decide who loses how many hit points when a blow lands or a projectile arrives.

#include "framework/data/values/Ranges.h"
#include "game/battle/units/IAttackTarget.h"

namespace Entities {

class ABaseDamageDealer : public DataAsset {
public:
    void DealDamageToTarget(float baseDamage, const Ref<IAttackTarget>& mainTarget) const;

protected:
    virtual void Hurt(IAttackTarget& mainTarget, float baseDamage) const = 0;
};

class SimpleDamageDealer : public ABaseDamageDealer {
    void Hurt(IAttackTarget& mainTarget, float baseDamage) const override { mainTarget.DealDamage(baseDamage); }
};

// Also hurts the target's friends around it, once for each of their colliders that is tagged "AoeCollider".
class AOEDamageDealer : public ABaseDamageDealer {
public:
    static void Describe(TypeBuilder<AOEDamageDealer>& type);

private:
    void Hurt(IAttackTarget& mainTarget, float baseDamage) const override;

    float AoeRange_ = 0.5f;
    FloatRange AoeDamageRange_; // Their share of the damage, in the middle and at the rim.
};

} // namespace Entities
