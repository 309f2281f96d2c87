/*
 * Declares one abstract interface for each stat, with a single accessor that returns the live
 * FloatModifiableVariable by reference. The GetVariable of the matching modifier calls that
 * accessor, so an implementer has to store the variable itself and keep it alive while modifiers
 * can reach it; a temporary won't do. An object with several stats implements several of these
 * interfaces.
 */
#pragma once
// The game's vocabulary of stats. Whoever has one of them implements its owner interface and registers with the
// modifier service, which then applies the matching modifiers of StatModifiers.h.

#include "engine/Engine.h"
#include "framework/modifiers/ModifiableVariables.h"

namespace Entities {

// The virtual base matters for objects with more than one stat: one that implements this and
// IHitPointsVariableOwner still has a single IModifierReceiver part. With plain inheritance it
// would have two, and converting it to IModifierReceiver would be ambiguous.
class IDamageVariableOwner : public virtual IModifierReceiver {
public:
    virtual FloatModifiableVariable& Damage() = 0;
};

class IHitPointsVariableOwner : public virtual IModifierReceiver {
public:
    virtual FloatModifiableVariable& HitPoints() = 0;
};

class IAttackSpeedVariableOwner : public virtual IModifierReceiver {
public:
    virtual FloatModifiableVariable& AttackSpeed() = 0;
};

class IBaseHitPointsVariableOwner : public virtual IModifierReceiver {
public:
    virtual FloatModifiableVariable& BaseHitPoints() = 0;
};

class IEarnedCoinsVariableOwner : public virtual IModifierReceiver {
public:
    virtual FloatModifiableVariable& EarnedCoins() = 0;
};

class IMoveSpeedVariableOwner : public virtual IModifierReceiver {
public:
    virtual FloatModifiableVariable& MoveSpeed() = 0;
};

class IFoodProductionVariableOwner : public virtual IModifierReceiver {
public:
    virtual FloatModifiableVariable& FoodProduction() = 0;
};

class IHeroMoveSpeedVariableOwner : public virtual IModifierReceiver {
public:
    virtual FloatModifiableVariable& HeroMoveSpeed() = 0;
};

class IHeroAttackSpeedVariableOwner : public virtual IModifierReceiver {
public:
    virtual FloatModifiableVariable& HeroAttackSpeed() = 0;
};

class IHeroLifeStealVariableOwner : public virtual IModifierReceiver {
public:
    virtual FloatModifiableVariable& HeroLifeSteal() = 0;
};

class IHeroStartingUnitDamageVariableOwner : public virtual IModifierReceiver {
public:
    virtual FloatModifiableVariable& HeroStartingUnitDamage() = 0;
};

class IHeroStartingUnitHealthVariableOwner : public virtual IModifierReceiver {
public:
    virtual FloatModifiableVariable& HeroStartingUnitHealth() = 0;
};

class ITimeVariableOwner : public virtual IModifierReceiver {
public:
    virtual FloatModifiableVariable& Time() = 0;
};

class IPercentageIncrementVariableOwner : public virtual IModifierReceiver {
public:
    virtual FloatModifiableVariable& PercentageIncrement() = 0;
};

} // namespace Entities
