/*
 * Flies a shot from launch to impact. Initialize sets target, team and stats and must come before
 * the first physics step, which uses the target unchecked. Each step measures the remaining way
 * anew and either moves the object on or lands the hit. A hit and the loss of the target both end
 * in Vanish, after which OnDestroy tells the listeners and lets go of the target.
 */
#include "game/battle/units/weapons/ProjectileControllers.h"

#include "engine/reflection/Describe.h"
#include "engine/rendering/SpriteRenderer.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"
#include "game/battle/units/weapons/DamageDealers.h"

namespace Entities {

void AProjectileController::Describe(TypeBuilder<AProjectileController>& type) {
    type.Base<Component>();
    type.Field("GraphicTransform", &AProjectileController::GraphicTransform_).Required();
    type.Field("ParabolicHeight", &AProjectileController::ParabolicHeight_);
    type.Field("ContactPoint", &AProjectileController::ContactPoint_);
}

void AProjectileController::OnCreate() {
    speedup_ = AGame::Service<SpeedupManager>();
}

void AProjectileController::Initialize(const Ref<IAttackTarget>& target, int ownerTeam, float damage, float speed,
                                       const Ref<ABaseDamageDealer>& damageDealer, Color) {
    // Must come before the rotation below, because the fallback direction depends on
    // originToTarget_.
    SetTarget(target);
    SetProjectileTeam(ownerTeam);
    damageDealer_ = damageDealer;
    damage_ = damage;
    speed_ = speed;
    // It may be drawn before its first step.
    GraphicTransform_->Rotation(GetProjectileOrientation(GetFallbackDirection()));
}

void AProjectileController::SetTarget(const Ref<IAttackTarget>& target) {
    const auto handler = Bind<&AProjectileController::HandleTargetDestroyed>(this);
    // Otherwise the fall of a former target would still make the shot vanish.
    if (target_) target_->OnDestroyed().Remove(handler);
    target_ = target;
    target_->OnDestroyed().Add(handler);
    originToTarget_ = target_->GetProjectileTargetPosition() - GetTransform().Position();
    // In 2D, a target 4 away across the lane and a share of 0.5 give an arc 2 high. A new target
    // starts a new arc from the present position.
    activeParabolicHeight_ = GetHorizontalLength(originToTarget_) * ParabolicHeight_;
}

void AProjectileController::SetProjectileTeam(int team) {
    ownerTeam_ = team;
    // Flipping is relative to the present state, so a second call for the enemy team would turn
    // the graphic back.
    if (team == Teams::Enemy) Flip();
}

void AProjectileController::OnPhysicsStep() {
    // A speed-up also brings more steps, so shots gain on everything else.
    const float stepLength = speed_ * (speedup_ ? speedup_->CurrentSpeedupValue() : 1) * Time::PhysicsStep;
    const Vector3 way = GetCurrentDirection();
    // Less than one step left counts as arrival, which keeps the shot from overshooting. At speed
    // 10 with steps of 0.02 seconds and no speed-up, a step is 0.2 long, so 0.15 left is a hit.
    if (way.Magnitude() < stepLength) return HandleProjectileHit();
    const Vector3 step = way.Normalized() * stepLength;
    GraphicTransform_->Rotation(GetProjectileOrientation(ParabolicHeight_ > 0 ? FollowArc(way, step) : way));
    GetTransform().Position(GetTransform().Position() + step);
}

// With a contact point set, the shot arrives when that point reaches the target, not when its own
// origin does.
Vector3 AProjectileController::GetCurrentDirection() const {
    return target_->GetProjectileTargetPosition() - (ContactPoint_ ? *ContactPoint_ : GetTransform()).Position();
}

Vector3 AProjectileController::FollowArc(Vector3 way, Vector3 step) {
    // Grows from 0 at the launch to pi at the target; halfway it is pi / 2, where the sine is 1
    // and the arc is at its highest.
    const float progress = (1 - GetHorizontalLength(way) / GetHorizontalLength(originToTarget_)) * Math::Pi;
    // Written as a negation so that NaN also ends here, as when the launch was straight above or
    // below the target and both lengths are 0.
    if (!(progress > 0)) return GetFallbackDirection();

    const Vector3 before = GraphicTransform_->Position();
    Vector3 place = GraphicTransform_->LocalPosition();
    place.y = std::abs(std::sin(progress) * activeParabolicHeight_);
    GraphicTransform_->LocalPosition(place);
    // The object itself moves after this call, so the difference between the two positions is just
    // the change in lift. The step's horizontal part is added to get the slope.
    return GraphicTransform_->Position() + Vector3(step.x, 0, step.z) - before;
}

void AProjectileController::HandleProjectileHit() {
    Vanish();
    damageDealer_->DealDamageToTarget(damage_, target_);
}

// The object lasts until the end of the frame, and a long frame has further steps, in which it must not hit again.
void AProjectileController::Vanish() {
    Enabled(false);
    Destroy(Ref(&GetObject()));
}

void AProjectileController::OnDestroy() {
    onDestroyed_.Invoke(*this);
    // The target can outlive the shot and would otherwise call a handler on a destroyed object.
    if (target_) target_->OnDestroyed().Remove(Bind<&AProjectileController::HandleTargetDestroyed>(this));
}

REGISTER_TYPE(ProjectileController2D);
void ProjectileController2D::Describe(TypeBuilder<ProjectileController2D>& type) {
    type.Base<AProjectileController>();
    type.Field("SpriteRenderer", &ProjectileController2D::SpriteRenderer_).Required();
}

void ProjectileController2D::Initialize(const Ref<IAttackTarget>& target, int ownerTeam, float damage, float speed,
                                        const Ref<ABaseDamageDealer>& damageDealer, Color projectileColor) {
    AProjectileController::Initialize(target, ownerTeam, damage, speed, damageDealer, projectileColor);
    SpriteRenderer_->SetColor(projectileColor);
}

Quaternion ProjectileController2D::GetProjectileOrientation(Vector3 direction) const {
    // An angle of 0 is straight up: direction (0, 1) gives 0 and (1, 0) gives -90, a quarter turn
    // clockwise.
    return Quaternion::Euler(0, 0, std::atan2(-direction.x, direction.y) * Math::Rad2Deg);
}

void ProjectileController2D::Flip() {
    GraphicTransform_->LocalScale(Scale(GraphicTransform_->LocalScale(), Vector3(-1, 1, 1)));
}

REGISTER_TYPE(ProjectileController3D);

Quaternion ProjectileController3D::GetProjectileOrientation(Vector3 direction) const {
    return Quaternion::LookRotation(direction);
}

void ProjectileController3D::Flip() {
    GraphicTransform_->LocalRotation(GraphicTransform_->LocalRotation() * Quaternion::Euler(0, 180, 0));
}

} // namespace Entities
