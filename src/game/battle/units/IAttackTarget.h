#pragma once
// Anything on the lane that has a team and hit points, units and bases alike, as attackers, projectiles, skills and
// the battle world see it.

#include "engine/Engine.h"

namespace Entities {

namespace Teams {
constexpr int None = 0;
constexpr int Player = 1; // On the left.
constexpr int Enemy = 2;
} // namespace Teams

class IAttackTargetPreset {
public:
    virtual ~IAttackTargetPreset() = default;
    virtual int MaxHitPoints() const = 0;
};

// The base of the presets of units and bases.
class AttackTargetPreset : public Object, public virtual IAttackTargetPreset {};

class IAttackTarget {
public:
    virtual ~IAttackTarget() = default;

    virtual int Team() const = 0;
    virtual Vector3 GetPosition() const = 0;
    virtual Vector3 GetProjectileTargetPosition() const = 0;

    // Raised once: when the hit points have run out, or else when the object is destroyed.
    virtual Event<IAttackTarget&>& OnDestroyed() = 0;
    // With the change, which is negative for damage.
    virtual Event<IAttackTarget&, float>& OnHitPointsChange() = 0;

    virtual float HitPoints() const = 0;
    virtual float MaxHitPoints() const = 0;
    virtual Ref<IAttackTargetPreset> GetAttackTargetPreset() const = 0;
    // Empty for none.
    virtual std::string DamageSound() const = 0;

    virtual void DealDamage(float damage) = 0;
};

using AttackTargetList = std::vector<Ref<IAttackTarget>>;

} // namespace Entities
