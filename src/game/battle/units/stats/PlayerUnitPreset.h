/*
 * Holds a player's hit points, damage, movement speed and attack speed as variables that modifiers
 * can alter during a battle. The getters read the current values at each call, so a change shows
 * the next time a unit asks. HeroPreset wraps either the melee or the ranged preset and puts two
 * further variables in front: whenever one of them changes, it becomes the new base value of
 * damage or hit points.
 */
#pragma once
// The numbers of one of the player's slots, which equipment, cards and upgrades change through modifiers.

#include "game/battle/abilities/StatOwners.h"
#include "game/battle/units/stats/BaseAttackerPreset.h"

namespace Entities {

class PlayerUnitPreset : public BaseAttackerPreset,
                         public virtual IDamageVariableOwner,
                         public virtual IHitPointsVariableOwner,
                         public virtual IAttackSpeedVariableOwner,
                         public virtual IMoveSpeedVariableOwner {
public:
    PlayerUnitPreset(Ref<IUnitDefinition> definition, const UnitStats& stats, float unitMovementSpeed,
                     int hitPointsModifier);

    int MaxHitPoints() const override;
    float AttackDamage() const override { return damage_; }
    float UnitMovementSpeed() const override { return moveSpeed_; }
    float AttackSpeedMultiplier() const override { return attackSpeed_; }

    // These hand out the variables themselves, for modifiers to be attached; the getters above
    // give only the resulting numbers.
    FloatModifiableVariable& HitPoints() override { return hitPoints_; }
    FloatModifiableVariable& Damage() override { return damage_; }
    FloatModifiableVariable& MoveSpeed() override { return moveSpeed_; }
    FloatModifiableVariable& AttackSpeed() override { return attackSpeed_; }
    ModifiableVariableList GetAllModifiableVariables() override;

private:
    // Attack speed is a factor, so it starts at 1 and no constructor sets it.
    FloatModifiableVariable hitPoints_, damage_, moveSpeed_, attackSpeed_ = 1;
};

class PlayerMeleeUnitPreset : public PlayerUnitPreset {
public:
    using PlayerUnitPreset::PlayerUnitPreset;
};

class PlayerRangedUnitPreset : public PlayerUnitPreset, public virtual IRangedUnitPreset {
public:
    PlayerRangedUnitPreset(Ref<IUnitDefinition> definition, const UnitStats& stats, float unitMovementSpeed,
                           float range, float projectileSpeed, int hitPointsModifier);

    float Range() const override { return range_; }
    float ProjectileSpeed() const override { return projectileSpeed_; }

private:
    // Plain numbers, which no modifier can reach.
    float range_, projectileSpeed_;
};

// A hero has two more stats. They are the base values of its damage and its hit points, so their modifiers act first,
// and the hit-point modifier of the constructor is lost.
template <class Preset>
class HeroPreset : public Preset,
                   public virtual IHeroStartingUnitDamageVariableOwner,
                   public virtual IHeroStartingUnitHealthVariableOwner {
public:
    // Takes what Preset's constructor takes.
    template <class... Rest>
    HeroPreset(Ref<IUnitDefinition> definition, const UnitStats& stats, Rest... rest)
        : Preset(std::move(definition), stats, rest...), startingDamage_(stats.Damage()),
          startingHealth_(static_cast<float>(stats.Hitpoints())) {
        // Needed once by hand, since the listeners act only on later changes. With 100 hit points
        // in the stats and a constructor modifier of 20, the preset starts at 120 and this call
        // sets the base back to 100.
        UpdateBaseStats();
        startingDamage_.ValueChanged().AddListener(Bind<&HeroPreset::UpdateBaseStats>(this).Weak());
        startingHealth_.ValueChanged().AddListener(Bind<&HeroPreset::UpdateBaseStats>(this).Weak());
    }

    FloatModifiableVariable& HeroStartingUnitDamage() override { return startingDamage_; }
    FloatModifiableVariable& HeroStartingUnitHealth() override { return startingHealth_; }

    ModifiableVariableList GetAllModifiableVariables() override {
        // The qualified call runs the wrapped preset's version; without the qualifier the method
        // would call itself.
        ModifiableVariableList variables = Preset::GetAllModifiableVariables();
        // Puts the hero's two variables before the four of the preset.
        variables.insert(variables.begin(), {&startingDamage_, &startingHealth_});
        return variables;
    }

private:
    // Writes both bases whichever variable has changed. If the starting health rises from 100 to
    // 150, the modifiers of the hit points then work on 150.
    void UpdateBaseStats() {
        // The base class depends on a template parameter, so its methods are found only through
        // this.
        this->Damage().BaseValue(startingDamage_);
        this->HitPoints().BaseValue(startingHealth_);
    }

    FloatModifiableVariable startingDamage_, startingHealth_;
};

using PlayerHeroMeleeUnitPreset = HeroPreset<PlayerMeleeUnitPreset>;
using PlayerHeroRangedUnitPreset = HeroPreset<PlayerRangedUnitPreset>;

} // namespace Entities
