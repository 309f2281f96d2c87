/*
 * Registers each modifier class of StatModifiers.h under its class name, the name that an asset
 * gives as "$type"; what the classes do is defined inline in that header.
 */
#include "game/battle/abilities/StatModifiers.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(DamageMultiplierModifier);
REGISTER_TYPE(HitPointsModifier);
REGISTER_TYPE(AttackSpeedModifier);
REGISTER_TYPE(BaseHitPointsModifier);
REGISTER_TYPE(EarnCoinsModifier);
REGISTER_TYPE(MoveSpeedModifier);
REGISTER_TYPE(FoodProductionModifier);
REGISTER_TYPE(HeroMoveSpeedModifier);
REGISTER_TYPE(HeroAttackSpeedModifier);
REGISTER_TYPE(HeroLifeStealModifier);
REGISTER_TYPE(HeroStartingUnitDamageModifier);
REGISTER_TYPE(HeroStartingUnitHealthModifier);
REGISTER_TYPE(TimeModifier);
REGISTER_TYPE(PercentageIncrementModifier);

} // namespace Entities
