/*
 * Ties each kind of modifier to one stat. A class hands its owner interface and itself to
 * AFloatModifier, and its GetVariable override picks the variable of that owner on which the
 * modifier acts. The variable comes back by reference, so a change lands in the owner's own state
 * and not in a copy. A new stat takes three steps: an owner interface in StatOwners.h, a class
 * here, and a REGISTER_TYPE line in StatModifiers.cpp.
 */
#pragma once
// One kind of modifier for each stat of StatOwners.h. Equipment, cards and abilities hold them in their assets:
//
//     {"$type": "DamageMultiplierModifier", "Type": "AdditivePercentage", "Value": 10}
//
// Those with a unique ID can be named in localized descriptions, as "{MOD_DMG}".

#include "framework/modifiers/AModifier.h"
#include "game/battle/abilities/StatOwners.h"

namespace Entities {

// Passing the class itself as the second argument gives each kind a base class of its own,
// distinct even from that of another kind with the same owner interface.
class DamageMultiplierModifier : public AFloatModifier<IDamageVariableOwner, DamageMultiplierModifier>,
                                 public virtual IIdentifiableModifier {
public:
    // This is a key that texts spell out, so changing it means changing every localized
    // description that names it.
    std::string UniqueID() const override { return "MOD_DMG"; }

private:
    // The base can call this although it is private, because access to a virtual function is
    // checked on the type through which the call is made.
    FloatModifiableVariable& GetVariable(IDamageVariableOwner& owner) const override { return owner.Damage(); }
};

class HitPointsModifier : public AFloatModifier<IHitPointsVariableOwner, HitPointsModifier>,
                          public virtual IIdentifiableModifier {
public:
    std::string UniqueID() const override { return "MOD_HP"; }

private:
    FloatModifiableVariable& GetVariable(IHitPointsVariableOwner& owner) const override { return owner.HitPoints(); }
};

class AttackSpeedModifier : public AFloatModifier<IAttackSpeedVariableOwner, AttackSpeedModifier>,
                            public virtual IIdentifiableModifier {
public:
    std::string UniqueID() const override { return "MOD_ATT_SPEED"; }

private:
    FloatModifiableVariable& GetVariable(IAttackSpeedVariableOwner& owner) const override {
        return owner.AttackSpeed();
    }
};

// Separate from HitPointsModifier: the two use different owner interfaces and different IDs, so an
// object that has only HitPoints() can't be passed to this GetVariable.
class BaseHitPointsModifier : public AFloatModifier<IBaseHitPointsVariableOwner, BaseHitPointsModifier>,
                              public virtual IIdentifiableModifier {
public:
    std::string UniqueID() const override { return "MOD_BASE_HP"; }

private:
    FloatModifiableVariable& GetVariable(IBaseHitPointsVariableOwner& owner) const override {
        return owner.BaseHitPoints();
    }
};

class EarnCoinsModifier : public AFloatModifier<IEarnedCoinsVariableOwner, EarnCoinsModifier>,
                          public virtual IIdentifiableModifier {
public:
    // The ID doesn't follow from the class name: an asset says "EarnCoinsModifier", while a
    // description says "{MOD_COINS}".
    std::string UniqueID() const override { return "MOD_COINS"; }

private:
    FloatModifiableVariable& GetVariable(IEarnedCoinsVariableOwner& owner) const override {
        return owner.EarnedCoins();
    }
};

class MoveSpeedModifier : public AFloatModifier<IMoveSpeedVariableOwner, MoveSpeedModifier>,
                          public virtual IIdentifiableModifier {
public:
    std::string UniqueID() const override { return "MOD_MOVE_SPEED"; }

private:
    FloatModifiableVariable& GetVariable(IMoveSpeedVariableOwner& owner) const override { return owner.MoveSpeed(); }
};

// This kind and those below it don't derive from IIdentifiableModifier and so have no unique ID.
// To name one in a description, add that base and a UniqueID override, as MoveSpeedModifier has.
class FoodProductionModifier : public AFloatModifier<IFoodProductionVariableOwner, FoodProductionModifier> {
    FloatModifiableVariable& GetVariable(IFoodProductionVariableOwner& owner) const override {
        return owner.FoodProduction();
    }
};

class HeroMoveSpeedModifier : public AFloatModifier<IHeroMoveSpeedVariableOwner, HeroMoveSpeedModifier> {
    FloatModifiableVariable& GetVariable(IHeroMoveSpeedVariableOwner& owner) const override {
        return owner.HeroMoveSpeed();
    }
};

class HeroAttackSpeedModifier : public AFloatModifier<IHeroAttackSpeedVariableOwner, HeroAttackSpeedModifier> {
    FloatModifiableVariable& GetVariable(IHeroAttackSpeedVariableOwner& owner) const override {
        return owner.HeroAttackSpeed();
    }
};

class HeroLifeStealModifier : public AFloatModifier<IHeroLifeStealVariableOwner, HeroLifeStealModifier> {
    FloatModifiableVariable& GetVariable(IHeroLifeStealVariableOwner& owner) const override {
        return owner.HeroLifeSteal();
    }
};

// Damage and health of starting units are separate variables, so raising both takes two modifiers,
// this one and HeroStartingUnitHealthModifier.
class HeroStartingUnitDamageModifier
    : public AFloatModifier<IHeroStartingUnitDamageVariableOwner, HeroStartingUnitDamageModifier> {
    FloatModifiableVariable& GetVariable(IHeroStartingUnitDamageVariableOwner& owner) const override {
        return owner.HeroStartingUnitDamage();
    }
};

class HeroStartingUnitHealthModifier
    : public AFloatModifier<IHeroStartingUnitHealthVariableOwner, HeroStartingUnitHealthModifier> {
    FloatModifiableVariable& GetVariable(IHeroStartingUnitHealthVariableOwner& owner) const override {
        return owner.HeroStartingUnitHealth();
    }
};

class TimeModifier : public AFloatModifier<ITimeVariableOwner, TimeModifier> {
    FloatModifiableVariable& GetVariable(ITimeVariableOwner& owner) const override { return owner.Time(); }
};

class PercentageIncrementModifier
    : public AFloatModifier<IPercentageIncrementVariableOwner, PercentageIncrementModifier> {
    FloatModifiableVariable& GetVariable(IPercentageIncrementVariableOwner& owner) const override {
        return owner.PercentageIncrement();
    }
};

} // namespace Entities
