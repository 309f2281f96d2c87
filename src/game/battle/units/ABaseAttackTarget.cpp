/*
 * Sends changes of hit points through one setter, which stops at zero and reports the difference.
 * DealDamage also raises a flag, which OnLateFrame turns into a call of HandleDepletedHitPoints.
 * Destruction is announced from there, or from OnDestroy if the object goes another way.
 */
#include "game/battle/units/ABaseAttackTarget.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/StagelExtensions.h"
#include "game/common/sound/SoundManager.h"

namespace Entities {

void ABaseAttackTarget::Describe(TypeBuilder<ABaseAttackTarget>& type) {
    type.Base<Component>();
    type.Implements<IAttackTarget>();
    type.Field("Team", &ABaseAttackTarget::Team_);
}

void ABaseAttackTarget::Initialize(int team, int layer) {
    Team_ = team;
    StagelExtensions::SetLayer(GetObject(), layer, true);
}

Vector3 ABaseAttackTarget::GetProjectileTargetPosition() const {
    const Ref<Transform> aim = ProjectileTarget();
    return aim ? aim->Position() : GetTransform().Position();
}

void ABaseAttackTarget::HitPoints(float hitPoints) {
    // The real loss is reported, not the blow: with 10 points left, damage of 25 stores 0 and
    // reports -10.
    const float before = std::exchange(hitPoints_, std::max(hitPoints, 0.f));
    onHitPointsChange_.Invoke(*this, hitPoints_ - before);
}

float ABaseAttackTarget::MaxHitPoints() const {
    const Ref<IAttackTargetPreset> preset = GetAttackTargetPreset();
    return preset ? static_cast<float>(preset->MaxHitPoints()) * maxHitPointsMultiplier_ : 0;
}

void ABaseAttackTarget::ResetHitPoints() {
    HitPoints(static_cast<float>(GetAttackTargetPreset()->MaxHitPoints()));
}

void ABaseAttackTarget::DealDamage(float damage) {
    if (isInvincible_) return;
    if (const std::string sound = DamageSound(); !sound.empty()) SoundManager::Play(sound);
    HitPoints(hitPoints_ - damage);
    if (hitPoints_ <= 0) justKilled_ = true;
}

void ABaseAttackTarget::OnLateFrame() {
    if (!justKilled_) return;
    // The flag falls after the handler has run, so a blow dealt from within the handler starts no
    // second death.
    const Finally handled([this] { justKilled_ = false; });
    HandleDepletedHitPoints();
}

void ABaseAttackTarget::RaiseDestroyed() {
    onDestroyed_.Invoke(*this);
    // OnDestroy raises the event again; clearing keeps those who heard of the death from hearing
    // it twice.
    onDestroyed_.Clear();
}

void ABaseAttackTarget::OnDestroy() {
    RaiseDestroyed();
    onHitPointsChange_.Clear();
}

} // namespace Entities
