#pragma once
// A shot on its way. It homes in on its target in a straight line, while its graphic rises above that in an arc; it
// passes through everybody else, and vanishes if the target falls first.

#include "game/battle/units/IAttackTarget.h"

namespace Engine {
class SpriteRenderer;
}

namespace Entities {

class ABaseDamageDealer;
class SpeedupManager;

class AProjectileController : public Component {
public:
    static void Describe(TypeBuilder<AProjectileController>& type);

    virtual void Initialize(const Ref<IAttackTarget>& target, int ownerTeam, float damage, float speed,
                            const Ref<ABaseDamageDealer>& damageDealer, Color projectileColor);
    void SetTarget(const Ref<IAttackTarget>& target);
    void SetProjectileTeam(int team);
    void SetDamage(float damage) { damage_ = damage; }
    void SetSpeed(float speed) { speed_ = speed; }
    void SetDamageDealer(Ref<ABaseDamageDealer> damageDealer) { damageDealer_ = std::move(damageDealer); }

    int OwnerTeam() const { return ownerTeam_; }
    Event<AProjectileController&>& OnDestroyed() { return onDestroyed_; }

protected:
    void OnCreate() override;
    void OnDestroy() override;

    // The whole way that is left.
    virtual Vector3 GetCurrentDirection() const;
    virtual float GetHorizontalLength(Vector3 way) const = 0;
    virtual Quaternion GetProjectileOrientation(Vector3 direction) const = 0;
    virtual void Flip() = 0;
    // Where it points while it has come no nearer than it was at its launch.
    virtual Vector3 GetFallbackDirection() const = 0;

    Ref<Transform> GraphicTransform_;
    float ParabolicHeight_ = 0.5f; // As a share of the distance; 0 flies straight.
    Vector3 originToTarget_;

private:
    void OnPhysicsStep() override;
    // Returns the direction of the arc there.
    Vector3 FollowArc(Vector3 way, Vector3 step);
    void HandleProjectileHit();
    void HandleTargetDestroyed(IAttackTarget&) { Vanish(); }
    void Vanish();

    Ref<Transform> ContactPoint_;

    Ref<SpeedupManager> speedup_;
    Ref<IAttackTarget> target_;
    Ref<ABaseDamageDealer> damageDealer_;
    float damage_ = 0, speed_ = 0, activeParabolicHeight_ = 0;
    int ownerTeam_ = Teams::None;
    Event<AProjectileController&> onDestroyed_;
};

// A picture that points up.
class ProjectileController2D : public AProjectileController {
public:
    static void Describe(TypeBuilder<ProjectileController2D>& type);

    void Initialize(const Ref<IAttackTarget>& target, int ownerTeam, float damage, float speed,
                    const Ref<ABaseDamageDealer>& damageDealer, Color projectileColor) override;

private:
    Vector3 GetCurrentDirection() const override { return {AProjectileController::GetCurrentDirection().XY(), 0}; }
    float GetHorizontalLength(Vector3 way) const override { return std::abs(way.x); }
    Quaternion GetProjectileOrientation(Vector3 direction) const override;
    void Flip() override;
    Vector3 GetFallbackDirection() const override { return {originToTarget_.x > 0 ? 1.f : -1.f, ParabolicHeight_, 0}; }

    Ref<SpriteRenderer> SpriteRenderer_;
};

// A model that points along z.
class ProjectileController3D : public AProjectileController {
    float GetHorizontalLength(Vector3 way) const override { return std::hypot(way.x, way.z); }
    Quaternion GetProjectileOrientation(Vector3 direction) const override;
    void Flip() override;
    Vector3 GetFallbackDirection() const override { return {0, ParabolicHeight_, originToTarget_.z > 0 ? 1.f : -1.f}; }
};

} // namespace Entities
