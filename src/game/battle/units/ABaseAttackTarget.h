#pragma once
// Keeps the hit points of a unit or a base. Damage never destroys it at once: it falls in the late part of the frame,
// when everybody has struck, so that two who kill each other both do, and many blows make one death.

#include "game/battle/units/IAttackTarget.h"

namespace Entities {

class ABaseAttackTarget : public Component, public virtual IAttackTarget {
public:
    static void Describe(TypeBuilder<ABaseAttackTarget>& type);

    // Puts the object and all below it on the layer.
    void Initialize(int team, int layer);

    int Team() const final { return Team_; }
    Vector3 GetPosition() const override { return GetTransform().Position(); }
    Vector3 GetProjectileTargetPosition() const override;
    // Without one, projectiles aim at the object itself.
    virtual Ref<Transform> ProjectileTarget() const = 0;

    Event<IAttackTarget&>& OnDestroyed() final { return onDestroyed_; }
    Event<IAttackTarget&, float>& OnHitPointsChange() final { return onHitPointsChange_; }

    float HitPoints() const final { return hitPoints_; }
    // For healing. Even 0 starts no death.
    void HitPoints(float hitPoints);
    float MaxHitPoints() const override;
    // To the preset's own maximum, without the multiplier.
    void ResetHitPoints();
    void DealDamage(float damage) override;

    bool IsInvincible() const { return isInvincible_; }
    void IsInvincible(bool isInvincible) { isInvincible_ = isInvincible; }
    float MaxHitPointsMultiplier() const { return maxHitPointsMultiplier_; }
    void MaxHitPointsMultiplier(float multiplier) { maxHitPointsMultiplier_ = multiplier; }

protected:
    void OnDestroy() override;
    // An override calls this first.
    virtual void HandleDepletedHitPoints() { RaiseDestroyed(); }

private:
    void OnLateFrame() override;
    void RaiseDestroyed();

    int Team_ = Teams::None;
    float hitPoints_ = 0;
    float maxHitPointsMultiplier_ = 1;
    bool isInvincible_ = false;
    bool justKilled_ = false;
    Event<IAttackTarget&> onDestroyed_;
    Event<IAttackTarget&, float> onHitPointsChange_;
};

} // namespace Entities
