#pragma once
// A unit on the lane. The movement controller beside it says when it may attack; this runs the attack cycle and the
// death, and has the graphic play them. The factory builds it, and the battle world then gives it a team and a preset.
//
// Both sequences are timed by the unit's own clock, which runs at its attack speed.

#include "engine/base/OrderedMap.h"
#include "game/battle/units/ABaseAttackTarget.h"

namespace Entities {

class IUnitDefinition;
class IUnitPreset;
class IUnitWorld;
class UnitGraphicController;
class UnitMovementController;

class AUnitController : public ABaseAttackTarget {
public:
    static void Describe(TypeBuilder<AUnitController>& type);

    // For the factory.
    void SetGraphics(Ref<UnitGraphicController> graphic) { graphic_ = std::move(graphic); }
    void CopyTiming(const IUnitDefinition& definition);

    using ABaseAttackTarget::Initialize;
    virtual void Initialize(IUnitWorld& levelWorld, const Ref<IUnitPreset>& unitPreset, bool isEnemy);

    Ref<IAttackTargetPreset> GetAttackTargetPreset() const override;
    const Ref<IUnitPreset>& AttackerPreset() const { return preset_; }
    std::string DamageSound() const override;
    Ref<Transform> ProjectileTarget() const override;
    const Ref<IUnitWorld>& GetLevelWorld() const { return levelWorld_; }
    const Ref<UnitGraphicController>& GetUnitGraphicController() const { return graphic_; }
    // None once it is dying.
    const Ref<UnitMovementController>& MovementController() const { return movement_; }

    float AttackDamage() const;
    float MovementSpeed() const;
    bool IsAttacking() const { return isAttacking_; }
    bool IsFlipped() const { return isFlipped_; }
    Signal<>& Dying() { return dying_; }

    // What skills change. The attack speed reads as the product with the preset's.
    float AttackDamageMultiplier() const { return attackDamageMultiplier_; }
    void AttackDamageMultiplier(float multiplier) { attackDamageMultiplier_ = multiplier; }
    // Several may change the walk at a time: this is the product, and each takes its own factor back by setting 1. With
    // a negative one the unit walks backwards.
    float MovementSpeedMultiplier() const;
    void MovementSpeedMultiplier(float multiplier, const Object& by) { movementSpeedMultipliers_[&by] = multiplier; }
    float AttackSpeedMultiplier() const;
    void AttackSpeedMultiplier(float multiplier);
    bool Frozen() const { return isFrozen_; }
    void Frozen(bool isFrozen);
    // Sets the clock back by that much.
    float FreezeDuration() const { return freezeDuration_; }
    void FreezeDuration(float seconds);

    void StartAttackSequence();
    void InterruptAttack();
    void StartDeathSequence();
    // The battle is over: it neither walks nor strikes any more.
    void SetWonState();
    void FlipGraphic();
    void DestroyMe();

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void HandleDepletedHitPoints() override;

    virtual Routine AttackSequenceCoroutine();
    virtual Routine DeathSequenceCoroutine();
    // The radius within which it attacks.
    virtual float AttackRange() const = 0;
    virtual void Strike(const Ref<IAttackTarget>& target) = 0;

private:
    void OnFrame() override;
    void HandleCanAttackChanged(UnitMovementController& movement);
    void HandleCurrentTargetDestroyed(IAttackTarget& target);
    void CurrentTarget(Ref<IAttackTarget> target);
    Wait UntilClockReads(float seconds);
    bool IsClockShort() const { return clock_ < awaitedClock_; }
    void LaunchAnAttack();
    void Rest();
    void StopSequence();
    void ReleaseMovement();
    void Play(const std::string& trigger);
    void UpdateAnimationSpeed();

    Ref<IUnitWorld> levelWorld_;
    Ref<IUnitPreset> preset_;
    Ref<UnitGraphicController> graphic_;
    Ref<UnitMovementController> movement_;
    Ref<IAttackTarget> currentTarget_; // Whose fall may end the attack cycle, whomever the blows hit.

    float attackDuration_ = 0, attackActionTime_ = 0, deathDuration_ = 0;
    float attackDamageMultiplier_ = 1, attackSpeedMultiplier_ = 1;
    OrderedMap<const Object*, float> movementSpeedMultipliers_;
    float freezeDuration_ = 0;
    float clock_ = 0, awaitedClock_ = 0;
    RoutineHandle sequence_;
    Signal<> dying_;
    bool isAttacking_ = false, isDepleted_ = false, isFrozen_ = false, isFlipped_ = false;
};

} // namespace Entities
