#pragma once
// Walks a unit towards the nearest enemy in the whole battle, until its detector reports any enemy in range. Then the
// unit stands, and its controller hears that it can attack.

#include "engine/physics/Body.h"
#include "game/battle/units/IAttackTarget.h"

#include <set>

namespace Entities {

class AttackProximityDetector;
class AUnitController;
class IUnitWorld;

class UnitMovementController : public Component {
public:
    static void Describe(TypeBuilder<UnitMovementController>& type);

    void Initialize(IUnitWorld& levelWorld, AUnitController& unitController);

    bool CanAttack() const;
    Event<UnitMovementController&>& OnCanAttackChanged() { return onCanAttackChanged_; }
    // An enemy in range stops the unit even while it may not attack. It may again once all who have disarmed it have
    // taken that back.
    bool DisableAttack() const { return !disarmedBy_.empty(); }
    void DisableAttack(bool disable, const Object& by);
    bool DisableMovement() const { return disableMovement_; }
    void DisableMovement(bool disable) { disableMovement_ = disable; }

    // The enemies in range, in the order in which they came.
    const AttackTargetList& AttackTargets() const { return attackTargets_; }
    AttackProximityDetector& GetAttackProximityDetector() const { return *AttackProximityDetector_; }

    // Whom it walks to. One that is set from outside is replaced by the nearest when it falls.
    const Ref<IAttackTarget>& CurrentTarget() const { return currentTarget_; }
    void CurrentTarget(Ref<IAttackTarget> target);
    Vector3 TargetDirection() const { return {targetDirection_, 0}; }
    void FindTarget();
    void ApplyForce(Vector2 force, ForceMode mode) { body_->AddForce(force, mode); }

protected:
    void OnCreate() override { body_ = GetComponentInChildren<Body>(); }
    void OnStart() override;

private:
    void OnPhysicsStep() override;
    void FaceNearestEnemy();
    void HandleTargetInProximity(const Ref<IAttackTarget>& target);
    void HandleTargetLeftProximity(const Ref<IAttackTarget>& target);
    void HandleCurrentTargetDestroyed(IAttackTarget& target);

    Ref<AttackProximityDetector> AttackProximityDetector_;

    Ref<IUnitWorld> levelWorld_;
    Ref<AUnitController> unit_;
    Ref<Body> body_;
    AttackTargetList attackTargets_;
    Ref<IAttackTarget> currentTarget_;
    Vector2 targetDirection_;
    float scaleFactor_ = 1;
    std::set<const Object*> disarmedBy_;
    bool disableMovement_ = false;
    Event<UnitMovementController&> onCanAttackChanged_;
};

} // namespace Entities
