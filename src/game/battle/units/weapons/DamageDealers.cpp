/*
 * Hands a blow's damage to its target and, in the area variant, to the target's team mates nearby.
 * DealDamageToTarget turns a null target away, so that Hurt can rely on a reference.
 */
#include "game/battle/units/weapons/DamageDealers.h"

#include "engine/physics/Physics.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"
#include "game/battle/units/AttackProximityDetector.h"

namespace Entities {

void ABaseDamageDealer::DealDamageToTarget(float baseDamage, const Ref<IAttackTarget>& mainTarget) const {
    if (!mainTarget) return Debug::LogError("Empty target!", this);
    Hurt(*mainTarget, baseDamage);
}

REGISTER_SUBTYPE(SimpleDamageDealer, ABaseDamageDealer);

REGISTER_TYPE(AOEDamageDealer);
void AOEDamageDealer::Describe(TypeBuilder<AOEDamageDealer>& type) {
    type.Base<ABaseDamageDealer>();
    type.Field("AoeRange", &AOEDamageDealer::AoeRange_);
    type.Field("AoeDamageRange", &AOEDamageDealer::AoeDamageRange_);
}

void AOEDamageDealer::Hurt(IAttackTarget& mainTarget, float baseDamage) const {
    mainTarget.DealDamage(baseDamage);

    const Vector3 center = mainTarget.GetPosition();
    std::vector<Ref<Collider>> colliders;
    Physics::OverlapCircle(center.XY(), AoeRange_, colliders);
    for (const Ref<Collider>& collider : colliders) {
        if (!collider || collider->GetObject().Tag() != "AoeCollider") continue;
        const Ref<IAttackTarget> target = AttackTargetOf(*collider);
        // The main target has already taken the full damage above and must not pay twice.
        if (!target || target.Get() == &mainTarget || target->Team() != mainTarget.Team()) continue;
        // A collider may reach into the circle while its target's position lies outside, hence the
        // clamp. A range of 0 counts as the rim and avoids dividing by zero.
        const float remoteness = AoeRange_ > 0 ? Math::Clamp01(Distance(center, target->GetPosition()) / AoeRange_) : 1;
        // With a range of 0.5, a friend 0.25 away has a remoteness of 0.5 and takes the share
        // midway between the two ends.
        target->DealDamage(AoeDamageRange_.LinearEvaluateFor(remoteness) * baseDamage);
    }
}

} // namespace Entities
