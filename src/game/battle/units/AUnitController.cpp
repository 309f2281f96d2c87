/*
 * Runs a unit's attack cycle and its death as routines timed by clock_, which advances with the
 * attack speed. A signal from the movement controller starts the cycle, and the loss of the
 * current target makes the unit check again whether it can attack. The handle sequence_ holds
 * either the attack or the death, so starting one stops the other. At zero hit points the unit
 * lets go of target and movement, leaves the physics, plays its death and is destroyed. OnCreate
 * must run before Initialize, which uses the movement_ fetched there.
 */
#include "game/battle/units/AUnitController.h"

#include "engine/animation/Animator.h"
#include "engine/reflection/Describe.h"
#include "game/battle/units/AttackProximityDetector.h"
#include "game/battle/units/IUnitWorld.h"
#include "game/battle/units/Targeting.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/UnitMovementController.h"
#include "game/battle/units/stats/IUnitPreset.h"
#include "game/battle/units/visuals/UnitGraphicController.h"
#include "game/common/sound/SoundManager.h"

namespace Entities {

void AUnitController::Describe(TypeBuilder<AUnitController>& type) {
    type.Base<ABaseAttackTarget>();
}

void AUnitController::OnCreate() {
    movement_ = GetComponent<UnitMovementController>();
    movement_->OnCanAttackChanged().Add(Bind<&AUnitController::HandleCanAttackChanged>(this));
}

// The two attack times are later divided by the attack speed, while the death time is used as it
// stands.
void AUnitController::CopyTiming(const IUnitDefinition& definition) {
    attackDuration_ = definition.AttackDuration();
    attackActionTime_ = definition.AttackActionTime();
    deathDuration_ = definition.DeathDuration();
}

void AUnitController::Initialize(IUnitWorld& levelWorld, const Ref<IUnitPreset>& unitPreset, bool isEnemy) {
    levelWorld_ = &levelWorld;
    preset_ = unitPreset;
    // Needs preset_ from the line before, since the base reads the maximum through
    // GetAttackTargetPreset.
    ResetHitPoints();
    // Multiplies the present scale, so Initialize should run once per object: a scale of 2 with a
    // preset of 1.5 becomes 3, and a second call would make it 4.5.
    GetTransform().LocalScale(GetTransform().LocalScale() * preset_->VisualScale());
    graphic_->ShowSide(levelWorld.GetTeamPreset(isEnemy ? 1 : 0), isEnemy);
    if (isEnemy) FlipGraphic();
    movement_->Initialize(levelWorld, *this);
    movement_->GetAttackProximityDetector().Range(AttackRange());
}

void AUnitController::FlipGraphic() {
    isFlipped_ = true;
    graphic_->Flip();
}

Ref<IAttackTargetPreset> AUnitController::GetAttackTargetPreset() const {
    return preset_;
}

std::string AUnitController::DamageSound() const {
    return preset_->GetUnitDefinition()->DamagedSound();
}

Ref<Transform> AUnitController::ProjectileTarget() const {
    return graphic_->ProjectileTarget();
}

float AUnitController::AttackDamage() const {
    return preset_->AttackDamage() * attackDamageMultiplier_;
}

float AUnitController::MovementSpeed() const {
    return preset_->UnitMovementSpeed() * MovementSpeedMultiplier();
}

float AUnitController::MovementSpeedMultiplier() const {
    float product = 1;
    // The factors multiply: 0.5 and 1.5 give 0.75, and without entries the result is 1.
    for (const auto& [by, multiplier] : movementSpeedMultipliers_)
        product *= multiplier;
    return product;
}

float AUnitController::AttackSpeedMultiplier() const {
    // Before Initialize there is no preset, and the unit's own multiplier stands alone.
    return preset_ ? attackSpeedMultiplier_ * preset_->AttackSpeedMultiplier() : attackSpeedMultiplier_;
}

void AUnitController::AttackSpeedMultiplier(float multiplier) {
    attackSpeedMultiplier_ = multiplier;
    UpdateAnimationSpeed();
}

void AUnitController::Frozen(bool isFrozen) {
    // True only on the step from frozen to not frozen, as the exchange returns the old state while
    // storing the new one.
    const bool thaws = std::exchange(isFrozen_, isFrozen) && !isFrozen;
    UpdateAnimationSpeed();
    // An enemy may have come into range meanwhile.
    if (thaws && movement_) movement_->OnCanAttackChanged().Invoke(*movement_);
}

void AUnitController::FreezeDuration(float seconds) {
    freezeDuration_ = seconds;
    // Setting the clock back lengthens the running wait: at 0.4 of an awaited 0.5, a freeze of 2
    // leaves it at -1.6, so 2.1 are missing instead of 0.1.
    clock_ -= seconds;
}

void AUnitController::OnFrame() {
    // At an attack speed of 2, a frame of 0.02 seconds moves the clock by 0.04. The death sequence
    // is timed by the same clock.
    clock_ += Time::DeltaTime() * AttackSpeedMultiplier();
}

// A target that merely walks out of range doesn't end the cycle; the blows then just go nowhere.
void AUnitController::HandleCanAttackChanged(UnitMovementController& movement) {
    if (!movement.CanAttack()) {
        // Reached without a target after the last one was destroyed and no other can be attacked.
        if (!currentTarget_) Rest();
    } else if (!isAttacking_) {
        CurrentTarget(movement.CurrentTarget());
        StartAttackSequence();
    }
}

void AUnitController::HandleCurrentTargetDestroyed(IAttackTarget&) {
    // Cleared before the check, because HandleCanAttackChanged rests the unit only without a
    // target. If others are in reach, the running cycle simply goes on.
    CurrentTarget(nullptr);
    if (movement_) HandleCanAttackChanged(*movement_);
}

void AUnitController::CurrentTarget(Ref<IAttackTarget> target) {
    const auto handler = Bind<&AUnitController::HandleCurrentTargetDestroyed>(this);
    // The handler leaves the old target before joining the new one, so it sits on one target at
    // most. Passing null only unsubscribes.
    if (currentTarget_) currentTarget_->OnDestroyed().Remove(handler);
    currentTarget_ = std::move(target);
    if (currentTarget_) currentTarget_->OnDestroyed().Add(handler);
}

void AUnitController::StartAttackSequence() {
    StopSequence();
    sequence_ = StartRoutine(AttackSequenceCoroutine());
    // A blow without a wind-up may already have ended the battle, before there was a handle to stop.
    if (!isAttacking_) sequence_.Stop();
}

// The attack speed both drives the clock and divides the times, so twice the speed makes a quarter of the cycle.
Routine AUnitController::AttackSequenceCoroutine() {
    while (true) {
        const int firstFrame = Time::FrameCount();
        clock_ = 0;
        // Set before Play, which also updates the animation speed; that follows the attack speed
        // only while this is true.
        isAttacking_ = true;
        Play(graphic_->AttackAnimationTrigger());

        // With an action time of 0.4 and a speed of 2 the clock must read 0.2, which takes 0.1
        // seconds.
        co_await UntilClockReads(attackActionTime_ / AttackSpeedMultiplier());
        LaunchAnAttack();
        // Counted from the start of the cycle, as the clock isn't reset after the blow: at speed
        // 1, times of 0.4 and 1 leave 0.6 between blow and end.
        co_await UntilClockReads(attackDuration_ / AttackSpeedMultiplier());
        // With a duration of zero the loop could otherwise spin within one frame without end.
        if (Time::FrameCount() == firstFrame) co_await Wait::NextFrame();
    }
}

Wait AUnitController::UntilClockReads(float seconds) {
    // One field is enough, because only one sequence runs at a time.
    awaitedClock_ = seconds;
    return Wait::While(Bind<&AUnitController::IsClockShort>(this));
}

void AUnitController::LaunchAnAttack() {
    if (!movement_->CanAttack()) return;
    Ref<IAttackTarget> target;
    Vector3 direction;
    // The target is chosen at the moment of the blow, so it may be another than currentTarget_.
    if (!preset_->Targeting()->TryGetUnitTarget(movement_->AttackTargets(), *this, target, direction)) return;
    Strike(target);
    if (const std::string& sound = preset_->GetUnitDefinition()->AttackSound(); !sound.empty())
        SoundManager::Play(sound);
}

void AUnitController::InterruptAttack() {
    // False during the death sequence too, so an interruption can't put a dying unit back to idle.
    if (isAttacking_) Rest();
}

void AUnitController::SetWonState() {
    // A unit whose death has begun has already let go of its movement.
    if (!movement_) return;
    movement_->DisableMovement(true);
    movement_->DisableAttack(true, *this);
}

void AUnitController::HandleDepletedHitPoints() {
    // Whatever still hits the body doesn't make it die again.
    if (std::exchange(isDepleted_, true)) return;
    ABaseAttackTarget::HandleDepletedHitPoints();
    CurrentTarget(nullptr);
    // Has to come before ReleaseMovement, which sets movement_ to null.
    Destroy(movement_);
    ReleaseMovement();
    if (const Ref<Body> body = GetComponent<Body>()) body->Simulated(false);
    StartDeathSequence();
}

void AUnitController::StartDeathSequence() {
    // Stops a running attack before its handle is overwritten, or the dead unit would strike on.
    StopSequence();
    sequence_ = StartRoutine(DeathSequenceCoroutine());
}

Routine AUnitController::DeathSequenceCoroutine() {
    dying_.Dispatch();
    dying_.RemoveAllListeners();
    // Otherwise a unit killed while frozen would play its death at speed 0. Play below applies the
    // change.
    isFrozen_ = false;
    Play(graphic_->DeathAnimationTrigger());
    // Also wipes out any setback that FreezeDuration left on the clock.
    clock_ = 0;
    co_await UntilClockReads(deathDuration_);
    DestroyMe();
}

void AUnitController::DestroyMe() {
    Destroy(Ref(&GetObject()));
}

void AUnitController::OnDestroy() {
    // Needed for a unit that goes without a death sequence; after one, target and movement are
    // already null.
    CurrentTarget(nullptr);
    ABaseAttackTarget::OnDestroy();
    ReleaseMovement();
}

void AUnitController::Rest() {
    // Clears isAttacking_ first, so that Play gives the idle animation the normal speed.
    StopSequence();
    Play(graphic_->IdleAnimationTrigger());
}

void AUnitController::StopSequence() {
    isAttacking_ = false;
    sequence_.Stop();
}

void AUnitController::ReleaseMovement() {
    if (movement_) movement_->OnCanAttackChanged().Remove(Bind<&AUnitController::HandleCanAttackChanged>(this));
    movement_ = nullptr;
}

void AUnitController::Play(const std::string& trigger) {
    if (const Ref<Animator>& animator = graphic_->GetAnimator()) animator->SetTrigger(trigger);
    UpdateAnimationSpeed();
}

void AUnitController::UpdateAnimationSpeed() {
    // Being frozen wins over attacking, and outside an attack the speed is 1 whatever the
    // multiplier.
    if (const Ref<Animator>& animator = graphic_->GetAnimator())
        animator->Speed(isFrozen_ ? 0 : isAttacking_ ? AttackSpeedMultiplier() : 1);
}

} // namespace Entities
