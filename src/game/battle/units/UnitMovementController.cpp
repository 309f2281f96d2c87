/*
 * Steers one unit in each physics step and keeps the list of enemies in its range. The detector's
 * two events fill and empty that list. While it is empty, the unit heads for the nearest enemy on
 * the target map; otherwise it stands. Initialize must have supplied the world and the unit before
 * anything here asks whether the unit can attack or searches for a target.
 */
#include "game/battle/units/UnitMovementController.h"

#include "engine/reflection/Describe.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/units/AttackProximityDetector.h"
#include "game/battle/units/IUnitWorld.h"

namespace Entities {

REGISTER_TYPE(UnitMovementController);
void UnitMovementController::Describe(TypeBuilder<UnitMovementController>& type) {
    type.Base<Component>();
    type.Field("AttackProximityDetector", &UnitMovementController::AttackProximityDetector_).Required();
}

void UnitMovementController::Initialize(IUnitWorld& levelWorld, AUnitController& unitController) {
    levelWorld_ = &levelWorld;
    unit_ = &unitController;
    scaleFactor_ = levelWorld.ScaleFactor();
}

void UnitMovementController::OnStart() {
    AttackProximityDetector_->OnTargetInProximity().Add(Bind<&UnitMovementController::HandleTargetInProximity>(this));
    AttackProximityDetector_->OnTargetLeftProximity().Add(
        Bind<&UnitMovementController::HandleTargetLeftProximity>(this));
}

bool UnitMovementController::CanAttack() const {
    return !attackTargets_.empty() && !DisableAttack() && !unit_->Frozen();
}

// Objections are kept as a set of objects, so one that disarms twice needs to take it back only
// once. Listeners hear of each call, even if CanAttack gives the same answer as before.
void UnitMovementController::DisableAttack(bool disable, const Object& by) {
    if (disable)
        disarmedBy_.insert(&by);
    else
        disarmedBy_.erase(&by);
    onCanAttackChanged_.Invoke(*this);
}

// Each step closes half the gap to the wanted velocity, so that a push dies away instead of being undone at once.
void UnitMovementController::OnPhysicsStep() {
    // Steps may come before Initialize, or on an object without a body.
    if (!unit_ || !body_) return;
    if (!attackTargets_.empty() || disableMovement_ || unit_->Frozen()) return body_->Velocity(Vector2::Zero());
    FaceNearestEnemy();
    // From rest, with a wanted speed of 2, the steps give 1, 1.5 and 1.75.
    body_->Velocity((body_->Velocity() + targetDirection_ * (unit_->MovementSpeed() * scaleFactor_)) * 0.5f);
}

void UnitMovementController::FindTarget() {
    TargetMap& map = levelWorld_->GetTargetMap();
    map.Forget();
    FaceNearestEnemy();
    map.Forget();
}

void UnitMovementController::FaceNearestEnemy() {
    const Vector3 position = GetTransform().Position();
    auto nearest = levelWorld_->GetTargetMap().FindNearestEnemy(levelWorld_->AttackTargets(), unit_->Team(), position);
    // With no enemy left, the last direction and target stay.
    if (!nearest) return;
    targetDirection_ = (nearest->GetPosition() - position).XY().Normalized();
    currentTarget_ = std::move(nearest);
}

void UnitMovementController::HandleTargetInProximity(const Ref<IAttackTarget>& target) {
    // The detector reports teammates too; they must not stop the unit.
    if (!unit_ || target->Team() == unit_->Team()) return;
    attackTargets_.push_back(target);
    onCanAttackChanged_.Invoke(*this);
}

void UnitMovementController::HandleTargetLeftProximity(const Ref<IAttackTarget>& target) {
    const auto known = std::ranges::find(attackTargets_, target);
    // Teammates were never listed, so their leaving goes unannounced.
    if (known == attackTargets_.end()) return;
    attackTargets_.erase(known);
    onCanAttackChanged_.Invoke(*this);
}

void UnitMovementController::CurrentTarget(Ref<IAttackTarget> target) {
    // Unsubscribing works with a freshly made binding, because it names the same method and object
    // as the one added earlier.
    const auto handler = Bind<&UnitMovementController::HandleCurrentTargetDestroyed>(this);
    if (currentTarget_) currentTarget_->OnDestroyed().Remove(handler);
    currentTarget_ = std::move(target);
    if (currentTarget_) currentTarget_->OnDestroyed().Add(handler);
}

void UnitMovementController::HandleCurrentTargetDestroyed(IAttackTarget&) {
    FindTarget();
}

} // namespace Entities
