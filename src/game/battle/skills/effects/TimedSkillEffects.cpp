/*
 * Says what each lasting skill does to the units when it begins and how that is taken back;
 * RegenHealthEffect alone also acts in between. The base class keeps the time and calls
 * ApplyEffect once, UpdateEffect on every frame of the run, and RemoveEffect at the end if the
 * world is still there. Removal looks the units up anew, so it also goes over those who came later
 * and has to be harmless to them. Walking speed and disarming are set under the effect's own name,
 * while the other values are plainly set and reset.
 */
#include "game/battle/skills/effects/TimedSkillEffects.h"

#include "engine/reflection/Describe.h"
#include "game/battle/units/IUnitWorld.h"
#include "game/battle/units/UnitControllers.h"
#include "game/battle/units/UnitMovementController.h"

namespace Entities {

REGISTER_TYPE(BlindSkillEffect);
void BlindSkillEffect::Describe(TypeBuilder<BlindSkillEffect>& type) {
    type.Base<ATimerBasedSkillEffect>();
}

void BlindSkillEffect::ApplyEffect(Use& use) {
    for (const auto& enemy : UnitsOf(*use.World, Teams::Enemy)) {
        // Those who fight hand to hand are passed over and get no graphic. The removal makes the
        // same choice.
        if (!enemy.Is<RangedUnitController>()) continue;
        // The effect names itself as the one that disarms. If a FearSkillEffect holds the same
        // unit, the end of either leaves the other's hold in place.
        enemy->MovementController()->DisableAttack(true, *this);
        AddEffectGraphic(use, *enemy);
    }
}

void BlindSkillEffect::RemoveEffect(const Use& use) {
    for (const auto& enemy : UnitsOf(*use.World, Teams::Enemy))
        if (enemy.Is<RangedUnitController>()) enemy->MovementController()->DisableAttack(false, *this);
}

REGISTER_TYPE(BoostSkillEffect);
void BoostSkillEffect::Describe(TypeBuilder<BoostSkillEffect>& type) {
    type.Base<ATimerBasedSkillEffect>();
    type.Field("DamageMultiplier", &BoostSkillEffect::DamageMultiplier_);
}

void BoostSkillEffect::ApplyEffect(Use& use) {
    for (const auto& unit : UnitsOf(*use.World, Teams::Player)) {
        unit->AttackDamageMultiplier(DamageMultiplier_);
        AddEffectGraphic(use, *unit);
    }
}

void BoostSkillEffect::RemoveEffect(const Use& use) {
    // Setting 1, and not dividing by the multiplier, leaves a unit that came during the effect as
    // it was.
    for (const auto& unit : UnitsOf(*use.World, Teams::Player))
        unit->AttackDamageMultiplier(1);
}

REGISTER_TYPE(FearSkillEffect);
void FearSkillEffect::Describe(TypeBuilder<FearSkillEffect>& type) {
    type.Base<ATimerBasedSkillEffect>();
    type.Field("SpeedMultiplier", &FearSkillEffect::SpeedMultiplier_);
}

void FearSkillEffect::ApplyEffect(Use& use) {
    for (const auto& enemy : UnitsOf(*use.World, Teams::Enemy)) {
        // Drops the attack that is already under way, before the unit is turned round and
        // disarmed.
        enemy->InterruptAttack();
        // A negative multiplier reverses the walk. It combines with those of other effects: -1
        // with a slowing 0.25 gives -0.25.
        enemy->MovementSpeedMultiplier(SpeedMultiplier_, *this);
        enemy->MovementController()->DisableAttack(true, *this);
        AddEffectGraphic(use, *enemy);
    }
}

void FearSkillEffect::RemoveEffect(const Use& use) {
    for (const auto& enemy : UnitsOf(*use.World, Teams::Enemy)) {
        // 1 is the neutral factor for this effect alone, so a unit that is also slowed to 0.25 by
        // another stays at 0.25.
        enemy->MovementSpeedMultiplier(1, *this);
        enemy->MovementController()->DisableAttack(false, *this);
    }
}

REGISTER_TYPE(FreezeSkillEffect);
void FreezeSkillEffect::Describe(TypeBuilder<FreezeSkillEffect>& type) {
    type.Base<ATimerBasedSkillEffect>();
}

void FreezeSkillEffect::ApplyEffect(Use& use) {
    for (const auto& enemy : UnitsOf(*use.World, Teams::Enemy)) {
        enemy->Frozen(true);
        AddEffectGraphic(use, *enemy);
        enemy->FreezeDuration(use.TotalTimer);
    }
}

void FreezeSkillEffect::RemoveEffect(const Use& use) {
    for (const auto& enemy : UnitsOf(*use.World, Teams::Enemy)) {
        enemy->Frozen(false);
        enemy->FreezeDuration(0);
    }
}

REGISTER_TYPE(FrenzySkillEffect);
void FrenzySkillEffect::Describe(TypeBuilder<FrenzySkillEffect>& type) {
    type.Base<ATimerBasedSkillEffect>();
    type.Field("AttackSpeedMultiplier", &FrenzySkillEffect::AttackSpeedMultiplier_);
}

void FrenzySkillEffect::ApplyEffect(Use& use) {
    for (const auto& unit : UnitsOf(*use.World, Teams::Player)) {
        unit->AttackSpeedMultiplier(AttackSpeedMultiplier_);
        AddEffectGraphic(use, *unit);
    }
}

void FrenzySkillEffect::RemoveEffect(const Use& use) {
    // Once the game has ended, the units keep the attack speed that they have.
    if (use.World->GameEnded()) return;
    for (const auto& unit : UnitsOf(*use.World, Teams::Player))
        unit->AttackSpeedMultiplier(1);
}

REGISTER_TYPE(MovementSkillEffect);
void MovementSkillEffect::Describe(TypeBuilder<MovementSkillEffect>& type) {
    type.Base<ATimerBasedSkillEffect>();
    // These come from the data, so one class serves for speeding up the player's side by 2 as well
    // as for slowing the enemy's to 0.25.
    type.Field("SpeedMultiplier", &MovementSkillEffect::SpeedMultiplier_);
    type.Field("TargetTeam", &MovementSkillEffect::TargetTeam_);
}

void MovementSkillEffect::ApplyEffect(Use& use) {
    for (const auto& unit : UnitsOf(*use.World, TargetTeam_)) {
        unit->MovementSpeedMultiplier(SpeedMultiplier_, *this);
        AddEffectGraphic(use, *unit);
    }
}

void MovementSkillEffect::RemoveEffect(const Use& use) {
    for (const auto& unit : UnitsOf(*use.World, TargetTeam_))
        unit->MovementSpeedMultiplier(1, *this);
}

REGISTER_TYPE(RegenHealthEffect);
void RegenHealthEffect::Describe(TypeBuilder<RegenHealthEffect>& type) {
    type.Base<ATimerBasedSkillEffect>();
    type.Field("HealPeriod", &RegenHealthEffect::HealPeriod_);
    type.Field("HealAmount", &RegenHealthEffect::HealAmount_);
}

void RegenHealthEffect::ApplyEffect(Use& use) {
    for (const auto& unit : UnitsOf(*use.World, Teams::Player)) {
        // This heal is outside the beat: it neither reads nor resets the timer.
        Heal(*unit, HealAmount_);
        AddEffectGraphic(use, *unit);
    }
}

void RegenHealthEffect::UpdateEffect(const Use& use) {
    // The timer belongs to the effect and not to the use. If a use is stopped after 2.7 seconds
    // with a period of 1, about 0.7 is left, and the next use reaches its first beat after some
    // 0.3 seconds.
    if (healTimer_ > HealPeriod_) {
        for (const auto& unit : UnitsOf(*use.World, Teams::Player))
            Heal(*unit, HealAmount_);
        // Taking off the period, and not setting 0, keeps what ran over: 1.02 becomes 0.02, so the
        // beat does not drift. A frame longer than a period is made up for on the next ones, one
        // heal at a time.
        healTimer_ -= HealPeriod_;
    }
    healTimer_ += Time::DeltaTime();
}

REGISTER_TYPE(ShieldSkillEffect);
void ShieldSkillEffect::Describe(TypeBuilder<ShieldSkillEffect>& type) {
    type.Base<ATimerBasedSkillEffect>();
}

void ShieldSkillEffect::ApplyEffect(Use& use) {
    for (const auto& unit : UnitsOf(*use.World, Teams::Player)) {
        unit->IsInvincible(true);
        AddEffectGraphic(use, *unit);
    }
}

// Only the flag is left to take back, since the base class destroys the graphics before it calls
// this.
void ShieldSkillEffect::RemoveEffect(const Use& use) {
    for (const auto& unit : UnitsOf(*use.World, Teams::Player))
        unit->IsInvincible(false);
}

} // namespace Entities
