#pragma once
// The numbers that live units read. There is one preset for each slot of each army, made with the battle's game mode;
// all units of the slot share it, so a modifier that changes it changes them all.

#include "game/battle/units/IAttackTarget.h"

namespace Entities {

class ABaseDamageDealer;
class ABaseTargeting;
class IUnitDefinition;

class IAttackerPreset {
public:
    virtual ~IAttackerPreset() = default;
    virtual float AttackDamage() const = 0;
    virtual float UnitMovementSpeed() const = 0;
    virtual float AttackSpeedMultiplier() const = 0;
    virtual const Ref<ABaseDamageDealer>& DamageDealer() const = 0;
    virtual const Ref<ABaseTargeting>& Targeting() const = 0;
};

class IUnitPreset : public virtual IAttackTargetPreset, public virtual IAttackerPreset {
public:
    virtual const Ref<IUnitDefinition>& GetUnitDefinition() const = 0;
    virtual float VisualScale() const = 0;
};

// Both are fractions of the arena's length.
class IRangedUnitPreset {
public:
    virtual ~IRangedUnitPreset() = default;
    virtual float Range() const = 0;
    virtual float ProjectileSpeed() const = 0;
};

} // namespace Entities
