#pragma once
// The skill effects that last for a while.

#include "game/battle/skills/effects/ATimerBasedSkillEffect.h"
#include "game/battle/units/IAttackTarget.h"

namespace Entities {

// The enemy's shooters hold their fire.
class BlindSkillEffect : public ATimerBasedSkillEffect {
public:
    static void Describe(TypeBuilder<BlindSkillEffect>& type);

private:
    void ApplyEffect(Use& use) override;
    void RemoveEffect(const Use& use) override;
};

// The player's units strike harder. Shots carry the damage that they always had.
class BoostSkillEffect : public ATimerBasedSkillEffect {
public:
    static void Describe(TypeBuilder<BoostSkillEffect>& type);

private:
    void ApplyEffect(Use& use) override;
    void RemoveEffect(const Use& use) override;

    float DamageMultiplier_ = 1.5f;
};

// The enemies stop fighting, and walk away unless somebody is in their range.
class FearSkillEffect : public ATimerBasedSkillEffect {
public:
    static void Describe(TypeBuilder<FearSkillEffect>& type);

private:
    void ApplyEffect(Use& use) override;
    void RemoveEffect(const Use& use) override;

    float SpeedMultiplier_ = -1;
};

// The enemies neither move nor strike.
class FreezeSkillEffect : public ATimerBasedSkillEffect {
public:
    static void Describe(TypeBuilder<FreezeSkillEffect>& type);

private:
    void ApplyEffect(Use& use) override;
    void RemoveEffect(const Use& use) override;
};

// The player's units attack faster, by the square of the multiplier.
class FrenzySkillEffect : public ATimerBasedSkillEffect {
public:
    static void Describe(TypeBuilder<FrenzySkillEffect>& type);

private:
    void ApplyEffect(Use& use) override;
    void RemoveEffect(const Use& use) override;

    float AttackSpeedMultiplier_ = 1.5f;
};

// One side walks faster or slower.
class MovementSkillEffect : public ATimerBasedSkillEffect {
public:
    static void Describe(TypeBuilder<MovementSkillEffect>& type);

private:
    void ApplyEffect(Use& use) override;
    void RemoveEffect(const Use& use) override;

    float SpeedMultiplier_ = 1;
    int TargetTeam_ = Teams::Player;
};

// Heals the player's units at once, and again after every period.
class RegenHealthEffect : public ATimerBasedSkillEffect {
public:
    static void Describe(TypeBuilder<RegenHealthEffect>& type);

private:
    void ApplyEffect(Use& use) override;
    void UpdateEffect(const Use& use) override;
    void RemoveEffect(const Use&) override {}

    float HealPeriod_ = 1;
    float HealAmount_ = 0.2f; // A share of the maximum.
    float healTimer_ = 0;     // The next use goes on from here.
};

// Nothing hurts the player's units.
class ShieldSkillEffect : public ATimerBasedSkillEffect {
public:
    static void Describe(TypeBuilder<ShieldSkillEffect>& type);

private:
    void ApplyEffect(Use& use) override;
    void RemoveEffect(const Use& use) override;
};

} // namespace Entities
