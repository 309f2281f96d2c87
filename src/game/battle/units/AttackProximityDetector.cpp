/*
 * Turns physics callbacks into target events: all four handlers go through Report, which looks up
 * the attack target on the other collider's body and raises the given event only if there is one.
 */
#include "game/battle/units/AttackProximityDetector.h"

#include "engine/physics/Body.h"
#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(AttackProximityDetector);

float AttackProximityDetector::Range() const {
    const Ref<CircleCollider> circle = GetComponent<CircleCollider>();
    return circle ? circle->Radius() : 0;
}

void AttackProximityDetector::Range(float range) {
    if (const Ref<CircleCollider> circle = GetComponent<CircleCollider>()) circle->Radius(range);
}

void AttackProximityDetector::Report(const Collider& other, const TargetEvent& event) {
    if (const Ref<IAttackTarget> target = AttackTargetOf(other)) event.Invoke(target);
}

Ref<IAttackTarget> AttackTargetOf(const Collider& collider) {
    // A collider without a body gives null, as does a body without a target.
    const Ref<Body>& body = collider.AttachedBody();
    return body ? body->GetComponent<IAttackTarget>() : nullptr;
}

} // namespace Entities
