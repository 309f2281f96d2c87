#pragma once
// Reports the attack targets, of either team, whose bodies enter and leave the circle on its object.

#include "engine/physics/Collider.h"
#include "game/battle/units/IAttackTarget.h"

namespace Entities {

class AttackProximityDetector : public Component, public virtual ITriggerHandler, public virtual ICollisionHandler {
public:
    using TargetEvent = Event<const Ref<IAttackTarget>&>;

    // The circle's radius; 0 without one.
    float Range() const;
    void Range(float range);

    TargetEvent& OnTargetInProximity() { return onTargetInProximity_; }
    TargetEvent& OnTargetLeftProximity() { return onTargetLeftProximity_; }

private:
    // Other units' circles never come here, since triggers don't notice each other.
    void OnTriggerEnter(Collider& other) override { Report(other, onTargetInProximity_); }
    void OnTriggerExit(Collider& other) override { Report(other, onTargetLeftProximity_); }
    void OnCollisionEnter(Collider& other) override { Report(other, onTargetInProximity_); }
    void OnCollisionExit(Collider& other) override { Report(other, onTargetLeftProximity_); }
    static void Report(const Collider& other, const TargetEvent& event);

    TargetEvent onTargetInProximity_, onTargetLeftProximity_;
};

// The one on the collider's body, if there is one.
Ref<IAttackTarget> AttackTargetOf(const Collider& collider);

} // namespace Entities
